#include "battle/screens/dialogs/DiceSelectUI.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Components;

namespace {

constexpr int Elements = 6;

void UnmarkOthers(const DiceSelectModel& model, int kept = -1) {
    for (DiceCard* card : model.AllDiceCard)
        if (card->Position != kept && !model.IsSelected(card->Position)) card->SetMarked(false);
}

}  // namespace

void DiceSelectView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    for (int i = 0; i < Options; ++i)
        FaceShow[std::size_t(i)] = &FaceShowPanel->Get(QStringLiteral("Element%1").arg(i));
}

void DiceSelectViewModel::SetupModel(DiceSelectView& view, DiceSelectModel& model) {
    view.FaceShowPanel->SetActive(false);
    model.Dices = view.Datas().Get<std::vector<Entity*>>(0);
    model.Ultimate = view.Datas().Get<UltimateType>(1);
    if (model.Ultimate == UltimateType::LockDice) model.MaxOptional = 3;
    if (model.Ultimate == UltimateType::ControlDice) model.MaxOptional = 2;
    model.IsAll = model.Ultimate == UltimateType::ControlDice;
    for (int position = 0; position < int(model.Dices.size()); ++position) {
        const auto& die = model.Dices[std::size_t(position)]->Get<DiceComponent>();
        if (die.IsUsed) continue;
        Node* made = pool.TakeNow(QStringLiteral("DiceCard.prefab"), view.Content);
        if (!made) return;
        auto& card = made->Get<DiceCard>({});
        card.SetDice(die, pool);
        card.Position = position;
        card.Index = int(model.AllDiceCard.size());
        card.DiceCallBack(model.Ultimate);
        model.AllDiceCard.push_back(&card);
    }
}

void DiceSelectViewModel::SetupEvents(DiceSelectView& view) {
    ViewModelBase::SetupEvents(view);
    view.View().BringToFront();
    auto& model = static_cast<DiceSelectModel&>(view.Model());
    ShowNumber(view, model);
    view.Disposables += view.ConfirmBtn->OnClick([this, &view, &model] { Confirm(view, model); });
    view.Disposables += events.Subscribe<Events::ReplaceDice>(
        [this, &view, &model](const Events::ReplaceDice& event) { OnReplace(view, model, event); });
    view.Disposables += events.Subscribe<Events::ShowReplaceDicePanel>(
        [this, &view, &model](const Events::ShowReplaceDicePanel& event) { OnShowPanel(view, model, event); });
    view.Disposables += events.Subscribe<Events::LockDice>(
        [this, &view, &model](const Events::LockDice& event) { OnLock(view, model, event); });
}

// --- New faces

void DiceSelectViewModel::ShowFaces(DiceSelectView& view, const DiceComponent& die, int position) const {
    view.FaceShowPanel->SetActive(true);
    const auto top = std::size_t(die.UpFace);
    int option = 0;
    for (int element = 0; element < Elements; ++element) {
        if (element == int(die.Element[top])) continue;
        Node& place = *view.FaceShow[std::size_t(option)];
        place.Get("Mask").SetActive(false);
        place.Get<Picture>({}).Show(pool.TakeAsset<Sprite>(BigElement(element)));
        place.Get<DiceReplace>({}).SetFace(element, die.Level[top], position, option++);
    }
}

void DiceSelectViewModel::OnShowPanel(DiceSelectView& view, DiceSelectModel& model,
                                      const Events::ShowReplaceDicePanel& event) const {
    if (event.IsShow) {
        ShowFaces(view, *event.Dice, event.Position);
    } else if (model.IsSelected(event.Position)) {
        view.FaceShowPanel->SetActive(false);
        model.Deselect(event.Position);
    }
    UnmarkOthers(model, event.Position);
    ShowNumber(view, model);
}

void DiceSelectViewModel::OnReplace(DiceSelectView& view, DiceSelectModel& model,
                                    const Events::ReplaceDice& event) const {
    for (int i = 0; i < DiceSelectView::Options; ++i)
        if (i != event.Index) view.FaceShow[std::size_t(i)]->Get("Mask").SetActive(false);
    if (!model.IsSelected(event.Position)) {
        if (int(model.SelectedDice.size()) >= model.MaxOptional) model.Deselect(model.SelectedDice.front());
        model.SelectedDice.push_back(event.Position);
    }
    model.ReplaceElement[event.Position] = Element(event.Element);
    UnmarkOthers(model);
    ShowNumber(view, model);
}

// --- Dice that stay

void DiceSelectViewModel::OnLock(DiceSelectView& view, DiceSelectModel& model, const Events::LockDice& event) const {
    if (!event.IsLock) {
        model.Deselect(event.Position);
    } else {
        if (int(model.SelectedDice.size()) == model.MaxOptional) model.Deselect(model.SelectedDice.front());
        model.SelectedDice.push_back(event.Position);
        UnmarkOthers(model);
    }
    ShowNumber(view, model);
}

// --- The choice

void DiceSelectViewModel::ShowNumber(DiceSelectView& view, const DiceSelectModel& model) {
    const int chosen = int(model.SelectedDice.size());
    view.ShowOptional->setText(QStringLiteral("%1/%2").arg(chosen).arg(model.MaxOptional));
    view.ConfirmBtn->SetInteractable(model.IsAll ? chosen == model.MaxOptional : chosen > 0);
}

void DiceSelectViewModel::Confirm(DiceSelectView& view, const DiceSelectModel& model) {
    if (model.Ultimate == UltimateType::LockDice)
        for (const int position : model.SelectedDice)
            model.Dices[std::size_t(position)]->Get<DiceComponent>().IsLock = true;
    if (model.Ultimate == UltimateType::ControlDice) {
        Events::ReplaceDices chosen{model.SelectedDice, {}};
        for (const int position : model.SelectedDice)
            chosen.ReplaceElement.push_back(model.ReplaceElement.at(position));
        events.Publish(chosen);
    }
    uiManager.RemoveUI(&view.Entity());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
