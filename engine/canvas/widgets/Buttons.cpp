#include "engine/canvas/widgets/Buttons.h"

#include <algorithm>

#include "engine/canvas/pictures/Picture.h"

namespace Tessaryn {

// ---------------------------------------------------------------- button

void Button::SetClick(std::function<void()> handler) {
    // A handler that replaces all handlers is one of them: the old list lives until it has returned.
    clicks = std::make_shared<Listeners<>>();
    single = handler ? clicks->Add(std::move(handler)) : Subscription();
}

void Button::Click() {
    if (!interactable) return;
    Q_EMIT clicked();
    const auto now = clicks;
    (*now)();
}

void Button::SetInteractable(bool on) {
    if (interactable == on) return;
    interactable = on;
    ShowState();
}

void Button::SetState(bool nowHeld, bool nowInside) {
    if (held == nowHeld && inside == nowInside) return;
    held = nowHeld;
    inside = nowInside;
    ShowState();
}

void Button::SetSprites(const QString& normal, const QString& highlighted, const QString& pressed,
                        const QString& disabled) {
    normalSprite = normal;
    highlightedSprite = highlighted;
    pressedSprite = pressed;
    disabledSprite = disabled;
    ShowState();
}

void Button::Created() {
    ShowState();
}

void Button::ShowState() {
    if (!normalSprite.isEmpty())
        if (auto* picture = Beside<Picture>()) {
            const QString& state = !interactable     ? disabledSprite
                                   : IsPressed()     ? pressedSprite
                                   : IsHighlighted() ? highlightedSprite
                                                     : normalSprite;
            picture->SetAddress(state.isEmpty() ? normalSprite : state);
        }
    Q_EMIT stateChanged();
}

// ---------------------------------------------------------------- toggle

Toggle* ToggleGroup::Chosen() const {
    for (Toggle* toggle : Here().All<Toggle>())
        if (toggle->IsOn()) return toggle;
    return nullptr;
}

ToggleGroup* Toggle::Group() const {
    for (const QQuickItem* above = &Item(); above; above = above->parentItem())
        if (const Node* node = Node::IfAny(*above))
            if (auto* group = node->Own<ToggleGroup>()) return group;
    return nullptr;
}

void Toggle::SetOn(bool next) {
    if (on == next) return;
    if (ToggleGroup* group = IsReady() ? Group() : nullptr) {
        Toggle* chosen = group->Chosen();
        if (chosen == this) return;  // one stays chosen
        if (chosen) {
            on = true;
            chosen->Change(false);
        }
    }
    Change(next);
}

void Toggle::Change(bool next) {
    on = next;
    Q_EMIT chosenChanged();
    changes(next);
}

void Toggle::PointerClick() {
    if (!interactable) return;
    const bool before = on;
    SetOn(!on);
    if (on != before) Q_EMIT clicked();
}

// ---------------------------------------------------------------- slider

void Slider::SetValue(double next) {
    next = std::clamp(next, 0.0, 1.0);
    if (value == next) return;
    value = next;
    Q_EMIT valueChanged();
}

void Slider::PointerPress() {
    Follow(Canvas::Current().Pointer().Place());
}

void Slider::Follow(QPointF canvasPoint) {
    if (!interactable) return;
    const double before = value;
    SetValue(Here().PointInside(canvasPoint).x() / std::max(1.0, Item().width()));
    if (value != before) changes(value);
}

}  // namespace Tessaryn
