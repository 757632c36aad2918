#include "tools/bake/talks/Telling.h"

namespace Tessaryn::Oathvane::Baking {

void WriteTalk(TalkDesk& desk, Written& content, const QString& key, Written talk) {
    Telling telling(desk, content, key, talk.Where());
    const Telling::Ends ends = telling.Tell(talk.AsList());
    // The camp acts at a talk's closing line.
    QString& first = telling.At(0).script;
    first.prepend(first.isEmpty() ? "Variable.IsLastResponse = false" : "Variable.IsLastResponse = false; ");
    for (const Telling::Loose& end : ends) {
        QString& script = telling.At(end.entry).script;
        script += script.isEmpty() ? "Variable.IsLastResponse = true" : "; Variable.IsLastResponse = true";
    }
    telling.Finish();
}

}  // namespace Tessaryn::Oathvane::Baking
