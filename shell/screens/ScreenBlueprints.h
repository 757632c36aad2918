#pragma once
#include "engine/entities/Entity.h"
#include "shell/ScreenComponents.h"

namespace Tessaryn {

// What new screens are made of. Applied to an entity, a blueprint asks for its object at once.

/// Every screen that the game opens by name.
struct DialogUIBlueprint {
    QString uiName;
    bool model = false;
    bool resBarMove = false;  ///< nobody reads it
    QString title{};
    QString message{};
    bool sequence = false;  ///< it waits for its turn, and has no object until then
    int priority = 0;
    std::vector<DialogButton> buttons{};
    std::function<void()> close{};
    Arguments datas{};

    void Apply(Entity& screen) const;
};

/// Over the others for a while.
struct PopupUIBlueprint {
    QString uiName;
    bool model = false;
    QString title{};
    QString message{};
    Arguments datas{};

    void Apply(Entity& screen) const;
};

/// A short word that goes by itself.
struct NotifyUIBlueprint {
    QString uiName;
    NotifyComponent notice;

    void Apply(Entity& screen) const;
};

/// In the layer below all others: full screens, and what belongs to them.
struct DefaultUIBlueprint {
    QString uiName;
    UIType type = UIType::UI_SCREEN;
    bool resBarMove = false;  ///< nobody reads it
    bool transitionScene = false;
    Node* container = nullptr;
    bool pooled = false;
    Arguments datas{};

    void Apply(Entity& screen) const;
};

struct ListItemBlueprint {
    QString itemName;
    Node* list;
    int id;

    void Apply(Entity& item) const { item.Add<ListItemComponent>(ListItemComponent{itemName, list, id}); }
};

}  // namespace Tessaryn
