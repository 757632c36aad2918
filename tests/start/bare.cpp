// The least that any game of this kind needs before it shows something: a window with one text. It ends with that
// picture.
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <cstdlib>

int main(int count, char** words) {
    QGuiApplication app(count, words);
    QQuickWindow window;
    window.resize(1280, 720);
    QQmlEngine engine;
    QQmlComponent text(&engine);
    text.setData("import QtQuick\nText { text: \"Oathvane\"; font.pixelSize: 40 }", QUrl());
    qobject_cast<QQuickItem*>(text.create())->setParentItem(window.contentItem());
    QObject::connect(
        &window, &QQuickWindow::frameSwapped, &app, [] { std::_Exit(0); }, Qt::QueuedConnection);
    window.show();
    return QGuiApplication::exec();
}
