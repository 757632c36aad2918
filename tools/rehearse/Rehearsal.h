#pragma once
#include <QDir>
#include <QSize>
#include <QStringList>
#include <functional>
#include <map>
#include <memory>

#include "shell/Platform.h"
#include "tools/rehearse/Film.h"
#include "tools/rehearse/HiddenWindow.h"

namespace Tessaryn {

/// Plays the real game from a text script: the same scenes, screens, input and rules, with a clock driven by hand and
/// no visible window. One step a line:
///
///     until OpenGameUI
///     press OpenGameUI/InitPanel/StartPanel/NewGameBtn
///     text LevelText
///     expect 3
///
/// A room brings steps of its own: `rehearsal.AddStep("end", [&](const QStringList& words) { … rehearsal.Print(…); })`.
/// Tests use it as it is, to see the game as a player does.
class Rehearsal {
public:
    struct Options {
        QSize size{1920, 1080};
        QString dataFolder = AssetList::DataFolder();
        QString scene = QStringLiteral("Project");
    };
    explicit Rehearsal(Options options);
    ~Rehearsal();

    // ---- the script

    enum class When {
        Running,  ///< the game is started first, if it hasn't been
        Always,
    };
    using StepAction = std::function<void(const QStringList& words)>;
    /// The step gets the words that follow its name; what stands in double quotes is one word. It throws a Fault to
    /// say why it failed.
    void AddStep(const QString& name, StepAction action, When when = When::Running);
    /// Does one line. A fault when it can't be done, or when something else was expected.
    void Do(const QString& line);
    /// Does all lines of a file from the given one on (the first is 1). When one fails, prints it and gives false.
    bool Play(const QString& file, int fromLine = 1);
    /// What `expect` looks at, and whoever reads along.
    void Print(const QString& text);
    const QString& LastPrinted() const { return lastPrinted; }
    /// Where a file lies that the script calls by a path from its own folder.
    QString Beside(const QString& file) const { return folder.absoluteFilePath(file); }

    // ---- the game

    void Start();
    /// Called whenever the game has started.
    std::function<void()> Started;
    Platform& Game() { return *platform; }
    template <class Service>
    Service& Get() {
        return platform->AppScope().Get<Service>();
    }
    void Frames(int count);
    void Seconds(double seconds) { Frames(int(seconds / FrameLoop::StepSeconds + 0.5)); }

    /// Makes a scene of its own above the game. It lies there until its item is deleted.
    Node& Lay(QQmlComponent& scene);
    /// The topmost object shown at a path that may begin anywhere; or none.
    Node* Find(const QString& path) const;
    /// The same; a fault that names the path when there is none.
    Node& Shown(const QString& path) const;
    /// Touches and releases the middle of an object.
    void Press(const QString& path);
    void Press(QPointF place);
    QImage Picture() { return window.Picture(); }
    void Resize(QSize pixels) { window.Resize(pixels); }

    /// The texts that an object shows, without those of the named objects in it.
    static QString TextOf(const Node& object);

    /// How `kill` and `stop` leave this process: it is begun anew at the given line, with nothing kept but the game's
    /// files. Without it they can't be used.
    std::function<void(int nextLine)> BeginAnew;

private:
    struct Step {
        StepAction action;
        When when;
    };
    void AddOwnSteps();

    Options options;
    HiddenWindow window;
    std::unique_ptr<Platform> platform;
    std::map<QString, Step> steps;
    QString lastPrinted;
    QDir folder;
    std::unique_ptr<Film> film;
    double longestStep = 0;
    double worked = 0;
    bool isSmooth = false;
    int line = 0;
    bool mayStart = true;
};

}  // namespace Tessaryn
