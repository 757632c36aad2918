#include "engine/canvas/widgets/Tabs.h"

#include <algorithm>

namespace Tessaryn {

void TabsIconsFilter::Created() {
    const int count = int(std::min<qsizetype>(tabObjects.size(), qsizetype(Buttons().size())));
    for (int i = 0; i < count; ++i) SetButtonData(*GetTabIconButton(i).first, i);
}

const TabIconsFilter* TabsIconsFilter::ChosenTab() const {
    const auto buttons = Buttons();
    const auto place = std::find(buttons.begin(), buttons.end(), Chosen()) - buttons.begin();
    return tabObjects.value(place);
}

void TabsIconsFilter::SetButtonData(Node& button, int index) {
    const TabIconsFilter* tab = tabObjects.value(index);
    if (!tab) throw Fault(QStringLiteral("%1 has no tab %2").arg(Object().Name()).arg(index));
    button.Item().setProperty("text", tab->Text);
    button.Item().setProperty("icon", tab->Icon);
}

std::pair<Node*, Node*> TabsIconsFilter::GetTabIconButton(int index) const {
    const auto buttons = Buttons();
    if (index < 0 || index >= int(buttons.size())) return {};
    Node& button = Node::Of(buttons[std::size_t(index)]->Item());
    return {&button, &button};
}

}  // namespace Tessaryn
