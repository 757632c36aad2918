#include "engine/canvas/widgets/Text.h"

#include <QRegularExpression>
#include <algorithm>

#include "engine/canvas/pictures/SpriteImages.h"

namespace Tessaryn {

QString WithSprites(const QString& text, const QString& set) {
    static const QRegularExpression tag(QStringLiteral("<sprite=([^>]+)>"));
    QString shown;
    qsizetype done = 0;
    for (auto tags = tag.globalMatch(text); tags.hasNext();) {
        const auto match = tags.next();
        const QString address = QStringLiteral("%1[%2]").arg(set, match.captured(1));
        shown += QStringView(text).mid(done, match.capturedStart() - done);
        done = match.capturedEnd();
        if (const SpriteRef sprite = Canvas::Current().Art().Get(address))
            shown += QStringLiteral("<img src=\"%1\" width=\"%2\" height=\"%3\" align=\"middle\">")
                         .arg(SpriteImages::UrlOf(address))
                         .arg(sprite->size.width())
                         .arg(sprite->size.height());
    }
    return shown + text.mid(done);
}

// ---------------------------------------------------------------- links

void TextLinks::Link(const QString& label, std::function<void()> action) {
    Text& text = Here().Get<Text>({});
    const QString link = QStringLiteral("<a href=\"%1\">%2</a>").arg(QString::number(actions.size()), label);
    actions.push_back(std::move(action));
    text.setText(text.text().replace(label, link));
}

/// Its number, or -1.
int TextLinks::LinkAt(QPointF canvasPoint) const {
    const auto* text = qobject_cast<const Text*>(&Item());
    if (!text) return -1;
    const QPointF point = Here().PointInside(canvasPoint);
    bool isOurs = false;
    const int link = text->linkAt(point.x(), point.y()).toInt(&isOurs);
    return isOurs ? link : -1;
}

TouchAnswer TextLinks::Answer(QPointF canvasPoint) const {
    return LinkAt(canvasPoint) < 0 ? TouchAnswer::Pass : TouchAnswer::Take;
}

void TextLinks::PointerClick() {
    const int link = LinkAt(Canvas::Current().Pointer().Place());
    if (link < 0) return;
    const auto action = actions[std::size_t(link)];
    action();
}

// ---------------------------------------------------------------- typewriter

namespace {

/// Tags and letters of a line: "<b>", "a", "&amp;".
QStringList PiecesOf(const QString& line) {
    QStringList pieces;
    for (qsizetype at = 0; at < line.size();) {
        qsizetype length = line[at].isHighSurrogate() ? 2 : 1;
        const QChar closing = line[at] == u'<' ? u'>' : line[at] == u'&' ? u';' : QChar();
        if (!closing.isNull())
            if (const qsizetype end = line.indexOf(closing, at); end > 0 && (closing == u'>' || end - at < 9))
                length = end - at + 1;
        pieces += line.mid(at, length);
        at += length;
    }
    return pieces;
}

bool IsTag(const QString& piece) {
    return piece.size() > 1 && piece.startsWith(u'<');
}

}  // namespace

void Typewriter::Type(const QString& next) {
    if (typing) Finish();
    line = next;
    pieces = PiecesOf(line);
    letters = int(std::count_if(pieces.begin(), pieces.end(), [](const QString& piece) { return !IsTag(piece); }));
    shown = 0;
    typing = true;
    Show();
}

void Typewriter::Stop() {
    if (typing) Finish();
}

void Typewriter::EachFrame() {
    if (!typing || paused) return;
    const int before = int(shown);
    shown += lettersPerSecond * FrameLoop::StepSeconds;
    if (shown >= letters)
        Finish();
    else if (int(shown) != before)
        Show();
}

void Typewriter::Finish() {
    typing = false;
    Here().Get<Text>({}).setText(line);
    typed();
}

void Typewriter::Show() {
    // What is still to come stands there unseen, so that no word jumps to the next line while it is being typed.
    QString text;
    int left = int(shown);
    bool hiding = false;
    for (const QString& piece : pieces) {
        const bool tag = IsTag(piece);
        if (!tag && left-- == 0) {
            text += QStringLiteral("<font color=\"#00000000\">");
            hiding = true;
        }
        if (hiding && tag && (piece.startsWith(QLatin1String("<font")) || piece == QLatin1String("</font>"))) continue;
        text += piece;
    }
    if (hiding) text += QStringLiteral("</font>");
    Here().Get<Text>({}).setText(text);
}

}  // namespace Tessaryn
