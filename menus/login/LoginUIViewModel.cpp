#include "menus/login/LoginUIViewModel.h"

#include "run/events/AlertEvents.h"
#include "tables/BG_SystemData.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

LoginUIViewModel::LoginUIViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events,
                                   Project::Services::StoreAccountService& storeAccount)
    : ViewModelBase("LoginUI", uiManager), sceneManager(sceneManager), events(events), store(storeAccount.Helper()) {}

void LoginUIViewModel::SetupModel(LoginUIView& view, EmptyModel&) {
    LogInfo(QStringLiteral("LoginUIView  SetupModel"));

    store.OnLogoutCallback = [this, &view] {
        isLoggedIn = false;
        view.SetBusy(false);
        view.ShowLayout(false);
    };
    store.OnLogoutFailed = [this, &view] {
        view.SetBusy(false);
        view.ShowLayout(isLoggedIn);
        events.Publish(Project::Events::AlertEvents{.Message = LanguageRows::LogoutFailed->LocalizedValue()});
    };
    store.loginCallback = [&view](bool, const QString&) { view.SetBusy(false); };
    store.antiCallback = [this, &view](bool mayEnter, const QString&) {
        isLoggedIn = mayEnter;
        view.SetBusy(false);
        view.ShowLayout(mayEnter);
        if (!mayEnter) return;
        view.UserName->setText(store.GetNickname());
        BG_SystemData::GetEntity(0).f_IsLogin(true);
        LogInfo(QStringLiteral("改为True了"));
    };
}

void LoginUIViewModel::SetupEvents(LoginUIView& view) {
    LogInfo(QStringLiteral("LoginUIView  SetupEvents"));
    ViewModelBase::SetupEvents(view);

    view.Disposables += view.LoginBtn->OnClick([this, &view] {
        if (!isProtocol) return view.ProtocolHint->PalyProtocolHint();
        store.LoginAsync();
        view.SetBusy(true);
    });
    view.Disposables += view.ProtocolBtn->OnClick([this, &view] { SetTick(view, !isProtocol); });
    view.Disposables += view.EnterGameBtn->OnClick([this] { EnterMainMenu(); });
    view.Disposables += view.VisitBtn->OnClick([this] { EnterMainMenu(); });

    view.Disposables += view.LogoutBtn->OnClick([&view] { view.LogoutHint->SetActive(true); });
    view.Disposables += view.CancelLogoutBtn->OnClick([&view] { view.LogoutHint->SetActive(false); });
    view.Disposables += view.SureLogoutBtn->OnClick([this, &view] {
        view.LogoutHint->SetActive(false);
        view.SetBusy(true);
        store.Logout();
        view.ShowLayout(false);
        view.ProtocolImage->SetActive(isProtocol);
    });

    const auto explain = [&view](const NamedRow<BG_Language>& title, const NamedRow<BG_Language>& text) {
        return [&view, title, text] { view.CommonHint->SetTalk(title->LocalizedValue(), text->LocalizedValue()); };
    };
    view.Disposables += view.AgeBtn->OnClick(explain(LanguageRows::AgeRatingTitle, LanguageRows::AgeRatingText));
    view.ProtocolText->OnOpenPrivacy = explain(LanguageRows::PrivacyPolicyTitle, LanguageRows::PrivacyPolicyText);
    view.ProtocolText->OnOpenUserAgreement = explain(LanguageRows::UserAgreementTitle, LanguageRows::UserAgreementText);
}

void LoginUIViewModel::OnEnable(LoginUIView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    const bool isLogin = BG_SystemData::GetEntity(0).f_IsLogin();
    SetTick(view, isLogin);
    LogInfo(isLogin ? QStringLiteral("True") : QStringLiteral("False"));
    store.GetAccess();
}

void LoginUIViewModel::Teardown(Entity& entity) {
    store.loginCallback = store.antiCallback = nullptr;
    store.OnLogoutCallback = store.OnLogoutFailed = nullptr;
    ViewModelBase::Teardown(entity);
}

void LoginUIViewModel::SetTick(LoginUIView& view, bool on) {
    isProtocol = on;
    view.ProtocolImage->SetActive(on);
}

void LoginUIViewModel::EnterMainMenu() {
    sceneManager.RemoveScene(QStringLiteral("Login"));
    uiManager.PressinSceneStack(QStringLiteral("MainScene"), true);
}

}  // namespace Tessaryn::Oathvane::Game::Login::UI
