// Looks whether everything that the game's code asks for by name is there: pictures, screens, scenes, sounds, clips.
//   names SOURCES DATA
// content/names.yaml has the names, DATA/assets.txt what the build has made. A missing one fails the build.
#include <yaml-cpp/yaml.h>

#include <QSet>
#include <cstdio>

#include "engine/files/AssetList.h"
#include "engine/kernel/Log.h"

using namespace Tessaryn;

namespace {

struct Wanted {
    QString kind;
    QString address;
};

// Names in brackets or with places to fill ("mainroletalent{i}.prefab") stand for something else than an address.
bool IsAddress(const QString& name) {
    return !name.startsWith(u'(') && !name.contains(u'{');
}

std::vector<Wanted> ReadNames(const QString& file) {
    const YAML::Node names = YAML::LoadFile(file.toStdString());
    std::vector<Wanted> wanted;
    const auto add = [&](const char* part, const char* kind, const QString& before, const QString& behind) {
        const YAML::Node entries = names[part];
        if (!entries) throw Fault(file + " has no part \"" + part + '"');
        for (const auto& entry : entries) {
            const QString name = QString::fromStdString(entry.first.Scalar());
            const bool isUnused = entry.second.IsMap() &&
                                  (entry.second["unused"].as<bool>(false) || entry.second["name_free"].as<bool>(false));
            if (!isUnused && IsAddress(name)) wanted.push_back({kind, before + name + behind});
        }
    };
    for (const auto& atlas : names["sprites"]) {
        const QString name = QString::fromStdString(atlas.first.Scalar());
        for (const auto& sprite : atlas.second) {
            if (sprite.second.IsMap() && sprite.second["unused"].as<bool>(false)) continue;
            wanted.push_back({"sprite", name + ".spriteatlas[" + QString::fromStdString(sprite.first.Scalar()) + u']'});
        }
    }
    add("single_sprites", "sprite", {}, {});
    add("scenes", "scene", {}, ".scene");
    add("screens", "template", {}, ".prefab");
    add("templates", "template", {}, {});
    add("tutorial_steps", "template", {}, {});
    add("materials", "material", {}, {});
    add("sounds", "sound", {}, {});
    add("music", "music", {}, {});
    add("clips", "clip", {}, {});
    return wanted;
}

int Run(const QString& sources, const QString& data) {
    const AssetList assets(data);
    QSet<QString> seen;
    bool isComplete = true;
    for (const Wanted& name : ReadNames(sources + "/content/names.yaml")) {
        if (seen.contains(name.address) || assets.Find(name.kind, name.address)) continue;
        seen.insert(name.address);
        isComplete = false;
        std::fprintf(stderr, "no %s \"%s\"\n", qPrintable(name.kind), qPrintable(name.address));
    }
    return isComplete ? 0 : 1;
}

}  // namespace

int main(int count, char** words) {
    if (count != 3) {
        std::fprintf(stderr, "say names SOURCES DATA\n");
        return 2;
    }
    try {
        return Run(QString::fromUtf8(words[1]), QString::fromUtf8(words[2]));
    } catch (const std::exception& error) {
        std::fprintf(stderr, "names: %s\n", error.what());
        return 1;
    }
}
