#include "tools/rehearse/scenes/SceneSteps.h"

#include <QLineF>

#include "battle/headless/WrittenRun.h"
#include "battle/rules/events/BattleEvents.h"
#include "engine/kernel/EventBus.h"
#include "run/events/ScreenArguments.h"
#include "run/events/StoryEvents.h"
#include "run/team/RoleDisplayService.h"
#include "shell/SceneManager.h"
#include "shell/screens/WaitingScreen.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Events.h"
#include "tables/BG_GameHelp.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_NextTitle.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::WrittenRun;

namespace {

template <class... Classes>
std::optional<Arguments::Argument> RowArgument(const QString& word) {
    const FieldPath found = FieldPath::Find(GameDatabase(), word);
    std::optional<Arguments::Argument> argument;
    const auto take = [&]<class Class>(std::type_identity<Class>) {
        if (&found.table == &Class::OwnTable()) argument.emplace(static_cast<Class*>(&found.row));
    };
    (take(std::type_identity<Classes>()), ...);
    return argument;
}

/// What screens are given besides rows, by its name.
std::optional<Arguments::Argument> MemberArgument(const QString& word) {
    using namespace Project::Enums;
    using Project::Services::RoleListType;
    static const QHash<QString, Arguments::Argument> members{
        {"Show", SkillUIType::Show},
        {"Destroy", SkillUIType::Destroy},
        {"ReplaceMate", ReplaceUIType::ReplaceMate},
        {"ReplaceRelic", ReplaceUIType::ReplaceRelic},
        {"ContractExtension", CampRoleType::ContractExtension},
        {"LevelUp", CampRoleType::LevelUp},
        {"InitMainRole", RoleListType::InitMainRole},
        {"InitMate", RoleListType::InitMate},
        {"InitTeam", RoleListType::InitTeam},
    };
    const auto found = members.constFind(word);
    return found == members.constEnd() ? std::nullopt : std::optional(*found);
}

Arguments::Argument ArgumentOf(const QString& word) {
    if (auto member = MemberArgument(word)) return *member;
    if (word == u"true" || word == u"false") return word == u"true";
    bool isNumber = false;
    const int number = word.toInt(&isNumber);
    if (isNumber) return number;
    if (!word.startsWith(u"BG_")) return word;
    if (auto row = RowArgument<BG_Events, BG_GameHelp, BG_HolyRelic, BG_NextTitle, BG_Role>(word)) return *row;
    throw Fault(QStringLiteral("no screen is given a row like ") + word);
}

}  // namespace

SceneSteps::SceneSteps(Rehearsal& rehearsal) : rehearsal(rehearsal) {
    const auto begin = [this](const QStringList& words) {
        const WrittenRun run(words);
        if (!run.Own().isEmpty()) throw Fault(run.Own().first() + QStringLiteral(" says nothing about a run"));
        run.Begin(this->rehearsal.Game().AppScope());
    };
    rehearsal.AddStep("run", begin);
    rehearsal.AddStep("scene", [this](const QStringList& words) { GoTo(words.value(0)); });
    rehearsal.AddStep("map", [this, begin](const QStringList& words) {
        begin(words);
        GoTo(QStringLiteral("World"));
    });
    rehearsal.AddStep("skip", [this](const QStringList&) {
        PressOn({"UICanvas/LoadingImg", "UICanvas/Mask", "Basic Standard Dialogue UI", "AwardUI", "NewReplace"},
                {"DetailPanel/PublicButton", "RelicList/NewCard", "MateList/NewCard", "Response Menu Panel/Answer1",
                 "AwardUI/Optional/Mask/CheakButton", "ChoiceCard/NewCard", "AwardUI/CheakBtn", "SkipBtn"});
    });
    rehearsal.AddStep("quest", [this](const QStringList&) { ChooseQuest(); });
    rehearsal.AddStep("spoils", [this](const QStringList&) {
        this->rehearsal.Do("until SettlementUI");
        // What lies on top comes first.
        PressOn({"SettlementUI", "NewReplace"},
                {"DetailPanel/PublicButton", "RelicList/NewCard", "MateList/NewCard", "SettlementUI/OverPanel",
                 "GoOnPanel", "ConfirmBtn", "Awards0/NewCard", "Awards1/NewCard"});
    });
    // All days before that one, from the map: the first answer, the first quest, and a battle that is won.
    rehearsal.AddStep("days", [this](const QStringList& words) {
        const int last = words.value(0).toInt();
        while (BG_BasicData::GetEntity(0).f_Date() < last)
            for (const char* step : {"skip", "quest", "skip", "until BattleUI", "wait 1", "skip", "win", "wait 3",
                                     "skip", "spoils", "until MapUI", "until gone LoadingImg", "wait 1"})
                this->rehearsal.Do(step);
    });
    rehearsal.AddStep("screen", [this](const QStringList& words) { Open(words); });

    rehearsal.AddStep("tip", [this](const QStringList& words) {
        this->rehearsal.Get<Popups>().ShowTips(words.value(0));
        this->rehearsal.Do("until TipsPopup");
    });
    rehearsal.AddStep("box", [this](const QStringList& words) {
        std::vector<DialogButton> answers;
        for (const QString& answer : words.mid(2)) answers.push_back({answer, nullptr});
        this->rehearsal.Get<Popups>().ShowMessageBoxEx(words.value(0), words.value(1), std::move(answers));
        this->rehearsal.Do("until DefaultDialogEx");
    });
    rehearsal.AddStep("sign", [this](const QStringList& words) {
        auto& waiting = this->rehearsal.Get<WaitingScreen>();
        waiting.CreateWaitingConnect();
        waiting.WaitingConnectStart(0, words.value(0));
        this->rehearsal.Do("until WaitingExDialog");
    });
}

void SceneSteps::GoTo(const QString& scene) {
    // The game's own way from the logo to the login would cross this one.
    while (rehearsal.Get<SceneManager>().HasScene(QStringLiteral("LogoScene"))) rehearsal.Frames(1);
    rehearsal.Do("until gone LoadingImg");
    // A second one of the same name would lie over the first, and a battle would go on below: it is on no stack.
    for (const QString& over : {scene, QStringLiteral("Battle")})
        if (rehearsal.Get<SceneManager>().HasScene(over)) rehearsal.Get<SceneManager>().RemoveScene(over);

    auto& events = rehearsal.Get<EventBus>();
    const auto tellStories = [&events] { events.Publish(Project::Events::StartStory{StoryTriggerPoint::InMap}); };
    const auto buildStage = [&events] {
        events.Publish(Battlefield::Events::StageActionEvent{Battlefield::Enums::StageActions::Init});
    };
    rehearsal.Get<UIManager>().PressinSceneStack(scene, true, scene == u"Battle" ? buildStage : UIManager::Action(),
                                                 scene == u"World" ? tellStories : UIManager::Action());
    rehearsal.Frames(1);
    rehearsal.Do("until gone LoadingImg");
}

void SceneSteps::ChooseQuest() {
    // The first of the easiest
    const Node* place = nullptr;
    for (const char* kind : {"quest", "elite", "boss"})
        for (const Node* one : rehearsal.Shown("MapUI/Stage").Children())
            if (!place && one->Item().property("kind").toString() == QLatin1String(kind)) place = one;
    if (!place) throw Fault("there is no quest today");
    const QString path = "MapUI/Stage/" + place->Name();
    // What lies outside the view is flown to by its pointer: the one whose picture points there.
    const Canvas& canvas = rehearsal.Game().Canvas();
    const QRectF view(0, 0, canvas.Width(), canvas.Height() * 77 / 90);
    for (int turn = 0; !view.contains(place->Place()); ++turn) {
        std::vector<Node*> pointers;
        for (Node* pointer : rehearsal.Shown("MapUI/Bubble").Children())
            if (pointer->IsShown()) pointers.push_back(pointer);
        if (turn > 12 || pointers.empty()) throw Fault("nothing leads to " + path);
        const auto missesBy = [place](const Node* pointer) {
            const double points = pointer->Get("Image").Turn() - 90;
            return std::abs(std::remainder(QLineF(pointer->Place(), place->Place()).angle() + points, 360));
        };
        const Node& right = **std::min_element(pointers.begin(), pointers.end(),
                                               [&](Node* a, Node* b) { return missesBy(a) < missesBy(b); });
        rehearsal.Press(right.Area().center());
        rehearsal.Seconds(1.5);
    }
    rehearsal.Press(path);
    rehearsal.Do("until MapUI/Quest/GotoBattle");
    rehearsal.Seconds(0.5);
    rehearsal.Press("MapUI/Quest/GotoBattle");
}

void SceneSteps::PressOn(const QStringList& whileShown, const QStringList& ways) {
    const auto isShown = [this](const QString& path) { return rehearsal.Find(path) != nullptr; };
    for (int turn = 0; std::any_of(whileShown.begin(), whileShown.end(), isShown); ++turn) {
        const auto way = std::find_if(ways.begin(), ways.end(), isShown);
        if (turn > 300) throw Fault("it doesn't end, pressed last: " + (way == ways.end() ? "nothing" : *way));
        if (way != ways.end()) rehearsal.Press(*way);
        rehearsal.Seconds(1);  // what a press opens has come in
    }
}

void SceneSteps::Open(const QStringList& words) {
    if (words.isEmpty()) throw Fault("which screen?");
    Arguments given;
    for (const QString& word : words.mid(1)) given.Add(ArgumentOf(word));
    rehearsal.Get<UIManager>().ShowUIWithUIStack(words.first(), UIManager::StackUI, nullptr, nullptr, std::move(given));
    rehearsal.Do("until " + words.first());
}

}  // namespace Tessaryn::Oathvane::Game
