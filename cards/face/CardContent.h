#pragma once
#include "battle/rules/cards/HandCardService.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Writes a text of the rules, whose marks the label knows how to paint.
void WriteRules(QQuickText& label, const QString& text);

/// "white" to "gold", as sprites are called. A quality that cards don't have counts as white.
QString RarityName(NpcQuality quality);

/// What the face of a skill card is made of, as addresses of sprites.
struct SkillPictures {
    explicit SkillPictures(const BG_Skill& skill);
    QString scene;  ///< what the card tells. Without one, an icon stands on a light
    QString icon;
    QString light;  ///< with the edge of the page: its type
    QString frame;  ///< its rarity
    QString board;
};

/// The face of a skill card: light and page edge tell its type, frame and rivets its rarity.
class SetupSkillData : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* scene MEMBER scene)
    Q_PROPERTY(Tessaryn::Picture* skillIcon MEMBER skillIcon)
    Q_PROPERTY(Tessaryn::Picture* skillDecorate MEMBER skillDecorate)
    Q_PROPERTY(Tessaryn::Picture* skillTitle MEMBER skillTitle)
    Q_PROPERTY(QQuickText* skillType MEMBER skillType)
    Q_PROPERTY(QQuickText* skillCost MEMBER skillCost)
    Q_PROPERTY(QQuickText* skillName MEMBER skillName)
    Q_PROPERTY(QQuickText* skillDesc MEMBER skillDesc)
    /// Whether the turn's energy pays for it. Always, outside a battle.
    Q_PROPERTY(bool affordable MEMBER affordable NOTIFY costChanged)
    Q_PROPERTY(int kind MEMBER kind NOTIFY kindChanged)

public:
    using Behaviour::Behaviour;
    void SetData(const BG_Skill& next, Picture* glow, Picture* baseBoard, AddressableAssetPool& pool, int correction,
                 const Services::HandCardService* hand, bool isInBattle);
    /// Asks again what the card costs now, and whether the player can pay it.
    void SetupCostInfo(bool isInBattle);

    /// The card of the battle behind this face. Its price is worked out at every painting, never kept.
    const Services::RuntimeCard* Card = nullptr;

Q_SIGNALS:
    void costChanged();
    void kindChanged();

private:
    Picture* scene = nullptr;
    Picture* skillIcon = nullptr;
    Picture* skillDecorate = nullptr;
    Picture* skillTitle = nullptr;
    QQuickText* skillType = nullptr;
    QQuickText* skillCost = nullptr;
    QQuickText* skillName = nullptr;
    QQuickText* skillDesc = nullptr;
    bool affordable = true;
    int kind = 0;

    Picture* outerGlow = nullptr;
    AddressableAssetPool* addressableAssetPool = nullptr;
    const BG_Skill* skill = nullptr;
    int costCorrection = 0;
    const Services::HandCardService* handCardService = nullptr;
};

/// The face of a mate card: who it is, what it endures, and how its combo comes about.
class SetupRoleData : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* scene MEMBER scene)
    Q_PROPERTY(Tessaryn::Picture* roleLihui MEMBER roleLihui)
    Q_PROPERTY(Tessaryn::Picture* roleDecorate MEMBER roleDecorate)
    Q_PROPERTY(QQuickText* roleName MEMBER roleName)
    Q_PROPERTY(QQuickText* comboText MEMBER comboText)
    Q_PROPERTY(QQuickItem* nPCMask MEMBER nPCMask)
    Q_PROPERTY(QQuickItem* injuryFlag MEMBER injuryFlag)
    Q_PROPERTY(int rarity MEMBER rarity NOTIFY mateChanged)
    Q_PROPERTY(int comboSteps MEMBER comboSteps NOTIFY mateChanged)
    Q_PROPERTY(int inclination MEMBER inclination NOTIFY mateChanged)

public:
    using Behaviour::Behaviour;
    void SetData(const BG_Mates& next, AddressableAssetPool& pool);
    void ShowNPCMask();
    void ShowInjury(bool on);

Q_SIGNALS:
    void mateChanged();

private:
    Picture* scene = nullptr;
    Picture* roleLihui = nullptr;
    Picture* roleDecorate = nullptr;
    QQuickText* roleName = nullptr;
    QQuickText* comboText = nullptr;
    QQuickItem* nPCMask = nullptr;
    QQuickItem* injuryFlag = nullptr;
    int rarity = 0;
    int comboSteps = 0;
    int inclination = 0;
    const BG_Mates* mate = nullptr;
};

/// The face of a relic card, with the uses or days that are left.
class SetupHolyRelicData : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* scene MEMBER scene)
    Q_PROPERTY(Tessaryn::Picture* smoke MEMBER smoke)
    Q_PROPERTY(Tessaryn::Picture* icon MEMBER icon)
    Q_PROPERTY(QQuickItem* tag MEMBER tag)
    Q_PROPERTY(QQuickText* time MEMBER time)
    Q_PROPERTY(QQuickText* desc MEMBER desc)
    Q_PROPERTY(QQuickText* name MEMBER name)
    Q_PROPERTY(int rarity MEMBER rarity NOTIFY rarityChanged)

public:
    using Behaviour::Behaviour;
    /// `times` is what an owned relic has left; negative for one that is on offer.
    void SetData(const BG_HolyRelic& relic, Picture& baseBoard, AddressableAssetPool& pool, int times);

Q_SIGNALS:
    void rarityChanged();

private:
    Picture* scene = nullptr;
    Picture* smoke = nullptr;
    Picture* icon = nullptr;
    QQuickItem* tag = nullptr;
    QQuickText* time = nullptr;
    QQuickText* desc = nullptr;
    QQuickText* name = nullptr;
    int rarity = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
