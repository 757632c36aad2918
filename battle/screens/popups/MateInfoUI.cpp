#include "battle/screens/popups/MateInfoUI.h"

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/BattleEvents.h"
#include "cards/face/CardContent.h"
#include "cards/roles/MateTexts.h"
#include "cards/roles/RoleNames.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_SkillLocalization.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Components;

namespace Components {

void MateInfoUnit::SetData(const Entity& entity, AddressableAssetPool& resLoader) {
    const auto& attr = entity.Get<AttrComponent>();
    if (!attr.Mate) return;
    const BG_Mates& mate = *attr.Mate;
    const BG_Role& role = *attr.Role;
    head->Show(resLoader.TakeAsset<Sprite>(role.f_BasicRole()->f_Icon().address));
    name->setText(NameOf(role));

    combosNeeded = std::max(1, role.f_ComboCount());
    specialsNeeded = role.f_ExComboCount();
    for (const BG_ComboCount* count : mate.f_ComboCount()) {
        if (count->f_ComboType() == ComboType::SelfCombo) specials = std::min(count->f_TotalCount(), specialsNeeded);
        if (count->f_ComboType() == role.f_ComboCountType()) combos = std::min(count->f_TotalCount(), combosNeeded);
    }
    Q_EMIT filled();

    struct Place {
        QQuickText* name;
        Picture* icon;
        QQuickText* words;
    };
    const Place places[] = {
        {skillName, skillIcon, skillDes}, {comboName, comboIcon, comboDes}, {exComboName, exComboIcon, exComboDes}};
    const QList<BG_Skill*> skills = SkillsOf(mate);
    for (qsizetype i = 0; i < 3 && i < skills.size(); ++i) {
        const BG_Skill& skill = *skills[i];
        places[i].name->setText(skill.f_SkillName() ? skill.f_SkillName()->LocalizedValue() : QString());
        places[i].icon->Show(resLoader.TakeAsset<Sprite>(skill.f_SkillIcon().address));
        WriteRules(*places[i].words, skill.f_SkillDesc() ? skill.f_SkillDesc()->LocalizedValue() : QString());
    }
    WriteRules(*comboCount, ComboText(mate));
    WriteRules(*exComboCount, SpecialText(mate));
    MarkNext(mate);
}

void MateInfoUnit::MarkNext(const BG_Mates& mate) {
    bool isFound = false;
    const auto groups = mate.f_MateActionGroups();
    const char* marks[] = {"skillbk/skill/choise", "combobk/combo/choise", "excombobk/excombo/choise"};
    for (int i = 0; i < 3; ++i) {
        const bool isNext = !isFound && i < groups.size() && groups[i]->f_Weight() >= 1;
        Object().Get(QStringLiteral("node/") + QLatin1String(marks[i])).SetActive(isNext);
        isFound |= isNext;
    }
}

}  // namespace Components

namespace UI {

MateInfoUIViewModel::MateInfoUIViewModel(UIManager& uiManager, EventBus& eventSystem,
                                         Services::StageService& stageService,
                                         AddressableAssetPool& addressableAssetPool,
                                         Project::Services::TeachingService& teachingService)
    : ViewModelBase("MateInfoUI", uiManager),
      eventSystem(eventSystem),
      addressableAssetPool(addressableAssetPool),
      teachingService(teachingService) {
    // It may not lie on the result, and on what comes after it.
    subscriptions += eventSystem.Subscribe<Events::BattleUIEvents>([this](const Events::BattleUIEvents& event) {
        if (event.BattleUIEnevt == Enums::BattleUIEvent::Over) this->uiManager.RemovePermanentTopUI(UIName());
    });
    subscriptions +=
        eventSystem.Subscribe<Events::ShowMateInfoPanel>([this, &stageService](const Events::ShowMateInfoPanel& panel) {
            if (!stageService.IsInCombat()) return;
            this->teachingService.Next();
            // One that is open is shown anew, beside the other mate.
            this->uiManager.HideUI(this->uiManager.GetUI(UIName()));
            this->uiManager.ShowUIWithUIStack(UIName(), UIManager::PermanentTop, nullptr, nullptr,
                                              {panel.Role, panel.Place});
        });
}

void MateInfoUIViewModel::SetupModel(MateInfoUIView& view, MateInfoUIModel&) {
    const auto close = [this] { uiManager.RemovePermanentTopUI(UIName()); };
    view.ViewBindingDisposables += view.Mask->Get<Button>({}).OnClick(close);
    // It hangs beside its mate, who moves with the window.
    view.ViewBindingDisposables += Canvas::Current().OnResize(close);
}

void MateInfoUIViewModel::OnEnable(MateInfoUIView& view, MateInfoUIModel&) {
    if (view.Datas().Count() != 2) return;
    Entity* mate = view.Datas().Get<Entity*>(0);
    const QPointF place = view.Datas().Get<QPointF>(1) + QPointF(300, 0);
    view.AllNode->Item().setPosition({place.x(), Canvas::Current().Height() - place.y()});
    view.View().Get<MateInfoUnit>({}).SetData(*mate, addressableAssetPool);
    eventSystem.Publish(Events::SpotlightEvents{mate});
}

void MateInfoUIViewModel::OnDisable(MateInfoUIView& view, MateInfoUIModel& model) {
    ViewModelBase::OnDisable(view, model);
    eventSystem.Publish(Events::SpotlightEvents{});
}

}  // namespace UI

}  // namespace Tessaryn::Oathvane::Game::Battlefield
