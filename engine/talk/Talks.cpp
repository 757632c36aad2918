#include "engine/talk/Talks.h"

#include <QFile>

#include "engine/talk/DialoguePanel.h"

namespace Tessaryn {

Talks::Talks(FrameLoop& loop, const AssetList& assets) : loop(loop) {
    const Asset* asset = assets.Find(QStringLiteral("talks"), QStringLiteral("Talks.book"));
    if (!asset) return;
    reading = std::async(std::launch::async, [path = asset->file] {
        QFile file(path);
        if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + path);
        return TalkBook::Read(file.readAll());
    });
}

const TalkBook& Talks::Book() const {
    if (reading.valid()) Guarded("reading talks", [this] { book = reading.get(); });
    return book;
}

void Talks::Add(const TalkBook& more) {
    Book();
    book.Add(more);
}

Talk& Talks::Start(const QString& title, TalkPartners partners) {
    Stop();
    if (talk) loop.DropLater(std::move(talk));
    DialoguePanel* panel = nullptr;
    for (Node* partner : {partners.actor, partners.conversant})
        if (partner && !panel) panel = DialoguePanel::Of(*partner);
    const auto started = talk = std::make_shared<Talk>(loop, Book(), scripts, everyLine, panel);
    if (panel) panel->Serve(started);
    if (const Conversation* conversation = Book().Find(title))
        started->Begin(*conversation);
    else
        LogError(QStringLiteral("there is no conversation \"%1\"").arg(title));
    return *started;
}

void Talks::Stop() {
    if (talk) talk->Stop();
}

}  // namespace Tessaryn
