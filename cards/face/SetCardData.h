#pragma once
#include "cards/face/CardContent.h"
#include "cards/face/PointerAdapters.h"
#include "engine/motion/Tweens.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_KeyWords.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

enum class NewCardType { SkillCard = 1, RoleCard = 2, HolyRelicCard = 3, ActiveHolyRelicCard = 4 };

/// The one card face of the game: hand, piles, shop, pub, rewards, deck and camp all show "NewCard.prefab" and fill it
/// by `SetData`. A face is used again and again; it shows whatever it was filled with last.
///
///     card.SetData(skill, pool);
class SetCardData : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* particle MEMBER particle)
    Q_PROPERTY(Tessaryn::Picture* outerGlow MEMBER outerGlow)
    Q_PROPERTY(Tessaryn::Picture* baseBoard MEMBER baseBoard)
    Q_PROPERTY(QQuickItem* context MEMBER context)
    Q_PROPERTY(QQuickText* removeText MEMBER removeText)
    Q_PROPERTY(Tessaryn::Picture* mask MEMBER mask)
    Q_PROPERTY(QQuickItem* detail MEMBER detail)
    Q_PROPERTY(QQuickItem* inTeam MEMBER inTeam)
    Q_PROPERTY(QQuickText* roleHP MEMBER roleHP)
    Q_PROPERTY(QQuickItem* removeSkillBtn MEMBER removeSkillBtn)
    Q_PROPERTY(QQuickItem* removeRoleBtn MEMBER removeRoleBtn)
    Q_PROPERTY(bool raised READ IsRaised NOTIFY raisedChanged)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& moving, AddressableAssetPool& pool) {
        tweens = &moving;
        addressableAssetPool = &pool;
    }

    struct Options {
        bool isShowDetail = false;  ///< the finger opens the keyword boxes
        int costCorrection = 0;
        bool isInBattle = false;                          ///< the cost tells whether the turn's energy pays for it
        const Services::RuntimeCard* card = nullptr;      ///< the card of the battle behind it
        const Services::HandCardService* hand = nullptr;  ///< knows its price
    };
    /// Filling a face ends whatever was moving it.
    void SetData(const BG_Skill& skill, AddressableAssetPool& pool, const Options& options);
    void SetData(const BG_Skill& skill, AddressableAssetPool& pool) { SetData(skill, pool, Options()); }
    void SetData(const BG_Mates& mate, AddressableAssetPool& pool, bool showsDetail = false);
    void SetData(const BG_HolyRelic& relic, AddressableAssetPool& pool, bool showsDetail = false);
    void SetData(const BG_ActiveHolyRelic& relic, AddressableAssetPool& pool, bool showsDetail = false);
    /// The same as another face.
    void SetDataOf(const SetCardData& other, AddressableAssetPool& pool);

    /// Paints the cost anew: energy or price have changed.
    void SetupCardCost(bool isInBattle);
    /// Both wait until the face shows a mate.
    void ShowInjury(bool on);
    void ShowNPCMask();
    /// A burst of light in the colour of its rarity.
    void PlayParticle();
    void SetMask(bool on) { Node::Of(*mask).SetActive(on); }
    void ShowInTeam(bool on) { Node::Of(*inTeam).SetActive(on); }
    /// In a light of its own: the finger is on it, or holds it.
    void SetRaised(bool on) {
        if (std::exchange(isRaised, on) != on) Q_EMIT raisedChanged();
    }
    bool IsRaised() const { return isRaised; }
    /// How much of it is seen in the hand, of 300 x 430: its right neighbour lies on the rest, its foot is below the
    /// screen. There it tells what it can. Filling the face forgets it.
    void LeaveFree(double width, double height = 430);

    /// The boxes beside it that explain its keywords, or the mate's skills.
    void ShowCardDetail();
    void HideDetail();

    NewCardType cardType = NewCardType::SkillCard;
    const BG_Skill* Skill = nullptr;
    const BG_Mates* Mate = nullptr;
    const BG_HolyRelic* HolyRelic = nullptr;
    const BG_ActiveHolyRelic* ActiveHolyRelic = nullptr;
    const Services::RuntimeCard* RuntimeCard = nullptr;
    bool isShowDetail = false;  ///< the finger opens the keyword boxes
    bool IsNew = true;
    bool IsClick = false;  ///< for the screens that use it
    int Index = 0;         ///< its slot: the place among its siblings to which it returns
    int HandIndex = 0;     ///< names the card in the hand
    std::function<void()> OnRemoveSkill;
    std::function<void()> OnRemoveRole;

Q_SIGNALS:
    void raisedChanged();

protected:
    void Created() override;

private:
    /// The node of one kind, made on first use; the others are hidden.
    template <class Content>
    Content& ShowNode(QPointer<Node>& node, const char* address);
    void Begin(NewCardType type, AddressableAssetPool& pool, bool showsDetail, NpcQuality rarity,
               const char* maskSprite);
    void FillRelic(const BG_HolyRelic& relic, int times);
    void CreateDetail(const QList<BG_KeyWords*>& rows);
    /// Beside the card, in as few columns as the screen is high enough for, and wholly on it.
    void SetPosition(const std::vector<QQuickItem*>& boxes);
    Task<> OnceMate(std::function<void(SetupRoleData&)> work);

    QQuickItem* particle = nullptr;
    Picture* outerGlow = nullptr;
    Picture* baseBoard = nullptr;
    QQuickItem* context = nullptr;
    QQuickText* removeText = nullptr;
    Picture* mask = nullptr;
    QQuickItem* detail = nullptr;
    QQuickItem* inTeam = nullptr;
    QQuickText* roleHP = nullptr;
    QQuickItem* removeSkillBtn = nullptr;
    QQuickItem* removeRoleBtn = nullptr;

    Tweens* tweens = nullptr;
    AddressableAssetPool* addressableAssetPool = nullptr;
    Subscriptions subscriptions;
    Tasks tasks;

    QPointer<Node> cardNode;
    QPointer<Node> roleNode;
    QPointer<Node> holyRelicNode;
    std::vector<QPointer<Node>> detailObjList;
    QPointer<Node> roleDetailObj;
    NpcQuality quality = NpcQuality::Null;
    bool isRaised = false;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
