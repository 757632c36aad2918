#pragma once
#include "cards/face/SetCardData.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The button under a zoomed card: take, buy, remove. With a price it can be pressed only by who can pay.
class PublicButton : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickText* btnText MEMBER btnText)
    Q_PROPERTY(QQuickItem* board MEMBER board)
    Q_PROPERTY(QQuickText* price MEMBER price)
    Q_PROPERTY(Tessaryn::Picture* upperLeft MEMBER upperLeft)
    Q_PROPERTY(Tessaryn::Picture* lowerRight MEMBER lowerRight)

public:
    using Behaviour::Behaviour;
    static constexpr int NoPrice = -1;

    struct Look {
        QString name;      ///< "Common_btn01": its four states are sprites of that name
        QString ornament;  ///< of both corners
        QString text;
        QColor color = Qt::white;
        int price = NoPrice;
    };
    void SetButton(const Look& look, std::function<void()> onClick);

private:
    QQuickText* btnText = nullptr;
    QQuickItem* board = nullptr;
    QQuickText* price = nullptr;
    Picture* upperLeft = nullptr;
    Picture* lowerRight = nullptr;
};

/// Zooms a card that was touched: a copy flies to the middle and grows, the rest darkens, and its keywords are
/// explained beside it. It can carry a button that does something with the card. A touch beside the card closes it.
class ShowDetail : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* showCard MEMBER showCard)
    Q_PROPERTY(QQuickItem* center MEMBER center)
    Q_PROPERTY(QQuickItem* publicButton MEMBER publicButton)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& moving) { tweens = &moving; }

    /// What the button does, before everything goes back.
    std::function<void(SetCardData&)> OnButtonClick;

    void SetDetailInfo(SetCardData& card, AddressableAssetPool& pool, bool isShowButton = false);
    void SetDetailInfo(SetCardData& card, AddressableAssetPool& pool, const PublicButton::Look& button);
    /// From now on a touch on the dark backdrop closes it.
    void SetCloseClick();
    /// Closes it at once.
    void ResetData();

private:
    SetCardData& Card() const { return Node::Of(*showCard).Get<SetCardData>({}); }
    void Close();
    void EndMoves();
    /// How large the touched card is on the screen, whatever it lies in.
    double SizeOfOld() const;

    QQuickItem* showCard = nullptr;
    QQuickItem* center = nullptr;
    QQuickItem* publicButton = nullptr;
    Tweens* tweens = nullptr;
    QPointer<Node> oldGo;
    std::vector<Tween> moves;
    Subscription resizes;
    bool isClosing = false;  ///< a further touch doesn't hold it up
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
