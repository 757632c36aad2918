#pragma once
#include <private/qquicktext_p.h>

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Qt's own `Text`, and everything made from it: `label.setText("12")`, `setColor`, `text()`.
using Text = QQuickText;

/// Beside a text with links: reports the link under the finger, its `href` as plain text.
/// `Text { objectName: "Text"; text: "<a href='privacy'>…</a>"; TextLinks {} }`
class TextLinks : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    Subscription OnLink(std::function<void(const QString&)> handler) { return links.Add(std::move(handler)); }
    TouchAnswer Answer(QPointF canvasPoint) const override;
    void PointerClick() override;

private:
    QString LinkAt(QPointF canvasPoint) const;

    Listeners<const QString&> links;
};

/// Beside a text: types it out letter by letter. "Typed" is told exactly once for each line, whether it ran out or
/// was stopped.
class Typewriter : public FrameBehaviour {
    Q_OBJECT
    Q_PROPERTY(double lettersPerSecond MEMBER lettersPerSecond)

public:
    using FrameBehaviour::FrameBehaviour;

    void Type(const QString& line);
    /// Shows the whole line at once.
    void Stop();
    bool IsTyping() const { return typing; }
    /// Typing stands still while paused.
    void SetPaused(bool on) { paused = on; }
    Subscription OnTyped(std::function<void()> handler) { return typed.Add(std::move(handler)); }

protected:
    void EachFrame() override;

private:
    void Show();
    void Finish();

    double lettersPerSecond = 40;
    QString line;
    QStringList pieces;
    int letters = 0;
    double shown = 0;
    bool typing = false;
    bool paused = false;
    Listeners<> typed;
};

}  // namespace Tessaryn
