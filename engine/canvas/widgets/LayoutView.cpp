#include "engine/canvas/widgets/LayoutView.h"

#include "engine/canvas/widgets/Lists.h"

namespace Tessaryn {

Node& LayoutViewBase::MakeItem() {
    if (!DefaultItem) throw Fault(QStringLiteral("%1 has no default item").arg(Object().Name()));
    return MakeListItem(*DefaultItem, Item(), QStringLiteral("Item"));
}

}  // namespace Tessaryn
