#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <QDir>
#include <QFile>
#include <random>

#include "engine/database/Snapshot.h"
#include "run/save/SaveFolderLock.h"
#include "tables/BG_AGame.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_SystemData.h"
#include "tests/run/SmallGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

/// What a playing app tells the one who will kill it.
struct News {
    enum Kind : int { Started, Saved, FolderLost, Inconsistent } kind;
    int round;
};

/// An app on the folder of the game: it starts, then plays and saves round after round, on a disk that is full now and
/// then, until it is killed.
class PlayingApp {
public:
    PlayingApp(SmallGame& game, unsigned seed) {
        int ends[2];
        if (pipe(ends) != 0) throw Fault("no pipe");
        process = fork();
        news = ends[process == 0];
        close(ends[process != 0]);
        if (process == 0) Play(game, seed);
    }
    ~PlayingApp() { close(news); }

    void Kill() const {
        ::kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
    }
    bool Next(News& next) const { return read(news, &next, sizeof next) == sizeof next; }

private:
    [[noreturn]] void Play(SmallGame& game, unsigned seed) const {
        std::mt19937 random(seed);
        signal(SIGXFSZ, SIG_IGN);
        const auto fillDisk = [&] {
            const bool isFull = random() % 4 == 0;
            const rlimit limit{isFull ? rlim_t(random() % 6000) : RLIM_INFINITY, RLIM_INFINITY};
            setrlimit(RLIMIT_FSIZE, &limit);
        };
        const auto tell = [this](News::Kind kind, int round) {
            const News told{kind, round};
            if (write(news, &told, sizeof told) < 0) _exit(1);
        };
        fillDisk();
        game.saves->Load();
        BG_SystemData& profile = BG_SystemData::GetEntity(0);
        const QList<BG_AGame*> records = profile.f_Statistics().first()->f_AGame();
        for (const BG_AGame* record : records)
            if (record->f_GotGold() != profile.f_MedalNum()) tell(News::Inconsistent, record->f_GotGold());
        tell(News::Started, profile.f_MedalNum());
        while (BG_AGame::CountEntities() < 40) BG_AGame::NewEntity(*profile.f_Statistics().first());

        for (int round = profile.f_MedalNum() + 1;; ++round) {
            fillDisk();
            profile.f_MedalNum(round);
            for (BG_AGame* record : profile.f_Statistics().first()->f_AGame()) record->f_GotGold(round);
            game.saves->Save();
            if (random() % 50 == 0) {
                tell(News::FolderLost, round);
                QDir(game.Folder()).removeRecursively();
                continue;
            }
            if (random() % 3 == 0) continue;  // overtaken by the next one
            if (game.saves->Finish()) tell(News::Saved, round);
            if (random() % 20 > 0) continue;
            game.saves->Load();  // the player presses "Continue"
            round = profile.f_MedalNum();
        }
    }

    pid_t process;
    int news;
};

bool IsWhole(const QString& path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) return false;
    const QByteArray bytes = file.readAll();
    try {
        return Snapshot::Read(GameDatabase(), bytes).Count(BG_SystemData::OwnTable()) > 0;
    } catch (const SnapshotDamaged&) {
        return false;
    }
}

void Damage(const QString& path, std::mt19937& random) {
    if (random() % 3 == 0) {
        QFile::remove(path);
        return;
    }
    QFile file(path);
    if (!file.open(QIODevice::ReadWrite)) return;
    file.seek(qint64(random() % std::max<qint64>(1, file.size())));
    random() % 2 ? file.write("damage") : file.resize(file.pos());
}

}  // namespace

TEST(SavedGames, BelongToOneGameAtATime) {
    const SmallGame folder;
    const auto isTaken = [] { return Project::Services::SaveFolderLock().IsTaken(); };
    int ends[2];
    ASSERT_EQ(pipe(ends), 0);
    const pid_t other = fork();
    if (other == 0) {
        const Project::Services::SaveFolderLock lock;
        if (write(ends[1], "!", 1) == 1) pause();
        _exit(1);
    }
    char ready = 0;
    ASSERT_EQ(read(ends[0], &ready, 1), 1);
    EXPECT_TRUE(isTaken());
    kill(other, SIGKILL);
    waitpid(other, nullptr, 0);
    EXPECT_FALSE(isTaken()) << "a killed game stops nobody";
    EXPECT_FALSE(isTaken()) << "and neither does one that has ended";
}

/// Kills at any moment, full disks, lost folders, deleted and damaged files, also several at once.
TEST(SavedGames, AreNeverOlderThanTheLastSaveThatWasDone) {
    SmallGame game;  // never loads: it is the folder, and what each app begins with
    std::mt19937 random(11);
    const int rounds = qEnvironmentVariableIsEmpty("OATHVANE_LONG") ? 300 : 6000;
    int last = 0, saved = 0, mishaps = 0;
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        const PlayingApp app(game, unsigned(random()));
        usleep(unsigned(random() % (random() % 8 == 0 ? 100'000 : 12'000)));
        // One of the two files, as long as the other one could take its place.
        const QString files[] = {game.SaveFile(), game.Folder() + "/Save.good.dat"};
        const int hit = int(random() % 2);
        if (random() % 4 == 0 && IsWhole(files[1 - hit])) {
            Damage(files[hit], random);
            ++mishaps;
        }
        usleep(unsigned(random() % 3'000));
        app.Kill();
        for (News news{}; app.Next(news);) {
            ASSERT_NE(news.kind, News::Inconsistent) << "half a save: " << news.round;
            if (news.kind == News::Started) {
                ASSERT_GE(news.round, last) << "a save that was done is lost";
            }
            if (news.kind == News::FolderLost) last = 0;
            if (news.kind == News::Saved) last = news.round;
            saved += news.kind == News::Saved;
        }
    }
    EXPECT_GT(saved, 0);  // few on a busy machine
    EXPECT_GT(mishaps, 10);
}
