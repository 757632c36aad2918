#pragma once
#include "battle/rules/player/RageGauge.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The main role's rage on the screen, and the button of its ultimate. The bar climbs to what `RageGauge` holds.
class PlayerRage : public FrameBehaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* progressbarFill MEMBER progressbarFill)
    Q_PROPERTY(Tessaryn::Picture* rageImage MEMBER rageImage)
    Q_PROPERTY(QQuickItem* rageFrame MEMBER rageFrame)
    Q_PROPERTY(Tessaryn::Picture* rageBg MEMBER rageBg)
    Q_PROPERTY(QQuickText* rageTxt MEMBER rageTxt)
    Q_PROPERTY(QQuickItem* ultimateSkillBtn MEMBER ultimateSkillBtn)

public:
    using FrameBehaviour::FrameBehaviour;
    void Inject(AddressableAssetPool& given) { pool = &given; }

    /// From now on it shows that rage, and the sign of that ultimate.
    void Show(Services::RageGauge& gauge, const QString& ultimateSign);
    Button& UltimateSkillBtn() const { return Node::Of(*ultimateSkillBtn).Get<Button>({}); }

protected:
    void Created() override;
    void EachFrame() override;

private:
    void SetBtnStage();

    Tessaryn::Picture* progressbarFill = nullptr;
    Tessaryn::Picture* rageImage = nullptr;
    QQuickItem* rageFrame = nullptr;
    Tessaryn::Picture* rageBg = nullptr;
    QQuickText* rageTxt = nullptr;
    QQuickItem* ultimateSkillBtn = nullptr;

    AddressableAssetPool* pool = nullptr;
    std::shared_ptr<const Sprite> full;
    std::shared_ptr<const Sprite> normal;
    Services::RageGauge* gauge = nullptr;
    Subscription changes;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
