#include "tools/rehearse/Rehearsal.h"

#include <private/qquickitem_p.h>
#include <private/qquicktext_p.h>
#include <QCoreApplication>
#include <QFile>
#include <QKeyEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QRegularExpression>
#include <QTextDocumentFragment>
#include <QThread>
#include <cstdio>
#include <ctime>

#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/Register.h"
#include "engine/database/FieldPath.h"
#include "engine/kernel/EventBus.h"
#include "engine/kernel/Log.h"
#include "tables/GameDatabase.h"

namespace Tessaryn {

namespace {

constexpr double LongestWait = 60;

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

bool CanBeSeen(const QQuickItem& item) {
    return item.isVisible() && item.opacity() > 0;
}

/// Topmost first.
QList<QQuickItem*> FromTheTop(const QQuickItem& item) {
    QList<QQuickItem*> below = QQuickItemPrivate::get(&item)->paintOrderChildItems();
    std::reverse(below.begin(), below.end());
    return below;
}

/// The topmost item at the end of the path, which begins with a named item directly below this one.
QQuickItem* Follow(const QQuickItem& from, const QStringList& path, int place) {
    for (QQuickItem* child : FromTheTop(from)) {
        if (!CanBeSeen(*child)) continue;
        QQuickItem* found = nullptr;
        if (child->objectName().isEmpty())
            found = Follow(*child, path, place);
        else if (child->objectName() == path[place])
            found = place + 1 == path.size() ? child : Follow(*child, path, place + 1);
        if (found) return found;
    }
    return nullptr;
}

QQuickItem* FindTopmost(const QQuickItem& from, const QStringList& path) {
    for (QQuickItem* child : FromTheTop(from)) {
        if (!CanBeSeen(*child)) continue;
        if (QQuickItem* deeper = FindTopmost(*child, path)) return deeper;
        if (child->objectName() != path.first()) continue;
        if (QQuickItem* found = path.size() == 1 ? child : Follow(*child, path, 1)) return found;
    }
    return nullptr;
}

void GatherTexts(const QQuickItem& item, QStringList& texts) {
    if (const auto* text = qobject_cast<const QQuickText*>(&item)) {
        const QString shown = text->text();
        const bool isPlain = text->textFormat() == QQuickText::PlainText || !Qt::mightBeRichText(shown);
        const QString plain = isPlain ? shown : QTextDocumentFragment::fromHtml(shown).toPlainText();
        if (!plain.isEmpty()) texts += plain;
    }
    for (const QQuickItem* child : QQuickItemPrivate::get(&item)->paintOrderChildItems())
        if (child->objectName().isEmpty() && CanBeSeen(*child)) GatherTexts(*child, texts);
}

QString TextsOf(const QQuickItem& item) {
    QStringList texts;
    GatherTexts(item, texts);
    return texts.join(u' ');
}

const QQuickItem* FindText(const QQuickItem& item, const QString& text) {
    for (const QQuickItem* child : FromTheTop(item)) {
        if (!CanBeSeen(*child)) continue;
        if (const QQuickItem* found = FindText(*child, text)) return found;
    }
    return !item.objectName().isEmpty() && TextsOf(item) == text ? &item : nullptr;
}

void PrintTree(Rehearsal& rehearsal, const QQuickItem& item, int depth) {
    const bool isNamed = !item.objectName().isEmpty();
    if (isNamed) {
        const QString text = TextsOf(item);
        rehearsal.Print(QString(2 * depth, u' ') + item.objectName() +
                        (text.isEmpty() ? QString() : QStringLiteral("  \"%1\"").arg(text)));
    }
    for (const QQuickItem* child : QQuickItemPrivate::get(&item)->paintOrderChildItems())
        if (CanBeSeen(*child)) PrintTree(rehearsal, *child, isNamed ? depth + 1 : depth);
}

/// In milliseconds, of this thread alone: what else runs on the machine doesn't count.
double ProcessorTime() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) * 1e-6;
}

double Number(const QStringList& words, int place) {
    bool isNumber = false;
    const double number = words.value(place).toDouble(&isNumber);
    if (!isNumber) throw Fault("a number is missing");
    return number;
}

const QString& Word(const QStringList& words, int place) {
    if (place >= words.size()) throw Fault("something is missing at the end of the line");
    return words[place];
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
    platform->Canvas().Pointer().Press(seen.center());
    Frames(1);
    platform->Canvas().Pointer().Release();
    Frames(1);
}

QString Rehearsal::TextOf(const Node& object) {
    return TextsOf(object.Item());
}

void Rehearsal::Until(const QString& path, bool shown) {
    for (double waited = 0; (Find(path) != nullptr) != shown; waited += FrameLoop::StepSeconds) {
        if (waited > LongestWait)
            throw Fault(QStringLiteral("after %1 s \"%2\" is still %3")
                            .arg(LongestWait)
                            .arg(path, shown ? "not shown" : "shown"));
        Frames(1);
    }
}

void Rehearsal::WatchEvents(bool on) {
    if (!on) return Get<EventBus>().Watch(nullptr);
    Get<EventBus>().Watch([this](const QString& event) {
        Print(QStringLiteral("%1 %2").arg(platform->Loop().Now(), 0, 'f', 3).arg(event));
    });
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
    // ---- the game's rows
    static Database& database = Oathvane::Project::Database::GameDatabase();
    AddStep("row", [this](const QStringList& words) { Print(FieldPath::Find(database, Word(words, 0)).Text()); });
    // rows BG_Mates: how many there are
    AddStep("rows", [this](const QStringList& words) {
        const Table* table = database.Find(Word(words, 0));
        if (!table) throw Fault("there is no table " + words[0]);
        Print(QString::number(table->Count()));
    });
    AddStep("set", [](const QStringList& words) { FieldPath::Find(database, Word(words, 0)).Set(Word(words, 1)); });

    // ---- time
    AddStep("wait", [this](const QStringList& words) { Seconds(Number(words, 0)); });
    AddStep("frames", [this](const QStringList& words) { Frames(int(Number(words, 0))); });
    AddStep("until", [this](const QStringList& words) {
        const bool gone = Word(words, 0) == "gone" && words.size() > 1;
        Until(words.last(), !gone);
    });

    // ---- the finger
    AddStep("press", [this](const QStringList& words) {
        if (words.size() < 2) return Press(Word(words, 0));
        const QQuickItem* item = FindText(Shown(words[0]).Item(), words[1]);
        if (!item) throw Fault(QStringLiteral("nothing below \"%1\" shows \"%2\"").arg(words[0], words[1]));
        auto& pointer = platform->Canvas().Pointer();
        pointer.Press(Node::Of(const_cast<QQuickItem&>(*item)).Area().center());
        Frames(1);
        pointer.Release();
        Frames(1);
    });
    // The same, if it is there.
    AddStep("tap", [this](const QStringList& words) {
        if (Find(Word(words, 0))) Press(words[0]);
    });
    AddStep("hold", [this](const QStringList& words) {
        platform->Canvas().Pointer().Press(Shown(Word(words, 0)).Area().center());
        Frames(1);
    });
    AddStep("move", [this](const QStringList& words) {
        const bool isPoint = words.size() == 2;
        platform->Canvas().Pointer().Move(isPoint ? QPointF(Number(words, 0), Number(words, 1))
                                                  : Shown(Word(words, 0)).Area().center());
        Frames(1);
    });
    AddStep("release", [this](const QStringList&) {
        platform->Canvas().Pointer().Release();
        Frames(1);
    });
    // Escape, or a phone's back key.
    AddStep("back", [this](const QStringList&) {
        QKeyEvent pressed(QEvent::KeyPress, Qt::Key_Escape, Qt::NoModifier);
        QCoreApplication::sendEvent(&platform->Canvas().Window(), &pressed);
        Frames(1);
    });

    // ---- what can be seen
    AddStep("tree", [this](const QStringList& words) {
        PrintTree(*this, words.isEmpty() ? *platform->Canvas().Surface() : Shown(words[0]).Item(), 0);
    });
    AddStep("text", [this](const QStringList& words) { Print(TextOf(Shown(Word(words, 0)))); });
    AddStep("picture", [this](const QStringList& words) {
        if (!window.Picture().save(Word(words, 0))) throw Fault("can't write " + words[0]);
    });
    // film 4 [X Y WIDTH HEIGHT]: from now on every fourth step, of that part; film FILE.png: until now
    AddStep("film", [this](const QStringList& words) {
        if (!Word(words, 0).endsWith(QLatin1String(".png"))) {
            const auto value = [&](int i) { return i < words.size() ? int(Number(words, i)) : 0; };
            film = std::make_unique<Film>(std::max(1, value(0)), QRect(value(1), value(2), value(3), value(4)));
        } else if (!film || !std::exchange(film, nullptr)->Strip().save(words[0])) {
            throw Fault("there is no film for " + words[0]);
        }
    });
    AddStep("resize", [this](const QStringList& words) {
        const QStringList size = Word(words, 0).split(u'x');
        Resize({size.value(0).toInt(), size.value(1).toInt()});
    });
    AddStep("events", [this](const QStringList& words) { WatchEvents(Word(words, 0) == "on"); });
    AddStep(
        "expect",
        [this](const QStringList& words) {
            const QString& wanted = words[0];
            const bool holds = wanted.startsWith(u'~') ? QRegularExpression(wanted.mid(1)).match(lastPrinted).hasMatch()
                                                       : lastPrinted == wanted;
            if (!holds) throw Fault("found: " + lastPrinted);
        },
        When::Always);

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
