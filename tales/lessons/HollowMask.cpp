#include "tales/lessons/HollowMask.h"

#include <QRegularExpression>
#include <algorithm>

#include "engine/canvas/widgets/Buttons.h"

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
    static const QRegularExpression form(QStringLiteral("^([^?#*]+)([?#*]?)([^/]*)/?(.*)$"));
    const auto parts = form.match(path);
    const QString sign = parts.captured(2), word = parts.captured(3), below = parts.captured(4);
    Node* object = Canvas::Current().Find(sign.isEmpty() ? path : parts.captured(1));
    if (!object || !object->Item().isVisible()) return {};
    if (sign.isEmpty()) return {object};

    const QStringList kinds = word == u"quest" ? QStringList{"quest", "elite", "boss"} : QStringList{word};
    std::vector<Node*> found;
    std::size_t place = 0;
    for (Node* child : object->Children()) {
        if (!child->IsActive()) continue;
        ++place;
        const bool isMeant = sign == u"*"   ? true
                             : sign == u"#" ? place == word.toUInt()
                                            : kinds.contains(child->Item().property("kind").toString());
        // No finger reaches a place that lies outside the view: its pointer at the edge does.
        if (!isMeant || child->Item().property("away").toBool()) continue;
        Node* meant = below.isEmpty() ? child : child->Find(below);
        if (meant && meant->Item().isVisible()) found.push_back(meant);
        if (sign != u"*") break;
    }
    return found;
}

bool LessonHole::IsFree(Node& object) const {
    const auto buttons = object.All<Button>(false);
    const auto isOn = [](const Button* button) { return button->IsInteractable(); };
    if (pressed && !buttons.empty() && std::none_of(buttons.begin(), buttons.end(), isOn)) return false;
    return Canvas::Current().Pointer().Reaches(object, object.Area().center(), Object().Parent());
}

void LessonHole::EachFrame() {
    QRectF area;
    // What the finger has taken up stays found, wherever it goes.
    bool isFree = !(pressed || uncovered) || (found && Canvas::Current().Pointer().TouchCount() > 0);
    for (const QString& path : of)
        for (Node* object : ObjectsOf(path)) {
            area = area.united(object->Area());
            isFree = isFree || IsFree(*object);
        }
    if (!isFree) area = {};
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
    area.setBottom(std::min(area.bottom(), height - below));
    hole.setPosition({area.x(), height - area.bottom()});
    hole.setSize(area.size());
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
