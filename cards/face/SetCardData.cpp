#include "cards/face/SetCardData.h"

#include "cards/details/CardDetails.h"
#include "tables/BG_Role.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void SetCardData::Created() {
    subscriptions += Node::Of(*removeSkillBtn).Get<Button>({}).OnClick([this] {
        if (OnRemoveSkill) OnRemoveSkill();
    });
    subscriptions += Node::Of(*removeRoleBtn).Get<Button>({}).OnClick([this] {
        if (OnRemoveRole) OnRemoveRole();
    });
}

// --- what it shows

template <class Content>
Content& SetCardData::ShowNode(QPointer<Node>& node, const char* address) {
    if (!node) node = addressableAssetPool->TakeNow(QLatin1String(address), &Node::Of(*context));
    if (!node) throw Fault(QStringLiteral("a card can't be shown without ") + QLatin1String(address));
    for (const auto& other : {cardNode, roleNode, holyRelicNode})
        if (other && other != node) other->SetActive(false);
    node->SetActive(true);
    // What sticks out of the card stays above the mask.
    mask->setParentItem(&node->Get("MaskPlace").Item());
    return node->Get<Content>({});
}

void SetCardData::Begin(NewCardType type, AddressableAssetPool& pool, bool showsDetail, NpcQuality rarity,
                        const char* maskSprite) {
    tweens->KillOf(Object());
    Node::Of(*inTeam).SetActive(false);
    Node::Of(*outerGlow).SetActive(false);
    Node::Of(*roleHP->parentItem()).SetActive(type == NewCardType::RoleCard);
    addressableAssetPool = &pool;
    isShowDetail = showsDetail;
    cardType = type;
    quality = rarity;
    HandIndex = 0;
    RuntimeCard = nullptr;
    mask->Show(pool.TakeAsset<Sprite>(QStringLiteral("Card.spriteatlas[%1]").arg(QLatin1String(maskSprite))));
}

void SetCardData::SetData(const BG_Skill& skill, AddressableAssetPool& pool, const Options& options) {
    Begin(NewCardType::SkillCard, pool, options.isShowDetail, skill.f_Quality(), "Mask_Skill");
    Skill = &skill;
    RuntimeCard = options.card;
    if (options.card) HandIndex = options.card->HandIndex;
    auto& face = ShowNode<SetupSkillData>(cardNode, "skillNode.prefab");
    LeaveFree(0);
    face.Card = options.card;
    face.SetData(skill, outerGlow, baseBoard, pool, options.costCorrection, options.hand, options.isInBattle);
}

void SetCardData::SetData(const BG_Mates& mate, AddressableAssetPool& pool, bool showsDetail) {
    Begin(NewCardType::RoleCard, pool, showsDetail, mate.f_Role()->f_NpcQuality(), "Mask_Role");
    removeText->setText(LanguageRows::DismissMate->LocalizedValue());
    Mate = &mate;
    baseBoard->Show(pool.TakeAsset<Sprite>(QStringLiteral("Card.spriteatlas[Cardcharacter_img_board]")));
    auto& face = ShowNode<SetupRoleData>(roleNode, "roleNode.prefab");
    face.SetData(mate, pool);
    face.ShowInjury(false);
    roleHP->setText(QString::number(mate.f_CurHP()));
}

void SetCardData::SetData(const BG_HolyRelic& relic, AddressableAssetPool& pool, bool showsDetail) {
    Begin(NewCardType::HolyRelicCard, pool, showsDetail, relic.f_Quality(), "Mask_HolyRelic");
    IsNew = true;
    constexpr int fresh = -1;
    FillRelic(relic, fresh);
}

void SetCardData::SetData(const BG_ActiveHolyRelic& relic, AddressableAssetPool& pool, bool showsDetail) {
    Begin(NewCardType::ActiveHolyRelicCard, pool, showsDetail, relic.f_Relic()->f_Quality(), "Mask_HolyRelic");
    ActiveHolyRelic = &relic;
    IsNew = false;
    FillRelic(*relic.f_Relic(), relic.f_Layer());
}

void SetCardData::FillRelic(const BG_HolyRelic& relic, int times) {
    removeText->setText(LanguageRows::DiscardRelic->LocalizedValue());
    HolyRelic = &relic;
    ShowNode<SetupHolyRelicData>(holyRelicNode, "holyRelicNode.prefab")
        .SetData(relic, *baseBoard, *addressableAssetPool, times);
}

void SetCardData::SetDataOf(const SetCardData& other, AddressableAssetPool& pool) {
    switch (other.cardType) {
        case NewCardType::SkillCard:
            return SetData(*other.Skill, pool);
        case NewCardType::RoleCard:
            return SetData(*other.Mate, pool);
        case NewCardType::HolyRelicCard:
            return SetData(*other.HolyRelic, pool);
        case NewCardType::ActiveHolyRelicCard:
            return SetData(*other.ActiveHolyRelic, pool);
    }
}

void SetCardData::SetupCardCost(bool isInBattle) {
    if (cardNode) cardNode->Get<SetupSkillData>({}).SetupCostInfo(isInBattle);
}

Task<> SetCardData::OnceMate(std::function<void(SetupRoleData&)> work) {
    if (!roleNode) co_await Loop().Until([this] { return !roleNode.isNull(); });
    work(roleNode->Get<SetupRoleData>({}));
}

void SetCardData::LeaveFree(double width, double height) {
    if (!cardNode) return;
    cardNode->Item().setProperty("free", width);
    cardNode->Item().setProperty("foot", height);
}

void SetCardData::ShowInjury(bool on) {
    tasks.Run(OnceMate([on](SetupRoleData& face) { face.ShowInjury(on); }));
}

void SetCardData::ShowNPCMask() {
    tasks.Run(OnceMate([](SetupRoleData& face) { face.ShowNPCMask(); }));
}

void SetCardData::PlayParticle() {
    addressableAssetPool->TakeNow(QStringLiteral("CardParticle_%1.prefab").arg(RarityName(quality)),
                                  &Node::Of(*particle));
    Node::Of(*particle).SetActive(true);
}

// --- keyword boxes

void SetCardData::ShowCardDetail() {
    HideDetail();
    Node& panel = Node::Of(*detail);
    panel.SetActive(true);
    if (cardType == NewCardType::RoleCard) {
        if (!roleDetailObj) roleDetailObj = addressableAssetPool->TakeNow(QStringLiteral("RoleDetail.prefab"), &panel);
        if (!roleDetailObj) return;
        roleDetailObj->SetActive(true);
        roleDetailObj->Get<SetRoleDetail>({}).SetInfo(*Mate, *addressableAssetPool);
        SetPosition({&roleDetailObj->Item()});
        return;
    }
    CreateDetail(cardType == NewCardType::SkillCard ? Skill->f_KeyWords() : HolyRelic->f_keywords());
}

void SetCardData::CreateDetail(const QList<BG_KeyWords*>& rows) {
    Node& panel = Node::Of(*detail);
    std::vector<QQuickItem*> boxes;
    for (std::size_t i = 0; i < std::size_t(rows.size()); ++i) {
        if (i == detailObjList.size())
            detailObjList.push_back(addressableAssetPool->TakeNow(QStringLiteral("Detail.prefab"), &panel));
        Node* box = detailObjList[i];
        if (!box) continue;
        box->SetActive(true);
        box->Get<SetDetail>({}).SetData(*rows[qsizetype(i)]);
        boxes.push_back(&box->Item());
    }
    SetPosition(boxes);
}

void SetCardData::SetPosition(const std::vector<QQuickItem*>& boxes) {
    constexpr double gap = 12, edge = 12, aside = 22;
    const QSizeF screen = Canvas::Current().Size();
    const QSizeF card = QSizeF(Item().width(), Item().height()) * std::max(1.0, Object().Scale());
    const QPointF middle = Object().Place();
    const double cardTop = screen.height() - middle.y() - card.height() / 2;  // down from the edge of the screen

    // One below the other from the card's upper edge; what would reach too deep rises beside and above the card.
    double width = 0;
    for (std::size_t i = 0; i < boxes.size();) {
        std::size_t end = i;
        double height = -gap;
        while (end < boxes.size() && (end == i || height + gap + boxes[end]->height() <= screen.height() - 2 * edge))
            height += gap + boxes[end++]->height();
        double y = std::max(edge, std::min(cardTop, screen.height() - edge - height)) - cardTop;
        if (i > 0) width += gap;
        for (; i < end; ++i) {
            boxes[i]->setPosition({width, y});
            y += boxes[i]->height() + gap;
        }
        width += boxes[end - 1]->width();
    }
    const double right = middle.x() + card.width() / 2 + aside, left = middle.x() - card.width() / 2 - aside - width;
    const double x = right + width <= screen.width() - edge ? right : std::max(edge, left);
    detail->setX((x - middle.x() + card.width() / 2) / std::max(1.0, Object().Scale()));
}

void SetCardData::HideDetail() {
    Node::Of(*detail).SetActive(false);
    if (roleDetailObj) roleDetailObj->SetActive(false);
    for (const auto& box : detailObjList)
        if (box) box->SetActive(false);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
