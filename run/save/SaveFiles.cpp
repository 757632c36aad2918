#include "run/save/SaveFiles.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QSaveFile>

#include "engine/database/Snapshot.h"
#include "engine/kernel/Log.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace {

QString Beside(const QString& file, const QString& name) {
    return QFileInfo(file).dir().filePath(name);
}

/// The whole file or none of it. The error, or nothing.
QString Replace(const QString& path, const QByteArray& bytes) {
    const QFileInfo info(path);
    if (!info.dir().exists()) QDir().mkpath(info.path());
    QSaveFile file(path);
    // `commit` doesn't notice when the last bytes fail to reach the disk.
    if (file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size() && file.flush() && file.commit())
        return {};
    return QStringLiteral("can't write %1: %2").arg(path, file.errorString());
}

}  // namespace

SaveFiles::SaveFiles(const QString& saveFile)
    : main(saveFile), copy(Beside(saveFile, QStringLiteral("Save.good.dat"))) {}

SaveFiles::~SaveFiles() {
    {
        const std::lock_guard held(lock);
        hasToEnd = true;
    }
    changed.notify_all();
    if (thread.joinable()) thread.join();
}

bool SaveFiles::IsAnyThere() const {
    return QFile::exists(main) || QFile::exists(copy) || IsBusy();
}

// ---------------------------------------------------------------- writing

void SaveFiles::Write(QList<QByteArray> blocks) {
    Begin([this, blocks = std::move(blocks)] {
        const QByteArray whole = Snapshot::Join(blocks);
        // Each is whole at every moment, and the copy never runs ahead.
        const QString error = Replace(main, whole);
        return error.isEmpty() ? Replace(copy, whole) : error;
    });
}

void SaveFiles::MakeCopy(QByteArray whole) {
    Begin([this, whole = std::move(whole)]() -> QString {
        QFile there(copy);
        if (there.open(QIODevice::ReadOnly) && there.size() == whole.size() && there.readAll() == whole) return {};
        return Replace(copy, whole);
    });
}

void SaveFiles::Begin(Work next) {
    {
        const std::lock_guard held(lock);
        waiting = std::move(next);
        if (!thread.joinable()) thread = std::thread([this] { Run(); });
    }
    changed.notify_all();
}

void SaveFiles::Run() {
    std::unique_lock held(lock);
    while (true) {
        changed.wait(held, [this] { return waiting || hasToEnd; });
        if (!waiting) return;
        const Work now = std::exchange(waiting, nullptr);
        isWorking = true;
        held.unlock();
        QString error;
        try {
            error = now();
        } catch (const std::exception& fault) {
            error = QString::fromUtf8(fault.what());
        }
        held.lock();
        lastError = error;
        isWorking = false;
        changed.notify_all();
    }
}

bool SaveFiles::IsBusy() const {
    const std::lock_guard held(lock);
    return isWorking || waiting;
}

QString SaveFiles::Wait() {
    std::unique_lock held(lock);
    changed.wait(held, [this] { return !isWorking && !waiting; });
    return lastError;
}

// ---------------------------------------------------------------- files that can't be used

void SaveFiles::SetAside(const QString& path) {
    int number = 1;
    while (QFile::exists(Beside(main, QStringLiteral("Save.damaged-%1.dat").arg(number)))) ++number;
    // Moved, not copied: that needs no space. A start that finds only the copy knows that a file is missing.
    if (!QFile::rename(path, Beside(main, QStringLiteral("Save.damaged-%1.dat").arg(number))))
        LogError(QStringLiteral("can't set %1 aside").arg(path));
}

void SaveFiles::RemoveUnfinished() {
    const QDir folder = QFileInfo(main).dir();
    for (const QString& name :
         folder.entryList({QStringLiteral("Save.dat.??????"), QStringLiteral("Save.good.dat.??????")}))
        QFile::remove(folder.filePath(name));
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
