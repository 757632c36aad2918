#pragma once
#include "cards/face/SetCardData.h"
#include "tools/rehearse/battles/BattleRehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Lays cards out on a sheet of their own, above the game, for whoever writes or draws them:
///
///     cards skills 2 small       page 2 of all skill cards, as large as in the hand; or mates, relics
///     cards mates hurt           also masked, owned
///     cards hand                 the hand of the running battle, with what its cards cost now
///     cards pile                 its draw pile, as the player may see it
///     cards skills-of Garth      what that mate does, as rows and as signs that can be held
///     zoom Torch "Buy" 75        that card of the sheet, zoomed; with a button and a price, if given
///     misfits                    the texts on the sheet that are clipped, too small to read or beyond the screen, also
///                                when their cards are zoomed; "none" is good
///     misfits SettlementUI       the same of a screen
class CardSheets {
public:
    CardSheets(Rehearsal& rehearsal, BattleRehearsal& battles);

private:
    using Face = Battlefield::Components::SetCardData;

    void Lay(const QStringList& words);
    void Zoom(const QStringList& words);
    void PrintMisfits(const QString& path);
    void FindMisfitsOfCards(QStringList& misfits);

    void Begin();
    Face& Add(const QString& name);
    void Arrange(bool isSmall);

    Rehearsal& rehearsal;
    BattleRehearsal& battles;
    QPointer<Node> sheet;
    std::vector<Face*> faces;
};

}  // namespace Tessaryn::Oathvane::Game
