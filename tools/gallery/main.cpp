// gallery: draws one page of QML as a picture, with the game's own parts and art, for people who draw and design.
//
//     gallery [--cn] PAGE.qml OUT.png [SECONDS]
//
// The page fills 1920 x 1080 and may use what a screen may use, `ClipFrame`: one frame of a figure or an effect, and
// the lists `figures` and `effects` of all there are. With --cn it speaks Chinese. It fails when anything on the page
// is missing or wrong.

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QTranslator>
#include <iostream>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/pictures/SpriteImages.h"
#include "engine/files/Pictures.h"
#include "engine/kernel/Log.h"
#include "engine/motion/Register.h"
#include "shell/Register.h"
#include "tools/rehearse/ClipFrame.h"
#include "tools/rehearse/HiddenWindow.h"

using namespace Tessaryn;

int main(int count, char** words) try {
    QGuiApplication app(count, words);
    const QString data = AssetList::DataFolder();
    QTranslator chinese;
    if (count > 1 && std::string_view(words[1]) == "--cn") {
        if (chinese.load(data + "/i18n/oathvane_zh_CN.qm")) app.installTranslator(&chinese);
        ++words;
        --count;
    }
    if (count < 3) throw Fault("say gallery [--cn] PAGE.qml OUT.png [SECONDS]");

    const AssetList assets(data);
    const Pictures pictures(assets);
    const ClipLibrary clips(data + "/clips.cbor");

    HiddenWindow window({1920, 1080});
    FrameLoop loop;
    Canvas canvas(loop, window.Window());
    canvas.Art().ReadFrom(pictures);
    RegisterMotion();
    RegisterShell();
    ClipFrame::Register(clips);

    QQmlEngine engine;
    engine.addImportPath(data + "/qml");
    engine.addImageProvider(SpriteImages::Name, new SpriteImages(canvas.Art()));
    bool isSound = true;
    const LogCatcher errors([&](const QString& line, bool isError) {
        if (isError) isSound = false;
        std::cerr << line.toStdString() << std::endl;
    });
    QObject::connect(&engine, &QQmlEngine::warnings, &app, [&](const auto&) { isSound = false; });
    QStringList figures, effects;
    for (const QString& clip : clips.Addresses()) {
        const QString name = clip.section(u'.', 0, 0);
        if (name.endsWith(QLatin1String("_Idle"))) figures += name.section(u'_', 0, 0);
        if (!name.contains(u'_') && name != u"SpaceAni") effects += name;
    }
    figures.sort();
    effects.sort();
    engine.rootContext()->setContextProperty("figures", figures);
    engine.rootContext()->setContextProperty("effects", effects);
    QQmlComponent page(&engine, QUrl::fromLocalFile(QString::fromLocal8Bit(words[1])));
    auto* item = qobject_cast<QQuickItem*>(page.create());
    if (!item) throw Fault(page.errorString());
    canvas.AddScene(*item);
    for (double left = count > 3 ? atof(words[3]) : 0.1; left > 0; left -= FrameLoop::StepSeconds) {
        loop.Step();
        window.Step();
        QCoreApplication::processEvents();
    }
    if (!window.Picture().save(QString::fromLocal8Bit(words[2]))) throw Fault("the picture can't be written");
    return isSound ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << "gallery: " << error.what() << std::endl;
    return 1;
}
