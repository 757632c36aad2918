#include "battle/screens/player/FingerDrag.h"

#include <QQmlComponent>
#include <cmath>

#include "battle/rules/components/RoleComponents.h"
#include "engine/canvas/PhysicUtility.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

constexpr const char* AtNobody = "n";
constexpr const char* AtFriend = "friend";
constexpr const char* AtEnemy = "enemy";
constexpr double TurnsOver = 160;  // canvas units on both sides of the card

double SquaredLength(QPointF way) {
    return QPointF::dotProduct(way, way);
}

}  // namespace

void FingerDrag::Created() {
    for (int i = 0; i < segment; ++i) {
        auto* piece = qobject_cast<Picture*>(nodeTemplate->create(qmlContext(&Item())));
        if (!piece) throw Fault(QStringLiteral("the arrow has no pieces: ") + nodeTemplate->errorString());
        piece->setParentItem(&Item());
        piece->setParent(&Item());
        piece->setScale(i == segment - 1 ? 1 : 0.72 + 0.08 * i);
        allSegments.push_back(piece);
    }
    ShowSprites(AtNobody);
    SetNodesActive(false);
}

void FingerDrag::ShowSprites(const char* kind) {
    if (std::exchange(shown, kind) == kind) return;
    for (Picture* piece : allSegments) {
        const QString part = piece == allSegments.back() ? QStringLiteral("head") : QStringLiteral("bone");
        piece->Show(pool->TakeAsset<Sprite>(
            QStringLiteral("BuffIcon.spriteatlas[Newbattle_img_keel%1_%2]").arg(part, QLatin1String(kind))));
    }
}

void FingerDrag::SetStartPos(QPointF canvasPoint, Targets absorbPoints, double range) {
    startPos = canvasPoint;
    absorbObjs = std::move(absorbPoints);
    absorbRange = range;
    closestPoint = nullptr;
    touch = Canvas::Current().Pointer().Touch();
    isChoosed = true;
    ShowSprites(AtNobody);
    SetNodesActive(true);
    Object().BringToFront();
    DragTo(Canvas::Current().Pointer().Place());
}

void FingerDrag::SetNodesActive(bool state) {
    for (Picture* piece : allSegments) piece->setVisible(state);
}

void FingerDrag::CloseDrag() {
    isChoosed = false;
    SetNodesActive(false);
    closestPoint = nullptr;
}

void FingerDrag::EachFrame() {
    if (!isChoosed) return;
    const PointerRouter& pointer = Canvas::Current().Pointer();
    if (pointer.TouchCount() == 1 && pointer.Touch() == touch) return DragTo(pointer.Place());
    const QPointer<Node> target = closestPoint;
    const bool isLost = pointer.Touch() != touch || pointer.WasLost();
    CloseDrag();
    // Whoever is told may empty both.
    const auto lost = OnLostPointer;
    const auto released = OnReleasedPointer;
    if (isLost && lost) lost();
    if (!isLost && released) released(target);
}

bool FingerDrag::IsNear(const Node& target, QPointF canvasPoint) const {
    return SquaredLength(target.Place() - canvasPoint) < absorbRange;
}

void FingerDrag::DragTo(QPointF finger) {
    if (closestPoint && IsNear(*closestPoint, finger)) return Place(closestPoint->Place());
    if (Node* left = std::exchange(closestPoint, nullptr); left && OnCancelPointer) OnCancelPointer(left);
    Place(finger);
    Snap(finger);
}

void FingerDrag::Place(QPointF end) {
    // It bends away from the side to which it points: straight above the card it turns over, and there it is straight.
    const double bend = offset * std::min(1.0, std::abs(end.x() - startPos.x()) / TurnsOver);
    const auto points = PhysicUtility::GetBezier(uiManager->UIToWorldPosition(startPos),
                                                 uiManager->UIToWorldPosition(end), segment - 1, float(bend));
    double turn = 0;
    for (std::size_t i = 0; i < allSegments.size(); ++i) {
        const QPointF place = uiManager->WorldToUIPosition(points[i]);
        // Each points to the next one; the head as the one before it.
        if (i + 1 < allSegments.size()) {
            const QPointF way = uiManager->WorldToUIPosition(points[i + 1]) - place;
            if (!way.isNull()) turn = std::atan2(way.x(), way.y()) * 180 / M_PI;
        }
        QQuickItem& piece = *allSegments[i];
        piece.setPosition({place.x() - piece.width() / 2, Canvas::Current().Height() - place.y() - piece.height() / 2});
        piece.setRotation(turn);
    }
}

void FingerDrag::Snap(QPointF head) {
    for (const auto& target : absorbObjs) {
        if (!target.Image || !target.Image->IsShown() || !IsNear(*target.Image, head)) continue;
        closestPoint = target.Image;
        ShowSprites(target.Role && target.Role->Has<EnemyComponent>() ? AtEnemy : AtFriend);
        if (OnChoosePointer) OnChoosePointer(closestPoint);
        return;
    }
    ShowSprites(AtNobody);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
