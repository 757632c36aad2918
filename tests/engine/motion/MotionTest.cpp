#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/Register.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ProgressBar.h"
#include "engine/motion/Register.h"
#include "engine/motion/Tweens.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "engine/motion/effects/EffectLife.h"
#include "engine/motion/effects/FeedbackSteps.h"
#include "engine/motion/effects/Particles.h"
#include "tests/engine/canvas/Stage.h"

using namespace Tessaryn;
using testing::ElementsAre;

namespace {

struct Motion : testing::Test {
    Motion() { RegisterMotion(); }

    std::function<void()> Tell(const QString& what) {
        return [this, what] { told += what; };
    }
    /// What was told since the last question.
    std::string Told() { return std::exchange(told, {}).join(QStringLiteral(", ")).toStdString(); }

    QStringList told;
    Stage stage;
    Tweens tweens{stage.loop};
};

/// A row of light and star that tells its way, a third of a second after its beginning.
struct Rows : Motion {
    Rows() {
        row.Then(tweens.Fade(light, 1, 0.5).OnEnd(Tell("lit")))
            .With(tweens.Scale(star, 1, 1))
            .ThenCall(Tell("grown"))
            .CallAt(0.25, Tell("quarter"))
            .At(1.5, tweens.Fade(light, 0.5, 0.5))
            .OnEnd(Tell("end"));
        stage.Steps(20);
        EXPECT_EQ(Told(), "quarter");
    }
    Node& scene = stage.Play(R"(Item { objectName: "light"; opacity: 0 } Item { objectName: "star"; scale: 0 })");
    Node &light = scene.Get("light"), &star = scene.Get("star");
    Sequence row = tweens.Row();
};

/// Somebody with a slow clip, an empty place and a fast one, of which two or three frames fit into a step.
struct Clips : Motion {
    Clips() {
        role.SetClips({slow, nullptr, fast});
        for (const int frame : {0, 1, 2, 3, 4}) role.AtFrame(fast, frame, Tell(QString::number(frame)));
    }
    Node& scene = stage.Play(R"(
        Item { objectName: "role"; width: 100; height: 100; ClipPlayer {} }
        Picture { objectName: "portrait"; ClipPlayer {} })");
    ClipPlayer& role = scene.Get<ClipPlayer>("role");
    const SpriteRef sprite = stage.canvas.Art().Get("Test.spriteatlas[halves]");
    const ClipRef slow = std::make_shared<SpriteClip>("slow", 20, std::vector<SpriteRef>{sprite, sprite});
    const ClipRef fast = std::make_shared<ClockClip>("fast", 150, 5);
};

}  // namespace

TEST_F(Motion, OfTweensOverlapsEndsExactlyAndDiesWithItsObject) {
    Node& scene = stage.Play(R"(Item { objectName: "card"; width: 100; height: 100 } Item { objectName: "other" })");
    Node& card = scene.Get("card");
    const QPointF home = card.Place();

    tweens.Move(card, {1000, 500}, 0.5).OnEnd(Tell("moved"));
    tweens.Scale(card, 2, 0.25).Ease(QEasingCurve::OutBack).OnEnd(Tell("grown"));
    tweens.Fade(card, 0, 0).OnEnd(Tell("faded"));
    EXPECT_EQ(Told(), "") << "not even a tween of no length ends inside the call";
    stage.Steps();
    EXPECT_EQ(Told(), "faded");
    card.SetActive(false);  // tweens run on
    double largest = 0;
    for (int i = 0; i < 14; ++i) {
        stage.Steps();
        largest = std::max(largest, card.Scale());
    }
    EXPECT_GT(largest, 2.05) << "it overshoots";
    EXPECT_EQ(card.Scale(), 2);
    EXPECT_EQ(Told(), "grown");
    EXPECT_NEAR(card.Place().x(), home.x() + (1000 - home.x()) * 0.75, 1e-6)
        << "half the time, three quarters of the way";
    stage.Steps(15);
    EXPECT_EQ(Told(), "moved");
    EXPECT_EQ(card.Place(), QPointF(1000, 500));

    tweens.Move(card, home, 1).OnEnd(Tell("flown"));
    stage.Steps(10);
    card.Destroy();
    stage.Steps(100);
    EXPECT_EQ(Told(), "");
}

TEST_F(Motion, TellsNoEndOfWhatIsKilledOnTheWay) {
    Node& scene = stage.Play("");
    Tween change;
    change = tweens.Value(scene, 0, 1, 1, [&](double) { change.Kill(); }).OnEnd(Tell("end"));
    change.Complete();
    EXPECT_EQ(Told(), "");
}

TEST_F(Motion, OfShakesLeavesEverythingAtItsPlaceHoweverTheyEnd) {
    Node& scene = stage.Play(R"(
        Camera { id: camera; objectName: "MainCamera" }
        World { camera: camera; Item { objectName: "figure" } })");
    Node& figure = scene.Get("figure");
    World::SetPlace(figure.Item(), {1, 0.5});
    const QPointF rest = figure.Place();
    Tween hit = tweens.Shake(figure, {-0.15, 0}, 0.2, 20, 0);
    tweens.Punch(figure, {0.05, 0}, 0.5);
    tweens.MoveInWorld(figure, {1.5, 0.5}, 1);
    stage.Steps(3);
    const double seen = figure.Item().mapToScene({}).x();
    EXPECT_GT(std::abs(seen - figure.Place().x()), 5) << "it is seen beside its place";
    hit.Kill();
    stage.Steps(100);
    EXPECT_NEAR(figure.Place().x(), rest.x() + 200, 1e-3);
    EXPECT_NEAR(figure.Item().mapToScene({}).x(), rest.x() + 200, 1e-3);

    Camera& camera = scene.Get<Camera>("MainCamera");
    camera.SetPosition({3, 0, -10});
    tweens.Shake(camera);
    stage.Steps(5);
    EXPECT_NE(camera.Position(), Camera::Rest);
    stage.Steps(20);
    EXPECT_EQ(camera.Position(), Camera::Rest);
}

TEST_F(Rows, EndOnce) {
    stage.Steps(101);
    EXPECT_EQ(Told(), "lit, grown, end");
    row.Complete();
    row.Kill();
    EXPECT_EQ(Told(), "");
}

TEST_F(Rows, StopWhereTheyAreKilled) {
    row.Kill();
    stage.Steps(200);
    EXPECT_LT(light.Item().opacity(), 0.9);
    EXPECT_EQ(Told(), "");
}

TEST_F(Rows, MayBeKilledAtTheirEnd) {
    row.KillAtEnd();
    EXPECT_EQ(light.Item().opacity(), 0.5);
    EXPECT_EQ(star.Scale(), 1);
}

TEST_F(Rows, LeaveOutTheirActionsWhenCompleted) {
    row.Complete();
    EXPECT_EQ(Told(), "end");
    EXPECT_EQ(light.Item().opacity(), 0.5);
}

TEST_F(Rows, GoWithTheirScene) {
    tweens.KillAll();
    stage.Steps(200);
    EXPECT_EQ(Told(), "");
}

TEST_F(Rows, GoOnForWhoeverIsLeft) {
    light.Destroy();
    stage.Steps(50);
    EXPECT_EQ(Told(), "grown");
    star.Destroy();
    stage.Steps(200);
    EXPECT_EQ(Told(), "") << "its actions were meant for them";
}

TEST_F(Clips, TellEveryFrameAndEveryPass) {
    EXPECT_EQ(role.FrameCount(2), 5);
    EXPECT_EQ(role.FrameCount(1), 0);
    role.AtFrame(fast, 2, Tell("2 again"));
    const auto end = role.OnEnd(fast, [&](ClipPlayer&) { told += "end"; });
    role.Play(2, ClipPlayer::Repeating);
    role.Play(1);  // an empty place changes nothing
    EXPECT_EQ(Told(), "");
    stage.Steps(2);
    EXPECT_EQ(Told(), "0, 1, 2, 2 again, 3, 4, end, 0");
    scene.Get("role").SetActive(false);
    stage.Steps(10);
    EXPECT_EQ(Told(), "") << "hidden it stands still";
    scene.Get("role").SetActive(true);
    stage.Steps(2);
    EXPECT_EQ(Told(), "1, 2, 2 again, 3, 4, end, 0");
}

TEST_F(Clips, MayBeFollowedByOthersAsAfterAHit) {
    const auto end = role.OnEnd(fast, [&](ClipPlayer& player) {
        told += "back";
        player.ClearEnds();
        player.Play(slow, ClipPlayer::Once);
    });
    role.AtEnd(slow, Tell("never"));
    role.Play(fast, ClipPlayer::Repeating);
    stage.Steps(2);
    EXPECT_EQ(Told(), "0, 1, 2, 3, 4, back");
    EXPECT_EQ(role.Current(), slow);
    stage.Steps(5);
    EXPECT_EQ(role.Frame(), 1);
    EXPECT_TRUE(role.IsPlaying());
    stage.Steps(1);
    EXPECT_FALSE(role.IsPlaying()) << "two frames at a third of the steps";
    EXPECT_EQ(Told(), "");
}

TEST_F(Clips, AreForgottenByWhoeverIsRenewed) {
    role.Renew();
    role.Play(fast);
    stage.Steps(5);
    EXPECT_EQ(Told(), "");
}

TEST_F(Clips, AndSpritesTakeEachOthersPlace) {
    auto& portrait = scene.Get<Picture>("portrait");
    portrait.Show(sprite);
    scene.Get<ClipPlayer>("portrait").Play(slow, ClipPlayer::Repeating);
    EXPECT_EQ(portrait.Shown(), nullptr);
    portrait.Show(sprite);
    EXPECT_FALSE(scene.Get<ClipPlayer>("portrait").IsPlaying());
}

TEST_F(Motion, OfNamedStatesTellsTheirEndOnce) {
    Node& scene = stage.Play(R"(
        Item { objectName: "screen"
            StateAnimator { name: "Glow"
                AnimatorState { name: "Open"; Track { target: panel; property: "opacity"; from: 0; to: 1; duration: 0.5 }
                    Track { target: panel; property: "scale"; from: 0.5; to: 1; start: 0.25 } }
                AnimatorState { name: "Glow"; loops: true; Track { target: panel; property: "rotation"; from: 0; to: 90 } }
            }
            AnimationReset {}
            Item { id: panel; objectName: "panel" } })");
    Animator& animator = scene.Get<Animator>("screen");
    QQuickItem& panel = scene.Get("screen/panel").Item();
    const auto held = animator.OnStateEnd([&](const QString& state) { told += state; });
    EXPECT_EQ(animator.Current(), "Glow") << "an effect begins by itself";
    animator.Play("Open");
    EXPECT_EQ(panel.opacity(), 0) << "the first picture shows at once";
    stage.Steps(30);
    EXPECT_EQ(Told(), "Open");
    EXPECT_EQ(panel.opacity(), 1);
    stage.Steps(30);
    EXPECT_EQ(Told(), "");
    animator.Play("Open");
    stage.Steps(10);
    scene.Get("screen").SetActive(false);
    stage.Steps(60);
    EXPECT_EQ(Told(), "");
    scene.Get("screen").SetActive(true);
    EXPECT_EQ(animator.Current(), "Glow");
    stage.Steps(60);
    EXPECT_EQ(Told(), "Glow");
}

TEST_F(Motion, OfAHintBeginsAnewWhenItIsShownAgain) {
    Node& scene = stage.Play(R"(
        Item { objectName: "hint"; Item { id: words } HintAnimate { hintText: words } })");
    auto& hint = scene.Get<HintAnimate>("hint");
    hint.Inject(tweens);
    hint.Play();
    stage.Steps(100);
    hint.Play();
    stage.Steps(100);
    EXPECT_TRUE(scene.Get("hint").IsActive());
    stage.Steps(60);
    EXPECT_FALSE(scene.Get("hint").IsActive());
}

TEST_F(Motion, OfFeedbackIsToldForEachPlayAndLivesThroughASceneChange) {
    Node& scene = stage.Play(R"(
        Item { objectName: "award"
            FeedbackPlayer {
                ChangeStep { label: "PanelAnimation"; property: "scale"; from: 0.5; to: 1; duration: 0.5 }
                EventStep { after: 0.25; event: "Next" }
                SpriteAnimatorExtension { label: "animation"; isHideAfterPlay: true }
            } }
        Item { objectName: "money" }
        Item { objectName: "effect"; ClipPlayer {} })");
    FeedbackPlayer& player = scene.Get<FeedbackPlayer>("award");
    Node& money = scene.Get("money");
    Subscriptions held;
    held += player.OnStart(Tell("start"));
    held += player.OnEnd(Tell("end"));
    held += stage.canvas.Events().Subscribe([&](const QString& name) { told += name; });
    player.FindStep("PanelAnimation")->SetTarget(&money.Item());
    auto& animation = *player.FindStep<SpriteAnimatorExtension>("animation");
    animation.SetTarget(&scene.Get<ClipPlayer>("effect"));
    animation.SetAnimation(std::make_shared<ClockClip>("flash", 20, 4));

    player.Initialize();
    EXPECT_EQ(money.Scale(), 0.5);
    player.Play();
    tweens.KillAll();
    stage.Steps(12);
    EXPECT_FALSE(scene.Get("effect").IsActive()) << "hidden when its clip has ended";
    stage.Steps(18);
    EXPECT_EQ(Told(), "start, Next, end");
    EXPECT_EQ(money.Scale(), 1);

    player.Play();
    stage.Steps(10);
    player.Stop();
    stage.Steps(60);
    EXPECT_EQ(Told(), "start") << "a toast that was cut off does not end";
    EXPECT_LT(money.Scale(), 1);
    player.Play();
    player.Play();
    stage.Steps(60);
    EXPECT_EQ(Told(), "start, start, Next, end");
}

TEST_F(Motion, OfFeedbackMayBeEndedByAnyOfItsHandlers) {
    for (const bool atStart : {true, false}) {
        Node& scene = stage.Play(R"(Item { objectName: "award"; FeedbackPlayer { EventStep { event: "Next" } } })");
        auto& player = scene.Get<FeedbackPlayer>("award");
        const auto end = [&scene] { delete &scene.Item(); };
        Subscription held = atStart ? player.OnStart(end) : player.OnEnd(end);
        player.Play();
        stage.Steps(2);
    }
}

TEST_F(Motion, OfBarsEndsExactlyAndTellsWhichWay) {
    Node& scene = stage.Play(R"(Item { objectName: "hp"; ProgressBar { multiplier: 80; suffix: " /80" } })");
    ProgressBar& hp = scene.Get<ProgressBar>("hp");
    Subscriptions held;
    held += hp.OnDecreaseStart(Tell("falls"));
    held += hp.OnDecreaseStop([&] { told += "fallen to " + QString::number(hp.Fraction()); });
    held += hp.OnIncreaseStop([&] { told += "risen to " + QString::number(hp.Fraction()); });
    hp.Set(58 / 80.0);
    EXPECT_EQ(hp.Text(), "58 /80");
    hp.MoveTo(0.1);
    stage.Steps(5);
    hp.MoveTo(-0.2);  // hit again on the way down
    stage.Steps(100);
    EXPECT_EQ(Told(), "falls, falls, fallen to 0");
    EXPECT_EQ(hp.Trail(), 0);
    hp.MoveTo(0);
    stage.Steps(100);
    EXPECT_EQ(Told(), "") << "who has no life left can't lose any";
    hp.MoveTo(1.0F * 80 / 80);
    stage.Steps(100);
    EXPECT_EQ(Told(), "risen to 1");
    hp.MoveTo(88 / 80.0);
    stage.Steps(100);
    EXPECT_EQ(hp.Text(), "88 /80") << "some healing gives more than there was at first";
}

TEST_F(Motion, OfParticlesLivesUntilTheLastHasGone) {
    Node& scene = stage.Play(R"(
        Particles { objectName: "burst"; sprite: "Test.spriteatlas[halves]"; count: 20; lives: 0.5; vary: 0 }
        Particles { objectName: "smoke"; sprite: "Test.spriteatlas[halves]"; rate: 30; lives: 0.5 })");
    const auto& burst = scene.Get<Particles>("burst");
    auto& smoke = scene.Get<Particles>("smoke");
    stage.Steps(29);
    EXPECT_TRUE(burst.IsAlive());
    stage.Steps(2);
    EXPECT_FALSE(burst.IsAlive());
    scene.Get("burst").SetActive(false);
    scene.Get("burst").SetActive(true);
    EXPECT_TRUE(burst.IsAlive()) << "each showing starts it anew";
    stage.Steps(600);
    EXPECT_TRUE(smoke.IsAlive());
    smoke.Stop();
    EXPECT_TRUE(smoke.IsAlive());
    stage.Steps(60);
    EXPECT_FALSE(smoke.IsAlive());
}

TEST_F(Motion, OfParticlesFollowsWhatIsSetLater) {
    Node& scene = stage.Play(R"(
        Particles { objectName: "sparks"; sprite: "Test.spriteatlas[halves]"; lives: 0.2 })");
    auto& sparks = scene.Get<Particles>("sparks");
    stage.Steps(60);
    ASSERT_FALSE(sparks.IsAlive());
    sparks.setProperty("count", 5);
    EXPECT_TRUE(sparks.IsAlive()) << "at once";
    stage.Steps(60);
    ASSERT_FALSE(sparks.IsAlive());
    sparks.setProperty("rate", 30);
    stage.Steps(60);
    EXPECT_TRUE(sparks.IsAlive());
    sparks.setProperty("rate", 0);
    stage.Steps(60);
    EXPECT_FALSE(sparks.IsAlive());
    sparks.Stop();
    sparks.setProperty("rate", 30);
    stage.Steps(60);
    EXPECT_FALSE(sparks.IsAlive()) << "who has been stopped waits for the next showing";
}
