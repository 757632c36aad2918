#pragma once
#include <array>

#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/Influence.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The buffs under a role's life: up to six cells. With more than six buffs the last cell stands for all that have no
/// cell of their own. What is new or has grown flies in.
class BuffBar {
public:
    /// `widget` holds the places: "Allbuff/buff1" to 6, and "EnterBuffs/buff1" to 5, from where buffs fly in. Cells are
    /// made under `content`.
    BuffBar(Node& widget, Node& content, AddressableAssetPool& pool, Tweens& tweens, FrameLoop& loop);

    ~BuffBar();

    /// Shows a change. `completed` is told once, when the last buff has landed, or at the end of the frame when none
    /// flies.
    void AddBuff(const BuffInfluence& changes, std::function<void()> completed);
    /// Shows these at once, and nothing of what was there.
    void Fill(const BuffTable::EntryList& buffs);

    /// How many cells there are.
    int Count() const { return std::min(int(nowbuffs.size()), Places); }

private:
    static constexpr int Places = 6;
    static constexpr int Entries = 5;

    struct Shown {
        BG_Buff* buff;
        int layers;
        int before;  ///< the layers that it shows until it has landed
        bool flies;
        QPointer<Node> cell;
    };

    void Apply(const BuffInfluence& changes);
    void Build();
    Node* PutCell(const BG_Buff& buff, const QString& layers, bool isShown, int place);
    /// None when there is no such template.
    Node* GetBuffUnit(const BG_Buff& buff, const QString& layers);
    void AddFlyBuff(const Shown& shown);
    void Land(BG_Buff& buff);
    Task<> RemoveBuff();
    void Complete();
    bool SharesCell(std::size_t index) const { return nowbuffs.size() > Places && index + 1 >= Places; }

    Node& widget;
    Node& content;
    AddressableAssetPool& pool;
    Tweens& tweens;
    FrameLoop& loop;
    std::vector<Shown> nowbuffs;  // in the order of the bar
    std::vector<QPointer<Node>> cells;
    std::array<bool, Entries> taken{};
    std::array<Tween, Entries> flights;
    int flying = 0;
    std::function<void()> completed;
    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
