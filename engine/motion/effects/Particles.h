#pragma once
#include <QColor>
#include <QQuickItem>
#include <vector>

#include "engine/canvas/pictures/Sprites.h"
#include "engine/kernel/Random.h"
#include "engine/kernel/Subscription.h"

namespace Tessaryn {

/// Many small copies of a sprite that leave the item's area, fly, turn, change and fade: sparks, ash, confetti.
/// It plays whenever it is shown, in game time, and stands still while it is hidden.
///
///     Particles { sprite: "Effect.spriteatlas[spark]"; count: 24; speed: 300; lives: 0.8; fall: 200; to: 0 }
///
/// Angles are degrees, 0 to the right and 90 up. A value with `vary` beside it differs by up to that share.
class Particles : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString sprite MEMBER address)
    /// So many at once: at the start, and whenever it is set while they play.
    Q_PROPERTY(int count READ Count WRITE SetCount)
    /// So many a second from now on, for `seconds`; for ever when that is negative.
    Q_PROPERTY(double rate READ Rate WRITE SetRate)
    Q_PROPERTY(double seconds MEMBER seconds)
    Q_PROPERTY(double lives MEMBER lives)
    Q_PROPERTY(double speed MEMBER speed)
    Q_PROPERTY(double direction MEMBER direction)
    Q_PROPERTY(double spread MEMBER spread)
    /// Downwards, in units a second each second; negative rises.
    Q_PROPERTY(double fall MEMBER fall)
    /// How much of its speed is left after a second.
    Q_PROPERTY(double drag MEMBER drag)
    /// Degrees a second, either way.
    Q_PROPERTY(double spin MEMBER spin)
    /// Size at its beginning and at its end; 1 is the sprite's own.
    Q_PROPERTY(double from MEMBER from)
    Q_PROPERTY(double to MEMBER to)
    Q_PROPERTY(double vary MEMBER vary)
    /// Each takes a colour between the two.
    Q_PROPERTY(QColor tint MEMBER tint)
    Q_PROPERTY(QColor otherTint MEMBER otherTint)
    /// Adds its light to what lies behind instead of covering it.
    Q_PROPERTY(bool glowing MEMBER glowing)
    Q_PROPERTY(bool playsWhenShown MEMBER playsWhenShown)

public:
    explicit Particles(QQuickItem* parent = nullptr);

    /// From the start; what still flies goes on.
    void Play();
    /// No new ones; what flies lives on.
    void Stop() { playing = emitting = false; }
    int Count() const { return count; }
    void SetCount(int next);
    double Rate() const { return rate; }
    void SetRate(double next);
    /// While it sends out new ones or any still flies.
    bool IsAlive() const { return emitting || !flying.empty(); }

protected:
    void componentComplete() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    struct Particle {
        double born;
        float life;
        QPointF start;
        QPointF way;  // units a second, y down
        float spin;
        float size;
        QColor tint;
    };
    void Step();
    void Emit(int many);
    float Varied(double value);

    QString address;
    int count = 0;
    double rate = 0;
    double seconds = -1;
    double lives = 1;
    double speed = 100;
    double direction = 90;
    double spread = 360;
    double fall = 0;
    double drag = 1;
    double spin = 0;
    double from = 1;
    double to = 1;
    double vary = 0.3;
    QColor tint = Qt::white;
    QColor otherTint;
    bool glowing = false;
    bool playsWhenShown = true;

    SpriteRef sprite;
    RandomSource random;
    std::vector<Particle> flying;
    bool playing = false;  // since it began, until it is stopped
    bool emitting = false;
    double time = 0;
    double begun = 0;
    double owed = 0;
    Subscription steps;
    Subscription shows;
};

}  // namespace Tessaryn
