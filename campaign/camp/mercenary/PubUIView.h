#pragma once
#include <array>

#include "campaign/camp/mercenary/SetMateInfo.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

struct PubUIModel : ModelBase {
    std::vector<Node*> MateGos;  ///< by place
    FirstLook look;              ///< at who sits there
};

class PubUIView : public ViewBase {
public:
    static constexpr int places = 3;

    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        for (int i = 0; i < places; ++i) Mates[std::size_t(i)] = &view.Get(QStringLiteral("Mate_%1").arg(i));
    }

    Part<Components::SetMateInfo> DetailPanel{*this, "DetailPanel"};
    std::array<Node*, places> Mates{};
    Part<Text> RefreshPriceTxt{*this, "Recover/RefreshBtn/num"};
    Part<Button> RefreshBtn{*this, "Recover/RefreshBtn"};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
