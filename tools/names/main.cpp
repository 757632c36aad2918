// Looks whether everything is there that the game's code and looks ask for by name: screens, pictures, clips, sounds.
//   names SOURCES DATA
// DATA/assets.txt tells what the build has made. A missing one fails the build.
#include <yaml-cpp/yaml.h>

#include <QDirIterator>
#include <QRegularExpression>
#include <QSet>
#include <cstdio>

#include "engine/files/AssetList.h"
#include "engine/kernel/Log.h"

using namespace Tessaryn;

namespace {

const QString list = "tools/names/filled-in.yaml";
/// What is filled in as the game runs, from the first place to the last.
const QRegularExpression places("%[0-9](.*%[0-9])?");

/// All addresses that a source asks for, as they are written there.
QStringList AskedFor(const QString& source) {
    static const QRegularExpression comments(R"((^|\s)//.*)", QRegularExpression::MultilineOption);
    static const struct {
        QRegularExpression form;
        QString ending = {};
    } forms[] = {
        {QRegularExpression(R"-("([^"/]+\.(?:prefab|scene|asset|mat|playable|png|wav|mp3|spriteatlas\[[^"]+\]))")-")},
        {QRegularExpression(
             R"-((?:ShowUIWithUIStack|ShowDialog|ViewModelBase|\b[Oo]pen(?:s|Screen)?)\((?:QStringLiteral\()?"(\w+)")-"),
         ".prefab"},
        {QRegularExpression(
            R"-((?:PlaySound\(|AlternatingSound[^"\n]*|\bsound: |Music\d? = )(?:QStringLiteral\()?"(\w+)")-")},
    };
    const QString code = QString(source).remove(comments);
    QStringList names;
    for (const auto& [form, ending] : forms)
        for (auto found = form.globalMatch(code); found.hasNext();) names += found.next().captured(1) + ending;
    return names;
}

int Run(const QString& sources, const QString& data) {
    const AssetList assets(data);
    QSet<QString> there;
    for (const Asset& asset : assets.All()) there += asset.address;
    const YAML::Node filledIn = YAML::LoadFile((sources + '/' + list).toStdString());
    QSet<QString> unasked;
    for (const auto& entry : filledIn) unasked += QString::fromStdString(entry.first.Scalar());

    bool isComplete = true;
    const auto tell = [&](const QString& where, const char* what, const QString& name) {
        std::fprintf(stderr, "%s: %s \"%s\"\n", qPrintable(where), what, qPrintable(name));
        isComplete = false;
    };
    static const QRegularExpression others("^(build[^/]*|node_modules|tests|tools)/");
    QDirIterator files(sources, {"*.cpp", "*.h", "*.qml"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        const QString where = file.fileName().mid(sources.size() + 1);
        if (where.contains(others)) continue;
        if (!file.open(QFile::ReadOnly)) throw Fault("can't read " + where);
        for (const QString& name : AskedFor(QString::fromUtf8(file.readAll()))) {
            QStringList addresses{name};
            if (name.contains(places)) {
                unasked.remove(name);
                addresses.clear();
                const YAML::Node parts = filledIn[name.toStdString()];
                if (!parts) tell(where, qPrintable(list + " doesn't say what comes into"), name);
                for (const auto& part : parts)
                    addresses += QString(name).replace(places, QString::fromStdString(part.Scalar()));
            }
            // A sound may have several takes.
            for (const QString& address : addresses)
                if (!there.contains(address) && !there.contains(address + '1')) tell(where, "there is no", address);
        }
    }
    for (const QString& name : unasked) tell(list, "nobody asks any more for", name);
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
