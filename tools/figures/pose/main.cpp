// pose: turns the figures, their movements and the effects, as people write them, into what the game reads at start.
//
//     pose FOLDER OUT.cbor ASSETS.txt FILE ICONS.json
//
// FOLDER holds figures.yaml and movements.yaml with their continuations, and effects.yaml. ASSETS.txt lists a clip for
// each figure and action and for each effect, all in FILE. Errors tell where and what is wrong.

#include <yaml-cpp/yaml.h>

#include <QCborArray>
#include <QCborMap>
#include <QFile>
#include <QSaveFile>
#include <QSet>
#include <iostream>

#include "engine/kernel/Log.h"
#include "tools/figures/Movements.h"
#include "tools/pictures/Cutout.h"

using namespace Tessaryn;
using Painting::Value;

namespace {

[[noreturn]] void Refuse(const char* file, const YAML::Node& where, const QString& what) {
    throw std::runtime_error(QString("%1:%2: %3").arg(file).arg(where.Mark().line + 1).arg(what).toStdString());
}

QString Text(const YAML::Node& node) {
    return QString::fromStdString(node.as<std::string>());
}

/// What flies off whoever is struck. There is an effect for each.
QString ReadMatter(const Value& written) {
    const QString matter = written.Text();
    if (!QStringList{"", "sparks", "splinters", "feathers"}.contains(matter))
        throw Fault("nobody sheds \"" + matter + "\"");
    return matter;
}

QCborMap ReadFigures(const QString& folder, const QCborMap& styles, const char* icons) {
    const Painting::Glyphs glyphs{QString(icons)};
    QCborMap figures;
    const Value all = Value::ReadFiles(folder, "figures");
    for (const auto& [name, figure] : all.Fields()) {
        try {
            const QString style = figure["moves"].Text();
            if (!styles.contains(style)) throw Fault("there is no style \"" + style + "\"");
            figures[name] = QCborMap{{"sprite", "FigurePieces.spriteatlas[" + name + "]"},
                                     {"style", style},
                                     {"size", figure["size"].Number(1)},
                                     {"sheds", ReadMatter(figure["sheds"])},
                                     {"pieces", Painting::Cutout(figure, glyphs).Pieces()}};
        } catch (const Fault& fault) {
            throw Fault(name + ": " + fault.what());
        }
    }
    return figures;
}

/// The values of a map, each of which must be known: numbers, and `texts` as they stand.
QCborMap ReadValues(const char* file, const YAML::Node& node, const QStringList& numbers, const QStringList& texts) {
    QCborMap values;
    for (const auto& value : node) {
        const QString name = Text(value.first);
        if (numbers.contains(name))
            values[name] = value.second.as<double>();
        else if (texts.contains(name))
            values[name] = Text(value.second);
        else
            Refuse(file, value.first, "\"" + name + "\" has no meaning here");
    }
    return values;
}

QCborMap ReadLayer(const char* file, const YAML::Node& layer) {
    if (!layer["sprite"] || !layer["at"]) Refuse(file, layer, "a layer needs `sprite` and `at`");
    QCborMap written{{"sprite", "Effect.spriteatlas[" + Text(layer["sprite"]) + "]"}};
    if (layer["tint"]) written[QLatin1String("tint")] = Text(layer["tint"]);
    if (layer["glow"]) written[QLatin1String("glowing")] = layer["glow"].as<bool>();
    if (const YAML::Node burst = layer["burst"]) {
        QCborMap values = ReadValues(
            file, burst, {"count", "from", "to", "towards", "spread", "fall", "spin", "stagger"}, {"pointing"});
        values[QLatin1String("pointing")] = burst["pointing"] && burst["pointing"].as<bool>();
        written[QLatin1String("burst")] = values;
    }
    QCborArray keys;
    for (const auto& entry : layer["at"]) {
        QCborMap key = ReadValues(file, entry.second, {"x", "y", "turn", "size", "wide", "tall", "alpha"}, {"ease"});
        key[QLatin1String("frame")] = entry.first.as<int>();
        keys.append(key);
    }
    written[QLatin1String("keys")] = keys;
    return written;
}

QCborMap ReadEffects(const char* file) {
    QCborMap effects;
    const YAML::Node all = YAML::LoadFile(file);
    for (const auto& effect : all) {
        if (!effect.second["frames"]) Refuse(file, effect.first, "an effect needs `frames`");
        QCborArray layers;
        for (const auto& layer : effect.second["layers"]) layers.append(ReadLayer(file, layer));
        effects[Text(effect.first)] =
            QCborMap{{"frames", effect.second["frames"].as<int>()}, {"rate", 20}, {"layers", layers}};
    }
    return effects;
}

void Write(const char* file, const QByteArray& content) {
    QSaveFile out(file);
    if (!out.open(QIODevice::WriteOnly) || out.write(content) != content.size() || !out.commit())
        throw std::runtime_error(std::string(file) + " can't be written");
}

}  // namespace

int main(int count, char** words) try {
    if (count != 6) throw std::runtime_error("pose FOLDER OUT.cbor ASSETS.txt FILE ICONS.json");
    const QString folder = words[1];
    const QCborMap styles = ReadStyles(folder), figures = ReadFigures(folder, styles, words[5]);
    const QCborMap effects = ReadEffects((folder + "/effects.yaml").toUtf8().constData());
    Write(words[2], QCborValue(QCborMap{{"styles", styles}, {"figures", figures}, {"effects", effects}}).toCbor());

    // The clock of skill presentations shows nothing; it only counts.
    QString list = "SpaceAni.asset\tclip\t%1\n";
    for (const auto& [name, figure] : figures)
        for (const QString& action : figureActions) list += name.toString() + "_" + action + ".asset\tclip\t%1\n";
    for (const auto& [name, effect] : effects) list += name.toString() + ".asset\tclip\t%1\n";
    Write(words[3], list.replace("%1", words[4]).toUtf8());
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << std::endl;
    return 1;
}
