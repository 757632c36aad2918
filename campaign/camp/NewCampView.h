#pragma once
#include <array>

#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// Who visits the camp, and how the talks call them.
struct Visitor {
    CampType who;
    const char* name;  ///< of the figure at the fire, of the button over it, and of the panel
    const char* talk;  ///< "Doctor" in "Doctor_welcome"

    QString Talk(const char* about) const { return QLatin1String(talk) + u'_' + QLatin1String(about); }
};
constexpr std::array visitors = {
    Visitor{CampType::Doctor, "Doctor", "Doctor"},      Visitor{CampType::Mercenary, "Mercenary", "Mercenary"},
    Visitor{CampType::Trader, "Trader", "Businessman"}, Visitor{CampType::Tutor, "Tutor", "Drillmaster"},
    Visitor{CampType::Clerk, "Clerk", "Clerk"},
};

class NewCampView : public ViewBase {
public:
    /// A place at the edge of the light, and the name tag of the guest who stands there.
    struct Guest {
        Node* place = nullptr;
        Node* tag = nullptr;
        Text* name = nullptr;
    };

    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        for (std::size_t i = 0; i < visitors.size(); ++i)
            Buttons[i] = &view.Get<Button>(QLatin1String(visitors[i].name));
        for (int i = 0; i < 2; ++i) {
            Guests[i].tag = &view.Get(QStringLiteral("visitrole%1").arg(i + 1));
            Guests[i].name = &Guests[i].tag->Get<Text>("Image/Text");
            Guests[i].tag->SetActive(false);
        }
    }
    /// What of the scene belongs to it.
    void InitScene(Node& camp, Node& forest, Node& team) {
        WorldRoot = &camp;
        Forest = &forest;
        Team = &team;
        for (std::size_t i = 0; i < visitors.size(); ++i) Figures[i] = &camp.Get(QLatin1String(visitors[i].name));
        for (int i = 0; i < 2; ++i) Guests[i].place = &camp.Get(QStringLiteral("visit%1").arg(i + 1));
    }

    std::array<Button*, visitors.size()> Buttons{};
    std::array<Node*, visitors.size()> Figures{};
    std::array<Guest, 2> Guests;
    Part<Node> Root{*this, "root"};  ///< of the visitors' panels
    Node* WorldRoot = nullptr;       ///< the fire and everybody round it
    Node* Forest = nullptr;          ///< where the line is formed
    Node* Team = nullptr;            ///< who stands in it
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
