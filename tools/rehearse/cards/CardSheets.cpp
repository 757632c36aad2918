#include "tools/rehearse/cards/CardSheets.h"

#include <private/qquickrectangle_p.h>
#include <QQmlComponent>
#include <QQmlEngine>

#include "cards/details/CardDetails.h"
#include "cards/lists/ShowCards.h"
#include "cards/roles/MateTexts.h"
#include "cards/zoom/ShowDetail.h"
#include "engine/canvas/Register.h"
#include "run/Run.h"
#include "run/team/ItemService.h"
#include "tables/BG_Role.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game {

using namespace Battlefield::Components;

namespace {

const char* const Sheet = R"(
    import QtQuick
    import Oathvane.Canvas
    import Oathvane.Look
    import "cards"
    Item {
        objectName: "CardSheet"
        Node.touch: Node.Solid
        Dusk { anchors.fill: parent; withPeople: false; withBanner: false }
        Item { objectName: "Cards"; anchors.fill: parent }
        Item {
            objectName: "CardsLayout"
            Node.active: false
            anchors.fill: parent
            ShowCards { cardList: list }
            ScrollingCards { id: list; objectName: "CardList"; anchors { fill: parent; margins: 60 } }
        }
        Item {
            objectName: "Skills"
            Node.active: false
            anchors.fill: parent
            Repeater {
                model: 3
                Parchment {
                    x: 90 + index * 590
                    y: 300
                    width: 560
                    height: 320
                    SkillRow { objectName: "Row" + index; x: 24; y: 20; width: parent.width - 48 }
                }
            }
            Repeater { model: 3; SkillSign { objectName: "Sign" + index; x: 330 + index * 590; y: 900 } }
        }
        CardZoom { objectName: "DetailPanel" }
    })";

struct Layout {
    int columns;
    int rows;
    double scale;
    QSizeF gap;
    int Count() const { return columns * rows; }
};
constexpr Layout Full{5, 2, 1, {50, 64}};
constexpr Layout Small{7, 3, 0.8, {18, 14}};

constexpr int SmallestLetters = 22;

template <class Class>
QList<Class*> PageOf(const QList<Class*>& rows, const QStringList& words, const Layout& layout) {
    const int page = std::max(1, words.value(1).toInt());
    const auto shown = rows.mid((page - 1) * layout.Count(), layout.Count());
    if (shown.isEmpty()) throw Fault(QStringLiteral("there are only %1 of them").arg(rows.size()));
    return shown;
}

/// Something drawn that words can lie on.
bool IsBoard(const QQuickItem& item) {
    const auto* rectangle = qobject_cast<const QQuickRectangle*>(&item);
    return rectangle && (rectangle->color().alpha() > 0 || !rectangle->gradient().isUndefined());
}

/// `board` is what the item lies on.
void FindMisfits(const QQuickItem& item, QString path, QRectF board, QStringList& misfits) {
    if (!item.isVisible()) return;
    if (IsBoard(item)) board = item.mapRectToItem(Canvas::Current().Surface(), item.boundingRect());
    if (!item.objectName().isEmpty()) path += (path.isEmpty() ? "" : "/") + item.objectName();
    if (const auto* text = qobject_cast<const QQuickText*>(&item); text && !text->text().isEmpty()) {
        const QRectF area = text->mapRectToItem(Canvas::Current().Surface(), text->boundingRect());
        const QSizeF canvas = Canvas::Current().Size();
        const int letters = text->fontInfo().property("pixelSize").toInt();
        const double air = 0.2 * letters;  // above and below a line
        if (text->truncated() || text->contentWidth() > text->width() + 1 || text->contentHeight() > text->height() + 1)
            misfits += path + " is clipped";
        else if (letters < SmallestLetters)
            misfits += path + " is too small to read";
        else if (!QRectF({}, canvas).contains(area))
            misfits += path + " is beyond the screen";
        else if (board.contains(area.center()) && !board.contains(area.adjusted(0, air, 0, -air)))
            misfits += path + " leaves its board";
    }
    // A window hides a part of what lies in it, as that of a rolling digit does.
    if (item.clip()) return;
    for (const QQuickItem* child : item.childItems()) FindMisfits(*child, path, board, misfits);
}

}  // namespace

CardSheets::CardSheets(Rehearsal& rehearsal, BattleRehearsal& battles) : rehearsal(rehearsal), battles(battles) {
    rehearsal.AddStep("cards", [this](const QStringList& words) { Lay(words); });
    rehearsal.AddStep("zoom", [this](const QStringList& words) { Zoom(words); });
    rehearsal.AddStep("misfits", [this](const QStringList& words) { PrintMisfits(words.value(0)); });
}

void CardSheets::Begin() {
    if (sheet) delete &sheet->Item();
    faces.clear();
    QQmlComponent component(&rehearsal.Get<QQmlEngine>());
    component.setData(Sheet, QUrl::fromLocalFile(AssetList::DataFolder() + QStringLiteral("/qml/Sheet.qml")));
    sheet = &rehearsal.Lay(component);
}

CardSheets::Face& CardSheets::Add(const QString& name) {
    Node* made = rehearsal.Get<AddressableAssetPool>().TakeNow(QStringLiteral("NewCard.prefab"), sheet->Find("Cards"));
    if (!made) throw Fault("there are no cards");
    made->Item().setObjectName(name);
    faces.push_back(&made->Get<Face>({}));
    return *faces.back();
}

void CardSheets::Arrange(bool isSmall) {
    const Layout& layout = isSmall ? Small : Full;
    const QSizeF canvas = rehearsal.Game().Canvas().Size();
    const QSizeF card = faces.front()->Item().size() * layout.scale;
    const QSizeF step = card + layout.gap;
    const QPointF first{(canvas.width() - layout.columns * step.width() + layout.gap.width()) / 2,
                        (canvas.height() - layout.rows * step.height() + layout.gap.height()) / 2};
    for (int i = 0; i < int(faces.size()); ++i) {
        const QPointF corner = first + QPointF(i % layout.columns * step.width(), i / layout.columns * step.height());
        const QPointF middle = corner + QPointF(card.width(), card.height()) / 2;
        faces[std::size_t(i)]->Object().SetPlace({middle.x(), canvas.height() - middle.y()});
        faces[std::size_t(i)]->Object().SetScale(layout.scale);
    }
    rehearsal.Frames(2);
}

void CardSheets::Lay(const QStringList& words) {
    auto& pool = rehearsal.Get<AddressableAssetPool>();
    const bool isSmall = words.contains("small"), isHurt = words.contains("hurt");
    const Layout& layout = isSmall ? Small : Full;
    const QString kind = words.value(0);
    Begin();
    if (kind == "skills") {
        const auto isCard = [](const BG_Skill& skill) { return skill.f_SkillType() != SkillType::Null; };
        for (const BG_Skill* skill : PageOf(BG_Skill::FindEntities(isCard), words, layout))
            Add(skill->Name()).SetData(*skill, pool);
    } else if (kind == "mates") {
        const auto isMate = [](const BG_Role& role) {
            return role.f_NpcType() == NpcTypes::Mate && &role != &*RoleRows::DefaultRole;
        };
        for (BG_Role* role : PageOf(BG_Role::FindEntities(isMate), words, layout)) {
            const auto type = isHurt ? MatesType::NPC : MatesType::Normal;
            BG_Mates& mate =
                rehearsal.Get<Project::Services::ItemService>().NewMate(*role, MatesStatus::InCamp, type, 0);
            if (isHurt) mate.f_CurHP(0);
            Face& face = Add(role->Name());
            face.SetData(mate, pool);
            face.ShowInjury(true);
            face.ShowNPCMask();
        }
    } else if (kind == "relics") {
        for (BG_HolyRelic* relic : PageOf(BG_HolyRelic::FindEntities(), words, layout)) {
            Face& face = Add(relic->Name());
            if (!words.contains("owned")) {
                face.SetData(*relic, pool);
                continue;
            }
            BG_ActiveHolyRelic& owned = BG_ActiveHolyRelic::NewEntity();
            owned.f_Relic(relic);
            owned.f_Layer(1);
            face.SetData(owned, pool);
        }
    } else if (kind == "hand") {
        const auto& hand = battles.Battles().Get<Battlefield::Services::HandCardService>();
        for (const auto* card : hand.GetHandCards()) {
            Face& face = Add(card->OriginSkill->Name());
            face.SetData(*card->OriginSkill, pool, {.isInBattle = true, .card = card, .hand = &hand});
        }
        if (faces.empty()) throw Fault("the hand is empty");
    } else if (kind == "skills-of") {
        BG_Role* role = BG_Role::GetEntityByName(words.value(1));
        if (!role) throw Fault("there is no role " + words.value(1));
        const BG_Mates& mate =
            rehearsal.Get<Project::Services::ItemService>().NewMate(*role, MatesStatus::InCamp, MatesType::Normal, 0);
        Node& panel = sheet->Get("Skills");
        panel.SetActive(true);
        const auto skills = SkillsOf(mate);
        for (int i = 0; i < int(skills.size()); ++i) {
            panel.Get<SkillDetail>(QStringLiteral("Row%1").arg(i)).UpDateSkillDetail(mate, *skills[i], pool);
            panel.Get<NPCSkillInit>(QStringLiteral("Sign%1").arg(i)).SetSkillInfo(*skills[i]);
        }
        return rehearsal.Frames(2);
    } else if (kind == "pile") {
        const auto& hand = battles.Battles().Get<Battlefield::Services::HandCardService>();
        Node& panel = sheet->Get("CardsLayout");
        panel.SetActive(true);
        panel.Get<ShowCards>({}).SetData(hand.GetShowCards(), pool, hand);
        return rehearsal.Frames(2);
    } else
        throw Fault(QStringLiteral("cards: skills, mates, relics, hand, pile or skills-of"));

    for (Face* face : faces) {
        face->SetMask(words.contains("masked"));
        face->ShowInTeam(words.contains("masked") && kind == "mates");
    }
    Arrange(isSmall);
}

void CardSheets::Zoom(const QStringList& words) {
    if (!sheet) throw Fault(QStringLiteral("lay cards first"));
    Node* card = sheet->Find("Cards/" + words.value(0));
    if (!card) throw Fault(QStringLiteral("the sheet has no ") + words.value(0));
    auto& zoom = sheet->Get<ShowDetail>("DetailPanel");
    auto& pool = rehearsal.Get<AddressableAssetPool>();
    zoom.ResetData();
    if (words.size() > 1)
        zoom.SetDetailInfo(card->Get<Face>({}), pool,
                           {.name = "Common_btn01",
                            .ornament = "Carddetail_img_decoration02",
                            .text = words[1],
                            .price = words.size() > 2 ? words[2].toInt() : PublicButton::NoPrice});
    else
        zoom.SetDetailInfo(card->Get<Face>({}), pool);
    zoom.SetCloseClick();
    rehearsal.Seconds(0.6);
}

void CardSheets::PrintMisfits(const QString& path) {
    QStringList misfits;
    if (path.isEmpty())
        FindMisfitsOfCards(misfits);
    else
        FindMisfits(rehearsal.Shown(path).Item(), {}, {}, misfits);
    if (misfits.isEmpty()) misfits += "none";
    for (const QString& line : misfits) rehearsal.Print(line);
}

void CardSheets::FindMisfitsOfCards(QStringList& misfits) {
    if (!sheet) throw Fault(QStringLiteral("lay cards first"));
    for (const Face* face : faces) FindMisfits(face->Item(), {}, {}, misfits);
    for (const Face* face : faces) {
        const QString name = face->Object().Name();
        Zoom({name});
        FindMisfits(sheet->Get("DetailPanel").Item(), name + " zoomed", {}, misfits);
    }
    sheet->Get<ShowDetail>("DetailPanel").ResetData();
}

}  // namespace Tessaryn::Oathvane::Game
