#include "battle/screens/player/BattlStatusViewModel.h"

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/PlayerEvents.h"
#include "run/events/ScreenArguments.h"
#include "run/events/StatusEvents.h"
#include "run/team/RoleDisplayService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Events;
using Enums::BattleUIEvent;
using Main::Events::HolyRelicCountEvent;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;
using Project::Services::RelicInfo;

namespace {

/// "2/3". A counter that has begun anew may have forgotten how far it counts: then that is what stood there.
QString CounterOf(const RelicInfo& relic, const QString& before) {
    if (relic.Layer == -1 || (relic.MaxCount == 0 && before.isEmpty())) return {};
    const QString most = relic.MaxCount != 0 ? QString::number(relic.MaxCount) : before.section(u'/', -1);
    return QStringLiteral("%1/%2").arg(relic.Layer).arg(most);
}

}  // namespace

void BattlStatusViewModel::SetupModel(BattleStatusView& shown, BattleStatusModel& known) {
    view = &shown;
    model = &known;
    isOver = false;
    view->ExitButton->Object().SetActive(false);
    model->RelicInfos = statusService.GetRelicInfo();
    UpdateRelic();

    auto& ends = view->ViewBindingDisposables;
    ends += view->HelpBtn->OnClick([this] { Open("GameHelpUI", UIManager::PermanentTop, {}, false); });
    ends += view->SkillBtn->OnClick(
        [this] { Open("SkillDetailUI", UIManager::NormalUI, {Project::Enums::SkillUIType::Show}, true); });
    ends += view->MateBtn->OnClick([this] {
        Open("RoleDisplayUI", UIManager::NormalUI, {Team(), Project::Services::RoleListType::InitTeam}, true);
    });
    ends += view->SettingBtn->OnClick([this] { Open("SetupUI", UIManager::PermanentTop, {}, false); });
    ends += view->RelicBtn->OnClick([this] { Open("HolyRelic", UIManager::StackUI, {}, true); });
    ends += view->ExitButton->OnClick([this] { Exit(); });
}

void BattlStatusViewModel::SetupEvents(BattleStatusView& shown) {
    ViewModelBase::SetupEvents(shown);
    auto& ends = shown.Disposables;
    ends += events.Subscribe<StatusEventClass>([this](const StatusEventClass& event) {
        if (event.statusEvent == StatusEvent::Update) UpdateRelic();
    });
    ends += events.Subscribe<HolyRelicCountEvent>([this](const HolyRelicCountEvent& counted) { Count(counted); });
    ends += events.Subscribe<PlayerRoundBegins>(
        [this](const PlayerRoundBegins& round) { view->Round->setText(QString::number(round.RoundCount)); });
    ends += events.Subscribe<BattleUIEvents>([this](const BattleUIEvents& event) {
        if (event.BattleUIEnevt == BattleUIEvent::Over) isOver = true;
        if (event.BattleUIEnevt == BattleUIEvent::OnBattleStatuExitClick) {
            IsInCradList = false;
            view->ExitButton->Object().SetActive(false);
        }
        if (event.BattleUIEnevt == BattleUIEvent::ShowBattleStatuExit) {
            IsInCradList = true;
            IsNeedHideUI = false;
            view->ExitButton->Object().SetActive(true);
        }
    });
    // Nobody could close it any more once this bar has gone.
    ends += events.Subscribe<BattleEnds>([this](const BattleEnds&) {
        if (view->ExitButton->Object().IsActive() && IsNeedHideUI) uiManager.BattleHideUI();
    });
}

// --- What its buttons open

void BattlStatusViewModel::Open(const char* screen, UIManager::UIStackType type, Arguments arguments, bool isBelow) {
    if (isOver) return;
    uiManager.ShowUIWithUIStack(QLatin1String(screen), type, nullptr, nullptr, std::move(arguments));
    if (!isBelow) return;
    IsNeedHideUI = true;
    view->ExitButton->Object().SetActive(true);
}

void BattlStatusViewModel::Exit() {
    view->ExitButton->Object().SetActive(false);
    if (!std::exchange(IsNeedHideUI, false))
        return events.Publish(BattleUIEvents{BattleUIEvent::OnBattleStatuExitClick});
    uiManager.BattleHideUI();
    view->ExitButton->Object().SetActive(IsInCradList);
}

/// With the hit points that the battle has left them: the run hears of those only afterwards.
std::vector<Project::Services::RoleInfo> BattlStatusViewModel::Team() const {
    auto team = statusService.GetRoles();
    for (auto& place : team) place.CurrentHp = 0;
    for (const Entity* role : stageService.GetMates()) {
        const auto& attr = role->Get<Components::AttrComponent>();
        const int position = attr.Mate ? attr.Mate->f_Position() : role == stageService.GetPlayer() ? 1 : 0;
        if (position < 1 || position > int(team.size())) continue;  // lent for this battle
        auto& place = team[std::size_t(position - 1)];
        place.CurrentHp = attr.CurrentHp.Get();
        place.MaxHP = attr.MaxHp;
    }
    return team;
}

// --- The strip of relics

void BattlStatusViewModel::Count(const HolyRelicCountEvent& counted) {
    for (RelicInfo& relic : model->RelicInfos) {
        if (counted.EndClear ? !relic.IsRoundEndClear : relic.Relic != counted.bG_HolyRelic) continue;
        relic.Layer = counted.EndClear ? 0 : counted.count;
        relic.MaxCount = counted.MaxCount;
        relic.IsRoundEndClear = counted.IsRoundEndClear;
    }
    UpdateRelic();
}

void BattlStatusViewModel::UpdateRelic() {
    // Some wear out during the battle.
    for (const RelicInfo& now : statusService.GetRelicInfo())
        for (RelicInfo& relic : model->RelicInfos)
            if (relic.Relic == now.Relic) relic.LastCount = now.LastCount;
    model->Places.Show(*view->RelicContent, pool, model->RelicInfos, statusService.GetRelicLimit(), CounterOf);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
