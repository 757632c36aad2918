#pragma once
#include "engine/canvas/widgets/LayoutView.h"
#include "engine/canvas/widgets/Lists.h"

/// What a stall asks, line by line.
class PriceLine : public Tessaryn::Behaviour, public Tessaryn::ILayoutIItem<int> {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void SetData(const int& asked) override { price = asked; }
    int price = 0;
};

class PriceList : public Tessaryn::LayoutView<PriceLine, int> {
    Q_OBJECT

public:
    using LayoutView::LayoutView;
};

/// Comes five at a time.
class RankingList : public Tessaryn::ListViewNetwork {
    Q_OBJECT

public:
    using ListViewNetwork::ListViewNetwork;
    int PageSize() const override { return 5; }
};
