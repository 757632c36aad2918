#pragma once
#include <array>

#include "campaign/camp/formation/PointerUltity.h"
#include "cards/face/SetCardData.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class FormationView : public ViewBase {
public:
    static constexpr int places = 4, cards = 6;

    /// A place of the line, and in the scene who stands on it, in his light.
    struct Place {
        Node* object = nullptr;
        Node* figure = nullptr;
    };

    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        for (int i = 0; i < places; ++i)
            roleList[std::size_t(i)].object = &view.Get(QStringLiteral("roledisplaylist/pos%1").arg(i + 1));
        for (int i = 0; i < cards; ++i)
            roleBoxList[std::size_t(i)] = &TeamParent->Get(QStringLiteral("Content/SelectCard (%1)").arg(i));
    }
    /// What of the scene belongs to it. Both are seen only while it is open.
    void InitScene(Node& forest, Node& team) {
        Forest = &forest;
        Team = &team;
        for (int i = 0; i < places; ++i)
            roleList[std::size_t(i)].figure = &team.Get(QStringLiteral("BattleRole%1").arg(i + 1));
        ShowScene(false);
    }
    void ShowScene(bool on) {
        Forest->SetActive(on);
        Team->SetActive(on);
    }

    std::array<Place, places> roleList;
    std::array<Node*, cards> roleBoxList{};
    Part<Node> TeamParent{*this, "Scroll View"};
    Part<Battlefield::Components::DragUnit> Move{*this, "Scroll View/move"};
    Part<Components::PointerUltity> Box{*this, "Scroll View/boxck"};
    Part<Button> OkBtn{*this, "Button"};
    Node* Forest = nullptr;
    Node* Team = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
