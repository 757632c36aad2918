#pragma once
#include <QDir>
#include <QFile>
#include <cstdint>

/// What libFuzzer calls. It begins from the seeds, which are put into the folder "corpus".
#define FUZZ_WITH(Fuzzer)                                                                  \
    static Fuzzer& TheFuzzer() {                                                           \
        static Fuzzer fuzzer;                                                              \
        return fuzzer;                                                                     \
    }                                                                                      \
    extern "C" int LLVMFuzzerInitialize(int*, char***) {                                   \
        QDir().mkpath("corpus");                                                           \
        for (int i = 0; const QByteArray& seed : TheFuzzer().Seeds()) {                    \
            QFile file(QString("corpus/seed%1").arg(i++));                                 \
            if (file.open(QIODevice::WriteOnly)) file.write(seed);                         \
        }                                                                                  \
        return 0;                                                                          \
    }                                                                                      \
    extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {    \
        TheFuzzer().Try(QByteArray(reinterpret_cast<const char*>(data), qsizetype(size))); \
        return 0;                                                                          \
    }
