#pragma once
#include "cards/details/CardDetails.h"
#include "engine/canvas/widgets/ButtonHelpers.h"
#include "engine/motion/clips/ClipPlayer.h"

namespace Tessaryn::Oathvane::Game::World::Components {

/// Tells who a mate is before one hires him: how he stands in the line, what he is good at, and his skills, each of
/// which explains itself while it is held.
class SetMateInfo : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* icon MEMBER Icon)
    Q_PROPERTY(Tessaryn::Picture* biasRes MEMBER BiasRes)
    Q_PROPERTY(QQuickText* bias MEMBER Bias)
    Q_PROPERTY(QQuickText* hp MEMBER HP)
    Q_PROPERTY(Tessaryn::Picture* lihui MEMBER Lihui)
    Q_PROPERTY(QQuickItem* skills MEMBER Skills)  ///< its slots lie in it
    Q_PROPERTY(QQuickItem* skillDetail MEMBER SkillDetail)

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& given) { pool = &given; }

    /// Talents may give whoever joins more hit points.
    void Setup(const BG_Role& role, int moreHp);

private:
    void ShowInclination(NPCInclination inclination);
    void SetupSkill(const QList<BG_Skill*>& list);
    void SetSkillInfo(const QList<BG_Skill*>& list, int place);
    void UpdateSkillDesc(Node& anchor, const BG_Skill& skill);

    Picture* Icon = nullptr;
    Picture* BiasRes = nullptr;
    QQuickText* Bias = nullptr;
    QQuickText* HP = nullptr;
    Picture* Lihui = nullptr;
    QQuickItem* Skills = nullptr;
    QQuickItem* SkillDetail = nullptr;
    AddressableAssetPool* pool = nullptr;
    const BG_Role* role = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::Components
