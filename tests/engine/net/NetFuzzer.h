#pragma once
#include <QByteArray>
#include <QList>

namespace Tessaryn {

/// Gives whatever bytes to everything that reads what comes from the net. They may be refused, and do no harm.
///
/// The first byte chooses who reads; the seeds show how each wants it.
class NetFuzzer {
public:
    NetFuzzer();
    static void Try(const QByteArray& bytes);
    const QList<QByteArray>& Seeds() const { return seeds; }

private:
    QList<QByteArray> seeds;
};

}  // namespace Tessaryn
