#pragma once
#include <private/qquicktext_p.h>
#include <QVariantMap>

namespace Tessaryn {

/// A text with marked words: "Deal {hurt 7} damage and {key Burn}" writes the 7 bold in the ink called "hurt".
///
/// It breaks its own lines, so that they read well: a number stays with its word, a marked word stays whole, and the
/// lines of a centred text are about equally long. With `fontSizeMode: Text.Fit` it grows smaller before it leaves its
/// area, down to `minimumPixelSize`.
class MarkedText : public QQuickText {
    Q_OBJECT
    Q_PROPERTY(QString rules READ Rules WRITE SetRules NOTIFY rulesChanged)
    Q_PROPERTY(QVariantMap inks READ Inks WRITE SetInks NOTIFY inksChanged)  ///< colours by name
    Q_PROPERTY(QFont font READ WantedFont WRITE SetWantedFont NOTIFY wantedFontChanged)

public:
    explicit MarkedText(QQuickItem* parent = nullptr);

    const QString& Rules() const { return rules; }
    void SetRules(const QString& next);
    const QVariantMap& Inks() const { return inks; }
    void SetInks(const QVariantMap& next);
    /// The font that it has when there is room.
    const QFont& WantedFont() const { return wantedFont; }
    void SetWantedFont(const QFont& next);

Q_SIGNALS:
    void rulesChanged();
    void inksChanged();
    void wantedFontChanged();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void Arrange();

    QString rules;
    QVariantMap inks;
    QFont wantedFont;
    bool arranging = false;
};

}  // namespace Tessaryn
