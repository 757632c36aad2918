#pragma once
#include <QQuickItem>
#include <deque>
#include <memory>
#include <typeindex>
#include <unordered_map>

#include "engine/canvas/Canvas.h"
#include "engine/files/AssetList.h"
#include "engine/files/Pictures.h"
#include "engine/kernel/Task.h"

class QQmlComponent;
class QQmlEngine;

namespace Tessaryn {

/// Everything that is found by its address, for the whole app. The game takes what it needs through the
/// `AddressableAssetPool` of its scope, which keeps it; this is what stands behind the pools.
class Assets {
public:
    /// The data folder holds `assets.txt` and what it lists.
    Assets(Canvas& canvas, QQmlEngine& engine, const QString& dataFolder);
    ~Assets();

    /// Adds what another folder holds, in front of the rest: the samples of a test.
    void Add(const QString& dataFolder);
    /// None when nothing of that kind has the address.
    const Asset* Find(const QString& kind, const QString& address) const;

    // ---- scenes and templates: made anew for each who asks

    using Made = std::unique_ptr<QQuickItem>;
    /// Called when all parts of the object exist and before any of them acts.
    using Prepare = std::function<void(QQuickItem&)>;

    /// Comes on a later frame, never inside the call, in the order asked for. None when it fails, after the error line.
    Task<Made> MakeLater(QString kind, QString address, Prepare prepare);
    /// In the call itself, for what is used on the next line.
    Made MakeNow(const QString& kind, const QString& address, const Prepare& prepare);
    bool IsMaking() const { return !orders.empty(); }

    /// How long a step may work on what was asked for. Unlimited (the default) makes each order whole in one step;
    /// behind the loading screen a few milliseconds keep its bar moving.
    void SetPatience(double milliseconds) { patience = milliseconds; }
    static constexpr double Unlimited = 1e9;

    // ---- plain assets: sprites, clips, sounds, trees; there at once and shared by all

    template <class Asset>
    using Reader = std::function<std::shared_ptr<const Asset>(const QString& address)>;

    /// Whoever knows a kind of asset reads it. The reader logs what is missing, with `LogMissing`, and gives none.
    template <class Asset>
    void ReadWith(Reader<Asset> reader) {
        readers[std::type_index(typeid(Asset))] = [reader = std::move(reader)](const QString& address) {
            return std::static_pointer_cast<const void>(reader(address));
        };
    }
    template <class Asset>
    std::shared_ptr<const Asset> Read(const QString& address) {
        return std::static_pointer_cast<const Asset>(ReadAny(std::type_index(typeid(Asset)), address));
    }

    static void LogMissing(const QString& address);

private:
    struct Order;
    struct Source {
        explicit Source(const QString& dataFolder) : list(dataFolder), pictures(list) {}
        AssetList list;
        Pictures pictures;
    };

    std::shared_ptr<const void> ReadAny(std::type_index type, const QString& address);
    QQmlComponent* Component(const QString& kind, const QString& address);
    void Work();

    Canvas& canvas;
    QQmlEngine& engine;
    std::deque<Source> sources;  // the last one added is asked first
    QPointer<QQuickItem> bench;  // where things are while they are made
    std::unordered_map<QString, std::unique_ptr<QQmlComponent>> components;
    std::deque<std::weak_ptr<Order>> orders;
    std::unordered_map<std::type_index, std::function<std::shared_ptr<const void>(const QString&)>> readers;
    double patience = Unlimited;
    Subscription steps;
};

}  // namespace Tessaryn
