#include "menus/bar/StatusUIViewModel.h"

#include <algorithm>

#include "run/days/Chapters.h"
#include "run/events/ScreenArguments.h"
#include "run/team/RoleDisplayService.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_Role.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Events::StatusEvent;
using Events::StatusEventClass;

namespace {

constexpr double ShortestBar = 15;
constexpr double NearlyDown = 0.2;

QString MapSprite(const char* name, const char* ending) {
    return QStringLiteral("Map.spriteatlas[%1%2]").arg(QLatin1String(name), QLatin1String(ending));
}

/// The ring around a face tells how rare its owner is.
QString FrameOf(NpcQuality quality) {
    static const QHash<NpcQuality, const char*> endings{{NpcQuality::White, ""},
                                                        {NpcQuality::Green, "_green"},
                                                        {NpcQuality::Blue, "_blue"},
                                                        {NpcQuality::Purple, "_purple"},
                                                        {NpcQuality::Gold, "_gold"}};
    const auto ending = endings.constFind(quality);
    return ending == endings.constEnd() ? QString() : MapSprite("Newstatus_img_teamrarity", *ending);
}

}  // namespace

void StatusUIViewModel::SetupModel(StatusUIView& view, StatusUIModel&) {
    const auto opens = [this](const char* screen, UIManager::UIStackType type, Arguments datas = {}) {
        return [=, this] { uiManager.ShowUIWithUIStack(QLatin1String(screen), type, nullptr, nullptr, datas); };
    };
    auto& bound = view.ViewBindingDisposables;
    bound += view.ExitBtn->OnClick([this] { GoBack(); });
    bound += view.SkillBtn->OnClick([this] { OpenDeck(); });
    bound += view.RoundBtn->OnClick([this] { OpenCalendar(); });
    bound += view.HelpBtn->OnClick(opens("GameHelpUI", UIManager::PermanentTop, {&view.HelpBtn->Object()}));
    bound += view.TeamBtn->OnClick(opens("RoleDisplayUI", UIManager::NormalUI, {Services::RoleListType::InitTeam}));
    bound += view.SettingBtn->OnClick(opens("SetupUI", UIManager::StackUI));
    bound += view.RelicBtn->OnClick(opens("HolyRelic", UIManager::StackUI));

    const auto turns = [&view, this](const char* state) {
        return [&view, sprite = pool.TakeAsset<Sprite>(MapSprite("Newstatus_btn_teamdecoration_", state))] {
            view.TeamLeft->Show(sprite);
            view.TeamRight->Show(sprite);
        };
    };
    auto& finger = view.TeamBtn->Object().Get<ButtonEvents>({});
    finger.OnIn = turns("h");
    finger.OnOut = turns("n");
    finger.OnPress = turns("s");
}

void StatusUIViewModel::GoBack() {
    // A newcomer waits for an answer. Whatever that dialog covers may have brought the button back.
    if (uiManager.TopUI() != u"NewReplace") uiManager.HideUI();
}

void StatusUIViewModel::OpenDeck() {
    using enum Enums::SkillUIType;
    const auto deck = QStringLiteral("SkillDetailUI");
    if (uiManager.TopUI() == deck) return;
    // Back leads only to one that is open for a card to be forgotten: then it stays so.
    uiManager.ShowUIWithUIStack(deck, UIManager::NormalUI, nullptr, nullptr,
                                {uiManager.LeadsBackTo(deck) ? Destroy : Show});
}

void StatusUIViewModel::OpenCalendar() {
    // It belongs to the map. Over a battle nobody could close it.
    if (sceneManager.ActiveScene() == u"World")
        uiManager.ShowUIWithUIStack(QStringLiteral("CalendarUI"), UIManager::PermanentTop);
}

void StatusUIViewModel::OnEnable(StatusUIView& view, StatusUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    view.Disposables += events.Subscribe<StatusEventClass>(
        [this, &view, &model](const StatusEventClass& command) { Obey(command.statusEvent, view, model); });
    const bool* mayGoBack = view.Datas().Find<bool>(0);
    if (mayGoBack && !*mayGoBack) view.ShowBackBtn(false);
    // Over a battle it loads behind the question that it comes with, and whose refresh it has missed.
    if (model.RoleUnits.empty()) Update(view, model);
}

void StatusUIViewModel::Obey(StatusEvent command, StatusUIView& view, StatusUIModel& model) {
    switch (command) {
        case StatusEvent::Update:
            return Update(view, model);
        case StatusEvent::HideStatus:
            return view.View().SetActive(false);
        case StatusEvent::ShowStatus:
            return view.View().SetActive(true);
        case StatusEvent::ShowBackBtn:
            return view.ShowBackBtn(true);
        case StatusEvent::HideBackBtn:
            return view.ShowBackBtn(false);
    }
}

// --- what it shows

void StatusUIViewModel::Update(StatusUIView& view, StatusUIModel& model) {
    UpdateMoney(view);
    UpdateRole(view, model);
    UpdateRelic(view, model);
    GetCapterNum(model);
    view.RoundValue->setText(FormatText(LanguageRows::Chapter->LocalizedValue(), model.CapterNum));
    view.CapterValue->setText(QStringLiteral("%1-%2").arg(model.CapterNum).arg(model.StageDay));
}

void StatusUIViewModel::UpdateMoney(StatusUIView& view) {
    view.Money->setText(statusService.GetMoney());
    view.Diamond->setText(statusService.GetDiamond());
}

void StatusUIViewModel::UpdateRole(StatusUIView& view, StatusUIModel& model) {
    const auto roles = statusService.GetRoles();
    while (model.RoleUnits.size() < roles.size()) {
        Node* slot = pool.TakeNow(QStringLiteral("StatusTeamSlot.prefab"), view.TeamContent);
        if (!slot) return;
        model.RoleUnits.emplace_back(*slot);
    }
    for (std::size_t i = 0; i < roles.size(); ++i) {
        const StatusRoleUnit& unit = model.RoleUnits[i];
        const BG_Role* role = roles[i].Role;
        for (Node* part : {&Node::Of(*unit.BG), &Node::Of(*unit.RoleIcon), unit.HpBG}) part->SetActive(role);
        unit.Empty->SetActive(!role);
        if (!role) {
            unit.Mask->SetActive(false);
            continue;
        }
        const double left = roles[i].MaxHP > 0 ? std::min(1.0, double(roles[i].CurrentHp) / roles[i].MaxHP) : 0;
        unit.BG->Show(pool.TakeAsset<Sprite>(FrameOf(role->f_NpcQuality())));
        unit.RoleIcon->Show(pool.TakeAsset<Sprite>(role->f_BasicRole()->f_Icon().address));
        unit.Hp->Item().setProperty("width", std::max(left * unit.HpBG->Item().width(), ShortestBar));
        unit.Mask->SetActive(left <= NearlyDown);
    }
}

void StatusUIViewModel::UpdateRelic(StatusUIView& view, StatusUIModel& model) {
    constexpr int unlimited = -1;
    model.Relics.Show(*view.RelicContent, pool, statusService.GetRelicInfo(), statusService.GetRelicLimit(),
                      [](const Services::RelicInfo& relic, const QString&) {
                          return relic.LastCount == unlimited ? QString() : QString::number(relic.LastCount);
                      });
}

void StatusUIViewModel::GetCapterNum(StatusUIModel& model) {
    const int today = statusService.GetDate();
    const Battlefield::Run::Chapter chapter = Battlefield::Run::ChapterOf(today);
    model.CapterNum = chapter.Number;
    model.StageDay = today - chapter.Before;
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
