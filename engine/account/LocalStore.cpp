#include "engine/account/LocalStore.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QSaveFile>
#include <algorithm>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr double UsualDelay = 0.4;
constexpr int Adult = 18;

enum Code { MayPlay = 500, MinorMayPlay = 1095, MinorMayNotPlay = 1030 };

QJsonObject ReadObject(const QString& name) {
    QFile file(name);
    return file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll()).object() : QJsonObject();
}

}  // namespace

LocalStore::LocalStore(FrameLoop& loop, const QString& accountsFile, QString heldFile)
    : loop(loop), heldFile(std::move(heldFile)) {
    const QJsonObject all = ReadObject(accountsFile);
    for (const auto& entry : all["accounts"].toArray()) {
        const QJsonObject told = entry.toObject();
        accounts.push_back(
            {{told["name"].toString(), told["openId"].toString(), told["unionId"].toString()}, told["age"].toInt()});
    }
    if (accounts.empty()) throw Fault(QStringLiteral("there are no accounts in ") + accountsFile);
    const QJsonObject rule = all["minorsMayPlay"].toObject();
    for (const auto& day : rule["days"].toArray()) minors.Days += day.toInt();
    minors.From = QTime::fromString(rule["from"].toString(), QStringLiteral("HH:mm"));
    minors.To = QTime::fromString(rule["to"].toString(), QStringLiteral("HH:mm"));
    held = ReadObject(this->heldFile)["unionId"].toString();
    for (const QString& outcome : std::exchange(forStart, {})) Queue(outcome);
}

const LocalStore::Account* LocalStore::Held() const {
    const auto found =
        std::find_if(accounts.begin(), accounts.end(), [&](const Account& one) { return one.Profile.UnionId == held; });
    return found == accounts.end() ? nullptr : &*found;
}

void LocalStore::Hold(const QString& unionId) {
    held = unionId;
    QSaveFile file(heldFile);
    const QByteArray content = QJsonDocument(QJsonObject{{"unionId", held}}).toJson();
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size() || !file.commit())
        LogError(QStringLiteral("the account can't be remembered: ") + file.errorString());
}

void LocalStore::Queue(const QString& outcome) {
    const QString call = outcome.section(u'=', 0, 0), answer = outcome.section(u'=', 1);
    static const QStringList known{"login", "profile", "logout", "verify", "now", "wait"};
    if (!known.contains(call) || answer.isEmpty()) throw Fault(QStringLiteral("the store knows no ") + outcome);
    if (call == u"now") {
        if (onResult) onResult(answer.toInt(), QString());
        return;
    }
    queued.emplace_back(call, answer);
}

QString LocalStore::Next(const QString& call) {
    const auto found = std::find_if(queued.begin(), queued.end(), [&](const auto& one) { return one.first == call; });
    if (found == queued.end()) return {};
    const QString answer = found->second;
    queued.erase(found);
    return answer;
}

double LocalStore::Delay() {
    const QString wanted = Next(QStringLiteral("wait"));
    return wanted.isEmpty() ? UsualDelay : wanted.toDouble();
}

void LocalStore::Start(const StoreSettings&) {
    calls += QStringLiteral("start");
}

Task<> LocalStore::Login() {
    calls += QStringLiteral("login");
    const QString answer = Next(QStringLiteral("login"));
    co_await loop.Seconds(Delay());
    if (answer == u"failed") throw StoreError(80000, QStringLiteral("the store can't be reached"));
    int chosen = answer == u"cancelled" ? -1 : 0;
    if (!answer.isEmpty()) {
        for (std::size_t i = 0; i < accounts.size(); ++i)
            if (accounts[i].Profile.Name == answer) chosen = int(i);
    } else if (dialogs) {
        chosen = co_await dialogs->Choose(accounts);
    }
    if (chosen < 0) throw StoreError(StoreError::Cancelled, QStringLiteral("login cancelled"));
    Hold(accounts[std::size_t(chosen)].Profile.UnionId);
}

Task<StoreProfile> LocalStore::FetchProfile() {
    calls += QStringLiteral("fetchProfile");
    const bool fails = Next(QStringLiteral("profile")) == u"failed";
    co_await loop.NextFrame();
    const Account* account = Held();
    if (!account || fails) throw StoreError(80001, QStringLiteral("no account is logged in"));
    co_return account->Profile;
}

Task<QString> LocalStore::AccessToken() {
    calls += QStringLiteral("accessToken");
    co_await loop.NextFrame();
    if (!Held()) throw StoreError(80001, QStringLiteral("no account is logged in"));
    co_return QString();
}

Task<> LocalStore::Logout() {
    calls += QStringLiteral("logout");
    const bool fails = Next(QStringLiteral("logout")) == u"failed";
    co_await loop.Seconds(Delay());
    if (fails) throw StoreError(80000, QStringLiteral("the store can't be reached"));
    Hold({});
}

void LocalStore::KitStart(const KitSettings&, KitResult result, KitFailure failure) {
    calls += QStringLiteral("kitStart");
    onResult = std::move(result);
    onFailure = std::move(failure);
}

void LocalStore::KitVerify(bool, const QString&) {
    calls += QStringLiteral("kitVerify");
    tasks.Run(Verify(Next(QStringLiteral("verify"))));
}

Task<> LocalStore::Verify(QString answer) {
    co_await loop.Seconds(Delay());
    if (answer == u"silent") co_return;
    if (answer == u"failed") {
        onFailure(QStringLiteral("the kit can't be reached"));
        co_return;
    }
    const Account* account = Held();
    int code = answer.toInt();
    if (answer.isEmpty())
        code = account && account->Age >= Adult ? MayPlay : MayPlayNow() ? MinorMayPlay : MinorMayNotPlay;
    if (code == MinorMayNotPlay && dialogs) dialogs->Refuse(minors);
    onResult(code, QString());
}

void LocalStore::KitLogout() {
    calls += QStringLiteral("kitLogout");
    tasks.End();  // whoever is being verified has gone
}

bool LocalStore::MayPlayNow() const {
    const QDateTime now = QDateTime::currentDateTime();
    return minors.Days.contains(now.date().dayOfWeek()) && now.time() >= minors.From && now.time() < minors.To;
}

int LocalStore::KitAgeRange() const {
    const Account* account = Held();
    if (!account) return 0;
    for (const int lowest : {18, 16, 8})
        if (account->Age >= lowest) return lowest;
    return 0;
}

Task<bool> LocalStore::KitCheckPayment(qint64) {
    calls += QStringLiteral("kitCheckPayment");
    co_await loop.NextFrame();
    co_return true;
}

Task<bool> LocalStore::KitSubmitPayment(qint64) {
    calls += QStringLiteral("kitSubmitPayment");
    co_await loop.NextFrame();
    co_return true;
}

}  // namespace Tessaryn
