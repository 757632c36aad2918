#include "tools/bake/AddContent.h"

#include "engine/kernel/Log.h"
#include "tables/GameDatabase.h"
#include "tools/bake/Baker.h"

namespace Tessaryn::Oathvane::Baking {

AddedContent AddContent(const QString& folder) {
    Baker baker(Project::Database::GameDatabase());
    baker.Read(folder);
    if (baker.Problems().isEmpty()) return {baker.Trees(), baker.Talks().Talks()};
    QStringList mistakes;
    for (const Problem& problem : baker.Problems()) mistakes += problem.Text();
    throw Fault(mistakes.join('\n'));
}

}  // namespace Tessaryn::Oathvane::Baking
