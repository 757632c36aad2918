#pragma once
#include "engine/files/AssetList.h"
#include "tables/schema/SchemaFile.h"
#include "tools/bake/Baker.h"

namespace Tessaryn::Oathvane::Baking {

/// C7: every address that a row names has an asset of the right kind, and (C21) every main role its talent tree on the
/// screen, with (C104) a bough from each talent to those that need it. Asked once the build has made all of them.
/// (tools/names looks for what code asks for.)
QList<Problem> FindMissingAssets(const Baker& baker, const SchemaFile& schema, const AssetList& assets);

}  // namespace Tessaryn::Oathvane::Baking
