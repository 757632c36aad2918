#include "shell/screens/SceneMounts.h"

#include <private/qquickanchors_p.h>
#include <private/qquickitem_p.h>

namespace Tessaryn {

void SceneMounts::UseScene(Scene& scene) {
    TopUIMount = &scene.RootObject(UIRoot);
    mountScene = &scene;
    TopUICanvas = TopUIMount;
    const auto camera = [&scene](const QString& name) {
        Node* object = scene.FindRootObject(name);
        return object ? object->As<Camera>() : nullptr;
    };
    canvas.SetCameras(camera(MainCameraName), camera(CampCameraName));
}

QQuickItem& SceneMounts::DefaultUIMount() {
    QQuickItem& canvas = TopUIMount->Item();
    if (defaultLayer && defaultLayer->parentItem() == &canvas) return *defaultLayer;
    defaultLayer = new QQuickItem(&canvas);
    QQuickItemPrivate::get(defaultLayer)->anchors()->setFill(&canvas);
    Node::Of(*defaultLayer).SendToBack();
    return *defaultLayer;
}

Scene* SceneMounts::MountScene() const {
    return TopUIMount && !TopUIMount->IsEnding() ? mountScene : nullptr;
}

Camera& SceneMounts::Main() const {
    if (Camera* camera = canvas.MainCamera()) return *camera;
    throw Fault(QStringLiteral("the running scene has no ") + MainCameraName);
}

Camera& SceneMounts::Camp() const {
    if (Camera* camera = canvas.CampCamera()) return *camera;
    throw Fault(QStringLiteral("the running scene has no ") + CampCameraName);
}

}  // namespace Tessaryn
