#include "battle/screens/player/PlayerRage.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void PlayerRage::Created() {
    full = pool->TakeAsset<Sprite>(QStringLiteral("Imgs.spriteatlas[Newbattle_img_board02_ultfull]"));
    normal = pool->TakeAsset<Sprite>(QStringLiteral("Imgs.spriteatlas[Newbattle_img_board02_ult]"));
}

void PlayerRage::Show(Services::RageGauge& shown, const QString& ultimateSign) {
    gauge = &shown;
    rageImage->Show(pool->TakeAsset<Sprite>(ultimateSign));
    changes = gauge->Changed.Add([this] { SetBtnStage(); });
    SetBtnStage();
}

void PlayerRage::EachFrame() {
    if (gauge && gauge->Climb()) SetBtnStage();
}

void PlayerRage::SetBtnStage() {
    const bool isFull = gauge->IsFull();
    Node::Of(*rageImage).SetActive(isFull);
    Node::Of(*rageFrame).SetActive(isFull);
    rageTxt->setText(QStringLiteral("%1%").arg(gauge->Percent()));
    progressbarFill->SetFill(gauge->Fill());
    rageBg->Show(gauge->IsReady() ? full : normal);
    UltimateSkillBtn().SetInteractable(gauge->IsReady());
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
