#pragma once
#include "battle/screens/events/ScreenEvents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/pictures/Picture.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The arrow from a held card to whom it is meant for: pieces on a bent line that follow the finger. Near a target it
/// snaps to it, and keeps it until the finger is well away. It is armed for one touch: when the finger lifts, it says
/// where it pointed and is gone.
class FingerDrag : public FrameBehaviour {
    Q_OBJECT
    /// One piece, to be made `segment` times; the last one is the head.
    Q_PROPERTY(QQmlComponent* nodeTemplate MEMBER nodeTemplate)
    Q_PROPERTY(float offset MEMBER offset)
    Q_PROPERTY(int segment MEMBER segment)

public:
    using Targets = std::vector<Events::OptionalRoleEvents::Target>;

    using FrameBehaviour::FrameBehaviour;
    void Inject(UIManager& manager, AddressableAssetPool& given) {
        uiManager = &manager;
        pool = &given;
    }

    /// `range` is the square of the distance, in canvas units, within which it snaps.
    void SetStartPos(QPointF canvasPoint, Targets absorbPoints, double range);
    /// For a card that needs no target: it follows the finger unseen.
    void SetNodesActive(bool state);
    /// Gone without a word.
    void CloseDrag();

    /// The finger has lifted: over this target, or over none.
    std::function<void(Node*)> OnReleasedPointer;
    /// The finger was taken away, by the system or by another touch. Nothing is aimed at any more.
    std::function<void()> OnLostPointer;
    std::function<void(Node*)> OnChoosePointer;
    std::function<void(Node*)> OnCancelPointer;

protected:
    void Created() override;
    void EachFrame() override;

private:
    void DragTo(QPointF finger);
    void Place(QPointF end);
    void Snap(QPointF head);
    void ShowSprites(const char* kind);
    bool IsNear(const Node& target, QPointF canvasPoint) const;

    QQmlComponent* nodeTemplate = nullptr;
    float offset = 1;
    int segment = 6;
    UIManager* uiManager = nullptr;
    AddressableAssetPool* pool = nullptr;

    std::vector<Picture*> allSegments;
    Targets absorbObjs;
    double absorbRange = 0;
    QPointF startPos;
    QPointer<Node> closestPoint;
    int touch = 0;  // for which it is armed
    bool isChoosed = false;
    const char* shown = nullptr;
};

/// For systems that have to do with the arrow.
struct BattleDragComponent {
    FingerDrag* Drag = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
