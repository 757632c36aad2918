#include <gtest/gtest.h>

#include <random>

#include "tests/engine/net/NetFuzzer.h"

using namespace Tessaryn;

/// `./check --long` does this for minutes, and looks for bytes that matter.
TEST(WhatComesFromTheNet, MayBeDamagedInAnyWay) {
    const NetFuzzer fuzzer;
    std::mt19937 random(1);
    for (const QByteArray& seed : fuzzer.Seeds()) {
        for (int i = 0; i < 2000; ++i) {
            QByteArray bytes = seed;
            for (unsigned changes = random() % 4 + 1; changes > 0; --changes) {
                const qsizetype at = 1 + qsizetype(random() % unsigned(bytes.size() - 1));
                bytes[at] = char(random());
                if (random() % 8 == 0) bytes.truncate(at + 1);
                if (random() % 8 == 0) bytes.insert(at, bytes.mid(at / 2, at));
            }
            NetFuzzer::Try(bytes);
        }
    }
}
