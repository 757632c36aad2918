#include "engine/talk/Talks.h"

#include <QFile>

#include "engine/talk/DialoguePanel.h"

namespace Tessaryn {

Talks::Talks(FrameLoop& loop, const AssetList& assets) : loop(loop) {
    const Asset* asset = assets.Find(QStringLiteral("talks"), QStringLiteral("Talks.book"));
    if (!asset) return;
    Guarded("reading talks", [&] {
        QFile file(asset->file);
        if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + asset->file);
        book = TalkBook::Read(file.readAll());
    });
}

Talk& Talks::Start(const QString& title, TalkPartners partners) {
    Stop();
    if (talk) loop.DropLater(std::move(talk));
    DialoguePanel* panel = nullptr;
    for (Node* partner : {partners.actor, partners.conversant})
        if (partner && !panel) panel = DialoguePanel::Of(*partner);
    const auto started = talk = std::make_shared<Talk>(loop, book, scripts, everyLine, panel);
    if (panel) panel->Serve(started);
    if (const Conversation* conversation = book.Find(title))
        started->Begin(*conversation);
    else
        LogError(QStringLiteral("there is no conversation \"%1\"").arg(title));
    return *started;
}

void Talks::Stop() {
    if (talk) talk->Stop();
}

}  // namespace Tessaryn
