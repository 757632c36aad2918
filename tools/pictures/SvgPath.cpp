#include "tools/pictures/SvgPath.h"

#include <cmath>

#include "engine/kernel/Log.h"

namespace Tessaryn::Painting {

namespace {

class Reader {
public:
    explicit Reader(const QString& text) : text(text) { path.setFillRule(Qt::WindingFill); }

    QPainterPath Read() {
        QChar command;
        while (SkipBlanks()) {
            if (text[at].isLetter())
                command = text[at++];
            else if (command.isNull())
                throw Broken();
            else if (command == u'M')
                command = u'L';
            else if (command == u'm')
                command = u'l';
            Draw(command);
        }
        return path;
    }

private:
    Fault Broken() const { return Fault(QString("broken path at %1: %2").arg(at).arg(text)); }

    bool SkipBlanks() {
        while (at < text.size() && (text[at].isSpace() || text[at] == u',')) ++at;
        return at < text.size();
    }

    double Number() {
        SkipBlanks();
        const int start = at;
        if (at < text.size() && (text[at] == u'-' || text[at] == u'+')) ++at;
        bool hasPoint = false;
        while (at < text.size() && (text[at].isDigit() || (text[at] == u'.' && !hasPoint))) {
            hasPoint = hasPoint || text[at] == u'.';
            ++at;
        }
        if (at < text.size() && text[at].toLower() == u'e') {
            ++at;
            if (at < text.size() && (text[at] == u'-' || text[at] == u'+')) ++at;
            while (at < text.size() && text[at].isDigit()) ++at;
        }
        bool isNumber = false;
        const double number = QStringView(text).mid(start, at - start).toDouble(&isNumber);
        if (!isNumber) throw Broken();
        return number;
    }

    // The two flags of an arc may stand without blanks: "a9 9 0 01.5.5".
    bool Flag() {
        if (!SkipBlanks() || (text[at] != u'0' && text[at] != u'1')) throw Broken();
        return text[at++] == u'1';
    }

    QPointF Point(bool relative) {
        const double x = Number(), y = Number();
        return relative ? here + QPointF(x, y) : QPointF(x, y);
    }

    void Draw(QChar command) {
        const bool relative = command.isLower();
        const char kind = command.toUpper().toLatin1();
        QPointF handle = here;  // what a smooth curve after this one mirrors
        switch (kind) {
            case 'M':
                here = start = Point(relative);
                path.moveTo(here);
                break;
            case 'L':
                LineTo(Point(relative));
                break;
            case 'H': {
                const double x = Number();
                LineTo({relative ? here.x() + x : x, here.y()});
                break;
            }
            case 'V': {
                const double y = Number();
                LineTo({here.x(), relative ? here.y() + y : y});
                break;
            }
            case 'C':
            case 'S': {
                const QPointF first = kind == 'C' ? Point(relative) : previous == 'C' ? 2 * here - lastHandle : here;
                handle = Point(relative);
                const QPointF end = Point(relative);
                path.cubicTo(first, handle, end);
                here = end;
                break;
            }
            case 'Q':
            case 'T': {
                handle = kind == 'Q' ? Point(relative) : previous == 'Q' ? 2 * here - lastHandle : here;
                const QPointF end = Point(relative);
                path.quadTo(handle, end);
                here = end;
                break;
            }
            case 'A': {
                const double rx = Number(), ry = Number(), turn = Number();
                const bool isLarge = Flag(), isSweep = Flag();
                ArcTo(rx, ry, turn, isLarge, isSweep, Point(relative));
                break;
            }
            case 'Z':
                path.closeSubpath();
                here = start;
                break;
            default:
                throw Broken();
        }
        lastHandle = handle;
        previous = kind == 'S' ? 'C' : kind == 'T' ? 'Q' : kind;
    }

    void LineTo(QPointF end) {
        path.lineTo(end);
        here = end;
    }

    // An arc is turned into curves of at most a quarter circle, as the SVG standard tells in its notes.
    void ArcTo(double rx, double ry, double turnDegrees, bool isLarge, bool isSweep, QPointF end) {
        rx = std::abs(rx);
        ry = std::abs(ry);
        if (rx == 0 || ry == 0 || end == here) return LineTo(end);

        const double turn = turnDegrees * M_PI / 180, cosine = std::cos(turn), sine = std::sin(turn);
        const QPointF half = (here - end) / 2;
        const double x = cosine * half.x() + sine * half.y(), y = -sine * half.x() + cosine * half.y();
        const double tooSmall = x * x / (rx * rx) + y * y / (ry * ry);
        if (tooSmall > 1) {
            rx *= std::sqrt(tooSmall);
            ry *= std::sqrt(tooSmall);
        }
        const double below = rx * rx * y * y + ry * ry * x * x;
        double factor = std::sqrt(std::max(0.0, (rx * rx * ry * ry - below) / below));
        if (isLarge == isSweep) factor = -factor;
        const double cx = factor * rx * y / ry, cy = -factor * ry * x / rx;
        const QPointF middle = QPointF(cosine * cx - sine * cy, sine * cx + cosine * cy) + (here + end) / 2;

        const double from = std::atan2((y - cy) / ry, (x - cx) / rx);
        double sweep = std::atan2((-y - cy) / ry, (-x - cx) / rx) - from;
        if (isSweep && sweep < 0) sweep += 2 * M_PI;
        if (!isSweep && sweep > 0) sweep -= 2 * M_PI;

        const int pieces = std::max(1, int(std::ceil(std::abs(sweep) / (M_PI / 2) - 1e-6)));
        const double step = sweep / pieces, reach = 4.0 / 3 * std::tan(step / 4);
        const auto place = [&](double px, double py) {
            return middle + QPointF(cosine * px * rx - sine * py * ry, sine * px * rx + cosine * py * ry);
        };
        for (int i = 0; i < pieces; ++i) {
            const double a = from + i * step, b = a + step;
            path.cubicTo(place(std::cos(a) - reach * std::sin(a), std::sin(a) + reach * std::cos(a)),
                         place(std::cos(b) + reach * std::sin(b), std::sin(b) - reach * std::cos(b)),
                         i + 1 == pieces ? end : place(std::cos(b), std::sin(b)));
        }
        here = end;
    }

    const QString& text;
    int at = 0;
    QPainterPath path;
    QPointF here, start, lastHandle;
    char previous = 0;
};

}  // namespace

QPainterPath ReadSvgPath(const QString& text) {
    return Reader(text).Read();
}

}  // namespace Tessaryn::Painting
