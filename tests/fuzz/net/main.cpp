#include "tests/engine/net/NetFuzzer.h"
#include "tests/fuzz/Fuzzing.h"

FUZZ_WITH(Tessaryn::NetFuzzer)
