#pragma once
#include <QQmlComponent>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// What one object of a `LayoutView` shows.
template <class Data>
class ILayoutIItem {
public:
    virtual ~ILayoutIItem() = default;
    virtual void SetData(const Data& data) = 0;
};

/// The part of a `LayoutView` that QML sees.
class LayoutViewBase : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQmlComponent* defaultItem MEMBER DefaultItem)

public:
    using Behaviour::Behaviour;
    QQmlComponent* DefaultItem = nullptr;

protected:
    /// A new one, as the last in its object.
    Node& MakeItem();
};

/// A short list: an object for each thing in it, laid out by the row, column or grid that it stands in.
///
///     class PriceLine : public Behaviour, public ILayoutIItem<Price> { … };
///     class PriceList : public LayoutView<PriceLine, Price> { Q_OBJECT … };
///
///     Column { objectName: "Prices"; PriceList { defaultItem: Component { Plate { PriceLine {} } } } }
///
/// For long ones take a `RecyclingList`.
template <class Line, class Data>
class LayoutView : public LayoutViewBase {
public:
    using LayoutViewBase::LayoutViewBase;

    void ClearData() {
        for (Line* item : Object().template All<Line>(false)) {
            item->Object().SetActive(false);  // makes room at once
            item->Object().Destroy();
        }
    }
    void AddData(const Data& data) { SetData(MakeItem().template Get<Line>({}), data); }

protected:
    virtual void SetData(Line& item, const Data& data) { item.SetData(data); }
};

}  // namespace Tessaryn
