#include "campaign/camp/mercenary/SetMateInfo.h"

#include "cards/roles/IdleFigure.h"
#include "cards/roles/MateTexts.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::World::Components {

void SetMateInfo::Setup(const BG_Role& next, int moreHp) {
    role = &next;
    Node::Of(*SkillDetail).SetActive(false);
    const BG_RoleGrow* growth = next.f_RoleGrow().value(0);
    HP->setText(QStringLiteral("%1/%1").arg(growth ? growth->f_HP() + moreHp : 0));
    ShowInclination(next.f_NPCInclination());

    if (const BG_BasicRole* look = next.f_BasicRole()) {
        if (look->f_ModelRes().address.isEmpty())
            LogInfo(next.f_name() + QStringLiteral("的ModelRes字段未配置！"));
        else {
            Icon->Show(pool->TakeAsset<Sprite>(look->f_ModelRes().address));
            Project::Components::PlayIdle(Node::Of(*Icon).Get<ClipPlayer>({}), *look, *pool);
        }
        if (look->f_ImgNormal().address.isEmpty())
            LogInfo(next.f_name() + QStringLiteral("的ImgNormal字段未配置！"));
        else
            Lihui->Show(pool->TakeAsset<Sprite>(look->f_ImgNormal().address));
    }

    SetupSkill(Battlefield::Components::AllSkillsOf(growth));
}

void SetMateInfo::ShowInclination(NPCInclination inclination) {
    struct Look {
        QString text;
        const char* sprite = "";
    };
    const Look look = [&]() -> Look {
        switch (inclination) {
            case NPCInclination::Attack:
                return {LanguageRows::InclinationAttack->LocalizedValue(), "01"};
            case NPCInclination::Defence:
                return {LanguageRows::InclinationDefence->LocalizedValue(), "03"};
            case NPCInclination::Healing:
                return {LanguageRows::InclinationHealing->LocalizedValue(), "02"};
            default:
                return {};
        }
    }();
    Bias->setText(look.text);
    BiasRes->Show(
        *look.sprite
            ? pool->TakeAsset<Sprite>(
                  QStringLiteral("Team.spriteatlas[NewTeam_img_detaildefinition%1]").arg(QLatin1String(look.sprite)))
            : nullptr);
}

void SetMateInfo::SetupSkill(const QList<BG_Skill*>& list) {
    const auto slots = Node::Of(*Skills).Children();
    for (std::size_t place = 0; place < slots.size(); ++place) {
        const bool isThere = qsizetype(place) < list.size();
        slots[place]->SetActive(isThere);
        if (isThere) SetSkillInfo(list, int(place));
    }
}

void SetMateInfo::SetSkillInfo(const QList<BG_Skill*>& list, int place) {
    Node& slot = *Node::Of(*Skills).Children()[std::size_t(place)];
    const BG_Skill& skill = *list[place];
    slot.Get<Picture>("Mask/SkillIcon").Show(pool->TakeAsset<Sprite>(skill.f_SkillIcon().address));
    auto& touch = slot.Get<ButtonEvents>({});
    touch.OnPress = [this, &slot, &skill] {
        slot.Item().setProperty("held", true);
        UpdateSkillDesc(slot.Get("DescTrans"), skill);
    };
    touch.OnOut = [this, &slot] {
        slot.Item().setProperty("held", false);
        Node::Of(*SkillDetail).SetActive(false);
    };
}

void SetMateInfo::UpdateSkillDesc(Node& anchor, const BG_Skill& skill) {
    Node& words = Node::Of(*SkillDetail);
    words.MoveUnder(anchor, Node::Keep::Values);
    words.SetActive(true);
    words.Get<Battlefield::Components::SkillDetail>({}).UpDateSkillDetail(*role, skill, *pool);
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
