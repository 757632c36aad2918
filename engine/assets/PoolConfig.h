#pragma once
#include <QQmlListProperty>

#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// What is known beforehand of one template: how many objects will be needed.
class Pool : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString asset MEMBER Asset)
    Q_PROPERTY(int preLoadCount MEMBER PreLoadCount)
    Q_PROPERTY(int incrementSize MEMBER IncrementSize)
    Q_PROPERTY(QQuickItem* mount MEMBER Parent)

public:
    using QObject::QObject;

    QString Asset;                ///< "NewCard.prefab"
    int PreLoadCount = 0;         ///< made before anybody asks
    int IncrementSize = 1;        ///< made whenever all are in use
    QPointer<QQuickItem> Parent;  ///< where they lie while nobody uses them; by default the mount of the whole pool
};

/// Lists what a scene will need many of, so that it is made behind the loading screen and not in the middle of a blow:
///
///     Item { objectName: "PoolMount"
///         PoolConfig { Pool { asset: "NewCard.prefab"; preLoadCount: 10 } Pool { asset: "BuffCell.prefab";
///         preLoadCount: 24 } } }
///
/// The scene's application hands that object to `AddressableAssetPool::Initialize`.
class PoolConfig : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<Tessaryn::Pool> pools READ PoolList)
    Q_CLASSINFO("DefaultProperty", "pools")

public:
    using Behaviour::Behaviour;
    QList<Pool*> Pools;

private:
    QQmlListProperty<Pool> PoolList() { return {this, &Pools}; }
};

}  // namespace Tessaryn
