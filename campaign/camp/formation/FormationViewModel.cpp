#include "campaign/camp/formation/FormationViewModel.h"

#include "cards/roles/IdleFigure.h"
#include "engine/canvas/Camera.h"
#include "run/Run.h"
#include "run/events/StatusEvents.h"
#include "shell/audio/Sounds.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Battlefield::Components::CardEvents;
using Battlefield::Components::SetCardData;
using Components::PointerUltity;
using Components::TeamRoleUnit;
using Project::Components::PlayIdle;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;

FormationViewModel::FormationViewModel(UIManager& uiManager, Scene& scene, Canvas& canvas, EventBus& events,
                                       AddressableAssetPool& pool)
    : ViewModelBase("FormationUI", uiManager), scene(scene), canvas(canvas), events(events), pool(pool) {}

void FormationViewModel::SetupModel(FormationView& view, EmptyModel& model) {
    ViewModelBase::SetupModel(view, model);
    Node* forest = scene.Find("Forest");
    Node* team = scene.Find("team");
    if (!forest || !team) throw Fault(QStringLiteral("the scene has no place where the line is formed"));
    view.InitScene(*forest, *team);
    view.Move->OnReleasedPointer = [this, &view] { Drop(view); };
    view.Box->dragUnit = view.Move;
    view.Box->OnEnter = [&view] { view.Move->IsGetInBox = view.Move->IsDraging; };
    view.Box->OnExit = [&view] { view.Move->IsGetInBox = false; };
    view.ViewBindingDisposables += view.OkBtn->OnClick([this] {
        events.Publish(StatusEventClass{StatusEvent::Update});
        uiManager.SetUIDatas("NewCampUI", {CampType::Clerk, "Clerk_bye"});
        uiManager.HideUI();
    });
    view.ViewBindingDisposables += canvas.OnResize([this, &view] { PlaceFigures(view); });
}

void FormationViewModel::OnEnable(FormationView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    view.ShowScene(true);
    ReSet(view);
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
}

void FormationViewModel::OnDisable(FormationView& view, EmptyModel& model) {
    ViewModelBase::OnDisable(view, model);
    if (view.Move->IsDraging) view.Move->OnReleasedMouse();
    events.Publish(StatusEventClass{StatusEvent::Update});
    view.ShowScene(false);
}

void FormationViewModel::ReSet(FormationView& view) {
    SetBoxTeamList(view);
    SetTeamList(view);
    PlaceFigures(view);
}

// ---------------------------------------------------------------- the box

void FormationViewModel::SetBoxTeamList(FormationView& view) {
    QList<BG_Mates*> mates = Run::Player().f_Mates();
    view.View().Item().setProperty("isAlone", mates.isEmpty());
    std::stable_sort(mates.begin(), mates.end(), [](const BG_Mates* a, const BG_Mates* b) {
        if (a->f_MatesStatus() != b->f_MatesStatus()) return a->f_MatesStatus() < b->f_MatesStatus();
        return a->f_CurHP() >= 0 && b->f_CurHP() < 0;
    });
    anis.clear();
    for (const BG_Mates* mate : mates)
        if (const BG_BasicRole* look = mate->f_Role()->f_BasicRole())
            anis.push_back(Project::Components::IdleOf(*look, pool));
    for (int i = 0; i < FormationView::cards; ++i) {
        Node& place = *view.roleBoxList[std::size_t(i)];
        BG_Mates* mate = mates.value(i);
        place.SetActive(mate);
        if (!mate) continue;
        place.Get("Image").SetActive(mate->f_MatesType() == MatesType::NPC && mate->f_CurHP() <= 0);
        place.Get("ImageIn").SetActive(mate->f_MatesStatus() == MatesStatus::GoToBattle);
        auto& card = place.Get<SetCardData>("NewCard");
        card.SetData(*mate, pool);
        card.Object().Item().setOpacity(1);
        card.Object().Get("EventBoard").SetActive(false);
        auto& touch = card.Object().Get<CardEvents>({});
        touch.dragUnit = view.Move;
        touch.OnClickAndExit = [this, &view, mate, &card, &place] { StartDrag(view, *mate, &card.Object(), &place); };
    }
}

// ---------------------------------------------------------------- the line

void FormationViewModel::SetTeamList(FormationView& view) {
    for (int place = 1; place <= FormationView::places; ++place) ShowFigure(view, place, nullptr, 0, 0);
    const BG_BasicData& hero = Run::BasicData();
    ShowFigure(view, 1, hero.f_BasicRole(), hero.f_CurHp(), hero.f_MaxHp());

    for (int place = 2; place <= FormationView::places; ++place) {
        Node& object = *view.roleList[std::size_t(place - 1)].object;
        BG_Mates* mate = nullptr;
        for (BG_Mates* one : Run::Player().f_Mates())
            if (one->f_MatesStatus() == MatesStatus::GoToBattle && one->f_Position() == place) mate = one;
        if (mate) ShowFigure(view, place, mate->f_Role()->f_BasicRole(), mate->f_CurHP(), mate->f_MaxHp());
        object.Get<TeamRoleUnit>({}).bG_Mates = mate;
        auto& touch = object.Get<PointerUltity>({});
        touch.dragUnit = mate ? &*view.Move : nullptr;
        touch.OnEnter = [this, &view, place, mate] {
            if (!view.Move->IsDraging) return;
            ShowLight(view, place, true);
            view.Move->ChoiceMate = mate;
            view.Move->ChoicePos = place;
        };
        touch.OnExit = [this, &view, place] {
            ShowLight(view, place, false);
            view.Move->ChoiceMate = nullptr;
            view.Move->ChoicePos = 0;
        };
        touch.OnClickAndExit = nullptr;
        if (mate) touch.OnClickAndExit = [this, &view, mate] { StartDrag(view, *mate, nullptr, nullptr); };
    }
}

void FormationViewModel::ShowFigure(FormationView& view, int place, const BG_BasicRole* look, int hp, int maxHp) {
    const auto& [object, figure] = view.roleList[std::size_t(place - 1)];
    auto& player = figure->Get<ClipPlayer>({});
    player.Renew();
    if (look) PlayIdle(player, *look, pool);
    figure->Item().setProperty("empty", !look);
    ShowLight(view, place, false);
    object->Get("Image").Item().setOpacity(look ? 0 : 1);
    object->Get("HpBorad").SetActive(look);
    object->Get<Slider>("HpBorad/Slider").SetValue(maxHp > 0 ? double(hp) / maxHp : 0);
    object->Get<Text>("HpBorad/Value").setText(QStringLiteral("%1/%2").arg(hp).arg(maxHp));
}

void FormationViewModel::ShowLight(FormationView& view, int place, bool isBright) {
    view.roleList[std::size_t(place - 1)].figure->Get<Picture>("light").Show(pool.TakeAsset<Sprite>(
        isBright ? QStringLiteral("Teamform_img_lightbeam02.png") : QStringLiteral("Teamform_img_lightbeam01.png")));
}

/// All feet stand on the places of the screen, whatever its shape.
void FormationViewModel::PlaceFigures(FormationView& view) {
    for (const auto& [object, figure] : view.roleList) {
        const QVector3D place = uiManager.CampUIToWorldPosition(object->Place());
        Tessaryn::World::SetPlace(figure->Item(), {place.x(), place.y()});
    }
}

// ---------------------------------------------------------------- carrying somebody

void FormationViewModel::StartDrag(FormationView& view, BG_Mates& mate, Node* card, Node* boxPlace) {
    // The fallen have to be brought back first.
    if (mate.f_CurHP() <= 0) return;
    auto& move = *view.Move;
    auto& player = move.Object().Get<ClipPlayer>({});
    player.Renew();
    if (mate.f_Role()->f_BasicRole()) PlayIdle(player, *mate.f_Role()->f_BasicRole(), pool);
    move.SRect = view.TeamParent->All<ScrollArea>().front();
    move.SRect->SetHorizontal(false);
    move.mate = &mate;
    move.UiCard = card;
    move.SelectCard = boxPlace;
    move.IsDraging = true;
    // Switched off, it would never hear that the finger lifts.
    if (card) card->Item().setOpacity(0.25);
}

void FormationViewModel::Drop(FormationView& view) {
    auto& move = *view.Move;
    const Services::CampDeeds::Drop drop{.IsGetInBox = move.IsGetInBox,
                                         .ChoiceMate = move.ChoiceMate,
                                         .ChoicePos = move.ChoicePos,
                                         .isFromBox = move.SelectCard != nullptr};
    BG_Mates* mate = std::exchange(move.mate, nullptr);
    move.IsGetInBox = false;
    move.ChoiceMate = nullptr;
    move.ChoicePos = 0;
    if (move.UiCard) move.UiCard->Item().setOpacity(1);
    if (mate && Services::CampDeeds::Place(*mate, drop)) {
        PlaySound("MatePlace");
        ReSet(view);
        if (mate->f_MatesStatus() == MatesStatus::GoToBattle) {
            QQuickItem& figure = view.roleList[std::size_t(mate->f_Position() - 1)].figure->Item();
            figure.setProperty("arrivals", figure.property("arrivals").toInt() + 1);
        }
    }
    events.Publish(StatusEventClass{StatusEvent::Update});
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
