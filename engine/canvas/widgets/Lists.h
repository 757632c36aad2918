#pragma once
#include <QQmlComponent>

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Shows a part of something larger, which the finger moves. What is declared inside is its content; it is as wide
/// as the area, or as high when it scrolls sideways.
///
///     ScrollArea { objectName: "relicList"; Item { objectName: "Viewport"; Grid { objectName: "Content" } } }
///
/// A drag scrolls it wherever it begins, except on what keeps its drag. It glides on, and springs back at its ends.
class ScrollArea : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(bool horizontal READ IsHorizontal WRITE SetHorizontal NOTIFY changed)
    Q_PROPERTY(bool vertical READ IsVertical WRITE SetVertical NOTIFY changed)
    /// Where it is, from 0 (the start: left, top) to 1.
    Q_PROPERTY(double share READ Share WRITE SetShare NOTIFY moved)
    /// How much of its content it shows at once: 1 when all of it fits. For scroll bars.
    Q_PROPERTY(double window READ Window NOTIFY moved)
    Q_PROPERTY(QQmlListProperty<QObject> content READ ContentData)
    Q_CLASSINFO("DefaultProperty", "content")

public:
    explicit ScrollArea(QQuickItem* parent = nullptr);

    bool IsHorizontal() const { return horizontal; }
    /// With neither direction on it stands still.
    void SetHorizontal(bool on);
    bool IsVertical() const { return vertical; }
    void SetVertical(bool on);

    double Share() const;
    void SetShare(double share);
    double Window() const;
    bool CanScroll() const { return (horizontal || vertical) && Overhang() > 0; }

    /// In canvas units from the start of the content.
    double Offset() const { return offset; }
    virtual void SetOffset(double next);
    /// How much does not fit.
    double Overhang() const;

Q_SIGNALS:
    void changed();
    void moved();

protected:
    friend class ScrollDrag;
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    /// How long the content is in the direction in which it scrolls.
    virtual double Length() const;
    bool IsSideways() const { return sideways; }
    double Extent() const { return sideways ? width() : height(); }
    QQuickItem& Content() const { return *content; }

private:
    QQmlListProperty<QObject> ContentData();
    void Arrange();

    QQuickItem* content;
    bool horizontal = false;
    bool vertical = true;
    bool sideways = false;  // the direction stays when scrolling is switched off
    double offset = 0;
};

/// Makes an object of a list from its template, as the last in `place`; a fault when that can't be done. It is called
/// `name` unless it has a name of its own.
Node& MakeListItem(QQmlComponent& component, QQuickItem& place, const QString& name);

/// In an object of a list: what must end when the object shows something else, such as the load of a picture.
///
///     work.cancellationTokenSource.Run(LoadPortrait(row));
class ListViewItemCancellation : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

    /// New tasks may begin after any end.
    Tasks cancellationTokenSource;
    /// It shows another position.
    void Clear() { cancellationTokenSource.End(); }
    /// It shows nothing until it is used again.
    void MovedToCache() { cancellationTokenSource.End(); }

protected:
    void Disabled() override { MovedToCache(); }
};

/// A list of any length with few objects: what leaves the view is used again for what comes into it.
///
///     RecyclingList { objectName: "InfoView"; itemSize: 90; spacing: 8; delegate: Component { Plate { … } } }
///
/// Its objects are made in the first step in which the list is active, and lie at "Viewport/Content". When it grows, it
/// makes what it lacks in the next one.
class RecyclingList : public ScrollArea {
    Q_OBJECT
    Q_PROPERTY(QQmlComponent* delegate MEMBER delegate)
    /// Length of an item in the direction in which the list scrolls.
    Q_PROPERTY(double itemSize MEMBER itemSize)
    Q_PROPERTY(double spacing MEMBER spacing)

public:
    explicit RecyclingList(QQuickItem* parent = nullptr);
    ~RecyclingList() override;

    /// Told of objects when they have been made; at once of those that exist.
    Subscription OnItems(std::function<void(const std::vector<Node*>&)> handler);
    std::vector<Node*> Items() const;
    /// Fills the object that shows this position.
    void SetUpdate(std::function<void(int position, Node& item)> handler) { fill = std::move(handler); }
    void SetClick(std::function<void(int position)> handler) { click = std::move(handler); }

    int Count() const { return count; }
    /// The last position of which something is seen; -1 when the list is empty.
    int LastShown() const;
    /// Shows that many. Positions that stay in view are not filled again; `Refresh` does that.
    void SetCount(int next);
    void Refresh();
    /// The position comes to the start of the view, as far as the list reaches.
    void ScrollTo(int position);

    void SetOffset(double next) override;

protected:
    double Length() const override;
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    friend class ItemMaker;
    struct Slot;

    int Needed() const;
    void MakeItems();
    void ShowItems(bool again);

    QQuickItem* place;
    QQmlComponent* delegate = nullptr;
    double itemSize = 100;
    double spacing = 0;
    int count = 0;
    std::vector<Slot> slots;
    std::function<void(int, Node&)> fill;
    std::function<void(int)> click;
    Listeners<const std::vector<Node*>&> made;
    Subscription growing;
};

/// A list whose data comes page by page. Whoever fills it asks for the next one when `ShouldUpdate` says so.
class ListViewNetwork : public RecyclingList {
    Q_OBJECT

public:
    using RecyclingList::RecyclingList;

    virtual int PageSize() const = 0;
    /// Up to where it has been filled.
    int LastIndex = 0;
    /// Whether there is more to come.
    bool IsUpdate = false;

    /// How many lie below what is seen.
    int BottomHiddenItems() const { return std::max(0, Count() - LastShown() - 1); }
    /// Less than half a page is left.
    bool ShouldUpdate() const { return IsUpdate && BottomHiddenItems() <= PageSize() / 2; }
    void Clear();
};

}  // namespace Tessaryn
