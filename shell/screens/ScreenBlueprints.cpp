#include "shell/screens/ScreenBlueprints.h"

#include "shell/ScreenComponents.h"

namespace Tessaryn {

void DialogUIBlueprint::Apply(Entity& screen) const {
    auto identity = std::make_shared<UIComponent>();
    identity->UIName = uiName;
    identity->UIType = UIType::UI_DIALOG;
    identity->IsDynamic = true;
    screen.AddAll(std::move(identity), std::make_shared<DialogComponent>(DialogComponent{close}),
                  std::make_shared<UIDataComponent>(UIDataComponent{datas}));
    screen.Add<ViewComponent>();  // its object is asked for in here
}

}  // namespace Tessaryn
