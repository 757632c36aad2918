#include "menus/login/LoginUIViewModel.h"

#include "run/services/AlertEvents.h"
#include "tables/BG_SystemData.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

LoginUIViewModel::LoginUIViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events,
                                   Project::Services::StoreAccountService& storeAccount,
                                   Project::Services::SaveLoadService& saveLoadService)
    : ViewModelBase("LoginUI", uiManager),
      sceneManager(sceneManager),
      events(events),
      store(storeAccount.Helper()),
      saveLoadService(saveLoadService) {}

void LoginUIViewModel::SetupModel(LoginUIView&, EmptyModel&) {
    LogInfo(QStringLiteral("LoginUIView  SetupModel"));

    // Answers of the store may come when this screen has gone: then there is no view.
    store.OnLogoutCallback = [this] {
        isLoggedIn = false;
        if (auto* view = CurrentView()) {
            view->SetBusy(false);
            view->ShowLayout(false);
        }
        ForgetLogin();
    };
    store.OnLogoutFailed = [this] {
        if (auto* view = CurrentView()) {
            view->SetBusy(false);
            view->ShowLayout(isLoggedIn);
        }
        events.Publish(Project::Events::AlertEvents{.Message = LanguageRows::LogoutFailed->LocalizedValue()});
    };
    store.loginCallback = [this](bool, const QString&) {
        if (auto* view = CurrentView()) view->SetBusy(false);
    };
    store.antiCallback = [this](bool mayEnter, const QString&) {
        isLoggedIn = mayEnter;
        auto* view = CurrentView();
        if (view) {
            view->SetBusy(false);
            view->ShowLayout(mayEnter);
        }
        if (!mayEnter) return ForgetLogin();
        if (view) view->UserName->setText(store.GetNickname());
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

void LoginUIViewModel::SetTick(LoginUIView& view, bool on) {
    isProtocol = on;
    view.ProtocolImage->SetActive(on);
}

void LoginUIViewModel::EnterMainMenu() {
    sceneManager.RemoveScene(QStringLiteral("Login"));
    uiManager.PressinSceneStack(QStringLiteral("MainScene"), true);
}

void LoginUIViewModel::ForgetLogin() {
    auto& profile = BG_SystemData::GetEntity(0);
    LogInfo(QStringLiteral("改为FALSE了"));
    if (!profile.f_IsLogin()) return;
    profile.f_IsLogin(false);
    saveLoadService.Save();
}

}  // namespace Tessaryn::Oathvane::Game::Login::UI
