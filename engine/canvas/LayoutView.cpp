#include "engine/canvas/LayoutView.h"

#include "engine/canvas/Lists.h"

namespace Tessaryn {

Node& LayoutViewBase::MakeItem() {
    if (!DefaultItem) throw Fault(QStringLiteral("%1 has no default item").arg(Object().Name()));
    return MakeListItem(*DefaultItem, Item(), QStringLiteral("Item"));
}

}  // namespace Tessaryn
