#include "battle/screens/roles/BuffBar.h"

#include <algorithm>

#include "battle/rules/buffs/BuffRows.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

BuffBar::BuffBar(Node& widget, Node& content, AddressableAssetPool& pool, Tweens& tweens, FrameLoop& loop)
    : widget(widget), content(content), pool(pool), tweens(tweens), loop(loop) {}

BuffBar::~BuffBar() {
    for (Tween& flight : flights) flight.Kill();
}

void BuffBar::AddBuff(const BuffInfluence& changes, std::function<void()> whenCompleted) {
    completed = std::move(whenCompleted);
    flying = 0;
    Apply(changes);
    Build();
    flying = int(std::count_if(nowbuffs.begin(), nowbuffs.end(), [](const Shown& one) { return one.flies; }));
    if (flying == 0) return tasks.Run(RemoveBuff());
    for (const Shown& one : std::vector(nowbuffs))
        if (one.flies) AddFlyBuff(one);
}

void BuffBar::Fill(const BuffTable::EntryList& buffs) {
    nowbuffs.clear();
    for (const auto& [buff, layers] : buffs) nowbuffs.push_back({buff, layers, layers, false, nullptr});
    Build();
}

void BuffBar::Apply(const BuffInfluence& changes) {
    for (Shown& one : nowbuffs) one.flies = false;
    for (qsizetype i = 0; i < changes.Buff.size(); ++i) {
        BG_Buff* buff = changes.Buff[i];
        const int before = changes.OldLayer[i], layers = changes.NewLayer[i];
        const auto shown =
            std::find_if(nowbuffs.begin(), nowbuffs.end(), [&](const Shown& one) { return one.buff == buff; });
        if (shown == nowbuffs.end()) {
            if (layers > 0) nowbuffs.push_back({buff, layers, before, true, nullptr});
        } else if (layers > 0) {
            shown->flies = layers > before;
            shown->before = before;
            shown->layers = layers;
        } else {
            nowbuffs.erase(shown);
        }
    }
}

// ---------------------------------------------------------------- cells

void BuffBar::Build() {
    for (const auto& cell : std::exchange(cells, {}))
        if (cell) AddressableAssetPool::Return(*cell);
    widget.Item().setProperty("buffs", Count());  // moves the places, so that what there is stands in the middle
    Node* shared = nullptr;
    for (std::size_t i = 0; i < nowbuffs.size(); ++i) {
        Shown& one = nowbuffs[i];
        if (SharesCell(i)) {
            if (!shared) shared = PutCell(*BuffRows::MoreBuffs, {}, true, Places);
            one.cell = shared;
            continue;
        }
        const int layers = one.flies ? one.before : one.layers;
        one.cell = PutCell(*one.buff, QString::number(layers), !one.flies || one.before != 0, int(i) + 1);
    }
}

Node* BuffBar::PutCell(const BG_Buff& buff, const QString& layers, bool isShown, int place) {
    Node* cell = GetBuffUnit(buff, layers);
    if (!cell) return nullptr;
    cell->SetPlace(widget.Get(QStringLiteral("Allbuff/buff%1").arg(place)).Place());
    cell->SetActive(isShown);
    return cell;
}

Node* BuffBar::GetBuffUnit(const BG_Buff& buff, const QString& layers) {
    Node* cell = pool.TakeNow(QStringLiteral("BuffCell.prefab"), &content);
    if (!cell) return nullptr;
    cells.push_back(cell);
    cell->Get<Picture>({}).Show(pool.TakeAsset<Sprite>(buff.f_RoleBuffImg().address));
    cell->Get<Text>("text").setText(layers);
    return cell;
}

// ---------------------------------------------------------------- flights

void BuffBar::AddFlyBuff(const Shown& shown) {
    const auto entry = std::find(taken.begin(), taken.end(), false);
    Node* flyer = entry == taken.end() ? nullptr : GetBuffUnit(*shown.buff, {});
    if (!flyer || !shown.cell) return Land(*shown.buff);  // no way in: it is there at once

    const std::size_t place = std::size_t(entry - taken.begin());
    taken[place] = true;
    flyer->SetPlace(widget.Get(QStringLiteral("EnterBuffs/buff%1").arg(place + 1)).Place());
    flights[place] = tweens.Row().ThenWait(0.2).Then(tweens.Move(*flyer, shown.cell->Place(), 0.3));
    flights[place].OnEnd([this, place, buff = shown.buff, flyer = QPointer<Node>(flyer)] {
        taken[place] = false;
        std::erase(cells, flyer);
        if (flyer) AddressableAssetPool::Return(*flyer);
        Land(*buff);
    });
}

void BuffBar::Land(BG_Buff& buff) {
    for (std::size_t i = 0; i < nowbuffs.size(); ++i) {
        Shown& one = nowbuffs[i];
        if (one.buff != &buff || !one.cell) continue;
        if (!SharesCell(i)) one.cell->Get<Text>("text").setText(QString::number(one.layers));
        one.cell->SetActive(true);
    }
    if (--flying == 0) Complete();
}

Task<> BuffBar::RemoveBuff() {
    co_await loop.EndOfFrame();
    Complete();
}

void BuffBar::Complete() {
    if (const auto told = std::exchange(completed, nullptr)) told();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
