#include "menus/deck/PlayerSkills.h"

#include "run/Run.h"
#include "run/camp/CardRemoval.h"
#include "run/events/StatusEvents.h"
#include "shell/audio/AudioManager.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

namespace Run = Battlefield::Run;
using Battlefield::Components::CardRows;

namespace {

constexpr double BurnSeconds = 0.5;
constexpr double Zoomed = 1.6;

}  // namespace

void PlayerSkills::Created() {
    Detail().SetCloseClick();
}

Battlefield::Components::ShowDetail& PlayerSkills::Detail() const {
    return Node::Of(*DetailPanel).Get<Battlefield::Components::ShowDetail>({});
}

void PlayerSkills::SetupData(QList<BG_Skill*> list, Enums::SkillUIType type) {
    shown = std::move(list);
    mode = type;
    SkillNumber->setText(QString::number(shown.size()));
    Object().Get<CardRows>({}).Show(int(shown.size()), [this](int place, SetCardData& face) {
        const BG_Skill* skill = shown.value(place);
        face.Object().SetActive(skill);
        if (!skill) return;
        face.SetData(*skill, *pool);
        face.Object().Get<Battlefield::Components::CardEvents>({}).OnClick = [this, &face, place] {
            ShowDetail(face, place);
        };
    });
}

void PlayerSkills::CloseDetail() {
    Detail().ResetData();
}

// --- forgetting a card

int PlayerSkills::Price() const {
    return Services::CardRemoval(*cultivateService).Price();
}

void PlayerSkills::ShowDetail(SetCardData& card, int place) {
    if (mode == Enums::SkillUIType::Show) return Detail().SetDetailInfo(card, *pool);
    // Its face may show another card by then: the rows follow the window.
    Detail().OnButtonClick = [this, place](SetCardData&) { Destroy(place); };
    Detail().SetDetailInfo(card, *pool,
                           {.name = QStringLiteral("Common_btn03"),
                            .ornament = QStringLiteral("Carddetail_img_decoration02"),
                            .text = LanguageRows::RemoveCard->LocalizedValue(),
                            .price = Price()});
}

void PlayerSkills::Destroy(int place) {
    BG_Skill* skill = shown.value(place);
    if (!skill || !Services::CardRemoval(*cultivateService).Remove(*skill)) return;
    shown[place] = nullptr;
    Object().Get<RecyclingList>({}).Refresh();
    SkillNumber->setText(QString::number(Run::BasicData().f_Skill().size()));
    Burn(*skill);
    events->Publish(Events::StatusEventClass{Events::StatusEvent::Update});
    if (OnRemoved) OnRemoved();
}

void PlayerSkills::Burn(const BG_Skill& skill) {
    AudioManager::Instance().PlaySound(QStringLiteral("CardBurn"));
    Node& card = Node::Of(*burning);
    card.SetActive(true);
    card.Get<SetCardData>({}).SetData(skill, *pool);
    card.SetPlace(Node::Of(*DetailPanel).Get("Center").Place());
    card.SetScale(Zoomed);
    tweens->Move(card, Node::Of(*fire).Place(), BurnSeconds).Ease(QEasingCurve::InCubic);
    tweens->Scale(card, 0.05, BurnSeconds).Ease(QEasingCurve::InCubic).OnEnd([&card] { card.SetActive(false); });
}

void PlayerSkills::BottomHintAnimate() {
    hint.Kill();
    Node::Of(*BottomHint).SetActive(true);
    hint = tweens->Row();
    for (QQuickItem* part : {BottomHintImage1, BottomHintImage2, static_cast<QQuickItem*>(BottomHintText)}) {
        part->setOpacity(1);
        hint.At(1, tweens->Fade(Node::Of(*part), 0, 0.5));
    }
    hint.OnEnd([this] { Node::Of(*BottomHint).SetActive(false); });
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
