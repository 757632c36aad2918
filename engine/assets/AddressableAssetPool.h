#pragma once
#include <set>
#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/assets/PoolConfig.h"
#include "engine/assets/Scene.h"

namespace Tessaryn {

/// What a scene needs, by address. Each scope has a pool of its own, and so has the whole app; until its scope ends it
/// keeps all that was taken but pictures, and then it destroys every object that it made. A class gets the pool of its
/// scope in its constructor.
///
/// Addresses are taken letter by letter: "NewCard.prefab", "BuffIcon.spriteatlas[Newbattle_img_keelbone_n]". An empty
/// one gives nothing and says nothing.
class AddressableAssetPool {
public:
    AddressableAssetPool(Assets& assets, Scene& scene, Scope& scope, Canvas& canvas);
    ~AddressableAssetPool();
    AddressableAssetPool(const AddressableAssetPool&) = delete;
    AddressableAssetPool& operator=(const AddressableAssetPool&) = delete;

    /// Makes what the `PoolConfig` of that object lists, in steps of its own and behind the loading screen if there is
    /// one. What is in use already stays so. From now on the object is where everything lies that nobody uses, and what
    /// is taken without a parent.
    void Initialize(Node& poolMount);
    /// All of it is there, or has been missed aloud.
    bool Initialized() const { return config && filling == 0; }
    /// Some of it is still being made.
    bool IsFilling() const { return filling > 0; }
    /// How many objects are made when all of that template are in use: one, unless the configuration says more.
    int GetIncrementSize(const QString& address) const;

    /// An active object made from a template, as the last child of `parent`; without one, in the scene itself. It is
    /// there at once if the template has been taken before, else on a later frame. None when the template is missing,
    /// and when the parent or this pool has gone meanwhile.
    ///
    ///     Node* card = co_await pool.Take("NewCard.prefab", view.Cards);
    ///
    /// Without `isIgnoreExtension` the address is given as "NewCard".
    Task<Node*> Take(QString address, Node* parent = nullptr, bool isIgnoreExtension = true);
    /// The same within the call, for objects that are used on the next line.
    Node* TakeNow(const QString& address, Node* parent = nullptr);
    /// Gives an object back to the pool that it came from, for the next who takes. It is switched off and keeps its
    /// place on screen. Any other object is left alone, and the answer is false.
    static bool Return(Node& object);
    /// Makes so many more, for later; and lets go of so many that nobody uses, as far as there are.
    void PreAllocate(const QString& address, int count);
    void DeAllocate(const QString& address, int count);

    /// A sprite, a clip, a sound, a tree: there at once, the same one for everybody. None when it is missing.
    ///
    ///     view.Icon->Show(pool.TakeAsset<Sprite>(row.f_Icon()));
    template <class Asset>
    std::shared_ptr<const Asset> TakeAsset(const QString& address) {
        if (address.isEmpty()) return nullptr;
        const AssetKey key{std::type_index(typeid(Asset)), address};
        if (const auto known = kept.find(key); known != kept.end())
            return std::static_pointer_cast<const Asset>(known->second);
        auto read = assets.Read<Asset>(address);
        // Pictures are large and many: only those on show and the latest ones stay.
        if (read && !std::is_same_v<Asset, Sprite>) kept.emplace(key, read);
        return read;
    }

private:
    struct Instance {
        QPointer<Node> object;
        bool inUse;
    };
    struct AssetKey {
        std::type_index type;
        QString address;
        bool operator==(const AssetKey&) const = default;
    };
    struct AssetKeyHash {
        std::size_t operator()(const AssetKey& key) const { return qHash(key.address) ^ key.type.hash_code(); }
    };

    Task<> Load(QString address);
    Task<> Fill(QString address, int count);
    const Pool* ConfigOf(const QString& address) const;
    /// Where objects of that template lie while nobody uses them.
    QQuickItem& IdlePlace(const QString& address) const;
    Assets::Prepare Preparation();
    Node& Keep(const QString& address, Assets::Made made);
    /// The first free instance, or a new one; none when there is no such template.
    Node* Allocate(const QString& address);
    Node* Place(Node* object, Node* parent);
    void TakeBack(Node& object);

    Assets& assets;
    Scene& scene;
    Scope& scope;
    FrameLoop& loop;
    QPointer<QQuickItem> holder;  // where objects lie that nobody uses, without a mount
    QPointer<Node> mount;
    QPointer<PoolConfig> config;
    int filling = 0;
    std::shared_ptr<bool> alive = std::make_shared<bool>(true);
    std::set<QString> loading;
    Tasks tasks;
    std::unordered_map<QString, std::vector<Instance>> pools;
    std::unordered_map<AssetKey, std::shared_ptr<const void>, AssetKeyHash> kept;
};

}  // namespace Tessaryn
