#include "tools/figures/Movements.h"

#include <yaml-cpp/yaml.h>

#include <QCborArray>
#include <QStringList>

#include "engine/motion/figures/Pose.h"
#include "tools/pictures/Value.h"

namespace Tessaryn {

const QStringList figureActions{"Idle", "SAttack", "LAttack", "Hit", "Dead", "Sing", "Skill"};

namespace {

const QStringList boneNames(BoneNames.begin(), BoneNames.end());
const QStringList boneValues{"turn", "x", "y", "wide", "tall", "bend", "aim", "behind"};

[[noreturn]] void Refuse(const QString& file, const YAML::Node& where, const QString& what) {
    throw std::runtime_error(QString("%1:%2: %3").arg(file).arg(where.Mark().line + 1).arg(what).toStdString());
}

QString Text(const YAML::Node& node) {
    return QString::fromStdString(node.as<std::string>());
}

QCborMap ReadBone(const QString& file, const YAML::Node& node) {
    if (node.IsScalar()) return {{"turn", node.as<double>()}};
    QCborMap bone;
    for (const auto& value : node) {
        const QString name = Text(value.first);
        if (!boneValues.contains(name)) Refuse(file, value.first, "a bone has no \"" + name + "\"");
        bone[name] = value.second.as<double>();
    }
    return bone;
}

QCborMap ReadAction(const QString& file, const YAML::Node& action) {
    const int frames = action["frames"] ? action["frames"].as<int>() : 0;
    if (frames < 1) Refuse(file, action, "an action needs `frames`");
    QCborArray keys;
    int last = -1;
    for (const auto& entry : action) {
        if (Text(entry.first) == "frames") continue;
        const int frame = entry.first.as<int>();
        if (frame <= last || frame > frames) Refuse(file, entry.first, "frames stand in order, up to `frames`");
        last = frame;
        QCborMap key{{"frame", frame}};
        for (const auto& value : entry.second) {
            const QString name = Text(value.first);
            if (boneNames.contains(name))
                key[name] = ReadBone(file, value.second);
            else if (name == "ease")
                key[name] = Text(value.second);
            else if (name == "flash" || name == "trail" || name == "alpha")
                key[name] = value.second.as<double>();
            else
                Refuse(file, value.first, "a pose has no \"" + name + "\"");
        }
        keys.append(key);
    }
    if (keys.isEmpty() || keys.first().toMap().value("frame").toInteger() != 0)
        Refuse(file, action, "frame 0 is missing");
    return {{"frames", frames}, {"rate", 20}, {"keys", keys}};
}

QCborMap ReadStyle(const QString& file, const YAML::Node& name, const YAML::Node& style, const QCborMap& above) {
    QCborMap moves;
    if (const YAML::Node like = style["like"]) {
        moves = above.value(Text(like)).toMap();
        if (moves.isEmpty()) Refuse(file, like, "there is no style \"" + Text(like) + "\" above");
    }
    for (const auto& entry : style) {
        const QString action = Text(entry.first);
        if (action == "like") continue;
        if (!figureActions.contains(action)) Refuse(file, entry.first, "there is no action \"" + action + "\"");
        moves[action] = ReadAction(file, entry.second);
    }
    for (const QString& action : figureActions)
        if (!moves.contains(action)) Refuse(file, name, "\"" + action + "\" is missing");
    return moves;
}

}  // namespace

QCborMap ReadStyles(const QString& folder) {
    QCborMap styles;
    for (const QString& file : Painting::Value::Files(folder, "movements")) {
        for (const auto& style : YAML::LoadFile(file.toStdString())) {
            const QString name = Text(style.first);
            if (styles.contains(name)) Refuse(file, style.first, "there is another style \"" + name + "\"");
            styles[name] = ReadStyle(file, style.first, style.second, styles);
        }
    }
    return styles;
}

}  // namespace Tessaryn
