#include <benchmark/benchmark.h>

#include <QQmlComponent>
#include <QQmlEngine>

#include "cards/lists/ShowCards.h"
#include "engine/canvas/Register.h"
#include "tests/benchmarks/played/PlayedGame.h"
#include "tools/rehearse/battles/BattleRehearsal.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using namespace Tessaryn::Oathvane::Game::Battlefield::Components;

namespace {

/// The game with a battle whose draw pile holds sixty cards, and the panel that shows them.
class PileViewer {
public:
    PileViewer() : rehearsal(PlayedGame()), battles(rehearsal) {
        QString deck = QStringLiteral("battle RoadsideThieves deck");
        const auto cards =
            BG_Skill::FindEntities([](const BG_Skill& one) { return one.f_SkillType() != SkillType::Null; });
        for (int i = 0; i < 65; ++i) deck += u' ' + cards[i % cards.size()]->Name();
        rehearsal.Do(deck);
        // The hand has been there before the viewer.
        pool.TakeNow(QStringLiteral("NewCard.prefab"))->Destroy();
        rehearsal.Frames(1);
    }

    void MakePanel() {
        ClosePanel();
        QQmlComponent component(&rehearsal.Get<QQmlEngine>());
        component.setData(R"(
            import QtQuick
            import Oathvane.Canvas
            import "cards"
            Item { objectName: "Viewer"; Node.active: false
                ShowCards { cardList: list }
                ScrollingCards { id: list; objectName: "CardList"; anchors.fill: parent } })",
                          QUrl::fromLocalFile(AssetList::DataFolder() + "/qml/Viewer.qml"));
        panel.reset(qobject_cast<QQuickItem*>(component.beginCreate(rehearsal.Get<QQmlEngine>().rootContext())));
        if (!panel) throw Fault(component.errorString());
        rehearsal.Game().Canvas().AddAppScene(*panel);
        InjectInto(*panel, rehearsal.Game().AppScope());
        component.completeCreate();
        rehearsal.Frames(1);
    }
    /// It shows cards of this battle, and must not outlive it.
    void ClosePanel() { panel.reset(); }
    void Open() {
        Node& viewer = Node::Of(*panel);
        viewer.SetActive(true);
        const auto& hand = battles.Battles().Get<Battlefield::Services::HandCardService>();
        viewer.Get<ShowCards>({}).SetData(hand.GetShowCards(), pool, hand);
        rehearsal.Frames(1);
    }
    /// Four against four, ten cards in the hand, and blows without end.
    void BeginFullBattle() {
        rehearsal.Do("battle RatsInTheGranary mates Garth Reedwind Knell");
        auto& hand = battles.Battles().Get<Battlefield::Services::HandCardService>();
        while (hand.GetHandCards().size() < Battlefield::Services::HandCardService::HandCardsUpperLimit)
            hand.GetCard(*BG_Skill::GetEntityByName("OneBanner"));
        rehearsal.Seconds(2);
    }
    void Strike() {
        auto& stage = battles.Battles().Get<Battlefield::Services::StageService>();
        stage.GetPlayer()->Add<SkillReleasedComponent>(BG_Skill::GetEntityByName("FireLine")->Id());
    }
    RecyclingList& List() { return Node::Of(*panel).Get<RecyclingList>("CardList"); }
    void Frame() { rehearsal.Frames(1); }
    void Seconds(double seconds) { rehearsal.Seconds(seconds); }

private:
    Rehearsal& rehearsal;
    BattleRehearsal battles;
    AddressableAssetPool& pool = (rehearsal.Start(), rehearsal.Get<AddressableAssetPool>());
    std::unique_ptr<QQuickItem> panel;
};

double ThreadMilliseconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

PileViewer& Viewer() {
    static PileViewer* const viewer = new PileViewer;  // Qt doesn't outlive the program
    return *viewer;
}

/// Sixty cards, from the press on the pile to their first frame; drawing aside.
void OpenPileOfSixty(benchmark::State& state) {
    PileViewer& viewer = Viewer();
    for (auto _ : state) {
        state.PauseTiming();
        viewer.MakePanel();
        state.ResumeTiming();
        viewer.Open();
    }
    viewer.ClosePanel();
}
BENCHMARK(OpenPileOfSixty)->Unit(benchmark::kMillisecond);

/// A frame while the finger moves through them quickly: up and down, so many units a frame.
void ScrollPileOfSixty(benchmark::State& state) {
    PileViewer& viewer = Viewer();
    viewer.MakePanel();
    viewer.Open();
    viewer.Seconds(1.5);  // the pictures of the other cards are read meanwhile
    RecyclingList& list = viewer.List();
    double way = double(state.range(0));
    double longest = 0;
    for (auto _ : state) {
        const double before = ThreadMilliseconds();
        list.SetOffset(list.Offset() + way);
        if (list.Offset() >= list.Overhang() || list.Offset() <= 0) way = -way;
        viewer.Frame();
        longest = std::max(longest, ThreadMilliseconds() - before);
    }
    state.counters["longest ms"] = longest;
    viewer.ClosePanel();
}
BENCHMARK(ScrollPileOfSixty)->Arg(20)->Arg(90)->Unit(benchmark::kMillisecond);

/// Everything but drawing, while a skill is shown.
void FrameOfAFullBattle(benchmark::State& state) {
    PileViewer& viewer = Viewer();
    viewer.BeginFullBattle();
    double longest = 0;
    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 120 == 0) {
            state.PauseTiming();
            viewer.Strike();
            state.ResumeTiming();
        }
        const double before = ThreadMilliseconds();
        viewer.Frame();
        longest = std::max(longest, ThreadMilliseconds() - before);
    }
    state.counters["longest ms"] = longest;
}
BENCHMARK(FrameOfAFullBattle)->Unit(benchmark::kMillisecond)->Iterations(1200);

}  // namespace
