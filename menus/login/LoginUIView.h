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

    Button* LoginBtn = nullptr;
    Button* EnterGameBtn = nullptr;
    Button* LogoutBtn = nullptr;
    Button* ProtocolBtn = nullptr;
    Button* AgeBtn = nullptr;
    Button* VisitBtn = nullptr;
    Button* SureLogoutBtn = nullptr;
    Button* CancelLogoutBtn = nullptr;
    Node* ProtocolObj = nullptr;
    Node* ProtocolImage = nullptr;
    Node* UserNameObj = nullptr;
    Node* LogoutHint = nullptr;
    Node* EventBoard = nullptr;
    Text* UserName = nullptr;
    Components::ProtocolHint* ProtocolHint = nullptr;
    Components::ProtocolLinkText* ProtocolText = nullptr;
    Components::CommonTalk* CommonHint = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Login::UI
