#include <QDir>
#include <QFile>
#include <cstdint>

#include "tests/run/SaveFuzzer.h"

using Tessaryn::Oathvane::Game::SaveFuzzer;

namespace {

SaveFuzzer& Fuzzer() {
    static SaveFuzzer fuzzer;
    return fuzzer;
}

}  // namespace

/// Puts real save files into the folder "corpus", from which libFuzzer begins.
extern "C" int LLVMFuzzerInitialize(int*, char***) {
    QDir().mkpath("corpus");
    for (int i = 0; const QByteArray& seed : Fuzzer().Seeds()) {
        QFile file(QString("corpus/seed%1").arg(i++));
        if (file.open(QIODevice::WriteOnly)) file.write(seed);
    }
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Fuzzer().Try(QByteArray(reinterpret_cast<const char*>(data), qsizetype(size)));
    return 0;
}
