#pragma once
#include <yaml-cpp/yaml.h>

#include "tools/soundmaker/Band.h"

/// Makes one sound from its recipe, a list of layers: `content/sounds/README.md` tells what there is.
/// Takes of one recipe differ a little in everything, as two blows do.
Wave MakeSound(const YAML::Node& recipe, const Band& band, int take);
