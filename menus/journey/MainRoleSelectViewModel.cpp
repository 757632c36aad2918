#include "menus/journey/MainRoleSelectViewModel.h"

#include <cmath>

#include "battle/rules/events/TimePointEvents.h"
#include "run/Run.h"
#include "run/events/AlertEvents.h"
#include "run/events/StoryEvents.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_Medal.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_RoleLocalzation.h"
#include "tables/BG_UltimateSkill.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

namespace Run = Battlefield::Run;
using Project::Services::RoleListType;

namespace {

constexpr int Slots = 3;
constexpr double RisingSeconds = 0.5;  // until the roads stand there

QString TextOf(const BG_RoleLocalzation* text) {
    return text ? text->LocalizedValue() : LanguageRows::TextMissing->LocalizedValue();
}

const BG_Language& NameOf(GameDifficulty difficulty) {
    switch (difficulty) {
        case GameDifficulty::Easy:
            return *LanguageRows::DifficultyEasy;
        case GameDifficulty::Normal:
            return *LanguageRows::DifficultyNormal;
        default:
            return *LanguageRows::DifficultyHard;
    }
}

/// How many medals a journey earns, compared with the easiest.
QString MedalsOf(GameDifficulty difficulty) {
    for (const BG_Medal* medal : BG_GameConfig::GetEntity(0).f_Medal())
        if (medal->f_Difficulty() == difficulty)
            return QStringLiteral("%1%").arg(std::lround(medal->f_Multiple() * 100));
    return {};
}

}  // namespace

// --- how it is set up

void MainRoleSelectViewModel::SetupModel(MainRoleSelectView& view, MainRoleSelectModel& model) {
    auto& bound = view.ViewBindingDisposables;
    model.nowDiff = Run::System().f_DefaultDifficulty();
    model.Talents.Setup(*view.TalentContent, pool);

    for (int i = 0; i < Slots; ++i) {
        model.RoleUnits.emplace_back(view.View().Get(QStringLiteral("RolePanel/RoleContent/btn%1").arg(i)), i);
        bound += model.RoleUnits.back().Btn->OnClick([this, i, &view, &model] { ChooseRole(i, view, model); });
    }
    for (int i = 0; i < Slots; ++i) {
        model.DiffUnits.emplace_back(view.View().Get(QStringLiteral("DifficultyPanel/Content/Diff%1").arg(i + 1)), i);
        bound += model.DiffUnits.back().Btn->OnClick([this, i, &model] { ChooseRoad(i, model); });
        SetupRoad(model.DiffUnits.back(), model);
    }
    bound += view.ExitBtn->OnClick([this, &view, &model] { Exit(view, model); });
    bound += view.SelectBtn->OnClick([this, &view, &model] { Select(view, model); });
    bound += view.TalentBtn->OnClick([this, &model] {
        model.isBesideTalents = true;
        uiManager.ShowUIWithUIStack(QStringLiteral("CultivateUI"), UIManager::NormalUI, nullptr, nullptr,
                                    {model.ChooseRole});
    });
}

void MainRoleSelectViewModel::SetupRoad(const DiffUnit& road, MainRoleSelectModel& model) {
    const auto difficulty = GameDifficulty(road.Index);
    const auto sprite = [&](const char* name) {
        return pool.TakeAsset<Sprite>(QStringLiteral("OpenGame.spriteatlas[Main_img_difficulty_%1]").arg(name));
    };
    const QByteArray number = QByteArray::number(road.Index + 1);
    const bool isLocked = difficulty > Run::System().f_MaxDifficulty();
    road.BG->setProperty("locked", isLocked);
    if (!isLocked) road.BG->Show(sprite("board"));
    road.Icon->Show(sprite(number));
    road.Glow->Show(sprite("frame_" + number));
    road.Name->setText(NameOf(difficulty).LocalizedValue());
    road.Medals->setText(MedalsOf(difficulty));
    Node::Of(*road.Glow).SetActive(difficulty == model.nowDiff);
}

void MainRoleSelectViewModel::OnEnable(MainRoleSelectView& view, MainRoleSelectModel& model) {
    ViewModelBase::OnEnable(view, model);
    model.Data = roleDisplayService.GetData(RoleListType::InitMainRole);
    const bool isBack = std::exchange(model.isBesideTalents, false);
    if (!isBack || !model.ChooseRole) model.ChooseRole = BG_Role::GetEntity(model.Data.ShowRole);
    if (!model.ChooseRole) throw Fault(QStringLiteral("there is nobody to carry the banner"));
    UpdateDetail(*model.ChooseRole, view, model);
    UpdateRoleList(model);
    view.EndOfLast->SetActive(saveLoadService.CanContinue());
    view.ShowStep(model.isChooseRole = true);
    BlurBackground(20, 0.4);
}

void MainRoleSelectViewModel::OnDisable(MainRoleSelectView& view, MainRoleSelectModel& model) {
    BlurBackground(0, 1);
    ViewModelBase::OnDisable(view, model);
}

void MainRoleSelectViewModel::BlurBackground(double scale, double lightness) {
    Node* background = scene.FindRootObject(QStringLiteral("MainBG"));
    auto* material = background && !background->IsEnding() ? background->As<BlurMaterial>() : nullptr;
    if (!material) return;
    material->SetValue(QStringLiteral("_BlurScale"), scale);
    material->SetValue(QStringLiteral("_Lightness"), lightness);
}

// --- who carries the banner

void MainRoleSelectViewModel::UpdateDetail(BG_Role& role, MainRoleSelectView& view, MainRoleSelectModel& model) {
    model.ChooseRole = &role;
    view.RoleName->setText(TextOf(role.f_RoleName()));
    view.RoleDesc->setText(TextOf(role.f_RoleDesc()));

    const float extra = cultivateService.GetTalentEffect(TalentType::Start_ExtraHP, &role);
    const int hitPoints = Run::First(role.f_RoleGrow(), "growth of its main role").f_HP() + int(extra);
    view.HealthValue->setText(QStringLiteral("%1/%1").arg(hitPoints));

    const BG_UltimateSkill* ultimate = role.f_UltimateSkill();
    view.UltimateName->setText(TextOf(ultimate ? ultimate->f_UltimateName() : nullptr));
    view.UltimateDesc->setText(TextOf(ultimate ? ultimate->f_UltimateDesc() : nullptr));
    if (ultimate) view.UltimateIcon->Show(pool.TakeAsset<Sprite>(ultimate->f_UltimateImage().address));
    view.Portrait->Show(pool.TakeAsset<Sprite>(role.f_BasicRole()->f_ImgNormal().address));
    model.Talents.Show(cultivateService.GetTypeTalents(role));
}

void MainRoleSelectViewModel::UpdateRoleList(MainRoleSelectModel& model) {
    for (const RoleUnit& unit : model.RoleUnits) {
        const BG_Role* role = BG_Role::GetEntity(model.Data.AllRole.value(unit.Index));
        const bool isShown = role && role == model.ChooseRole;
        Node::Of(*unit.RoleIcon).SetActive(role);
        unit.Lock->SetActive(!role);
        unit.Glow->SetActive(isShown);
        if (role) unit.RoleIcon->Show(pool.TakeAsset<Sprite>(role->f_BasicRole()->f_ModelRes().address));
        unit.RoleIcon->SetValue(QStringLiteral("_Saturation"), isShown ? 1 : 0);
    }
}

void MainRoleSelectViewModel::ChooseRole(int slot, MainRoleSelectView& view, MainRoleSelectModel& model) {
    BG_Role* role = BG_Role::GetEntity(model.Data.AllRole.value(slot));
    if (!role) return Tell(*LanguageRows::MainRoleLocked);
    UpdateDetail(*role, view, model);
    UpdateRoleList(model);
}

void MainRoleSelectViewModel::Tell(const BG_Language& message) {
    events.Publish(Project::Events::AlertEvents{.Message = message.LocalizedValue()});
}

// --- which road

void MainRoleSelectViewModel::ChooseRoad(int slot, MainRoleSelectModel& model) {
    if (model.RoadsLook.Refuses(loop)) return;
    const auto difficulty = GameDifficulty(slot);
    if (difficulty > Run::System().f_MaxDifficulty()) return Tell(*LanguageRows::DifficultyLocked);
    if (std::exchange(model.nowDiff, difficulty) != difficulty) model.WayOutLook.Begin(loop);
    for (const DiffUnit& unit : model.DiffUnits) Node::Of(*unit.Glow).SetActive(unit.Index == slot);
}

void MainRoleSelectViewModel::Exit(MainRoleSelectView& view, MainRoleSelectModel& model) {
    if (model.isChooseRole) return uiManager.HideUI();
    model.isChooseRole = true;
    view.ShowStep(true);
}

void MainRoleSelectViewModel::Select(MainRoleSelectView& view, MainRoleSelectModel& model) {
    if (!model.isChooseRole) return SetOut(model);
    model.isChooseRole = false;
    // The second tap of a double one must not choose a road unseen, nor end the last journey.
    model.RoadsLook.Begin(loop);
    model.WayOutLook.Begin(loop, RisingSeconds);
    view.ShowStep(false);
}

void MainRoleSelectViewModel::SetOut(MainRoleSelectModel& model) {
    if (model.WayOutLook.Refuses(loop)) return;
    // The run is made for the difficulty that the profile names, and saved in there.
    Run::System().f_DefaultDifficulty(model.nowDiff);
    newRunService.FirstStageSetUp(*model.ChooseRole);
    uiManager.PressinSceneStack(
        QStringLiteral("World"), true,
        [&events = events] {
            events.Publish(Project::Events::HolyRelicTimeEvent{nullptr, TimePoints::GameStart});
        },
        [&events = events] { events.Publish(Project::Events::StartStory{StoryTriggerPoint::InMap}); });
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
