#include "tools/rehearse/Rehearsal.h"

#include <QCoreApplication>
#include <QFile>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QRegularExpression>
#include <QThread>
#include <cstdio>
#include <ctime>

#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/Register.h"
#include "engine/kernel/Log.h"
#include "tools/rehearse/Seen.h"
#include "tools/rehearse/steps/Steps.h"

namespace Tessaryn {

namespace {

/// Blanks part the words; what stands in double quotes is one word.
QStringList WordsOf(const QString& line) {
    static const QRegularExpression word(QStringLiteral("\"([^\"]*)\"|(\\S+)"));
    QStringList words;
    for (auto found = word.globalMatch(line); found.hasNext();) {
        const auto match = found.next();
        words += match.captured(match.capturedStart(2) < 0 ? 1 : 2);
    }
    return words;
}

/// In milliseconds, of this thread alone: what else runs on the machine doesn't count.
double ProcessorTime() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) * 1e-6;
}

}  // namespace

Rehearsal::Rehearsal(Options chosen)
    : options(std::move(chosen)),
      window(options.size),
      platform(std::make_unique<Platform>(window.Window(), options.dataFolder)) {
    platform->Canvas().TakePicturesWith([this] { return window.Picture(); });
    AddOwnSteps();
}

Rehearsal::~Rehearsal() = default;

// ---------------------------------------------------------------- the game

void Rehearsal::Start() {
    if (platform->IsRunning()) return;
    platform->Start(options.scene);
    // "Project" on the next frame, the first scene that it asks for on the one after.
    Frames(2);
    if (!platform->IsRunning()) throw Fault("the game doesn't start");
    if (Started) Started();
}

void Rehearsal::Frames(int count) {
    for (int i = 0; i < count; ++i) {
        const double begun = ProcessorTime();
        platform->Loop().Step();
        const double taken = ProcessorTime() - begun;
        longestStep = std::max(longestStep, taken);
        worked += taken;
        window.Step();
        if (film && film->Wants()) film->Add(window.Picture());
        if (!isSmooth) continue;
        QCoreApplication::processEvents();
        QThread::msleep(4);  // what loads aside needs real time
    }
}

Node& Rehearsal::Lay(QQmlComponent& scene) {
    auto* item = qobject_cast<QQuickItem*>(scene.beginCreate(Get<QQmlEngine>().rootContext()));
    if (!item) throw Fault(scene.errorString());
    platform->Canvas().AddAppScene(*item);
    InjectInto(*item, platform->AppScope());
    scene.completeCreate();
    return Node::Of(*item);
}

Node* Rehearsal::Find(const QString& path) const {
    QQuickItem* found = FindTopmost(*platform->Canvas().Surface(), path.split(u'/'));
    return found ? &Node::Of(*found) : nullptr;
}

Node& Rehearsal::Shown(const QString& path) const {
    if (Node* found = Find(path)) return *found;
    throw Fault(QStringLiteral("nothing is shown at \"%1\"").arg(path));
}

void Rehearsal::Press(const QString& path) {
    const QRectF seen = Shown(path).Area() & QRectF({0, 0}, platform->Canvas().Size());
    if (seen.isEmpty()) throw Fault(QStringLiteral("no finger gets to \"%1\", outside the window").arg(path));
    Press(seen.center());
}

void Rehearsal::Press(QPointF place) {
    platform->Canvas().Pointer().Press(place);
    Frames(1);
    platform->Canvas().Pointer().Release();
    Frames(1);
}

QString Rehearsal::TextOf(const Node& object) {
    return TextsOf(object.Item());
}

// ---------------------------------------------------------------- the script

void Rehearsal::AddStep(const QString& name, StepAction action, When when) {
    steps[name] = {std::move(action), when};
}

void Rehearsal::Print(const QString& text) {
    lastPrinted = text;
    std::puts(text.toUtf8().constData());
    std::fflush(stdout);
}

void Rehearsal::Do(const QString& text) {
    const QString line = text.trimmed();
    if (line.isEmpty() || line.startsWith(u'#')) return;
    QStringList words = WordsOf(line);
    const QString name = words.takeFirst();
    const auto step = steps.find(name);
    if (step == steps.end()) throw Fault(QStringLiteral("there is no step \"%1\"").arg(name));
    if (step->second.when == When::Running && !platform->IsRunning()) {
        if (!mayStart) throw Fault("the game has ended: \"start\" it first");
        Start();
    }
    if (name == "expect") words = {line.mid(int(name.size())).trimmed()};
    step->second.action(words);
}

bool Rehearsal::Play(const QString& path, int fromLine) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Fault("no script: " + path);
    const QStringList lines = QString::fromUtf8(file.readAll()).split(u'\n');
    folder = QFileInfo(path).dir();
    mayStart = fromLine == 1;
    for (line = fromLine; line <= lines.size(); ++line) {
        try {
            Do(lines[line - 1]);
        } catch (const std::exception& error) {
            std::fflush(stdout);
            std::fprintf(stderr, "%s:%d: %s\n    %s\n", path.toUtf8().constData(), line,
                         lines[line - 1].trimmed().toUtf8().constData(), error.what());
            return false;
        }
    }
    return true;
}

void Rehearsal::AddOwnSteps() {
    AddRowSteps(*this);
    AddTimeSteps(*this);
    AddFingerSteps(*this);
    AddSightSteps(*this);

    // film 4 [X Y WIDTH HEIGHT]: from now on every fourth step, of that part; film FILE.png: until now
    AddStep("film", [this](const QStringList& words) {
        if (!Word(words, 0).endsWith(QLatin1String(".png"))) {
            const auto value = [&](int i) { return i < words.size() ? int(Number(words, i)) : 0; };
            film = std::make_unique<Film>(std::max(1, value(0)), QRect(value(1), value(2), value(3), value(4)));
        } else if (!film || !std::exchange(film, nullptr)->Strip().save(words[0])) {
            throw Fault("there is no film for " + words[0]);
        }
    });

    // ---- how smoothly it goes
    // As in a window, where a load takes many short steps.
    AddStep("smooth", [this](const QStringList&) {
        platform->Assets().SetStepLimit(8);
        isSmooth = true;
    });
    // The longest step since this was asked last, in milliseconds.
    AddStep("longest", [this](const QStringList&) { Print(QString::number(int(std::exchange(longestStep, 0)))); });
    // All steps together since this was asked last.
    AddStep("worked", [this](const QStringList&) { Print(QString::number(int(std::exchange(worked, 0)))); });

    // ---- the life of the app
    AddStep(
        "start", [this](const QStringList&) { Start(); }, When::Always);
    const auto leave = [this] {
        if (!BeginAnew) throw Fault("only the program can do that");
        BeginAnew(line + 1);
    };
    AddStep("stop", [this, leave](const QStringList&) {
        platform->Stop();
        leave();
    });
    AddStep("kill", [leave](const QStringList&) { leave(); });
}

}  // namespace Tessaryn
