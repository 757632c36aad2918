#pragma once
#include "engine/motion/ClipLibrary.h"

namespace Tessaryn {

/// One frame of a figure or an effect, standing still, for pages that people draw. Negative frames count from the end.
///
///     ClipFrame { width: 236; height: 236; clip: "Wolf_SAttack.asset"; frame: 8 }
class ClipFrame : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString clip MEMBER clip)
    Q_PROPERTY(double frame MEMBER frame)
    Q_PROPERTY(bool mirrored MEMBER mirrored)

public:
    /// From now on pages may use it. The clips have to outlive them.
    static void Register(const ClipLibrary& clips);
    using QQuickItem::QQuickItem;

protected:
    void componentComplete() override;

private:
    static const ClipLibrary* library;

    QString clip;
    double frame = 0;
    bool mirrored = false;
};

}  // namespace Tessaryn
