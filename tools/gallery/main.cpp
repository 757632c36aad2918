// gallery: draws one page of QML as a picture, with the game's own parts and art, for people who draw and design.
//
//     gallery PAGE.qml OUT.png [SECONDS]
//
// The page fills 1920 x 1080 and may use what a screen may use, and `ClipFrame`: one frame of a figure or an effect.

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <iostream>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/SpriteImages.h"
#include "engine/files/Pictures.h"
#include "engine/kernel/Log.h"
#include "engine/motion/ClipLibrary.h"
#include "engine/motion/Register.h"
#include "shell/Register.h"
#include "tools/rehearse/HiddenWindow.h"

using namespace Tessaryn;

namespace {
ClipLibrary* library = nullptr;
}

/// One frame of a clip, standing still.
class ClipFrame : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString clip MEMBER clip)
    Q_PROPERTY(double frame MEMBER frame)
    Q_PROPERTY(bool mirrored MEMBER mirrored)

public:
    using QQuickItem::QQuickItem;
    void componentComplete() override {
        QQuickItem::componentComplete();
        const ClipRef found = library->Find(clip);
        ClipView* view = found ? found->MakeView() : nullptr;
        if (!view) return;
        view->setParentItem(this);
        view->setSize(size());
        view->SetMirrored(mirrored);
        view->Show(*found, frame < 0 ? found->FrameCount() + frame : frame);
    }

private:
    QString clip;
    double frame = 0;
    bool mirrored = false;
};

int main(int count, char** words) try {
    QGuiApplication app(count, words);
    if (count < 3) throw Fault("say gallery PAGE.qml OUT.png [SECONDS]");

    const QString data = AssetList::DataFolder();
    const AssetList assets(data);
    const Pictures pictures(assets);
    ClipLibrary clips(data + "/clips.cbor");
    library = &clips;

    HiddenWindow window({1920, 1080});
    FrameLoop loop;
    Canvas canvas(loop, window.Window());
    canvas.Art().ReadFrom(pictures);
    RegisterMotion();
    RegisterShell();
    qmlRegisterType<ClipFrame>("Oathvane.Canvas", 1, 0, "ClipFrame");

    QQmlEngine engine;
    engine.addImportPath(data + "/qml");
    engine.addImageProvider(SpriteImages::Name, new SpriteImages(canvas.Art()));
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
    return 0;
} catch (const std::exception& error) {
    std::cerr << "gallery: " << error.what() << std::endl;
    return 1;
}

#include "main.moc"
