#include "menus/deck/SkillDetailUIViewModel.h"

#include "run/Run.h"
#include "run/events/StatusEvents.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

namespace Run = Battlefield::Run;
using Events::StatusEvent;
using Events::StatusEventClass;

void SkillDetailUIViewModel::SetupModel(SkillDetailUIView& view, SkillDetailUIModel& model) {
    view.ViewBindingDisposables += view.CostSortBtn->OnClick([this, &view, &model] { SortByCost(view, model); });
    view.ViewBindingDisposables += view.RaritySortBtn->OnClick([this, &view, &model] { SortByRarity(view, model); });
    view.Skills->OnRemoved = [this, &view] { ShowPrice(view); };
}

void SkillDetailUIViewModel::OnEnable(SkillDetailUIView& view, SkillDetailUIModel& model) {
    model.type = view.Datas().Get<Enums::SkillUIType>(0);
    const bool isRemoving = model.type == Enums::SkillUIType::Destroy;
    view.TopHint->SetActive(isRemoving);
    // Whether a card was forgotten or not: the drillmaster has the last word in the camp.
    if (isRemoving) uiManager.SetUIDatas(QStringLiteral("NewCampUI"), {CampType::Tutor, "Drillmaster_forgetfinished"});
    ViewModelBase::OnEnable(view, model);
    model.isCostDesc = model.isRarityDesc = false;
    view.RarityArrow->setProperty("rotation", 180);
    SortByCost(view, model);
    ShowPrice(view);
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
}

void SkillDetailUIViewModel::OnDisable(SkillDetailUIView& view, SkillDetailUIModel& model) {
    view.Skills->CloseDetail();
    ViewModelBase::OnDisable(view, model);
}

void SkillDetailUIViewModel::SortByCost(SkillDetailUIView& view, SkillDetailUIModel& model) {
    ShowOrder(*view.CostSortBtn, *view.RaritySortBtn, *view.CostArrow, model.isCostDesc);
    Sort(view, model, model.isCostDesc, [](const BG_Skill& skill) { return skill.f_costs(); });
}

void SkillDetailUIViewModel::SortByRarity(SkillDetailUIView& view, SkillDetailUIModel& model) {
    ShowOrder(*view.RaritySortBtn, *view.CostSortBtn, *view.RarityArrow, model.isRarityDesc);
    Sort(view, model, model.isRarityDesc, [](const BG_Skill& skill) { return int(skill.f_Quality()); });
}

template <class Key>
void SkillDetailUIViewModel::Sort(SkillDetailUIView& view, SkillDetailUIModel& model, bool& isDescending,
                                  const Key& key) {
    auto deck = Run::BasicData().f_Skill();
    std::stable_sort(deck.begin(), deck.end(), [&](const BG_Skill* a, const BG_Skill* b) {
        return isDescending ? key(*a) > key(*b) : key(*a) < key(*b);
    });
    isDescending = !isDescending;
    view.Skills->SetupData(std::move(deck), model.type);
}

void SkillDetailUIViewModel::ShowOrder(Button& used, Button& other, Picture& arrow, bool isDescending) {
    const auto look = [this](Button& button, const char* state) {
        button.Object().Get<Picture>({}).Show(pool.TakeAsset<Sprite>(
            QStringLiteral("Card.spriteatlas[Newskill_btn_order_%1]").arg(QLatin1String(state))));
    };
    look(used, "h");
    look(other, "n");
    arrow.setProperty("rotation", isDescending ? 0 : 180);
}

void SkillDetailUIViewModel::ShowPrice(SkillDetailUIView& view) {
    const int price = view.Skills->Price();
    view.Price->setText(QString::number(price));
    view.TopHint->Item().setProperty("affordable", Run::BasicData().f_Money() >= price);
}

void SkillDetailUIViewModel::BottomHint() {
    if (SkillDetailUIView* view = CurrentView()) view->Skills->BottomHintAnimate();
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
