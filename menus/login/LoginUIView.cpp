#include "menus/login/LoginUIView.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

void LoginUIView::InitWithView(Node& view) {
    LogInfo(QStringLiteral("LoginUI初始化"));
    ViewBase::InitWithView(view);
}

void LoginUIView::ShowLayout(bool loggedIn) {
    LoginBtn->Object().SetActive(!loggedIn);
    ProtocolObj->SetActive(!loggedIn);
    EnterGameBtn->Object().SetActive(loggedIn);
    UserNameObj->SetActive(loggedIn);
    LogoutBtn->Object().SetActive(loggedIn);
}

}  // namespace Tessaryn::Oathvane::Game::Login::UI
