#include "engine/files/AssetList.h"

#include <QCoreApplication>
#include <QFile>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

QString KeyOf(const QString& kind, const QString& address) {
    return kind + u'\t' + address;
}

}  // namespace

AssetList::AssetList(const QString& dataFolder) {
    QFile list(dataFolder + "/assets.txt");
    if (!list.open(QFile::ReadOnly)) throw Fault("no asset list: " + list.fileName());

    // Every start reads all of it, so each text is made only once.
    const QByteArray text = list.readAll();
    const QString folder = dataFolder + u'/';
    assets.reserve(std::size_t(text.count('\n')) + 1);
    places.reserve(assets.capacity());
    int number = 0;
    for (qsizetype begin = 0, end = 0; begin < text.size(); begin = end + 1) {
        ++number;
        end = text.indexOf('\n', begin);
        if (end < 0) end = text.size();
        if (end == begin) continue;
        const QByteArrayView line = QByteArrayView(text).sliced(begin, end - begin);
        const qsizetype first = line.indexOf('\t'), second = line.indexOf('\t', first + 1);
        if (first < 0 || second < 0 || line.indexOf('\t', second + 1) >= 0)
            throw Fault(QString("%1:%2: a broken line").arg(list.fileName()).arg(number));
        const auto part = [&](qsizetype from, qsizetype to) { return QString::fromUtf8(line.sliced(from, to - from)); };
        assets.push_back({part(0, first), part(first + 1, second), folder + part(second + 1, line.size())});
        if (!places.emplace(KeyOf(assets.back().kind, assets.back().address), assets.size() - 1).second)
            throw Fault(
                QString("%1:%2: %3 is there twice").arg(list.fileName()).arg(number).arg(assets.back().address));
    }
}

const Asset* AssetList::Find(const QString& kind, const QString& address) const {
    const auto found = places.find(KeyOf(kind, address));
    return found == places.end() ? nullptr : &assets[found->second];
}

QString AssetList::DataFolder() {
    return QCoreApplication::applicationDirPath() + "/data";
}

}  // namespace Tessaryn
