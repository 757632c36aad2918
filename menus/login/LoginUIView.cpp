#include "menus/login/LoginUIView.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

void LoginUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    LogInfo(QStringLiteral("LoginUI初始化"));
    LoginBtn = &view.Get<Button>("LoginBtn");
    EnterGameBtn = &view.Get<Button>("EnterGameBtn");
    LogoutBtn = &view.Get<Button>("LogoutBtn");
    ProtocolBtn = &view.Get<Button>("Protocol/Button");
    AgeBtn = &view.Get<Button>("Age");
    VisitBtn = &view.Get<Button>("VisitBtn");
    SureLogoutBtn = &view.Get<Button>("LogoutHint/BaseBoard/SureBtn");
    CancelLogoutBtn = &view.Get<Button>("LogoutHint/BaseBoard/CancelBtn");
    ProtocolObj = &view.Get("Protocol");
    ProtocolImage = &view.Get("Protocol/OK");
    UserNameObj = &view.Get("ID");
    LogoutHint = &view.Get("LogoutHint");
    EventBoard = &view.Get("Eventboard");
    UserName = &view.Get<Text>("ID/UserName");
    ProtocolHint = &view.Get<Components::ProtocolHint>("Tips");
    ProtocolText = &view.Get<Components::ProtocolLinkText>("Protocol/Text");
    CommonHint = &view.Get<Components::CommonTalk>("CommonHint");
}

void LoginUIView::ShowLayout(bool loggedIn) {
    LoginBtn->Object().SetActive(!loggedIn);
    ProtocolObj->SetActive(!loggedIn);
    EnterGameBtn->Object().SetActive(loggedIn);
    UserNameObj->SetActive(loggedIn);
    LogoutBtn->Object().SetActive(loggedIn);
}

}  // namespace Tessaryn::Oathvane::Game::Login::UI
