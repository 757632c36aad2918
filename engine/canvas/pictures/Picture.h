#pragma once
#include <QColor>
#include <QQuickItem>

#include "engine/canvas/pictures/Material.h"
#include "engine/canvas/pictures/Sprites.h"

namespace Tessaryn {

/// Shows a sprite: `Picture { sprite: "Imgs.spriteatlas[Newbattle_img_board02_ult]" }`. It is as large as the sprite
/// unless told otherwise. Many pictures are cheap: they share textures and draw calls.
class Picture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString sprite READ Address WRITE SetAddress NOTIFY spriteChanged)
    Q_PROPERTY(QColor tint READ Tint WRITE SetTint NOTIFY tintChanged)
    Q_PROPERTY(bool mirrored READ IsMirrored WRITE SetMirrored NOTIFY lookChanged)
    /// Keeps the sprite's shape inside the given size instead of stretching it.
    Q_PROPERTY(bool keepsShape READ KeepsShape WRITE SetKeepsShape NOTIFY lookChanged)
    /// From 0 to 1: how much of the circle is shown, clockwise from `fillFrom` degrees (0 is the top).
    Q_PROPERTY(double fill READ Fill WRITE SetFill NOTIFY lookChanged)
    Q_PROPERTY(double fillFrom READ FillFrom WRITE SetFillFrom NOTIFY lookChanged)
    Q_PROPERTY(double saturation READ Saturation WRITE SetSaturation NOTIFY lookChanged)
    Q_PROPERTY(double brightness READ Brightness WRITE SetBrightness NOTIFY lookChanged)

public:
    explicit Picture(QQuickItem* parent = nullptr);
    ~Picture() override;

    SpriteRef Shown() const { return sprite; }
    /// None shows nothing.
    void Show(SpriteRef next);
    /// As large as the sprite, whatever the layout said before.
    void TakeNativeSize();

    QString Address() const { return address; }
    void SetAddress(const QString& next);
    QColor Tint() const { return tint; }
    void SetTint(QColor next);
    bool IsMirrored() const { return mirrored; }
    void SetMirrored(bool next);
    bool KeepsShape() const { return keepsShape; }
    void SetKeepsShape(bool next);
    double Fill() const { return fill; }
    void SetFill(double next);
    double FillFrom() const { return fillFrom; }
    void SetFillFrom(double next);
    double Saturation() const { return saturation; }
    void SetSaturation(double next);

    /// Its looks by the names of material values. Others are left alone.
    /// - "_Saturation", "_Brightness", "_Alpha": 1 is the sprite as it is
    /// - "_LeftPos", "_RightPos": shown only farther from the left and the right edge than the first, and wholly from
    /// the
    ///   second on, as shares of its width
    /// - "_LXPos", "_RXPos", "_BYPos", "_HYPos": fades out towards that edge (left, right, bottom, top) over that share
    void SetValue(const QString& name, double value);
    /// Takes the looks of a material; none gives back the plain sprite.
    void SetMaterial(const MaterialRef& next);

    double Brightness() const { return brightness; }
    void SetBrightness(double next);

Q_SIGNALS:
    void spriteChanged();
    void tintChanged();
    void lookChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    template <class Value>
    void Change(Value& value, const Value& next);
    QRectF Covered() const;
    /// How much of it is seen at a point of its area, from 0 to 1 each.
    double SeenAt(QPointF at) const;

    QString address;
    SpriteRef sprite;
    QColor tint = Qt::white;
    bool mirrored = false;
    bool keepsShape = false;
    double fill = 1;
    double fillFrom = 0;
    double saturation = 1;
    double brightness = 1;
    double alpha = 1;
    double hiddenUntil = 0;  // from both sides
    double wholeFrom = 0;
    double fadeLeft = 0;
    double fadeRight = 0;
    double fadeBottom = 0;
    double fadeTop = 0;
};

}  // namespace Tessaryn
