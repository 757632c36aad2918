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

    const QString text = QString::fromUtf8(list.readAll());
    int number = 0;
    for (const QString& line : text.split(u'\n')) {
        ++number;
        if (line.isEmpty()) continue;
        const QStringList parts = line.split(u'\t');
        if (parts.size() != 3) throw Fault(QString("%1:%2: a broken line").arg(list.fileName()).arg(number));
        assets.push_back({parts[0], parts[1], dataFolder + u'/' + parts[2]});
        if (!places.emplace(KeyOf(parts[1], parts[0]), assets.size() - 1).second)
            throw Fault(QString("%1:%2: %3 is there twice").arg(list.fileName()).arg(number).arg(parts[0]));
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
