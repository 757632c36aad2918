#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "menus/login/CommonTalk.h"
#include "menus/login/ProtocolHint.h"
#include "menus/login/ProtocolLinkText.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Login::UI {

class LoginUIView : public ViewBase {
public:
    void InitWithView(Node& view) override;

    /// Login button and agreement, or the account's name with enter and log-out.
    void ShowLayout(bool loggedIn);
    void SetBusy(bool on) { EventBoard->SetActive(on); }

    Part<Button> LoginBtn{*this, "LoginBtn"};
    Part<Button> EnterGameBtn{*this, "EnterGameBtn"};
    Part<Button> LogoutBtn{*this, "LogoutBtn"};
    Part<Button> ProtocolBtn{*this, "Protocol/Button"};
    Part<Button> AgeBtn{*this, "Age"};
    Part<Button> VisitBtn{*this, "VisitBtn"};
    Part<Button> SureLogoutBtn{*this, "LogoutHint/BaseBoard/SureBtn"};
    Part<Button> CancelLogoutBtn{*this, "LogoutHint/BaseBoard/CancelBtn"};
    Part<Node> ProtocolObj{*this, "Protocol"};
    Part<Node> ProtocolImage{*this, "Protocol/OK"};
    Part<Node> UserNameObj{*this, "ID"};
    Part<Node> LogoutHint{*this, "LogoutHint"};
    Part<Node> EventBoard{*this, "Eventboard"};
    Part<Text> UserName{*this, "ID/UserName"};
    Part<Components::ProtocolHint> ProtocolHint{*this, "Tips"};
    Part<Components::ProtocolLinkText> ProtocolText{*this, "Protocol/Text"};
    Part<Components::CommonTalk> CommonHint{*this, "CommonHint"};
};

}  // namespace Tessaryn::Oathvane::Game::Login::UI
