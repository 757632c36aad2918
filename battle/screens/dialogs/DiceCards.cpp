#include "battle/screens/dialogs/DiceCards.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

constexpr int Faces = 6;

struct Face {
    int element;
    int level;
};
using SixFaces = std::array<Face, Faces>;

template <class Row>
SixFaces FacesOf(const Row& die) {
    SixFaces faces;
    int place = 0;
    for (const Vector2 face :
         {die.f_Face_1(), die.f_Face_2(), die.f_Face_3(), die.f_Face_4(), die.f_Face_5(), die.f_Face_6()})
        faces[std::size_t(place++)] = {int(face.x), int(face.y)};
    return faces;
}
SixFaces FacesOf(const DiceComponent& die) {
    SixFaces faces;
    for (std::size_t i = 0; i < Faces; ++i) faces[i] = {int(die.Element[i]), die.Level[i]};
    return faces;
}

/// Into "face0" to "face5" of an object, each with a mark of its level.
void ShowFaces(Node& object, const SixFaces& faces, AddressableAssetPool& pool) {
    for (int i = 0; i < Faces; ++i) {
        Node& place = object.Get(QStringLiteral("face%1").arg(i));
        const Face& face = faces[std::size_t(i)];
        place.Get<Picture>({}).Show(pool.TakeAsset<Sprite>(BigElement(face.element)));
        Node& mark = place.Get("levelImg");
        mark.SetActive(face.level > 0);
        if (face.level > 0)
            mark.Get<Picture>({}).Show(
                pool.TakeAsset<Sprite>(QStringLiteral("Imgs.spriteatlas[battle_level0%1_dice]").arg(face.level)));
    }
}

QString FrameOf(NpcQuality quality) {
    if (quality < NpcQuality::Green || quality > NpcQuality::Gold) return {};
    return QStringLiteral("SettlementUI.spriteatlas[chooseaward_rarity_dice_lv%1]").arg(int(quality));
}

}  // namespace

// --- A die to pick

void DiceCard::SetDice(const DiceComponent& die, AddressableAssetPool& pool) {
    dice = &die;
    Object()
        .Get<Picture>("DiceFace")
        .Show(pool.TakeAsset<Sprite>(BigElement(int(die.Element[std::size_t(die.UpFace)]))));
    for (int i = 0; i < Faces; ++i)
        Object()
            .Get<Picture>(QStringLiteral("AllDiceFace/face%1").arg(i))
            .Show(pool.TakeAsset<Sprite>(
                QStringLiteral("Imgs.spriteatlas[small_element_%1_0]").arg(int(die.Element[std::size_t(i)]))));
    SetMarked(false);
}

void DiceCard::DiceCallBack(UltimateType ultimate) {
    auto& button = Object().Get<Button>({});
    if (ultimate == UltimateType::LockDice) button.SetClick([this] { LockDice(); });
    if (ultimate == UltimateType::ControlDice) button.SetClick([this] { ControlDice(); });
}

bool DiceCard::Toggle() {
    const bool marked = !Node::Of(*component).IsActive();
    SetMarked(marked);
    return marked;
}

void DiceCard::ControlDice() {
    const bool marked = Toggle();
    events->Publish(Events::ShowReplaceDicePanel{marked ? dice : nullptr, marked, Position});
}

void DiceCard::LockDice() {
    IsLock = Toggle();
    events->Publish(Events::LockDice{Position, IsLock, Index});
}

// --- A face to choose

void DiceReplace::Created() {
    Object().Get<Button>({}).SetClick([this] { Select(); });
}

void DiceReplace::SetFace(int nextElement, int nextLevel, int nextPosition, int nextIndex) {
    element = nextElement;
    level = nextLevel;
    position = nextPosition;
    index = nextIndex;
}

void DiceReplace::Select() {
    Node::Of(*selector).SetActive(true);
    events->Publish(Events::ReplaceDice{element, level, position, index});
}

// --- Dice to look at

void DiceInfo::UpdateDice(const BG_Dice& die) {
    diceQuality->Show(pool->TakeAsset<Sprite>(FrameOf(die.f_Quality())));
    ShowFaces(Object(), FacesOf(die), *pool);
}

void DiceInfo::UpdateDice(const BG_PlayerDice& die) {
    diceQuality->Show(pool->TakeAsset<Sprite>(FrameOf(die.f_Quality())));
    ShowFaces(Object(), FacesOf(die), *pool);
}

void DiceInfo::UpdateDice(const DiceComponent& die) {
    diceQuality->Show(pool->TakeAsset<Sprite>(FrameOf(die.Quality)));
    ShowFaces(Object(), FacesOf(die), *pool);
}

void DiceUnit::Setup(const BG_PlayerDice& die) {
    ShowFaces(Object(), FacesOf(die), *pool);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
