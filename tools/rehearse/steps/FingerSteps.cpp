#include <QCoreApplication>
#include <QKeyEvent>

#include "engine/canvas/PointerRouter.h"
#include "engine/kernel/Log.h"
#include "tools/rehearse/Seen.h"
#include "tools/rehearse/steps/Steps.h"

namespace Tessaryn {

void AddFingerSteps(Rehearsal& rehearsal) {
    const auto finger = [&]() -> PointerRouter& { return rehearsal.Game().Canvas().Pointer(); };
    rehearsal.AddStep("press", [&](const QStringList& words) {
        if (words.size() < 2) return rehearsal.Press(Word(words, 0));
        QQuickItem* item = FindText(rehearsal.Shown(words[0]).Item(), words[1]);
        if (!item) throw Fault(QStringLiteral("nothing below \"%1\" shows \"%2\"").arg(words[0], words[1]));
        rehearsal.Press(Node::Of(*item).Area().center());
    });
    // The same, if it is there.
    rehearsal.AddStep("tap", [&](const QStringList& words) {
        if (rehearsal.Find(Word(words, 0))) rehearsal.Press(words[0]);
    });
    rehearsal.AddStep("hold", [&rehearsal, finger](const QStringList& words) {
        finger().Press(rehearsal.Shown(Word(words, 0)).Area().center());
        rehearsal.Frames(1);
    });
    rehearsal.AddStep("move", [&rehearsal, finger](const QStringList& words) {
        const bool isPoint = words.size() == 2;
        finger().Move(isPoint ? QPointF(Number(words, 0), Number(words, 1))
                              : rehearsal.Shown(Word(words, 0)).Area().center());
        rehearsal.Frames(1);
    });
    rehearsal.AddStep("release", [&rehearsal, finger](const QStringList&) {
        finger().Release();
        rehearsal.Frames(1);
    });
    // Escape, or a phone's back key.
    rehearsal.AddStep("back", [&](const QStringList&) {
        QKeyEvent pressed(QEvent::KeyPress, Qt::Key_Escape, Qt::NoModifier);
        QCoreApplication::sendEvent(&rehearsal.Game().Canvas().Window(), &pressed);
        rehearsal.Frames(1);
    });
}

}  // namespace Tessaryn
