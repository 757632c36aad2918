#include "tests/fuzz/Fuzzing.h"
#include "tests/run/save/SaveFuzzer.h"

FUZZ_WITH(Tessaryn::Oathvane::Game::SaveFuzzer)
