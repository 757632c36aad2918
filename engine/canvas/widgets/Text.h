#pragma once
#include <private/qquicktext_p.h>

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Qt's own `Text`, and everything made from it: `label.setText("12")`, `setColor`, `text()`.
using Text = QQuickText;

/// The text with small sprites standing in it: "costs <sprite=energy>" shows "energy" of that set.
QString WithSprites(const QString& text, const QString& set);

/// Beside a text: makes words in it something to press. Elsewhere the text lets touches through.
class TextLinks : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;

    /// Every place where the text says `label`, letter by letter, becomes a link. Call it when the text is set.
    void Link(const QString& label, std::function<void()> action);

    TouchAnswer Answer(QPointF canvasPoint) const override;
    void PointerClick() override;

private:
    int LinkAt(QPointF canvasPoint) const;

    std::vector<std::function<void()>> actions;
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
