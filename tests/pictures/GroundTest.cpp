#include <gtest/gtest.h>

#include "engine/motion/clips/Keys.h"
#include "engine/motion/figures/Held.h"
#include "tools/figures/Movements.h"
#include "tools/pictures/Cutout.h"

using namespace Tessaryn;
using namespace Tessaryn::Painting;

namespace {

const QString content = QStringLiteral(SOURCE "/content/figures");
constexpr double ground = 500, inFront = 26;  // a little below the line is nearer, not deeper

/// By how much the worst corner of what a figure holds or stands on is below the ground.
double Sunk(const Puppet& puppet, const Pose& pose) {
    const Held held(puppet, pose);
    double worst = 0;
    for (std::size_t i = 0; i < puppet.Pieces().size(); ++i) {
        const Piece& piece = puppet.Pieces()[i];
        if (piece.kind == Piece::Kind::Leg && piece.holds < 0)
            worst = std::max(worst, held.At(int(i), piece.tip).y() + 16 - ground);
        if (piece.bone != int(Bone::Weapon)) continue;
        // What is held is as long as its picture, and a line from hand to point.
        const QPointF along = piece.tip - piece.joint;
        const double length = std::hypot(along.x(), along.y());
        double butt = 0;
        while (piece.cell.adjusted(12, 12, -12, -12).contains(piece.joint - along / length * (butt + 1))) ++butt;
        for (const QPointF end : {piece.tip, piece.joint - along / length * butt})
            worst = std::max(worst, held.At(int(i), end).y() - ground);
    }
    return worst;
}

}  // namespace

TEST(Figures, KeepPolesAndFeetOutOfTheGround) {
    const Glyphs glyphs(QStringLiteral(SOURCE "/node_modules/@iconify-json/game-icons/icons.json"));
    const Value figures = Value::ReadFiles(content, "figures");
    const QCborMap styles = ReadStyles(content);
    for (const auto& [name, figure] : figures.Fields()) {
        if (!figure["pieces"]) continue;
        const Puppet puppet(Cutout(figure, glyphs).Pieces(), figure["size"].Number(1));
        const QCborMap style = styles.value(figure["moves"].Text()).toMap();
        for (const QString& action : figureActions) {
            const QCborMap movement = style.value(action).toMap();
            const auto keys = ReadKeys(movement);
            double worst = 0, when = 0;
            for (int frame = 0; frame <= movement.value(QStringLiteral("frames")).toInteger(); ++frame) {
                const double sunk = Sunk(puppet, ValueAt(keys, double(frame)));
                if (sunk > worst) worst = sunk, when = frame;
            }
            EXPECT_LE(worst, inFront) << name.toStdString() << ' ' << action.toStdString() << ':' << when;
        }
    }
}
