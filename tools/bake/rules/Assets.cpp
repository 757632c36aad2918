#include "tools/bake/rules/Assets.h"

#include <QDir>
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>

#include "engine/database/FieldAccess.h"
#include "tables/BG_Talent.h"
#include "tables/GameDatabase.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

/// Fields that hold an address as a plain text.
const struct {
    const char* field;
    const char* kind;
} fieldsWithAddresses[] = {
    {"BasicRole.Action", "clip"},
    {"Animation.ActAnimation", "clip"},
    {"HitInfo.PasAnimation", "clip"},
    {"HitInfo.HitsAnimation", "clip"},
    {"BuffAnimation.ActionAnimation", "clip"},
    {"Map.AnimationRes", "clip"},
    {"Animation.ActAudio", "sound"},
    {"HitInfo.PasAudio", "sound"},
    {"HitInfo.HitAudio", "sound"},
    {"BuffAnimation.AniAudio", "sound"},
    {"Role.ComboTreeName", "tree"},
    {"Skill.TreeName", "tree"},
    {"SkillEffectGroup.AbilityTreeName", "tree"},
    {"HolyRelic.TreeName", "tree"},
    {"Map.BattleFieldScene", "template"},
    {"StoryMovie.TimeLineName", "video"},
    {"Talent.ImageResource", "sprite"},
    {"NextTitle.ImageName", "sprite"},
};

/// For each talent of a tree on the screen, by its slot, those from which a bough leads there: `needs: [[], [0], [0,
/// 1]]`. What a tree doesn't say itself stands in the one that it is made of.
QJsonArray BoughsOf(const QString& tree) {
    static const QRegularExpression boughs(R"(\bneeds: (\[\[.*\]\])\s)"), madeOf(R"((?:^|\n)(\w+) \{)");
    QFile file(tree);
    if (!file.open(QFile::ReadOnly)) return {};
    const QString text = QString::fromUtf8(file.readAll());
    if (const auto found = boughs.match(text); found.hasMatch())
        return QJsonDocument::fromJson(found.captured(1).toUtf8()).array();
    const auto base = madeOf.match(text);
    return base.hasMatch() ? BoughsOf(QFileInfo(tree).dir().filePath(base.captured(1) + ".qml")) : QJsonArray();
}

class Search {
public:
    Search(const Baker& baker, const AssetList& assets) : rows(baker.Book().Rows()), assets(assets) {}

    /// A tree that all main roles share has no address of its own: it lies beside the screen.
    void ForBoughs(const BG_Talent& talent) {
        const BG_Role* role = talent.f_ConnectedRole();
        const Asset* asset = assets.Find(
            "template", role ? QString("mainroletalent%1.prefab").arg(role->Index()) : QString("CultivateUI.prefab"));
        if (!asset) return;
        const QJsonArray boughs =
            BoughsOf(role ? asset->file : QFileInfo(asset->file).dir().filePath("TalentTree.qml"));
        for (const BG_Talent* before : talent.f_Condition())
            if (!boughs[talent.f_TreeNumber()].toArray().contains(before->f_TreeNumber()))
                missing.append({104, rows.Where(talent),
                                QString("%1: no bough leads there from %2").arg(rows.Title(talent), before->f_name())});
    }

    void InRow(const Row& row, const char* kind, const QString& address, int rule = 7) {
        if (!address.isEmpty() && !assets.Find(kind, address))
            missing.append(
                {rule, rows.Where(row), QString("%1: there is no %2 %3").arg(rows.Title(row), kind, address)});
    }
    void InTalk(const Place& place, const QString& title, const char* kind, const QString& address) {
        if (!address.isEmpty() && !assets.Find(kind, address))
            missing.append({7, place, QString("%1: there is no %2 %3").arg(title, kind, address)});
    }
    QList<Problem> missing;

private:
    const Origins& rows;
    const AssetList& assets;
};

void SearchRows(Search& search, const SchemaFile& schema) {
    for (const auto& [name, kind] : fieldsWithAddresses) {
        const QStringList words = QString(name).split('.');
        const Table& table = *GameDatabase().Find(words[0]);
        const FieldInfo& field = *table.Info().Find(words[1]);
        for (const Row* row : table.Rows()) {
            if (field.kind != FieldKind::Hashtable)
                search.InRow(*row, kind, ValueIn<QString>(*row, field));
            else if (const auto& addresses = ValueIn<Shared<Hashtable<int, QString>>>(*row, field))
                for (const auto& [key, address] : *addresses) search.InRow(*row, kind, address);
        }
    }
    for (const auto& written : schema.tables)
        for (int i = 0; i < written.fields.size(); ++i) {
            if (written.fields[i].kind != FieldKind::Sprite || written.fields[i].note.startsWith("unread")) continue;
            const Table& table = *GameDatabase().Find(written.name);
            for (const Row* row : table.Rows())
                search.InRow(*row, "sprite", ValueIn<SpriteAddress>(*row, table.Info().fields[i]).address);
        }
    for (const BG_Talent* talent : BG_Talent::FindEntities()) search.ForBoughs(*talent);
    for (const BG_Role* role : MainRoles())
        search.InRow(*role, "template", QString("mainroletalent%1.prefab").arg(role->Index()), 21);
}

void SearchTalks(Search& search, const TalkForms& talks) {
    for (const Conversation& talk : talks.Talks().Conversations())
        for (const TalkEntry& entry : talk.entries) {
            const auto look = [&](const char* kind, const QString& address) {
                search.InTalk(talks.WhereIs(talk.title), talk.title, kind, address);
            };
            look("sprite", entry.portrait);
            look("sprite", entry.Field("ConversationBG"));
            look("clip", entry.Field("Animation"));
        }
    for (const TalkActor& actor : talks.Talks().Actors()) search.InTalk({}, actor.name, "sprite", actor.portrait);
}

}  // namespace

QList<Problem> FindMissingAssets(const Baker& baker, const SchemaFile& schema, const AssetList& assets) {
    Search search(baker, assets);
    SearchRows(search, schema);
    SearchTalks(search, baker.Talks());
    return search.missing;
}

}  // namespace Tessaryn::Oathvane::Baking
