#include "engine/canvas/widgets/MarkedText.h"

#include <QCache>
#include <QFontMetricsF>
#include <QRegularExpression>
#include <QTextBoundaryFinder>
#include <cmath>
#include <limits>
#include <optional>

namespace Tessaryn {

namespace {

// What it costs to end a line in the wrong place, beside lines of unequal length; in squares of a letter's height.
constexpr double AfterNumber = 20;
constexpr double InsideWords = 12;  // between letters that need no blank, as in Chinese
constexpr double AfterPause = -2;
constexpr double AfterSmallWord = 4;  // "to", "the": they belong to what follows
constexpr double OneMoreLine = 7;

constexpr double Never = std::numeric_limits<double>::infinity();

struct Mark {
    qsizetype begin;
    qsizetype end;
    QString ink;
};
struct Letters {
    QString text;
    std::vector<Mark> marks;
};

Letters Read(const QString& rules) {
    static const QRegularExpression pattern(QStringLiteral("\\{(\\w+) ([^}]+)\\}"));
    Letters letters;
    qsizetype done = 0;
    for (auto found = pattern.globalMatch(rules); found.hasNext();) {
        const auto match = found.next();
        letters.text += QStringView(rules).mid(done, match.capturedStart() - done);
        const qsizetype begin = letters.text.size();
        letters.text += match.capturedView(2);
        letters.marks.push_back({begin, letters.text.size(), match.captured(1)});
        done = match.capturedEnd();
    }
    letters.text += QStringView(rules).mid(done);
    return letters;
}

/// What can't be parted, with the blank behind it.
struct Piece {
    qsizetype end;
    double width;
    double blank;
    double costOfBreak;
};

double CostOfBreakBehind(const QString& text, qsizetype place) {
    const QChar last = text[place - 1];
    const bool isBlank = last.isSpace();
    const QChar letter = isBlank && place > 1 ? text[place - 2] : last;
    if (letter.isDigit()) return AfterNumber;
    if (letter.isPunct()) return AfterPause;
    if (!isBlank) return InsideWords;
    qsizetype letters = 0;
    while (letters + 1 < place && !text[place - 2 - letters].isSpace()) ++letters;
    return letters <= 3 ? AfterSmallWord : 0;
}

/// Breaks paragraphs into lines. Widths are those of the font as it is wanted; smaller ones follow from them.
class Breaker {
public:
    Breaker(const Letters& letters, const QFont& font) : letters(letters), plain(font), bold(Bold(font)) {
        for (qsizetype begin = 0; begin < letters.text.size();) {
            qsizetype end = letters.text.indexOf(u'\n', begin) + 1;
            if (end == 0) end = letters.text.size();
            paragraphs.push_back(PiecesOf(begin, end));
            begin = end;
        }
    }

    enum class Lines { Full, Even, EvenAndFew };
    /// Where the lines end, when they may be so long.
    std::vector<qsizetype> LinesWithin(double width, Lines lines) const {
        std::vector<qsizetype> ends;
        for (const auto& paragraph : paragraphs) BreakParagraph(paragraph, width, lines, ends);
        return ends;
    }
    double LetterHeight() const { return plain.height(); }

private:
    std::vector<Piece> PiecesOf(qsizetype begin, const qsizetype paragraphEnd) const {
        std::vector<Piece> pieces;
        const qsizetype start = begin;
        const QString paragraph = letters.text.mid(start, paragraphEnd - start);
        QTextBoundaryFinder finder(QTextBoundaryFinder::Line, paragraph);
        while (begin < paragraphEnd) {
            const qsizetype found = finder.toNextBoundary();
            const qsizetype end = found == -1 ? paragraphEnd : start + found;
            if (end < paragraphEnd && (end == begin || IsInMark(end))) continue;
            qsizetype words = end;
            while (words > begin && letters.text[words - 1].isSpace()) --words;
            const double width = WidthOf(begin, words);
            const bool isLast = end == paragraphEnd;
            pieces.push_back({end, width, isLast ? 0 : WidthOf(begin, end) - width,
                              isLast ? 0 : CostOfBreakBehind(letters.text, end)});
            begin = end;
        }
        return pieces;
    }
    static QFont Bold(QFont font) {
        font.setBold(true);
        return font;
    }
    bool IsInMark(qsizetype place) const {
        return std::any_of(letters.marks.begin(), letters.marks.end(),
                           [&](const Mark& mark) { return mark.begin < place && place < mark.end; });
    }
    double WidthOf(qsizetype begin, qsizetype end) const {
        double width = 0;
        for (const Mark& mark : letters.marks) {
            if (mark.end <= begin || mark.begin >= end) continue;
            width += Advance(plain, begin, mark.begin);
            begin = std::max(begin, mark.begin);
            const qsizetype boldEnd = std::min(end, mark.end);
            width += Advance(bold, begin, boldEnd);
            begin = boldEnd;
        }
        return width + Advance(plain, begin, end);
    }
    double Advance(const QFontMetricsF& font, qsizetype begin, qsizetype end) const {
        return begin < end ? font.horizontalAdvance(letters.text.mid(begin, end - begin)) : 0;
    }

    /// The best way to break a paragraph into so many lines: where each ends, and what it costs. Never when there is
    /// none.
    double BreakInto(int count, const std::vector<Piece>& pieces, double width, double target, bool isLastFree,
                     std::vector<std::size_t>& ends) const {
        const std::size_t all = pieces.size();
        std::vector<double> costs(all + 1, Never);  // of the lines so far, when they end with that piece
        costs[0] = 0;
        std::vector<std::vector<std::size_t>> begins(std::size_t(count), std::vector<std::size_t>(all + 1, 0));
        for (int line = 0; line < count; ++line) {
            const bool isLast = line + 1 == count;
            // A centred text looks best when it doesn't end with its longest line.
            const double wanted = isLastFree || count == 1 ? target : target * (isLast ? 0.9 : 1.04);
            std::vector<double> next(all + 1, Never);
            for (std::size_t begin = 0; begin < all; ++begin) {
                if (costs[begin] == Never) continue;
                double length = 0;
                for (std::size_t end = begin + 1; end <= all; ++end) {
                    const Piece& last = pieces[end - 1];
                    // What is too long for any line has one of its own.
                    if (length + last.width > width && end > begin + 1) break;
                    const double missing = (wanted - length - last.width) / LetterHeight();
                    const double cost =
                        costs[begin] + last.costOfBreak + (isLast && isLastFree ? 0 : missing * missing);
                    if (cost < next[end]) {
                        next[end] = cost;
                        begins[std::size_t(line)][end] = begin;
                    }
                    length += last.width + last.blank;
                }
            }
            costs = std::move(next);
        }
        ends.assign(std::size_t(count), all);
        for (std::size_t line = std::size_t(count) - 1; line > 0; --line) ends[line - 1] = begins[line][ends[line]];
        return costs[all];
    }

    void BreakParagraph(const std::vector<Piece>& pieces, double width, Lines lines,
                        std::vector<qsizetype>& ends) const {
        double all = 0;
        for (const Piece& piece : pieces) all += piece.width + piece.blank;
        const bool areEven = lines != Lines::Full;
        std::vector<std::size_t> best, found;
        double lowest = Never;
        // What is too long for any line has one of its own: there are never more lines than pieces.
        const double least = std::clamp(all / std::max(width, 1.0), 1.0, double(pieces.size()));
        for (int count = int(least);; ++count) {
            const double cost = BreakInto(count, pieces, width, areEven ? all / count : width, !areEven, found);
            const bool isFirst = best.empty();
            if (cost != Never && (isFirst || cost + OneMoreLine < lowest)) {
                lowest = cost;
                best = found;
            }
            if (!best.empty() && (!isFirst || lines != Lines::Even)) break;
        }
        for (const std::size_t end : best) ends.push_back(pieces[end - 1].end);
    }

    const Letters& letters;
    const QFontMetricsF plain;
    const QFontMetricsF bold;
    std::vector<std::vector<Piece>> paragraphs;
};

struct Arrangement {
    std::vector<qsizetype> ends;
    int pixelSize = 0;
};

QString Write(const Letters& letters, const std::vector<qsizetype>& ends, const QVariantMap& inks) {
    QString written;
    auto mark = letters.marks.begin();
    qsizetype begin = 0;
    for (const qsizetype end : ends) {
        if (begin > 0) written += QLatin1String("<br>");
        while (begin < end) {
            const bool isMarked = mark != letters.marks.end() && mark->begin <= begin;
            const qsizetype stop =
                mark == letters.marks.end() ? end : std::min(end, isMarked ? mark->end : mark->begin);
            QString words = letters.text.mid(begin, stop - begin);
            if (stop == end)
                while (!words.isEmpty() && words.back().isSpace()) words.chop(1);
            words = words.toHtmlEscaped();
            if (isMarked)
                written += QStringLiteral("<b><font color=\"%1\">%2</font></b>")
                               .arg(inks.value(mark->ink).value<QColor>().name(), words);
            else
                written += words;
            begin = stop;
            if (isMarked && stop == mark->end) ++mark;
        }
    }
    return written;
}

}  // namespace

MarkedText::MarkedText(QQuickItem* parent) : QQuickText(parent) {
    setTextFormat(StyledText);
}

void MarkedText::SetRules(const QString& next) {
    if (next == rules) return;
    rules = next;
    if (rules.isEmpty()) setText({});
    Arrange();
    Q_EMIT rulesChanged();
}

void MarkedText::SetInks(const QVariantMap& next) {
    if (next == inks) return;
    inks = next;
    Arrange();
    Q_EMIT inksChanged();
}

void MarkedText::SetWantedFont(const QFont& next) {
    if (next == wantedFont) return;
    wantedFont = next;
    setFont(next);
    Arrange();
    Q_EMIT wantedFontChanged();
}

void MarkedText::componentComplete() {
    QQuickText::componentComplete();
    Arrange();
}

void MarkedText::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickText::geometryChange(now, before);
    const bool isOther =
        (widthValid() && now.width() != before.width()) || (heightValid() && now.height() != before.height());
    if (isOther && !arranging) Arrange();
}

void MarkedText::Arrange() {
    if (!isComponentComplete() || rules.isEmpty()) return;
    // The same cards are shown again and again.
    static QCache<QString, Arrangement> known(2000);
    const bool fits = fontSizeMode() == Fit && heightValid();
    const double room = widthValid() ? width() : 1e6;
    const QString key = QStringLiteral("%1|%2|%3|%4|%5|%6")
                            .arg(wantedFont.key())
                            .arg(room)
                            .arg(fits ? height() : 0)
                            .arg(int(hAlign()))
                            .arg(lineHeight())
                            .arg(rules);

    const Letters letters = Read(rules);
    Arrangement* arranged = known.object(key);
    if (!arranged) {
        arranged = new Arrangement;
        const Breaker breaker(letters, wantedFont);
        const int wanted = wantedFont.pixelSize();
        const auto tryOut = [&](int size, Breaker::Lines lines) {
            const double share = double(size) / wanted;
            arranged->pixelSize = size;
            arranged->ends = breaker.LinesWithin(room / share, lines);
            return !fits || double(arranged->ends.size()) * breaker.LetterHeight() * share * lineHeight() <= height();
        };
        for (int size = wanted; size >= minimumPixelSize() || size == wanted; --size) {
            if (hAlign() != AlignHCenter) {
                if (tryOut(size, Breaker::Lines::Full)) break;
            } else if (tryOut(size, Breaker::Lines::Even) || tryOut(size, Breaker::Lines::EvenAndFew))
                break;
        }
        known.insert(key, arranged);
    }

    arranging = true;
    QFont font = wantedFont;
    font.setPixelSize(arranged->pixelSize);
    setFont(font);
    setText(Write(letters, arranged->ends, inks));
    arranging = false;
}

}  // namespace Tessaryn
