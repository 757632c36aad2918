#include "engine/kernel/Log.h"
#include "tools/rehearse/steps/Steps.h"

namespace Tessaryn {

void AddTimeSteps(Rehearsal& rehearsal) {
    rehearsal.AddStep("wait", [&](const QStringList& words) { rehearsal.Seconds(Number(words, 0)); });
    rehearsal.AddStep("frames", [&](const QStringList& words) { rehearsal.Frames(int(Number(words, 0))); });
    // until PATH, until gone PATH
    rehearsal.AddStep("until", [&](const QStringList& words) {
        constexpr double longest = 60;
        const bool isShown = Word(words, 0) != "gone" || words.size() == 1;
        const QString& path = words.last();
        for (double waited = 0; (rehearsal.Find(path) != nullptr) != isShown; waited += FrameLoop::StepSeconds) {
            if (waited > longest)
                throw Fault(QStringLiteral("after %1 s \"%2\" is still %3")
                                .arg(longest)
                                .arg(path, isShown ? "not shown" : "shown"));
            rehearsal.Frames(1);
        }
    });
}

}  // namespace Tessaryn
