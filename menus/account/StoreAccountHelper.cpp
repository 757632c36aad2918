#include "menus/account/StoreAccountHelper.h"

#include <optional>

#include "engine/kernel/Log.h"
#include "tables/BG_SystemData.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

namespace {

constexpr int Adult = 18;

enum KitCode {
    MayPlay = 500,
    LeavesAccount = 1000,
    SwitchesAccount = 1001,
    MinorMayNotPlay = 1030,
    MinorMayPlay = 1095,
    ClosedWindow = 9002,
};

void Note(const QString& text) {
    LogInfo(QStringLiteral("StoreAccountHelper: ") + text);
}

void TellWhetherHeard(const StoreAccountHelper::Result& callback) {
    LogInfo(callback ? QStringLiteral("有回调") : QStringLiteral("没有回调"));
}

}  // namespace

void StoreAccountHelper::Inject(StorePlatform& platform, const StoreSettings& build, Services::SaveLoadService& saves) {
    store = &platform;
    settings = &build;
    saveLoadService = &saves;
}

void StoreAccountHelper::Started() {
    store->Start(*settings);
    store->KitStart(
        {settings->ClientId}, [this](int code, const QString& description) { Verified(code, description); },
        [this](const QString& text) {
            Note(QStringLiteral("实名认证异常"));
            Answer(false, text);
        });
}

void StoreAccountHelper::LoginAsync() {
    tasks.Run(Login());
}
void StoreAccountHelper::GetAccess() {
    tasks.Run(CheckStoredLogin());
}
void StoreAccountHelper::Logout() {
    tasks.Run(LogOut());
}

Task<> StoreAccountHelper::Login() {
    TellWhetherHeard(antiCallback);
    std::optional<QString> refusal;
    try {
        co_await store->Login();
        profile = co_await store->FetchProfile();
    } catch (const StoreError& error) {
        Note(QStringLiteral("登录失败"));
        LogInfo(QStringLiteral("encounter exception:%1 message:%2").arg(error.Code()).arg(error.Message()));
        if (error.Code() == StoreError::Cancelled) Note(QStringLiteral("登录取消"));
        refusal = error.Message();
    } catch (const std::exception& error) {
        Note(QStringLiteral("登录失败"));
        refusal = QString::fromUtf8(error.what());
        LogError(*refusal);
    }
    if (refusal) {
        if (loginCallback) loginCallback(false, *refusal);
        co_return;
    }
    if (loginCallback) loginCallback(true, QStringLiteral("登录成功"));
    Verify();
}

Task<> StoreAccountHelper::CheckStoredLogin() {
    try {
        co_await store->AccessToken();
        profile = co_await store->FetchProfile();
    } catch (const std::exception&) {
        LogInfo(QStringLiteral("当前未登录"));
        co_return;
    }
    LogInfo(QStringLiteral("已登录"));
    if (BG_SystemData::GetEntity(0).f_IsLogin() && store->KitAgeRange() >= Adult)
        Answer(true, QStringLiteral("直接进入游戏"));
    else
        Verify();
}

void StoreAccountHelper::Verify() {
    Note(QStringLiteral("开始防沉迷认证"));
    store->KitVerify(true, profile.UnionId);
}

void StoreAccountHelper::Verified(int code, const QString& description) {
    switch (code) {
        case MayPlay:
            Note(QStringLiteral("玩家登录后判断当前玩家可以进行游戏"));
            store->KitEnterGame();
            TellWhetherHeard(antiCallback);
            Answer(true, QStringLiteral("防沉迷认证通过!"));
            LogInfo(QStringLiteral("防沉迷认证通过!"));
            break;
        case MinorMayPlay:
            Note(QStringLiteral("未成年允许进入游戏"));
            Answer(true, description);
            store->KitEnterGame();
            break;
        case LeavesAccount:
            Note(QStringLiteral("退出账号"));
            store->KitLeaveGame();
            Answer(false, description);
            break;
        case SwitchesAccount:
            Note(QStringLiteral("切换账号"));
            Answer(false, description);
            break;
        case MinorMayNotPlay:
            Note(QStringLiteral("未成年玩家当前无法进行游戏"));
            Answer(false, description);
            break;
        case ClosedWindow:
            Note(QStringLiteral("关闭实名认证窗口"));
            Answer(false, description);
            break;
        default:
            break;
    }
}

void StoreAccountHelper::Answer(bool mayEnter, const QString& text) {
    if (!mayEnter) ForgetLogin();
    if (antiCallback) antiCallback(mayEnter, text);
}

void StoreAccountHelper::ForgetLogin() {
    auto& profile = BG_SystemData::GetEntity(0);
    LogInfo(QStringLiteral("改为FALSE了"));
    if (!profile.f_IsLogin()) return;
    profile.f_IsLogin(false);
    saveLoadService->Save();
}

Task<> StoreAccountHelper::LogOut() {
    bool left = true;
    try {
        co_await store->Logout();
    } catch (const std::exception& error) {
        left = false;
        LogInfo(QStringLiteral("the log-out failed: ") + QString::fromUtf8(error.what()));
    }
    if (!left) {
        if (OnLogoutFailed) OnLogoutFailed();
        co_return;
    }
    store->KitLeaveGame();
    store->KitLogout();
    LogInfo(QStringLiteral("登出成功"));
    ForgetLogin();
    if (OnLogoutCallback) OnLogoutCallback();
}

void StoreAccountHelper::CheckPayLimit(qint64 amount, Result callback) {
    tasks.Run(AskForPayment(store->KitCheckPayment(amount), std::move(callback)));
}
void StoreAccountHelper::SubmitPayResult(qint64 amount, Result callback) {
    tasks.Run(AskForPayment(store->KitSubmitPayment(amount), std::move(callback)));
}

Task<> StoreAccountHelper::AskForPayment(Task<bool> question, Result callback) {
    bool isAllowed = false;
    QString text;
    try {
        isAllowed = co_await question;
    } catch (const std::exception& error) {
        text = QString::fromUtf8(error.what());
    }
    if (callback) callback(isAllowed, text);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
