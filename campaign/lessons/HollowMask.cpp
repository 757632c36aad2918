#include "campaign/lessons/HollowMask.h"

#include "engine/canvas/Buttons.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

namespace {
constexpr double secondsToRead = 0.5;
constexpr double secondsToSeek = 4;
}  // namespace

void HollowMask::Started() {
    auto* button = Beside<Button>();
    if (button) button->SetInteractable(false);
    opening = Loop().After(secondsToRead, [this, button] {
        if (button) button->SetInteractable(true);
        IsOver = true;
    });
}

TouchAnswer HollowMask::Answer(QPointF canvasPoint) const {
    if (!HollowRange || !IsOver) return TouchAnswer::Take;
    return Node::Of(*HollowRange).Area().contains(canvasPoint) ? TouchAnswer::Pass : TouchAnswer::Take;
}

Node* LessonHole::ObjectOf(const QString& path) {
    const QString place = path.section(u'?', 0, 0).section(u'#', 0, 0);
    Node* object = Canvas::Current().Find(place);
    if (!object || !object->IsShown() || place == path) return object && object->IsShown() ? object : nullptr;

    const QString kind = path.section(u'?', 1);
    int left = path.section(u'#', 1).toInt();
    const QStringList kinds = kind == u"quest" ? QStringList{"quest", "elite", "boss"} : QStringList{kind};
    for (Node* child : object->Children()) {
        if (!child->IsActive()) continue;
        if (left > 0 ? --left == 0 : kinds.contains(child->Item().property("kind").toString())) return child;
    }
    return nullptr;
}

void LessonHole::EachFrame() {
    QRectF area;
    for (const QString& path : of)
        if (const Node* object = ObjectOf(path)) area = area.united(object->Area());
    sought = area.isEmpty() ? sought + FrameLoop::StepSeconds : 0;
    const bool isLost = !of.isEmpty() && sought > secondsToSeek;
    if (area.isEmpty() == found || isLost != lost) {
        found = !area.isEmpty();
        lost = isLost;
        Q_EMIT foundChanged();
    }
    if (!found) return;
    area.adjust(-margin, -margin, margin, margin);
    QQuickItem& hole = Item();
    const double height = Canvas::Current().Height();
    hole.setPosition({area.x(), height - area.bottom()});
    hole.setSize(area.size());
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
