#include "engine/assets/AddressableAssetPool.h"

#include "engine/canvas/Register.h"

namespace Tessaryn {

namespace {

/// Says to which pool an object goes back.
class PoolObject : public QObject {
public:
    PoolObject(Node& object, std::function<void(Node&)> giveBack) : QObject(&object), GiveBack(std::move(giveBack)) {}
    const std::function<void(Node&)> GiveBack;
};

PoolObject* PoolOf(const Node& object) {
    for (QObject* child : object.children())
        if (auto* found = dynamic_cast<PoolObject*>(child)) return found;
    return nullptr;
}

}  // namespace

AddressableAssetPool::AddressableAssetPool(Assets& assets, Scene& scene, Scope& scope, Canvas& canvas)
    : assets(assets), scene(scene), scope(scope), loop(canvas.Loop()) {
    holder = new QQuickItem(canvas.Surface());
    Node::Of(*holder).SetActive(false);
}

AddressableAssetPool::~AddressableAssetPool() {
    *alive = false;
    tasks.End();
    for (auto& [address, instances] : std::exchange(pools, {}))
        for (const Instance& instance : instances)
            if (instance.object) delete &instance.object->Item();
    delete holder.data();
}

void AddressableAssetPool::Initialize(Node& poolMount) {
    auto& wanted = poolMount.Get<PoolConfig>({});
    for (const Pool* one : wanted.Pools)
        for (const Pool* other : wanted.Pools)
            if (one != other && one->Asset == other->Asset)
                throw Fault(QStringLiteral("%1 is configured twice").arg(one->Asset));
    mount = &poolMount;
    config = &wanted;
    for (const Pool* one : wanted.Pools)
        if (one->PreLoadCount > 0) tasks.Run(Fill(one->Asset, one->PreLoadCount));
}

Task<> AddressableAssetPool::Fill(QString address, int count) {
    ++filling;
    struct Done {
        int& filling;
        ~Done() { --filling; }
    } done{filling};
    auto making = assets.MakeLater("template", address, Preparation());
    Assets::Made made = co_await making;
    if (!made) co_return;  // missed once, not `count` times
    Keep(address, std::move(made));
    for (int i = 1; i < count; ++i) tasks.Run(Fill(address, 1));
}

const Pool* AddressableAssetPool::ConfigOf(const QString& address) const {
    if (config)
        for (const Pool* one : config->Pools)
            if (one->Asset == address) return one;
    return nullptr;
}

int AddressableAssetPool::GetIncrementSize(const QString& address) const {
    const Pool* known = ConfigOf(address);
    return known ? std::max(1, known->IncrementSize) : 1;
}

QQuickItem& AddressableAssetPool::IdlePlace(const QString& address) const {
    const Pool* known = ConfigOf(address);
    if (known && known->Parent) return *known->Parent;
    return mount ? mount->Item() : *holder;
}

Task<Node*> AddressableAssetPool::Take(QString address, Node* parent, bool isIgnoreExtension) {
    if (address.isEmpty()) co_return nullptr;
    if (!isIgnoreExtension) address += QLatin1String(".prefab");
    if (!pools.contains(address)) {
        const bool hasParent = parent != nullptr;
        const QPointer<Node> wanted = parent;
        const auto here = alive;
        const bool isFirst = !loading.contains(address);
        if (isFirst) tasks.Run(Load(address));
        FrameLoop& frames = loop;  // outlives this pool
        const auto isOver = [this, here, address] { return !*here || !loading.contains(address); };
        co_await frames.Until(isOver);
        if (!isFirst) co_await frames.NextFrame();  // whoever asked first has it first
        if (!*here || !pools.contains(address) || (hasParent && !wanted)) co_return nullptr;
    }
    co_return Place(Allocate(address), parent);
}

Node* AddressableAssetPool::TakeNow(const QString& address, Node* parent) {
    if (address.isEmpty()) return nullptr;
    return Place(Allocate(address), parent);
}

Task<> AddressableAssetPool::Load(QString address) {
    loading.insert(address);
    struct Done {
        std::set<QString>& loading;
        const QString& address;
        ~Done() { loading.erase(address); }
    } done{loading, address};
    auto making = assets.MakeLater("template", address, Preparation());
    Assets::Made made = co_await making;
    if (made) Keep(address, std::move(made));
}

Assets::Prepare AddressableAssetPool::Preparation() {
    return [this](QQuickItem& made) { InjectInto(made, scope); };
}

Node& AddressableAssetPool::Keep(const QString& address, Assets::Made made) {
    Node& object = Node::Of(*made.release());
    object.SetActive(false);
    object.MoveUnder(IdlePlace(address), Node::Keep::Values);
    new PoolObject(object, [this, here = std::weak_ptr(alive)](Node& returned) {
        if (!here.expired()) TakeBack(returned);
    });
    pools[address].push_back({&object, false});
    return object;
}

Node* AddressableAssetPool::Allocate(const QString& address) {
    auto& instances = pools[address];
    std::erase_if(instances, [](const Instance& one) { return !one.object || one.object->IsEnding(); });
    for (Instance& one : instances) {
        if (one.inUse) continue;
        one.inUse = true;
        return one.object;
    }
    const std::size_t before = instances.size();
    PreAllocate(address, GetIncrementSize(address));
    const auto grown = pools.find(address);
    if (grown == pools.end() || grown->second.size() == before) return nullptr;
    grown->second[before].inUse = true;
    return grown->second[before].object;
}

void AddressableAssetPool::PreAllocate(const QString& address, int count) {
    for (; count > 0; --count) {
        Assets::Made made = assets.MakeNow("template", address, Preparation());
        if (!made) break;
        Keep(address, std::move(made));
    }
    if (pools[address].empty()) pools.erase(address);
}

void AddressableAssetPool::DeAllocate(const QString& address, int count) {
    const auto pool = pools.find(address);
    if (pool == pools.end()) return;
    std::erase_if(pool->second, [&count](const Instance& one) {
        if (one.inUse || count <= 0) return false;
        --count;
        if (one.object) one.object->Destroy();
        return true;
    });
}

Node* AddressableAssetPool::Place(Node* object, Node* parent) {
    if (!object) return nullptr;
    QQuickItem& place = parent ? parent->Item() : mount ? mount->Item() : scene.Item();
    object->MoveUnder(place, Node::Keep::Values);
    // A row or a column knows where it belongs; how its last user had moved it isn't added to that.
    if (place.inherits("QQuickBasePositioner")) object->SetShift({});
    object->SetActive(true);
    return object;
}

bool AddressableAssetPool::Return(Node& object) {
    PoolObject* pool = PoolOf(object);
    if (pool) pool->GiveBack(object);
    return pool != nullptr;
}

void AddressableAssetPool::TakeBack(Node& object) {
    for (auto& [address, instances] : pools) {
        for (Instance& one : instances) {
            if (one.object != &object) continue;
            object.SetActive(false);
            const QPointF place = object.Place();
            object.MoveUnder(IdlePlace(address), Node::Keep::Values);  // its own size, whatever it lay in was scaled by
            object.SetPlace(place);
            one.inUse = false;
            return;
        }
    }
}

}  // namespace Tessaryn
