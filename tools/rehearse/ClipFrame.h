#pragma once
#include "engine/motion/clips/ClipLibrary.h"

namespace Tessaryn {

/// One frame of a figure or an effect, standing still, for pages that people draw. Negative frames count from the end.
///
///     ClipFrame { width: 236; height: 236; clip: "Wolf_SAttack.asset"; frame: 8 }
class ClipFrame : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString clip MEMBER clip NOTIFY clipChanged)
    Q_PROPERTY(double frame MEMBER frame)
    Q_PROPERTY(bool mirrored MEMBER mirrored)
    /// How high it reaches above the lower edge, as a part of the height.
    Q_PROPERTY(double reach READ Reach NOTIFY clipChanged)

public:
    /// From now on pages may use it. The clips have to outlive them.
    static void Register(const ClipLibrary& clips);
    using QQuickItem::QQuickItem;
    double Reach() const;

Q_SIGNALS:
    void clipChanged();

protected:
    void componentComplete() override;

private:
    static const ClipLibrary* library;

    QString clip;
    double frame = 0;
    bool mirrored = false;
};

}  // namespace Tessaryn
