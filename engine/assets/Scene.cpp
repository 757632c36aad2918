#include "engine/assets/Scene.h"

namespace Tessaryn {

Scene::Scene(QString name, Scope* above) : name(std::move(name)), scope(std::make_unique<Scope>(above)) {
    scope->BindExisting(*this);
}

Scene::~Scene() {
    scope.reset();
    if (isOwner) delete item.data();
}

QQuickItem& Scene::Item() const {
    if (item) return *item;
    throw Fault(QStringLiteral("the scene \"%1\" has no objects").arg(name));
}

std::vector<Node*> Scene::RootObjects() const {
    return Node::Of(Item()).Children();
}

Node* Scene::FindRootObject(const QString& objectName) const {
    for (Node* object : RootObjects())
        if (object->Name() == objectName) return object;
    return nullptr;
}

Node& Scene::RootObject(const QString& objectName) const {
    Node* found = nullptr;
    for (Node* object : RootObjects()) {
        if (object->Name() != objectName) continue;
        if (found)
            throw Fault(QStringLiteral("the scene \"%1\" has more than one root object \"%2\"").arg(name, objectName));
        found = object;
    }
    if (found) return *found;
    throw Fault(QStringLiteral("the scene \"%1\" has no root object \"%2\"").arg(name, objectName));
}

Node* Scene::Find(const QString& path) const {
    return Node::Of(Item()).FindAnywhere(path);
}

}  // namespace Tessaryn
