#include "cards/lists/CardRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr QSizeF CardSize{300, 430};
}

int CardRows::Columns() const {
    return std::max(1, int((Item().width() + gap) / (CardSize.width() * cardScale + gap)));
}

void CardRows::Created() {
    // Another window, or something that now stands beside them.
    connect(&Item(), &QQuickItem::widthChanged, this, [this] {
        if (fill && Object().IsShown()) Arrange();
    });
}

void CardRows::Show(int number, Fill filler) {
    count = number;
    fill = std::move(filler);
    columns = Columns();
    auto& list = Object().Get<RecyclingList>({});
    list.SetUpdate([this](int row, Node& item) { FillRow(row, item); });
    list.ScrollTo(0);
    Arrange();
}

void CardRows::Arrange() {
    columns = Columns();
    auto& list = Object().Get<RecyclingList>({});
    list.SetCount((count + columns - 1) / columns);
    list.Refresh();
}

void CardRows::FillRow(int row, Node& item) {
    const int shown = std::min(columns, count - row * columns);
    const QSizeF step = CardSize * cardScale + QSizeF(gap, gap);
    const double margin = (Item().width() - (centred ? shown : columns) * step.width() + gap) / 2;
    // A scaled card stays around its middle.
    const QSizeF beyond = CardSize * (1 - cardScale) / 2;
    auto faces = item.Children();
    for (std::size_t spare = std::size_t(columns); spare < faces.size(); ++spare) faces[spare]->SetActive(false);
    for (int column = 0; column < columns; ++column) {
        const bool isThere = column < shown;
        if (column == int(faces.size())) {
            if (!isThere) return;
            Node* made = pool->TakeNow(QStringLiteral("NewCard.prefab"), &item);
            if (!made) return;
            made->SetScale(cardScale);
            faces.push_back(made);
        }
        Node& face = *faces[std::size_t(column)];
        face.SetActive(isThere);
        if (!isThere) continue;
        face.Item().setPosition({margin + column * step.width() - beyond.width(), gap / 2 - beyond.height()});
        fill(row * columns + column, face.Get<SetCardData>({}));
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
