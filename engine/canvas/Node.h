#pragma once
#include <QPointF>
#include <QPointer>
#include <QQuickItem>
#include <vector>

#include "engine/kernel/Listeners.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

class Behaviour;
class Scope;

/// An object on screen: any item with an `objectName`, its name in paths. Items without a name are layout only;
/// paths and the search for parts pass through them.
///
/// An object is switched on and off by its own `active` (in QML `Node.active: false`), never by `visible`. What
/// an object can do is told by the behaviours declared inside it: `Item { objectName: "Buy"; Button {} }`.
///
/// Places are canvas points: x from the left, y **up from the bottom**, and mean the object's pivot (its
/// `transformOrigin`, by default the middle). Moving an object leaves its layout alone: anchors, rows and columns
/// say where it rests, and it is shifted from there. So anything can be moved, whatever places it.
///
/// Keep references as `QPointer<Node>` when the object may go before you: a destroyed one reads as none.
class Node : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool active READ IsActive WRITE SetActive NOTIFY activeChanged)
    Q_PROPERTY(Touch touch READ TouchRule WRITE SetTouchRule NOTIFY touchChanged)

public:
    enum Touch {
        Listening,  ///< the finger feels it only where it listens: buttons, lists, cards
        Solid,      ///< catches every touch on its area; nothing below it is reached
        Through,    ///< the finger goes through it and through everything in it
    };
    Q_ENUM(Touch)

    static Node& Of(QQuickItem& item);
    /// None when nobody has asked anything of the item yet: then it is active and has no behaviours.
    static Node* IfAny(const QQuickItem& item);
    static Node* qmlAttachedProperties(QObject* object);
    explicit Node(QQuickItem& item);
    ~Node() override;

    QQuickItem& Item() const { return item; }
    QString Name() const { return item.objectName(); }

    // ---- on and off

    bool IsActive() const { return active; }
    /// False as well when an object above it is switched off.
    bool IsShown() const;
    /// Its behaviours and those of the active objects below are told inside the call. Inside their handlers the
    /// object already counts as active; setting what is set does nothing.
    void SetActive(bool on);
    /// Follows `IsShown`: told inside the call that changes it.
    Subscription OnEnable(std::function<void()> handler);
    Subscription OnDisable(std::function<void()> handler);

    /// Ends the object: no touch reaches it any more, and it is deleted at the end of the frame, since its own
    /// handler may be running.
    void Destroy();
    bool IsEnding() const;

    // ---- names and parts

    /// The object at "Content/UpGroup" below this one, switched off or not; letter by letter. Or none.
    Node* Find(const QString& path) const;
    /// The first object of that name at any depth below, or none. A path may follow the name.
    Node* FindAnywhere(const QString& path) const;
    /// What is there as a part of that type: a behaviour (`Button`), the item itself (`Picture`, `Text`) or `Node`.
    /// An empty path is this object.
    template <class Part>
    Part* Find(const QString& path) const {
        Node* node = path.isEmpty() ? const_cast<Node*>(this) : Find(path);
        return node ? node->As<Part>() : nullptr;
    }
    /// The same; a fault that names the missing part when there is none.
    template <class Part = Node>
    Part& Get(const QString& path) const {
        if (Part* part = Find<Part>(path)) return *part;
        throw Missing(path, Part::staticMetaObject.className());
    }
    /// This object as a part of that type, wherever it is declared: in the item itself, or inside it in items without a
    /// name.
    template <class Part>
    Part* As() {
        if constexpr (std::is_same_v<Part, Node>)
            return this;
        else {
            Part* found = nullptr;
            Search(item, Unnamed, [&](QQuickItem& at) { return (found = PartOf<Part>(at)) != nullptr; });
            return found;
        }
    }
    /// Only what belongs to this very item.
    template <class Part>
    Part* Own() const {
        return PartOf<Part>(item);
    }
    /// Every part of that type in this object and below it, in tree order; or only those of active objects.
    template <class Part>
    std::vector<Part*> All(bool alsoHidden = true) {
        std::vector<Part*> found;
        Search(item, alsoHidden ? Everything : Active, [&](QQuickItem& at) {
            if (Part* part = PartOf<Part>(at)) found.push_back(part);
            return false;
        });
        return found;
    }
    /// The named objects directly below, in sibling order.
    std::vector<Node*> Children() const;
    /// The nearest named object above, or none.
    Node* Parent() const;

    // ---- order among siblings: the last is drawn on top. Hidden objects keep their place.

    int SiblingIndex() const;
    /// Past the end means last.
    void SetSiblingIndex(int index);
    void BringToFront() { SetSiblingIndex(1 << 30); }
    void SendToBack() { SetSiblingIndex(0); }

    // ---- place

    QPointF Place() const;
    void SetPlace(QPointF canvasPoint);
    /// Seen from the pivot of the item above it, in that item's own measure, y up.
    QPointF LocalPlace() const;
    void SetLocalPlace(QPointF place);
    /// How far it has been moved from where its layout puts it; y up.
    QPointF Shift() const;
    void SetShift(QPointF shift);
    /// Trembling comes on top of its place and is no part of it, so that nothing creeps away: each adds its own
    /// swings and takes them back.
    void Tremble(QPointF by);
    /// In degrees, counter-clockwise.
    double Turn() const { return -item.rotation(); }
    void SetTurn(double degrees) { item.setRotation(-degrees); }
    double Scale() const { return item.scale(); }
    void SetScale(double scale) { item.setScale(scale); }
    /// A point of the canvas in the item's own measure, as Qt counts: from its upper left corner, y down.
    QPointF PointInside(QPointF canvasPoint) const;
    /// What it covers of the canvas, y up: `top()` is the lower edge.
    QRectF Area() const;

    enum class Keep {
        Values,  ///< place, turn and scale stay what they are, seen from the new parent
        Place,   ///< it stays where it is on screen, as large as it is
    };
    /// Puts it under another item, as the last child.
    void MoveUnder(QQuickItem& parent, Keep keep);
    void MoveUnder(Node& parent, Keep keep) { MoveUnder(parent.item, keep); }

    /// Rows, columns and grids place what is put into them before the next picture. This does it now, here and below,
    /// for whoever asks for places on the next line.
    void Arrange();

    // ---- touch

    Touch TouchRule() const { return touch; }
    void SetTouchRule(Touch rule);

    const std::vector<QPointer<QObject>>& Behaviours() const { return behaviours; }

    /// The scope that what is made in this object is given its dependencies from; see `InjectInto`.
    Scope* GetScope() const { return scope; }
    void SetScope(Scope* given) { scope = given; }

Q_SIGNALS:
    void activeChanged();
    void touchChanged();

private:
    friend class Behaviour;
    class Displacement;

    Fault Missing(const QString& path, const char* type) const;
    enum Where { Unnamed, Active, Everything };
    /// Looks at the item and below it until `isIt` says true.
    static bool Search(QQuickItem& item, Where where, const std::function<bool(QQuickItem&)>& isIt);
    template <class Part>
    static Part* PartOf(QQuickItem& item) {
        if (auto* part = qobject_cast<Part*>(&item)) return part;
        if (const Node* node = IfAny(item))
            for (const auto& behaviour : node->behaviours)
                if (auto* part = qobject_cast<Part*>(behaviour.data())) return part;
        return nullptr;
    }
    /// From now on it has somebody to tell when it is switched on or off.
    void Follow();
    void SettleTree();
    void Settle();
    QPointF InParent() const;
    void SetInParent(QPointF point);

    QQuickItem& item;
    std::vector<QPointer<QObject>> behaviours;
    Displacement* displacement = nullptr;
    Listeners<> enabled;
    Listeners<> disabled;
    bool active = true;
    bool followed = false;
    bool told = true;  // what behaviours and listeners were told last
    bool ending = false;
    Touch touch = Listening;
    Scope* scope = nullptr;
};

}  // namespace Tessaryn

QML_DECLARE_TYPEINFO(Tessaryn::Node, QML_HAS_ATTACHED_PROPERTIES)
