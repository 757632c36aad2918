#pragma once
#include <QQmlComponent>

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// An area that shows a part of something larger and that the finger moves: everything declared inside it is its
/// content. `ScrollArea { objectName: "Scroll View"; horizontal: true; Row { … } }`
class ScrollArea : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(bool horizontal READ IsHorizontal WRITE SetHorizontal NOTIFY changed)
    Q_PROPERTY(bool vertical READ IsVertical WRITE SetVertical NOTIFY changed)
    /// From 0 to 1, from the left and from the top.
    Q_PROPERTY(double positionX READ PositionX WRITE SetPositionX NOTIFY moved)
    Q_PROPERTY(double positionY READ PositionY WRITE SetPositionY NOTIFY moved)
    Q_PROPERTY(QQmlListProperty<QObject> content READ ContentData)
    Q_CLASSINFO("DefaultProperty", "content")

public:
    explicit ScrollArea(QQuickItem* parent = nullptr);

    bool IsHorizontal() const { return horizontal; }
    void SetHorizontal(bool on);
    bool IsVertical() const { return vertical; }
    void SetVertical(bool on);
    double PositionX() const;
    void SetPositionX(double share);
    double PositionY() const;
    void SetPositionY(double share);
    /// False while the content fits.
    bool CanScroll() const;
    QQuickItem& Content() const { return *content; }

Q_SIGNALS:
    void changed();
    void moved();

private:
    QQmlListProperty<QObject> ContentData();

    QQuickItem* content;
    bool horizontal = false;
    bool vertical = true;
};

/// A long list with few objects: those that leave the view are used again for what comes into it.
/// `RecyclingList { objectName: "InfoView"; itemHeight: 90; delegate: Component { Plate { … } } }`
///
/// Its objects are made once, after the screen's set-up, and reported by `OnItems` in that order; then set `Update`
/// and `Click`, and give a count.
class RecyclingList : public ScrollArea {
    Q_OBJECT
    Q_PROPERTY(QQmlComponent* delegate MEMBER delegate)
    Q_PROPERTY(double itemWidth MEMBER itemWidth)
    Q_PROPERTY(double itemHeight MEMBER itemHeight)
    Q_PROPERTY(double spacing MEMBER spacing)

public:
    explicit RecyclingList(QQuickItem* parent = nullptr);

    /// Told once, as soon as the objects exist; at once when they do.
    Subscription OnItems(std::function<void(const std::vector<Node*>&)> handler);
    /// Fills the object that shows this position.
    std::function<void(int position, Node& item)> Update;
    std::function<void(int position)> Click;

    int Count() const { return count; }
    /// Shows that many, from the start.
    void SetCount(int next);
    /// Calls `Update` again for what is shown.
    void Refresh();

private:
    QQmlComponent* delegate = nullptr;
    double itemWidth = 0;
    double itemHeight = 0;
    double spacing = 0;
    int count = 0;
};

}  // namespace Tessaryn
