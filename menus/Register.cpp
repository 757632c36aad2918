#include "menus/Register.h"

#include "engine/canvas/Register.h"
#include "menus/account/StoreAccountHelper.h"
#include "menus/deck/PlayerSkills.h"
#include "menus/journey/DiffcultyItem.h"
#include "menus/login/CommonTalk.h"
#include "menus/login/LoginApplication.h"
#include "menus/login/ProtocolHint.h"
#include "menus/login/ProtocolLinkText.h"
#include "menus/main/Luminance.h"
#include "menus/main/MainSceneApplication.h"
#include "menus/newcomer/ReplacePanels.h"

namespace Tessaryn::Oathvane::Game {

void RegisterMenus() {
    RegisterType<Login::LoginApplication>("LoginApplication");
    RegisterType<Login::Components::CommonTalk>("CommonTalk");
    RegisterType<Login::Components::Luminance>("Luminance");
    RegisterType<Login::Components::ProtocolHint>("ProtocolHint");
    RegisterType<Login::Components::ProtocolLinkText>("ProtocolLinkText");
    RegisterType<Main::Components::DiffcultyItem>("DiffcultyItem");
    RegisterType<Main::MainSceneApplication>("MainSceneApplication");
    RegisterType<Project::Components::PlayerSkills>("PlayerSkills");
    RegisterType<Project::Components::ReplaceMate>("ReplaceMate");
    RegisterType<Project::Components::ReplaceRelic>("ReplaceRelic");
    RegisterType<Project::Components::StoreAccountHelper>("StoreAccountHelper");
}

}  // namespace Tessaryn::Oathvane::Game
