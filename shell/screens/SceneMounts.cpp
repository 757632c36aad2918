#include "shell/screens/SceneMounts.h"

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
