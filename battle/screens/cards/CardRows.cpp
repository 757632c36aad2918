#include "battle/screens/cards/CardRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr QSizeF CardSize{300, 430};
}

int CardRows::Columns() const {
    return std::max(1, int((Item().width() + gap) / (CardSize.width() * cardScale + gap)));
}

void CardRows::Show(int number, Fill filler) {
    count = number;
    fill = std::move(filler);
    auto& list = Object().Get<RecyclingList>({});
    list.SetUpdate([this](int row, Node& item) { FillRow(row, item); });
    list.SetCount((count + Columns() - 1) / Columns());
    list.ScrollTo(0);
    list.Refresh();
}

void CardRows::FillRow(int row, Node& item) {
    const int columns = Columns();
    const QSizeF step = CardSize * cardScale + QSizeF(gap, gap);
    const double margin = (Item().width() - columns * step.width() + gap) / 2;
    auto faces = item.Children();
    for (int column = 0; column < columns; ++column) {
        const int place = row * columns + column;
        const bool isThere = place < count;
        if (column == int(faces.size())) {
            if (!isThere) return;
            Node* made = pool->TakeNow(QStringLiteral("NewCard.prefab"), &item);
            if (!made) return;
            made->SetScale(cardScale);
            // A scaled card stays around its middle.
            const QSizeF beyond = CardSize * (1 - cardScale) / 2;
            made->Item().setPosition({margin + column * step.width() - beyond.width(), gap / 2 - beyond.height()});
            faces.push_back(made);
        }
        Node& face = *faces[std::size_t(column)];
        face.SetActive(isThere);
        if (isThere) fill(place, face.Get<SetCardData>({}));
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
