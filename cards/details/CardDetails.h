#pragma once
#include "cards/face/CardContent.h"
#include "cards/face/SetCardData.h"
#include "tables/BG_KeyWords.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// One box that explains: a keyword, or a skill with its icon. It is as high as its words need.
class SetDetail : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickText* name MEMBER name)
    Q_PROPERTY(QQuickText* desc MEMBER desc)
    Q_PROPERTY(QQuickItem* skillNode MEMBER skillNode)
    Q_PROPERTY(Tessaryn::Picture* skillIcon MEMBER skillIcon)
    /// The keyword that it explains, by its key, and the picture that a buff of that name has.
    Q_PROPERTY(QString keyword MEMBER keyword NOTIFY keywordChanged)
    Q_PROPERTY(QString buffImage MEMBER buffImage NOTIFY keywordChanged)

public:
    using Behaviour::Behaviour;
    void SetData(const BG_KeyWords& word);
    void SetData(const BG_Skill& skill);

Q_SIGNALS:
    void keywordChanged();

private:
    void SetSize();

    QString keyword;
    QString buffImage;

    QQuickText* name = nullptr;
    QQuickText* desc = nullptr;
    QQuickItem* skillNode = nullptr;
    Picture* skillIcon = nullptr;
};

/// The box beside a mate card: hit points, and the three skills with what sets them off.
class SetRoleDetail : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* hpBar MEMBER hpBar)
    Q_PROPERTY(QQuickText* hpText MEMBER hpText)
    Q_PROPERTY(QQuickItem* injuryMask MEMBER injuryMask)
    Q_PROPERTY(QQuickText* skillName MEMBER skillName)
    Q_PROPERTY(QQuickText* skillDesc MEMBER skillDesc)
    Q_PROPERTY(Tessaryn::Picture* skillIcon MEMBER skillIcon)
    Q_PROPERTY(QQuickItem* skillChoise MEMBER skillChoise)
    Q_PROPERTY(QQuickText* comboName MEMBER comboName)
    Q_PROPERTY(QQuickText* comboDesc MEMBER comboDesc)
    Q_PROPERTY(QQuickText* comboCount MEMBER comboCount)
    Q_PROPERTY(Tessaryn::Picture* comboIcon MEMBER comboIcon)
    Q_PROPERTY(QQuickItem* comboChoise MEMBER comboChoise)
    Q_PROPERTY(QQuickText* exComboName MEMBER exComboName)
    Q_PROPERTY(QQuickText* exComboDesc MEMBER exComboDesc)
    Q_PROPERTY(QQuickText* exComboCount MEMBER exComboCount)
    Q_PROPERTY(Tessaryn::Picture* exComboIcon MEMBER exComboIcon)
    Q_PROPERTY(QQuickItem* exComboChoise MEMBER exComboChoise)

public:
    using Behaviour::Behaviour;
    void SetInfo(const BG_Mates& mate, AddressableAssetPool& pool);

private:
    QQuickItem* hpBar = nullptr;
    QQuickText* hpText = nullptr;
    QQuickItem* injuryMask = nullptr;
    QQuickText* skillName = nullptr;
    QQuickText* skillDesc = nullptr;
    Picture* skillIcon = nullptr;
    QQuickItem* skillChoise = nullptr;
    QQuickText* comboName = nullptr;
    QQuickText* comboDesc = nullptr;
    QQuickText* comboCount = nullptr;
    Picture* comboIcon = nullptr;
    QQuickItem* comboChoise = nullptr;
    QQuickText* exComboName = nullptr;
    QQuickText* exComboDesc = nullptr;
    QQuickText* exComboCount = nullptr;
    Picture* exComboIcon = nullptr;
    QQuickItem* exComboChoise = nullptr;
};

/// One skill of a mate as a row: name, icon, mark of combo or special skill, how far it has come, and what it does.
class SkillDetail : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void UpDateSkillDetail(const BG_Mates& mate, const BG_Skill& skill, AddressableAssetPool& pool);
    void UpDateSkillDetail(const BG_Role& role, const BG_Skill& skill, AddressableAssetPool& pool);

private:
    void Fill(const BG_Skill& skill, qsizetype place, const QString& combo, const QString& special,
              AddressableAssetPool& pool);
};

/// The icon of a skill with a box that opens while it is held.
class NPCSkillInit : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* icon MEMBER icon)
    Q_PROPERTY(QQuickItem* bG MEMBER bG)
    Q_PROPERTY(QQuickItem* effect MEMBER effect)
    Q_PROPERTY(QQuickText* name MEMBER name)
    Q_PROPERTY(QQuickText* desc MEMBER desc)

public:
    using Behaviour::Behaviour;
    void SetSkillInfo(const BG_Skill& skill);
    void SetEffect(const BG_Skill& skill);
    Q_INVOKABLE void LongPress(bool starts) { Node::Of(*effect).SetActive(starts); }

private:
    Picture* icon = nullptr;
    QQuickItem* bG = nullptr;
    QQuickItem* effect = nullptr;
    QQuickText* name = nullptr;
    QQuickText* desc = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
