#pragma once
#include <QDateTime>
#include <QStringList>
#include <deque>
#include <vector>

#include "engine/account/StorePlatform.h"
#include "engine/kernel/FrameLoop.h"

namespace Tessaryn {

/// Stands in for the store on a device that has none: a few accounts that lie beside the game, one of which is held,
/// also when the game is closed. Minors may play in the hours that its settings name.
class LocalStore : public StorePlatform {
public:
    struct Account {
        StoreProfile Profile;
        int Age = 0;
    };
    struct Minors {
        QList<int> Days;  ///< 1 is Monday
        QTime From, To;
    };
    /// Where the player chooses an account and is told why he can't play. Without one the first account is taken.
    class Dialogs {
    public:
        virtual ~Dialogs() = default;
        /// The place of the chosen one, or -1.
        virtual Task<int> Choose(std::vector<Account> accounts) = 0;
        virtual void Refuse(const Minors& rule) = 0;
    };

    /// `accountsFile` is the list that ships with the game, `heldFile` keeps who is logged in.
    LocalStore(FrameLoop& loop, const QString& accountsFile, QString heldFile);

    void AskThrough(Dialogs* next) { dialogs = next; }

    /// Decides how the next call of a kind ends, in the order given. For tests and rehearsals:
    ///     login=cancelled  login=failed  login=NAME   profile=failed   logout=failed
    ///     verify=500 (or another code)  verify=failed  verify=silent
    ///     now=1030        a result of the kit that nobody asked for
    ///     wait=2.5        the answer after this one takes so many seconds
    /// A Fault for another kind of call.
    void Queue(const QString& outcome);
    /// The same for the next store that is made: what belongs to the start of the app.
    static void QueueForStart(const QStringList& outcomes) { forStart = outcomes; }
    /// The calls received, in order.
    const QStringList& Calls() const { return calls; }

    void Start(const StoreSettings& settings) override;
    Task<> Login() override;
    Task<StoreProfile> FetchProfile() override;
    Task<QString> AccessToken() override;
    Task<> Logout() override;
    void KitStart(const KitSettings& settings, KitResult onResult, KitFailure onFailure) override;
    void KitVerify(bool useStoreLogin, const QString& unionId) override;
    void KitEnterGame() override { calls += QStringLiteral("kitEnterGame"); }
    void KitLeaveGame() override { calls += QStringLiteral("kitLeaveGame"); }
    void KitLogout() override;
    int KitAgeRange() const override;
    Task<bool> KitCheckPayment(qint64 amount) override;
    Task<bool> KitSubmitPayment(qint64 amount) override;

private:
    const Account* Held() const;
    void Hold(const QString& unionId);
    /// The answer that was queued for such a call, or an empty text.
    QString Next(const QString& call);
    double Delay();
    bool MayPlayNow() const;
    Task<> Verify(QString queued);

    static inline QStringList forStart;

    FrameLoop& loop;
    std::vector<Account> accounts;
    Minors minors;
    QString heldFile;
    QString held;
    Dialogs* dialogs = nullptr;
    QStringList calls;
    std::deque<std::pair<QString, QString>> queued;
    KitResult onResult;
    KitFailure onFailure;
    Tasks tasks;
};

}  // namespace Tessaryn
