#include "cards/zoom/ShowDetail.h"

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr double Large = 1.6;
constexpr double Small = 0.8;  // for a card that has gone meanwhile
constexpr double FlySeconds = 0.5;
const QColor Dark = QColor::fromRgbF(0, 0, 0, 0.9F);
const QColor Clear = QColor::fromRgbF(0, 0, 0, 0);
}  // namespace

void PublicButton::SetButton(const Look& look, std::function<void()> onClick) {
    auto& button = Object().Get<Button>({});
    const auto state = [&](const char* ending) {
        return QStringLiteral("PublicButtonRes.spriteatlas[%1_%2]").arg(look.name, QLatin1String(ending));
    };
    button.SetSprites(state("n"), state("h"), state("p"), state("d"));
    for (Picture* corner : {upperLeft, lowerRight})
        corner->SetAddress(QStringLiteral("PublicButtonRes.spriteatlas[%1]").arg(look.ornament));
    btnText->setText(look.text);
    if (look.color != Qt::white) btnText->setColor(look.color);

    const bool hasPrice = look.price != NoPrice;
    const bool canPay = !hasPrice || Run::BasicData().f_Money() >= look.price;
    Node::Of(*board).SetActive(hasPrice);
    price->setText(QString::number(look.price));
    price->setProperty("affordable", canPay);
    button.SetInteractable(canPay);
    button.SetClick(std::move(onClick));
}

void ShowDetail::EndMoves() {
    for (Tween& move : moves) move.Kill();
    moves.clear();
}

void ShowDetail::SetDetailInfo(SetCardData& card, AddressableAssetPool& pool, bool isShowButton) {
    EndMoves();
    isClosing = false;
    oldGo = &card.Object();
    Node& button = Node::Of(*publicButton);
    Node& shown = Node::Of(*showCard);
    Object().SetActive(true);
    button.SetActive(false);
    Card().SetDataOf(card, pool);
    Card().HideDetail();
    shown.SetPlace(oldGo->Place());
    shown.SetScale(SizeOfOld());

    moves = {tweens->Colour(Item(), "color", Dark, FlySeconds),
             tweens->Move(shown, Node::Of(*center).Place(), FlySeconds), tweens->Scale(shown, Large, FlySeconds)};
    moves.back().OnEnd([this, isShowButton, &button] {
        Card().ShowCardDetail();
        button.SetActive(isShowButton);
    });
    resizes = Canvas::Current().OnResize([this, &shown] {
        for (Tween& move : moves) move.Complete();
        if (!isClosing) shown.SetPlace(Node::Of(*center).Place());
    });
}

void ShowDetail::SetDetailInfo(SetCardData& card, AddressableAssetPool& pool, const PublicButton::Look& look) {
    SetDetailInfo(card, pool, true);
    Node::Of(*publicButton).Get<PublicButton>({}).SetButton(look, [this, pressed = QPointer(&card)] {
        if (const auto act = OnButtonClick; act && pressed) act(*pressed);
        ResetData();
    });
}

void ShowDetail::SetCloseClick() {
    Object().Get<Button>({}).SetClick([this] { Close(); });
}

double ShowDetail::SizeOfOld() const {
    return oldGo ? oldGo->Area().height() / oldGo->Item().height() : Small;
}

void ShowDetail::Close() {
    if (std::exchange(isClosing, true)) return;
    EndMoves();
    Node::Of(*publicButton).SetActive(false);
    Card().HideDetail();
    Node& shown = Node::Of(*showCard);
    moves = {tweens->Colour(Item(), "color", Clear, FlySeconds)};
    if (oldGo) moves.push_back(tweens->Move(shown, oldGo->Place(), FlySeconds));
    moves.push_back(tweens->Scale(shown, SizeOfOld(), FlySeconds));
    moves.back().OnEnd([this] { Object().SetActive(false); });
}

void ShowDetail::ResetData() {
    EndMoves();
    Card().HideDetail();
    Node& shown = Node::Of(*showCard);
    if (oldGo) shown.SetPlace(oldGo->Place());
    shown.SetScale(SizeOfOld());
    Item().setProperty("color", Clear);
    Object().SetActive(false);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
