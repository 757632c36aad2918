#include "tests/engine/canvas/Stage.h"

#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QPainter>
#include <QTest>

#include "engine/files/PicturePack.h"

using namespace Tessaryn;

namespace {

/// Left half red, right half blue, 40 x 20 units.
QImage Halves(int density) {
    QImage image(40 * density, 20 * density, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::blue);
    QPainter(&image).fillRect(0, 0, 20 * density, 20 * density, Qt::red);
    return image;
}

void Write(const QString& file, const QByteArray& text) {
    QFile out(file);
    if (out.open(QFile::WriteOnly)) out.write(text);
}

}  // namespace

Stage::Stage(QSize size) : canvas(loop, window) {
    std::vector<PackedPicture> packed;
    QByteArray list;
    for (const char* name : {"Test.spriteatlas[halves]", "Test.spriteatlas[pressed]", "Test.spriteatlas[framed]"}) {
        const QMargins border = QByteArray(name).contains("framed") ? QMargins(20, 0, 0, 0) : QMargins();
        for (const int density : {1, 2})
            packed.push_back(Pack(QLatin1String(name), density, Halves(density), border, 0));
        list += QByteArray(name) + "\tsprite\ttest.pack\n";
    }
    PicturePack::Write(folder.filePath("test.pack"), packed);
    Write(folder.filePath("assets.txt"), list);
    assets = std::make_unique<AssetList>(folder.path());
    pictures = std::make_unique<Pictures>(*assets);
    canvas.Art().ReadFrom(*pictures);
    window.resize(size);
    window.setColor(Qt::black);
}

Stage::~Stage() = default;

Node& Stage::Play(const QByteArray& content) {
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nimport Oathvane.Canvas\nItem {\n" + content + "\n}", QUrl());
    auto* scene = qobject_cast<QQuickItem*>(component.beginCreate(engine.rootContext()));
    if (!scene) throw Fault(component.errorString());
    canvas.AddScene(*scene);
    if (prepare) prepare(*scene);
    component.completeCreate();
    return Node::Of(*scene);
}

void Stage::Steps(int count) {
    for (int i = 0; i < count; ++i) loop.Step();
}

void Stage::Press(QPointF place) {
    finger = place;
    QTest::mousePress(&window, Qt::LeftButton, {}, InWindow(place));
}
void Stage::Move(QPointF place) {
    finger = place;
    QTest::mouseMove(&window, InWindow(place));
}
void Stage::Release() {
    QTest::mouseRelease(&window, Qt::LeftButton, {}, InWindow(finger));
}
void Stage::Tap(QPointF place) {
    Press(place);
    Release();
}

QImage Stage::Picture() {
    if (!window.isVisible()) {
        window.show();
        if (!QTest::qWaitForWindowExposed(&window)) throw Fault("no window");
    }
    return window.grabWindow();
}

int main(int count, char** words) {
    testing::InitGoogleTest(&count, words);
    QGuiApplication app(count, words);
    return RUN_ALL_TESTS();
}
