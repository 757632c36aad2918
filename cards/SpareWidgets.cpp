#include "cards/SpareWidgets.h"

#include "run/events/StatusEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr int FewestItems = 4;
}

// --- roles

void CardInfo::UpdateRole(const Main::Events::DataPackage& data, EventBus& events,
                          Project::Services::RoleListType listType) {
    RoleList = data.AllRole;
    UnlockList = data.UnlockRole;
    LastRound = data.LastRound;
    ListType = listType;
    SelectIndex = 0;

    auto& list = Object().Get<RecyclingList>({});
    list.SetCount(std::max(FewestItems, int(RoleList.size()) + 1));
    scrollBack = Loop().After(0.01, [&list] { list.ScrollTo(0); });
    list.Refresh();
    if (listType == Project::Services::RoleListType::InitTeam) events.Publish(Project::Events::StatusEventClass());
}

void CardInfo::ClearList() {
    Object().Get<RecyclingList>({}).SetCount(FewestItems);
}

// --- a number that leaves

void TitleUnit::Show(const SpriteRef& sprite, int value) {
    icon->Show(sprite);
    number->setText(QString::number(value));
    oldPosition = Object().Place();
    Object().SetActive(true);
    wait = Loop().After(2, [this] { Move(); });
}

void TitleUnit::Move() {
    tweens->Move(Object(), {-1200, oldPosition.y()}, 1.5).Ease(QEasingCurve::OutBack).OnEnd([this] {
        Object().SetPlace(oldPosition);
        Object().SetActive(false);
    });
}

// --- elements

void SkillContextUnit::SetData(const BG_Skill& skill) {
    Skill = &skill;
    for (Picture* image : Images()) Node::Of(*image).SetActive(false);
}

void SkillContextUnit::SetElementImages(int& index, int count, int element) {
    const auto images = Images();
    for (int last = index + count; index < last && index < int(images.size()); ++index) {
        images[std::size_t(index)]->SetAddress(QStringLiteral("Imgs.spriteatlas[small_element_%1]").arg(element));
        Node::Of(*images[std::size_t(index)]).SetActive(true);
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
