#include "engine/canvas/widgets/ScreenFit.h"

#include <algorithm>

namespace Tessaryn {

void ImageAntiAdapt::Created() {
    const double aspect = Canvas::Current().Aspect();
    const double reference = Width / Height;
    Here().SetScale(Here().Scale() * std::max(aspect / reference, reference / aspect));
}

void NotchScreen::Started() {
    const QRectF safe = Canvas::Current().SafeArea();
    Item().setPosition({safe.x(), Canvas::Current().Height() - safe.bottom()});
    Item().setSize(safe.size());
}

}  // namespace Tessaryn
