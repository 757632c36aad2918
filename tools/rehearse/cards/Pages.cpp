#include "tools/rehearse/cards/Pages.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include "cards/face/SetCardData.h"
#include "run/team/ItemService.h"
#include "tables/BG_Role.h"
#include "tools/rehearse/ClipFrame.h"

namespace Tessaryn::Oathvane::Game {

namespace {

template <class Class>
Class& RowCalled(const QString& name) {
    if (Class* row = Class::GetEntityByName(name)) return *row;
    throw Fault(QStringLiteral("the page wants a card that there isn't: ") + name);
}

}  // namespace

Pages::Pages(Rehearsal& rehearsal) : rehearsal(rehearsal), clips(AssetList::DataFolder() + "/clips.cbor") {
    ClipFrame::Register(clips);
    rehearsal.AddStep("page", [this](const QStringList& words) { Lay(words.value(0)); });
}

void Pages::Lay(const QString& file) {
    if (page) delete &page->Item();
    QQmlComponent component(&rehearsal.Get<QQmlEngine>(), QUrl::fromLocalFile(rehearsal.Beside(file)));
    page = &rehearsal.Lay(component);
    Fill(page->Item());
    rehearsal.Frames(2);
}

void Pages::Fill(QQuickItem& item) {
    const QStringList words = item.objectName().split(u':');
    if (words.size() == 2) return ShowCard(item, words[0], words[1]);
    const auto children = item.childItems();
    for (QQuickItem* child : children) Fill(*child);
}

void Pages::ShowCard(QQuickItem& place, const QString& kind, const QString& name) {
    auto& pool = rehearsal.Get<AddressableAssetPool>();
    Node* card = pool.TakeNow(QStringLiteral("NewCard.prefab"), &Node::Of(place));
    if (!card) throw Fault("there are no cards");
    auto& face = card->Get<Battlefield::Components::SetCardData>({});
    if (kind == u"card")
        face.SetData(RowCalled<BG_Skill>(name), pool);
    else if (kind == u"mate")
        face.SetData(rehearsal.Get<Project::Services::ItemService>().NewMate(RowCalled<BG_Role>(name),
                                                                             MatesStatus::InCamp, MatesType::Normal, 0),
                     pool);
    else if (kind == u"relic")
        face.SetData(RowCalled<BG_HolyRelic>(name), pool);
    else
        throw Fault("cards on a page are called card:…, mate:… or relic:…, not " + place.objectName());
    face.LeaveFree(place.property("free").toDouble());

    QQuickItem& item = card->Item();
    if (place.width() > 0) card->SetScale(place.width() / item.width());
    item.setPosition({(place.width() - item.width()) / 2, (place.height() - item.height()) / 2});
}

}  // namespace Tessaryn::Oathvane::Game
