#pragma once
#include <array>

#include "campaign/camp/mercenary/SetMateInfo.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

struct PubUIModel : ModelBase {
    std::vector<Node*> MateGos;  ///< by place
};

class PubUIView : public ViewBase {
public:
    static constexpr int places = 3;

    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        DetailPanel = &view.Get<Components::SetMateInfo>("DetailPanel");
        for (int i = 0; i < places; ++i) Mates[std::size_t(i)] = &view.Get(QStringLiteral("Mate_%1").arg(i));
        RefreshPriceTxt = &view.Get<Text>("Recover/RefreshBtn/num");
        RefreshBtn = &view.Get<Button>("Recover/RefreshBtn");
    }

    Components::SetMateInfo* DetailPanel = nullptr;
    std::array<Node*, places> Mates{};
    Text* RefreshPriceTxt = nullptr;
    Button* RefreshBtn = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
