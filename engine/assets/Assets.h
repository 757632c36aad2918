#pragma once
#include <QQuickItem>
#include <deque>
#include <future>
#include <memory>
#include <typeindex>
#include <unordered_map>

#include "engine/canvas/Canvas.h"
#include "engine/files/AssetList.h"
#include "engine/files/Pictures.h"
#include "engine/kernel/Observable.h"
#include "engine/kernel/Task.h"

class QQmlComponent;
class QQmlEngine;
class QQmlIncubationController;

namespace Tessaryn {

class ClipLibrary;

/// Everything that is found by its address, for the whole app. The game takes what it needs through the
/// `AddressableAssetPool` of its scope, which keeps it; this is what stands behind the pools.
class Assets {
public:
    /// The data folder holds `assets.txt` and what it lists.
    Assets(Canvas& canvas, QQmlEngine& engine, const QString& dataFolder);
    ~Assets();

    /// Adds what another folder holds, in front of the rest: the scenes and templates of a test.
    void Add(const QString& dataFolder);
    /// The game's own list.
    AssetList& List() { return lists.back(); }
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

    /// Soon somebody will ask for it: what takes long about it begins aside.
    void LookAhead(const QString& kind, const QString& address) { Compiled(kind, address, true); }

    /// Usually a step makes all that was asked for, since a player would see the gap. While a loading screen covers the
    /// wait, a step works on it for a few milliseconds only, so that the bar keeps moving. Not in a rehearsal: there
    /// `milliseconds` stays unlimited, and a load always takes one step.
    void SetStepLimit(double milliseconds) { stepLimit = milliseconds; }
    void SetCovered(bool on) { covered = on; }
    /// What was asked for waits until this is over: a new scene must not meet the systems of the old one.
    void SetHeld(bool on) { held = on; }
    /// Nobody waits for anything.
    bool IsIdle() const;

    // ---- plain assets: sprites, clips, sounds, trees; there at once and shared by all

    template <class Asset>
    using Reader = std::function<std::shared_ptr<const Asset>(const QString& address)>;

    /// Whoever knows a kind of asset reads it. The reader gives none for what is missing, after `LogMissing`.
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

    /// All that lies in one address: the sprites of "BuffIcon.spriteatlas". In the order in which they are listed.
    template <class Asset>
    Task<std::vector<std::shared_ptr<const Asset>>> LoadSubAssetAsync(QString name) {
        std::vector<std::shared_ptr<const Asset>> parts;
        for (const QString& address : PartsOf(name))
            if (auto part = Read<Asset>(address)) parts.push_back(std::move(part));
        co_return parts;
    }
    /// How much of it is on this device: all, since everything is installed with the game.
    Observable<double> DownloadDependenciesAsync(const QString&) const { return Observable(1.0); }
    Observable<double> DownloadDependenciesAsync(const QStringList&) const { return Observable(1.0); }

    static void LogMissing(const QString& address);

private:
    class Order;

    QStringList PartsOf(const QString& name) const;
    std::shared_ptr<const void> ReadAny(std::type_index type, const QString& address);
    /// Begun at the start, since reading all movements takes longer than a frame.
    const std::shared_future<std::shared_ptr<ClipLibrary>>& ClipsOf(const QString& file);
    /// Compiled once and kept; none when there is no such file or it has a mistake.
    QQmlComponent* Compiled(const QString& kind, const QString& address, bool mayWait);
    void Work();

    Canvas& canvas;
    QQmlEngine& engine;
    std::deque<AssetList> lists;  // the first one is asked first
    Pictures pictures;
    QPointer<QQuickItem> bench;                                              // where things are while they are made
    std::unordered_map<QString, std::unique_ptr<QQmlComponent>> components;  // by file
    std::deque<std::weak_ptr<Order>> orders;
    std::unique_ptr<QQmlIncubationController> incubation;
    std::unordered_map<std::type_index, std::function<std::shared_ptr<const void>(const QString&)>> readers;
    std::unordered_map<QString, std::shared_future<std::shared_ptr<ClipLibrary>>> clips;  // by file
    double stepLimit = Unlimited;
    bool covered = false;
    bool held = false;
    Subscription steps;

    static constexpr double Unlimited = 1e9;
};

}  // namespace Tessaryn
