#include "tests/fuzz/Fuzzing.h"
#include "tests/run/SaveFuzzer.h"

FUZZ_WITH(Tessaryn::Oathvane::Game::SaveFuzzer)
