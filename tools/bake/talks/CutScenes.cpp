#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include "tools/bake/talks/Telling.h"

namespace Tessaryn::Oathvane::Baking {

void WriteCutScene(TalkDesk& desk, Written& content, const QString& key, Written scene) {
    constexpr double shortest = 2, lettersASecond = 16;
    const Written stills = scene.Take(u"stills"), music = scene.Take(u"music");
    RefuseOthers(scene, "a cut-scene");
    if (!stills.IsList() || stills.Items().empty())
        throw Mistake{scene.Where(), QStringLiteral("a cut-scene shows stills")};
    const QString title = QStringLiteral("CutScene ") + key;
    Telling telling(desk, content, title, scene.Where());
    Telling::Ends ends{{0, {}}};
    QJsonArray pictures, clips;
    double at = 0;
    int number = 0;
    for (const Written& still : stills.Items()) {
        const double seconds = shortest + OnlyText(still).Find(u"en")->Word().size() / lettersASecond;
        const Written* moves = still.Find(u"moves");
        pictures.append(QJsonObject{{"at", at},
                                    {"seconds", seconds},
                                    {"sprite", QStringLiteral("Still.spriteatlas[%1%2]").arg(key).arg(++number)},
                                    {"moves", moves ? moves->Word() : QStringLiteral("still")}});
        TalkEntry& entry = telling.Add(ends);
        entry.text = telling.Text(still);
        ends = {{entry.id, {}}};
        clips.append(number == 1 ? QJsonObject{{"at", at}, {"IsOpen", true}, {"ConversationTitle", title}}
                                 : QJsonObject{{"at", at}});
        at += seconds;
    }
    clips.append(QJsonObject{{"at", at - 0.5}, {"IsPause", true}});
    telling.Finish();
    const QJsonObject whole{
        {"length", at}, {"music", music.IsWord() ? music.Word() : QString()}, {"stills", pictures}, {"clips", clips}};
    desk.cutScenes.push_back({key, QJsonDocument(whole).toJson()});
}

}  // namespace Tessaryn::Oathvane::Baking
