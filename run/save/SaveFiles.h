#pragma once
#include <QByteArray>
#include <QList>
#include <QString>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>

namespace Tessaryn::Oathvane::Game::Project::Services {

/// The files of the profile and the run, and the thread that writes them: "Save.dat", and beside it
///
///     Save.good.dat        the same once more: if one of them is lost, nothing is
///     Save.damaged-1.dat   and so on: files that could not be read, as they were found
///
/// As long as one whole file is there, nothing replaces, moves or passes it by before another whole one stands beside
/// it: the app may be killed, and the disk be full, between any two lines of this class.
class SaveFiles {
public:
    explicit SaveFiles(const QString& saveFile);
    /// Writes what it has been given.
    ~SaveFiles();
    SaveFiles(const SaveFiles&) = delete;
    SaveFiles& operator=(const SaveFiles&) = delete;

    QString Main() const { return main; }
    QString Copy() const { return copy; }
    /// Whether either is there, or will be.
    bool IsAnyThere() const;

    /// A save as blocks of a snapshot. Returns at once; one that hasn't been begun is left out for a newer one.
    void Write(QList<QByteArray> blocks);
    /// Puts what a start has read from the one file into the other, if it isn't there already.
    void MakeCopy(QByteArray whole);
    bool IsBusy() const;
    /// Returns when all has been written. The error of the last writing, as long as none has gone well since.
    QString Wait();

    /// Gives a file that can't be read a name of its own, for whoever may still rescue it.
    void SetAside(const QString& path);
    /// A save that was killed leaves its unfinished file.
    void RemoveUnfinished();

private:
    using Work = std::function<QString()>;
    void Begin(Work next);
    void Run();

    const QString main;
    const QString copy;
    mutable std::mutex lock;
    std::condition_variable changed;
    // Both threads use these, and only under the lock.
    Work waiting;
    bool isWorking = false;
    bool hasToEnd = false;
    QString lastError;

    std::thread thread;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
