#include "campaign/lessons/HollowMask.h"

#include <QRegularExpression>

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

std::vector<Node*> LessonHole::ObjectsOf(const QString& path) {
    const qsizetype end = path.indexOf(QRegularExpression(QStringLiteral("[?#*]")));
    Node* object = Canvas::Current().Find(path.left(end));
    if (!object || !object->IsShown()) return {};
    if (end < 0) return {object};

    std::vector<Node*> active = object->Children();
    std::erase_if(active, [](const Node* child) { return !child->IsActive(); });
    const QString word = path.mid(end + 1);
    if (path[end] == u'*') return active;
    if (path[end] == u'#') {
        const std::size_t place = word.toUInt();
        return place > 0 && place <= active.size() ? std::vector<Node*>{active[place - 1]} : std::vector<Node*>();
    }
    const QStringList kinds = word == u"quest" ? QStringList{"quest", "elite", "boss"} : QStringList{word};
    for (Node* child : active)
        if (kinds.contains(child->Item().property("kind").toString())) return {child};
    return {};
}

void LessonHole::EachFrame() {
    QRectF area;
    for (const QString& path : of)
        for (const Node* object : ObjectsOf(path)) area = area.united(object->Area());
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
