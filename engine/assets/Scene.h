#pragma once
#include <QPointer>
#include <QQuickItem>
#include <memory>

#include "engine/canvas/Node.h"
#include "engine/container/Scope.h"

namespace Tessaryn {

/// A part of the game that comes and goes as a whole: "Login", "World", "Battle". It is an item with named root
/// objects (canvas, cameras, the one that carries its scope) and everything that its scope has built. Classes of a
/// scene ask for it in their constructor to find objects; those of the whole app get "Project".
class Scene {
public:
    Scene(QString name, Scope* above);
    ~Scene();
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;

    const QString& Name() const { return name; }
    Scope& GetScope() const { return *scope; }
    QQuickItem& Item() const;

    /// The single root object of that name; a fault that names it when there is none, or more than one.
    Node& RootObject(const QString& name) const;
    Node* FindRootObject(const QString& name) const;
    /// The object at a path that may begin anywhere in the scene, switched off or not; or none.
    Node* Find(const QString& path) const;
    /// In the order in which they stand.
    std::vector<Node*> RootObjects() const;

    // For whoever loads it.
    void SetItem(QQuickItem& made) { item = &made; }
    /// From now on its objects end with it.
    void Own(std::unique_ptr<QQuickItem> made) {
        item = made.release();
        isOwner = true;
    }
    /// Ends all that its scope has built; its objects stay.
    void EndScope() { scope.reset(); }

private:
    QString name;
    std::unique_ptr<Scope> scope;
    QPointer<QQuickItem> item;
    bool isOwner = false;
};

}  // namespace Tessaryn
