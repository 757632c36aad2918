#include "engine/motion/clips/ClipLibrary.h"

#include <QCborMap>
#include <QFile>

#include "engine/kernel/Log.h"
#include "engine/motion/effects/Effect.h"
#include "engine/motion/figures/Figure.h"

namespace Tessaryn {

ClipLibrary::ClipLibrary(const QString& file) {
    QFile baked(file);
    if (!baked.open(QIODevice::ReadOnly)) throw Fault(QStringLiteral("there are no clips in ") + file);
    const QCborMap all = QCborValue::fromCbor(baked.readAll()).toMap();
    for (const auto& read : {ReadFigures(all), ReadEffects(all)})
        for (const ClipRef& clip : read) clips.insert(clip->Name() + QLatin1String(".asset"), clip);

    // Three frames of the clock last as long as one of any other clip, and it runs for five minutes.
    clips.insert(QStringLiteral("SpaceAni.asset"), std::make_shared<ClockClip>(QStringLiteral("SpaceAni"), 60, 18000));
}

}  // namespace Tessaryn
