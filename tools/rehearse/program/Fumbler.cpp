#include "tools/rehearse/program/Fumbler.h"

#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/widgets/Buttons.h"
#include "shell/SceneManager.h"
#include "shell/UIManager.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Player.h"

namespace Tessaryn {

namespace {
constexpr QSize Shapes[] = {{1920, 1080}, {2400, 1080}, {1440, 1080}, {1280, 720}, {3440, 1080}, {900, 1400}};
constexpr double MostPatience = 30;  // seconds of a cut-scene or a load without anything to press
constexpr int FarFromDoor = 10000;   // touches within which chance finds every way back
constexpr int LongOutside = 100;
}  // namespace

void Fumbler::AddStep(Rehearsal& rehearsal) {
    rehearsal.AddStep("touches", [&rehearsal](const QStringList& words) {
        Fumbler fumbler(rehearsal, words.value(1, "1").toUInt());
        fumbler.door = words.value(2);
        fumbler.wayToDoor = words.value(3);
        QString error;
        const LogCatcher catcher([&error](const QString& line, bool isError) {
            if (isError && error.isEmpty()) error = line;
        });
        const int count = words.value(0, "1000").toInt();
        for (int touch = 1; touch <= count; ++touch) {
            fumbler.StayNearDoor();
            fumbler.Touch();
            fumbler.ExpectSoundRun();
            if (touch % 20 == 0) fumbler.ExpectSomethingToPress();
            fumbler.ExpectAWayOn();
            if (!error.isEmpty())
                throw Fault(QStringLiteral("touch %1, on %2: %3").arg(touch).arg(fumbler.last, error));
        }
    });
    rehearsal.AddStep(
        "leave", [&rehearsal](const QStringList& words) { Fumbler(rehearsal, words.value(0, "1").toUInt()).Leave(); });
}

void Fumbler::Leave() {
    QString error;
    const LogCatcher catcher([&error](const QString& line, bool isError) {
        if (isError && error.isEmpty()) error = line;
    });
    auto& scenes = rehearsal.Get<SceneManager>();
    FrameLoop& loop = rehearsal.Game().Loop();
    bool hasLeft = false;
    for (double seconds = double(random() % 300) / 100; !hasLeft; seconds = 0.1) {
        const auto moment = loop.After(seconds, [&] {
            if (rehearsal.Find("LoadingImg")) return;  // it is on its way elsewhere
            for (const auto& scene : scenes.LoadedScenes()) scenes.RemoveScene(scene->Name());
            rehearsal.Get<UIManager>().PressinSceneStack(QStringLiteral("Login"), true);
            hasLeft = true;
        });
        for (const double end = loop.Now() + seconds; !hasLeft && loop.Now() <= end;) Touch();
    }
    rehearsal.Do(QStringLiteral("until gone LoadingImg"));
    if (!error.isEmpty()) throw Fault(QStringLiteral("left after a touch on %1: %2").arg(last, error));
}

void Fumbler::Touch() {
    if (random() % 500 == 0) rehearsal.Resize(Shapes[random() % std::size(Shapes)]);
    auto& finger = rehearsal.Game().Canvas().Pointer();
    const QPointF place = Somewhere();
    const Node* touched = finger.ListenerAt(place);
    last = touched ? touched->Name() : QStringLiteral("nothing");
    finger.Press(place);
    if (random() % 3 == 0) {
        rehearsal.Frames(int(random() % 4));
        // Some let go outside the window.
        finger.Move(random() % 6 ? Somewhere() : QPointF(-60, 400));
    }
    rehearsal.Frames(int(random() % 3));
    finger.Release();
    // The next one may come in the same frame.
    rehearsal.Frames(int(random() % (random() % 10 == 0 ? 120 : 7)));
}

std::vector<Node*> Fumbler::Buttons() const {
    const auto& canvas = rehearsal.Game().Canvas();
    const QRectF screen({0, 0}, canvas.Size());
    std::vector<Node*> reached;
    for (const Button* button : Node::Of(*canvas.Surface()).All<Button>(false)) {
        Node& node = Node::Of(button->Item());
        const QPointF middle = node.Area().center();
        // Beyond the edge of the screen nothing covers a place of the map, and no finger gets there.
        if (button->IsInteractable() && screen.contains(middle) && canvas.Pointer().Reaches(node, middle))
            reached.push_back(&node);
    }
    return reached;
}

QPointF Fumbler::Somewhere() {
    const QSizeF screen = rehearsal.Game().Canvas().Size();
    const auto buttons = random() % 2 ? Buttons() : std::vector<Node*>();
    if (!buttons.empty()) return buttons[random() % buttons.size()]->Area().center();
    return {screen.width() * double(random() % 1000) / 1000, screen.height() * double(random() % 1000) / 1000};
}

void Fumbler::StayNearDoor() {
    if (door.isEmpty()) return;
    const Node* node = rehearsal.Find(door);
    if (node && rehearsal.Game().Canvas().Pointer().Reaches(*node, node->Area().center())) {
        rehearsal.Press(door);
        inside = outside = 0;
    } else if (rehearsal.Find(door.section(u'/', 0, 0))) {
        inside = 0;
        // Another journey may have begun, in which there is no such door.
        if (++outside > LongOutside) ReturnToDoor();
    } else if (!rehearsal.Get<SceneManager>().HasScene(QStringLiteral("World"))) {
        ReturnToDoor();
    } else if (++inside > FarFromDoor) {
        throw Fault("no way leads back to " + door);
    }
}

void Fumbler::ReturnToDoor() {
    inside = outside = 0;
    rehearsal.Seconds(1);  // whatever has been entered is on its way
    rehearsal.Do(QStringLiteral("until gone LoadingImg"));
    auto& scenes = rehearsal.Get<SceneManager>();
    if (const auto battle = QStringLiteral("Battle"); scenes.HasScene(battle)) scenes.RemoveScene(battle);
    rehearsal.Do(wayToDoor);
    rehearsal.Do(QStringLiteral("skip"));
}

void Fumbler::ExpectAWayOn() {
    const QString now = rehearsal.Get<SceneManager>().ActiveScene() + u'/' + rehearsal.Get<UIManager>().TopUI();
    unmoved = now == screen ? unmoved + 1 : 0;
    screen = now;
    if (unmoved > FarFromDoor) throw Fault("no way leads on from " + screen);
}

void Fumbler::ExpectSoundRun() const {
    using namespace Oathvane::Project::Database;
    if (BG_Player::CountEntities() == 0 || BG_Player::GetEntity(0).f_BasicData().isEmpty()) return;
    const BG_Player& run = BG_Player::GetEntity(0);
    if (run.f_BasicData().first()->f_Money() < 0) throw Fault("less than no silver after " + last);
    QList<int> places{2, 3, 4};
    for (const BG_Mates* mate : run.f_Mates())
        if (mate->f_MatesStatus() == MatesStatus::GoToBattle && !places.removeOne(mate->f_Position()))
            throw Fault(QStringLiteral("two mates in place %1 after ").arg(mate->f_Position()) + last);
}

void Fumbler::ExpectSomethingToPress() {
    const auto& canvas = rehearsal.Game().Canvas();
    for (double waited = 0; waited < MostPatience; waited += 0.5) {
        if (!Buttons().empty()) return;
        for (double x = 0.05; x < 1; x += 0.1)
            for (double y = 0.05; y < 1; y += 0.1)
                if (canvas.Pointer().ListenerAt({x * canvas.Width(), y * canvas.Height()})) return;
        rehearsal.Seconds(0.5);
    }
    throw Fault("nothing is left to press after " + last);
}

}  // namespace Tessaryn
