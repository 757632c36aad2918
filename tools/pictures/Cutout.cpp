#include "tools/pictures/Cutout.h"

#include <QCborMap>
#include <QPainter>
#include <algorithm>

#include "engine/kernel/Log.h"
#include "tools/pictures/Limb.h"
#include "tools/pictures/SvgPath.h"

namespace Tessaryn::Painting {

namespace {

constexpr int Margin = 8;        // round a piece, for its contour
constexpr int SheetWidth = 720;  // of a sheet with many pieces
constexpr int Room = 32;         // round the box of a still
constexpr double Box = Puppet::Box;

int BoneOf(const QString& name) {
    const auto bone = std::find(BoneNames.begin(), BoneNames.end(), name);
    return bone == BoneNames.end() ? -1 : int(bone - BoneNames.begin());
}

Piece::Kind KindOf(const QString& name, const Value& told) {
    using Kind = Piece::Kind;
    for (const auto& [word, kind] :
         {std::pair("cord", Kind::Cord), {"hangs", Kind::Hanging}, {"stands", Kind::Skirt}, {"soft", Kind::Soft}}) {
        if (told[word]) return kind;
    }
    static const QStringList legs{"near", "far", "hind", "rear"}, limbs{"body", "hand", "off"};
    if (legs.contains(name) || told["holds"]) return Kind::Leg;
    return limbs.contains(name) ? Kind::Limb : Kind::Rigid;
}

QString OnWhat(const QString& name, const Value& told) {
    if (told["on"]) return told["on"].Text();
    if (name == u"body") return {};
    if (name == u"weapon") return "hand";
    if (name == u"shield") return "off";
    if (name == u"jaw") return "head";
    return "body";
}

/// One list of numbers, or several.
std::vector<std::vector<double>> Lists(const Value& value) {
    if (!value) return {};
    if (value.Items().empty() || !value.Items()[0].IsList()) return {value.Numbers()};
    std::vector<std::vector<double>> lists;
    for (const Value& item : value.Items()) lists.push_back(item.Numbers());
    return lists;
}

}  // namespace

Cutout::Cutout(const Value& figure, const Glyphs& glyphs)
    : tone(figure["tone"]), rim(figure["rim"]), size(figure["size"].Number(1)) {
    if (figure["glyph"]) glyph = glyphs.Path(figure["glyph"].Text()).simplified();
    QPainterPath taken = Shape(Value(std::vector<Value::Field>{{"cut", figure["drop"]}}));
    for (const auto& [name, told] : figure["pieces"].Fields()) {
        parts.push_back(ReadPart(name, told));
        if (told["cut"]) taken = taken.united(parts.back().look.shape);
    }
    for (Part& part : parts) {
        if (figure["pieces"][part.name]["rest"]) part.look.shape = part.look.shape.united(glyph.subtracted(taken));
        if (part.look.shape.isEmpty()) throw Fault(part.name + " has no shape");
        part.piece.cell = part.look.shape.boundingRect().toAlignedRect().adjusted(-Margin, -Margin, Margin, Margin);
    }
    LayOut();
    for (Part& part : parts) {
        part.piece.on = Find(part, part.on);
        part.piece.holds = Find(part, part.holds);
    }
    Join();
}

Cutout::Part Cutout::ReadPart(const QString& name, const Value& told) const {
    Part part;
    part.name = name;
    part.on = OnWhat(name, told);
    part.holds = (told["cord"] ? told["cord"] : told["holds"]).Text();
    part.look.shape = Shape(told);
    part.look.tone = told["tone"] ? told["tone"] : tone;
    part.look.rim = rim;
    for (const Value& mark : told["marks"].Items()) part.look.marks.push_back({Shape(mark), mark["tone"]});
    part.look.deep = told["deep"].Number(0);
    part.look.weld = told["weld"].Number(0);
    part.piece.kind = KindOf(name, told);
    part.piece.bone = BoneOf(name);
    for (const char* word : {"soft", "hangs", "stands"}) {
        if (told[word]) part.piece.loose = told[word].Number();
    }
    const std::vector<double> bone = told["bone"].Numbers();
    if (bone.size() != 4 && bone.size() != 6) throw Fault(name + ": `bone` is [joint, tip] or [joint, middle, tip]");
    part.piece.joint = part.look.joint = {bone[0], bone[1]};
    part.piece.tip = {bone[bone.size() - 2], bone.back()};
    part.piece.middle = bone.size() == 6 ? QPointF(bone[2], bone[3]) : (part.piece.joint + part.piece.tip) / 2;
    return part;
}

/// The islands and areas of the glyph that `cut` names, and what `limb` and `path` add.
QPainterPath Cutout::Shape(const Value& told) const {
    QPainterPath shape;
    shape.setFillRule(Qt::WindingFill);
    for (const auto& area : Lists(told["cut"])) {
        QPolygonF border;
        for (std::size_t i = 0; i + 1 < area.size(); i += 2) border << QPointF(area[i], area[i + 1]);
        if (border.size() > 1) {
            QPainterPath inside;
            inside.addPolygon(border);
            inside.closeSubpath();
            shape = shape.united(glyph.intersected(inside));
            continue;
        }
        const bool wasEmpty = shape.isEmpty();
        for (const QPolygonF& island : glyph.toSubpathPolygons()) {
            if (island.containsPoint(border.value(0), Qt::OddEvenFill)) shape.addPolygon(island);
        }
        if (wasEmpty && shape.isEmpty()) throw Fault("the icon has no island at " + told["cut"].Written());
    }
    for (const auto& limb : Lists(told["limb"])) shape = shape.united(Limb(limb).simplified());
    if (const Value& path = told["path"]) {
        QPainterPath drawn = ReadSvgPath(path.Text());
        drawn.setFillRule(Qt::WindingFill);
        shape = shape.united(drawn);
    }
    return shape;
}

int Cutout::Find(const Part& who, const QString& name) const {
    if (name.isEmpty()) return -1;
    const auto found = std::find_if(parts.begin(), parts.end(), [&](const Part& part) { return part.name == name; });
    if (found == parts.end()) throw Fault(who.name + " needs \"" + name + "\", which isn't there");
    return int(found - parts.begin());
}

/// Tells pieces what they grow out of, and what throws a shadow on them.
void Cutout::Join() {
    for (Part& part : parts) {
        if (part.piece.on >= 0) part.look.from = parts[part.piece.on].look.shape;
        for (const Part* above = &part + 1; above != parts.data() + parts.size(); ++above) {
            // Only what stays where it is: the shadow doesn't move.
            const bool carries = above - parts.data() == part.piece.on;
            const bool rests = above->on == part.name && above->piece.kind == Piece::Kind::Rigid &&
                               (above->piece.bone < 0 || above->name == u"head");
            if (carries || (rests && above->look.weld == 0))
                part.look.cover = part.look.cover.united(above->look.shape);
        }
    }
}

void Cutout::LayOut() {
    std::vector<Part*> highestFirst;
    for (Part& part : parts) highestFirst.push_back(&part);
    std::stable_sort(highestFirst.begin(), highestFirst.end(),
                     [](const Part* a, const Part* b) { return a->piece.cell.height() > b->piece.cell.height(); });
    int x = 0, y = 0, rowHeight = 0, width = 0;
    for (Part* part : highestFirst) {
        const QSize cell = part->piece.cell.size().toSize();
        if (x > 0 && x + cell.width() > SheetWidth) {
            y += rowHeight;
            x = rowHeight = 0;
        }
        part->place = {x, y};
        x += cell.width();
        rowHeight = std::max(rowHeight, cell.height());
        width = std::max(width, x);
    }
    sheet = {width + width % 2, (y + rowHeight + 1) / 2 * 2};
    for (Part& part : parts) {
        const QSizeF cell = part.piece.cell.size();
        part.piece.picture = {part.place.x() / double(sheet.width()), part.place.y() / double(sheet.height()),
                              cell.width() / sheet.width(), cell.height() / sheet.height()};
    }
}

QImage Cutout::Sheet(const Palette& tones) const {
    QImage image(sheet, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    for (const Part& part : parts) painter.drawImage(part.place, part.look.Drawn(part.piece.cell, tones));
    return image;
}

QImage Cutout::Still(const Palette& tones) const {
    const QPointF ground(Box / 2, Box - 12);
    // Whoever is too large for the box is made smaller.
    const QRectF area = QRectF(0, 0, Box, Box).adjusted(-Room, -Room, Room, Room).translated(-ground);
    double scale = size;
    for (const Part& part : parts) {
        const QRectF cell = part.piece.cell.translated(-ground);
        for (const double most : {area.left() / cell.left(), area.top() / cell.top(), area.right() / cell.right()}) {
            if (most > 0) scale = std::min(scale, most);
        }
    }
    QImage image(area.size().toSize(), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.translate(-area.topLeft());
    painter.scale(scale, scale);
    painter.translate(-ground);
    for (const Part& part : parts)
        painter.drawImage(part.piece.cell.topLeft(), part.look.Drawn(part.piece.cell, tones));
    return image;
}

QCborArray Cutout::Pieces() const {
    const auto point = [](QPointF at) { return QCborArray{at.x(), at.y()}; };
    const auto rect = [](QRectF r) { return QCborArray{r.x(), r.y(), r.width(), r.height()}; };
    QCborArray pieces;
    for (const Part& part : parts) {
        const Piece& piece = part.piece;
        pieces.append(QCborMap{{"kind", int(piece.kind)},
                               {"bone", piece.bone},
                               {"on", piece.on},
                               {"holds", piece.holds},
                               {"joint", point(piece.joint)},
                               {"middle", point(piece.middle)},
                               {"tip", point(piece.tip)},
                               {"loose", piece.loose},
                               {"cell", rect(piece.cell)},
                               {"picture", rect(piece.picture)}});
    }
    return pieces;
}

}  // namespace Tessaryn::Painting
