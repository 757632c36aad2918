// The quest panel of the map.
#include "campaign/map/MapUIViewModel.h"
#include "run/Run.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_QuestAwards.h"
#include "tables/BG_QuestLocalzation.h"
#include "tables/BG_Role.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::World::UI {

using namespace Components;
namespace Run = Battlefield::Run;

namespace {

constexpr double SlideSeconds = 0.2;
constexpr QPointF Hidden{680, 0};

bool IsLeader(const BG_Role& role) {
    return role.f_NpcType() == NpcTypes::Elite || role.f_NpcType() == NpcTypes::Boss;
}

bool IsNothing(Vector2 range) {
    return range.x * range.x + range.y * range.y < 1e-10f;
}

}  // namespace

Task<> MapUIViewModel::PreLoadEnmey(MapUIView& view, MapUIModel& model) {
    for (int i = 0; i < 2; ++i)
        if (Node* icon = co_await resloader.Take(QStringLiteral("RoleIcon.prefab"), view.EnemyContent))
            model.ActiveRole.push_back(icon);
}

void MapUIViewModel::UpdateQuestPanel(MapUIView& view, MapUIModel& model) {
    Run::Stage().f_CurQuest(model.SelectedQuest);
    QuestPanelControl(view, model);
    UpdateTiny(view, model);
    UpdateEnemy(view, model);
    UpdateAward(view, model);
}

void MapUIViewModel::QuestPanelControl(MapUIView& view, MapUIModel& model) {
    Node& mask = view.HideQuestBtn->Object();
    Node& place = *model.mapUnits.at(model.MapInfo).thisMapUnit;
    model.isQuestOpen = !model.isQuestOpen;
    view.View().Item().setProperty("open", model.isQuestOpen);
    place.Item().setProperty("chosen", model.isQuestOpen);
    view.HideQuestBtn->SetInteractable(false);
    if (model.isQuestOpen) {
        model.QuestLook.Begin(loop);
        view.QuestPanel->SetShift(Hidden);
        view.QuestPanel->SetActive(true);
        mask.SetActive(true);
        view.View().Item().setProperty("camp", QVariant::fromValue(&model.Camp->Item()));
        view.View().Item().setProperty("chosen", QVariant::fromValue(&place.Item()));
        MakeRoom(view, model, -Hidden.x());
        tweens.Shift(*view.QuestPanel, {}, SlideSeconds).Ease(QEasingCurve::OutCubic).OnEnd([&view] {
            view.HideQuestBtn->SetInteractable(true);
        });
        return;
    }
    view.Drag->StepBack();
    tweens.Shift(*view.QuestPanel, Hidden, SlideSeconds).Ease(QEasingCurve::OutCubic).OnEnd([&view, &model, &mask] {
        view.QuestPanel->SetActive(false);
        mask.SetActive(false);
        if (model.Landscape) model.Landscape->Destroy();
    });
}

/// The place comes out from under the panel, which lies so far from where it will be.
void MapUIViewModel::MakeRoom(MapUIView& view, MapUIModel& model, double panelMoves) {
    view.Drag->StepAside(*model.mapUnits.at(model.MapInfo).thisMapUnit,
                         view.Landscape->Parent()->Area().left() + panelMoves);
}

void MapUIViewModel::UpdateTiny(MapUIView& view, MapUIModel& model) {
    const BG_Quest& quest = *model.SelectedQuest;
    const QChar letter(QLatin1Char(char('A' + int(quest.f_QuestDifficulty()))));
    view.QuestDifficulty->Show(
        resloader.TakeAsset<Sprite>(MapSprite(QStringLiteral("Mission_img_decorationtitle_2") + letter)));
    view.QuestCamp->Show(resloader.TakeAsset<Sprite>(ArmsOf(quest.f_Camp())));
    // The landscape would cover it.
    const bool hasLandscape = !model.MapInfo->f_BattleFieldScene().isEmpty();
    if (const QString picture = model.MapInfo->f_TinyImage().address; !hasLandscape && !picture.isEmpty())
        view.TinyImage->Show(resloader.TakeAsset<Sprite>(picture));
    view.ViewTasks.Run(ShowLandscape(view, model));

    const BG_QuestLocalzation* name = quest.f_DefaultName();
    const BG_QuestLocalzation* text = quest.f_DefaultDesc();
    if (!name || !text) LogInfo(QStringLiteral("配置关卡名字和描述，位置") + quest.f_name());
    view.BattleName->setText(name ? name->LocalizedValue() : QString());
    view.BattleDesc->setText(text ? text->LocalizedValue() : QString());
}

/// The ground of the place's battles, for as long as the panel is open.
Task<> MapUIViewModel::ShowLandscape(MapUIView& view, MapUIModel& model) {
    if (const QPointer<Node> before = std::exchange(model.Landscape, nullptr)) before->Destroy();
    const BG_Map* place = model.MapInfo;
    Node* land = co_await resloader.Take(place->f_BattleFieldScene(), view.Landscape);
    if (!land) co_return;
    // The panel may have closed meanwhile, and opened again.
    if (!model.isQuestOpen || model.MapInfo != place || model.Landscape) co_return land->Destroy();
    model.Landscape = land;
}

void MapUIViewModel::UpdateEnemy(MapUIView& view, MapUIModel& model) {
    for (Node* icon : std::exchange(model.ActiveRole, {})) {
        icon->SetActive(false);
        icon->MoveUnder(*view.EnemyGroup, Node::Keep::Values);
        model.InActiveRole.push_back(icon);
    }
    const QList<BG_Role*> enemies = model.enemyGroup ? model.enemyGroup->f_Enemy() : QList<BG_Role*>();
    if (!model.enemyGroup) LogError(QStringLiteral("没有配置关卡敌人"));
    view.GotoBattleBtn->SetInteractable(model.enemyGroup);
    view.EnemyCount->setText(QString::number(enemies.size()));
    for (const BG_Role* role : enemies) view.ViewTasks.Run(AddEnemy(view, model, *role));
}

Task<> MapUIViewModel::AddEnemy(MapUIView& view, MapUIModel& model, const BG_Role& role) {
    Node* icon = nullptr;
    if (model.InActiveRole.empty()) {
        icon = co_await resloader.Take(QStringLiteral("RoleIcon.prefab"), view.EnemyContent);
        if (!icon) co_return;
    } else {
        icon = model.InActiveRole.front();
        model.InActiveRole.erase(model.InActiveRole.begin());
        icon->MoveUnder(*view.EnemyContent, Node::Keep::Values);
        icon->SetActive(true);
    }
    icon->Get<Picture>("Image").Show(resloader.TakeAsset<Sprite>(role.f_BasicRole()->f_ModelRes().address));
    icon->Item().setProperty("leads", IsLeader(role));
    model.ActiveRole.push_back(icon);
}

void MapUIViewModel::UpdateAward(MapUIView& view, MapUIModel& model) {
    const QList<BG_QuestAwards*> rows = model.enemyGroup ? model.enemyGroup->f_QuestAwards() : QList<BG_QuestAwards*>();
    const BG_QuestAwards* awards = rows.isEmpty() ? nullptr : rows.first();
    int count = 0;
    const auto show = [&count](Node& entry, bool isShown) {
        entry.SetActive(isShown);
        count += isShown;
    };
    const auto showRange = [&show](Node& entry, Vector2 range) {
        show(entry, !IsNothing(range));
        entry.Get<Text>("AwardType/Text").setText(NumberText(range.x));
    };
    showRange(*view.AwardCoin, awards ? awards->f_Money() : Vector2{});
    showRange(*view.AwardMedal, awards ? awards->f_Medal() : Vector2{});
    show(*view.AwardSkill, awards && awards->f_CardDropProbability() != 0);
    const int mateChance = awards ? awards->f_MateDropProbability() : 0;
    show(*view.AwardPartner, mateChance != 0);
    view.AwardPartner->Item().setProperty("chance", mateChance);
    ArrowControl(*view.AwardArrowL, *view.AwardArrowR, *view.AwardGroup, *view.AwardContent, count);
}

void MapUIViewModel::ArrowControl(Picture& arrowL, Picture& arrowR, ScrollArea& group, const Node& content, int count) {
    const double width = content.Children().front()->Item().width();
    const bool isTooWide = count * width + (3 * count - 3) > group.width();
    Node::Of(arrowL).SetActive(isTooWide);
    Node::Of(arrowR).SetActive(isTooWide);
    if (isTooWide) group.SetHorizontal(true);
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
