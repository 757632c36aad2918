#include "tools/pictures/Press.h"

#include <QCryptographicHash>
#include <QDir>
#include <QFile>
#include <QSaveFile>
#include <QSet>
#include <algorithm>
#include <atomic>
#include <cstring>
#include <map>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/files/PicturePack.h"
#include "engine/kernel/Log.h"
#include "tools/pictures/Painter.h"

namespace Tessaryn::Painting {

namespace {

struct Job {
    const Recipe* recipe;
    int density;
    quint64 mark;
    PackedPicture result;

    double Work() const {
        const std::vector<double> size = recipe->look["size"].Numbers();
        return size[0] * size.back() * density * density;
    }
};

// The old pack stays open for as long as blocks are taken from it.
struct Batch {
    std::unique_ptr<PicturePack> old;
    std::vector<PackedPicture> kept;
    std::vector<Job> jobs;
    bool isDirty = false;
};

std::vector<int> DensitiesOf(const Recipe& recipe) {
    std::vector<int> densities;
    for (const double density : recipe.look["densities"].Numbers()) densities.push_back(int(density));
    return densities.empty() ? std::vector{1, 2} : densities;
}

quint64 MarkOf(const RecipeBook& book, const QByteArray& edition, const Recipe& recipe) {
    const QString written = recipe.look.Written();
    QCryptographicHash hash(QCryptographicHash::Sha1);
    hash.addData(edition);
    hash.addData(written.toUtf8());
    hash.addData(book.Tones().Meaning(written).toUtf8());
    quint64 mark = 0;
    std::memcpy(&mark, hash.result().constData(), sizeof mark);
    return mark;
}

QMargins BorderOf(const Recipe& recipe) {
    const std::vector<double> sides = recipe.look["border"].Numbers();
    if (sides.empty()) return {};
    const auto side = [&](std::size_t i) { return int(sides[i % sides.size()]); };
    return {side(0), side(1), side(2), side(3)};
}

Batch Sorted(const RecipeBook& book, const std::vector<const Recipe*>& recipes, const QString& file,
             const QByteArray& edition) {
    Batch pack;
    std::map<std::pair<QString, int>, PackedPicture> drawn;
    if (QFile::exists(file)) {
        try {
            pack.old = std::make_unique<PicturePack>(file);
            for (PackedPicture& picture : pack.old->Content()) {
                std::pair key(picture.address, picture.density);
                drawn.emplace(std::move(key), std::move(picture));
            }
        } catch (const Fault&) {
            // A broken pack is drawn anew.
        }
    }
    for (const Recipe* recipe : recipes) {
        const quint64 mark = MarkOf(book, edition, *recipe);
        for (const int density : DensitiesOf(*recipe)) {
            const auto found = drawn.find({recipe->address, density});
            if (found != drawn.end() && found->second.recipe == mark)
                pack.kept.push_back(found->second);
            else
                pack.jobs.push_back({recipe, density, mark, {}});
        }
    }
    pack.isDirty = !pack.jobs.empty() || pack.kept.size() != drawn.size();
    return pack;
}

void WriteList(const RecipeBook& book, const QString& path) {
    QByteArray list;
    QSet<QString> sets;  // "gamehelp_4_29.asset": texts ask for the whole set first
    for (const Recipe& recipe : book.Pictures()) {
        if (!recipe.pack.contains(u'.') || sets.contains(recipe.pack)) continue;
        sets.insert(recipe.pack);
        list += recipe.pack.toUtf8() + "\tsprite\tpictures/" + recipe.pack.toUtf8() + ".pack\n";
    }
    for (const Recipe& recipe : book.Pictures())
        list += recipe.address.toUtf8() + "\tsprite\tpictures/" + recipe.pack.toUtf8() + ".pack\n";
    QSaveFile file(path);
    if (!file.open(QFile::WriteOnly) || file.write(list) != list.size() || !file.commit())
        throw Fault("can't write " + path);
}

}  // namespace

Printed Print(const RecipeBook& book, const QByteArray& edition, const QString& dataFolder) {
    QDir(dataFolder).mkpath("pictures");
    QDir(dataFolder).mkpath("assets.d");
    const auto fileOf = [&](const QString& pack) { return dataFolder + "/pictures/" + pack + ".pack"; };

    std::map<QString, std::vector<const Recipe*>> recipes;
    for (const Recipe& recipe : book.Pictures()) recipes[recipe.pack].push_back(&recipe);
    std::map<QString, Batch> packs;
    std::vector<Job*> jobs;
    Printed printed;
    for (const auto& [name, list] : recipes) {
        Batch& pack = packs.emplace(name, Sorted(book, list, fileOf(name), edition)).first->second;
        for (Job& job : pack.jobs) jobs.push_back(&job);
        printed.kept += int(pack.kept.size());
    }
    printed.drawn = int(jobs.size());

    // Large ones first, so that no core draws alone at the end.
    std::sort(jobs.begin(), jobs.end(), [](const Job* a, const Job* b) { return a->Work() > b->Work(); });
    const Painter painter(book);
    std::atomic<std::size_t> next = 0;
    std::atomic<int> faults = 0;
    std::mutex log;
    const auto work = [&] {
        for (std::size_t i = next++; i < jobs.size(); i = next++) {
            Job& job = *jobs[i];
            try {
                const QImage picture = painter.Draw(job.recipe->look, job.density);
                job.result = Tessaryn::Pack(job.recipe->address, job.density, picture, BorderOf(*job.recipe), job.mark);
            } catch (const std::exception& error) {
                ++faults;
                const std::lock_guard lock(log);
                LogError(job.recipe->address + ": " + error.what());
            }
        }
    };
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) threads.emplace_back(work);
    threads.clear();
    if (faults > 0) throw Fault(QString("%1 pictures can't be drawn").arg(faults));

    for (auto& [name, pack] : packs) {
        if (!pack.isDirty) continue;
        for (Job& job : pack.jobs) pack.kept.push_back(std::move(job.result));
        PicturePack::Write(fileOf(name), pack.kept);
    }
    for (const QString& file : QDir(dataFolder + "/pictures").entryList({"*.pack"}, QDir::Files)) {
        if (!packs.contains(file.chopped(5))) QFile::remove(dataFolder + "/pictures/" + file);
    }
    WriteList(book, dataFolder + "/assets.d/pictures.txt");
    return printed;
}

}  // namespace Tessaryn::Painting
