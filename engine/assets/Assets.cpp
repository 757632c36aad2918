#include "engine/assets/Assets.h"

#include <QElapsedTimer>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQmlIncubator>

#include "engine/canvas/Behaviour.h"
#include "engine/canvas/Node.h"
#include "engine/canvas/pictures/Material.h"
#include "engine/canvas/pictures/SpriteImages.h"
#include "engine/canvas/pictures/Sprites.h"
#include "engine/kernel/Log.h"
#include "engine/motion/clips/ClipLibrary.h"

namespace Tessaryn {

namespace {

/// Qt completes whatever it has begun. Where preparing has failed, parts lack what they need: none of them may act.
void KeepFromActing(QQuickItem& made) {
    auto* aside = new QObject(&made);  // a behaviour acts for the item that it lies in
    for (Behaviour* part : made.findChildren<Behaviour*>()) part->setParent(aside);
}

}  // namespace

/// Something that is being made for somebody who waits.
class Assets::Order : public QQmlIncubator {
public:
    Order(QString kind, QString address, Prepare prepare, QQuickItem& bench)
        : QQmlIncubator(Asynchronous),
          kind(std::move(kind)),
          address(std::move(address)),
          prepare(std::move(prepare)),
          bench(bench) {}
    ~Order() override {
        if (!IsOver()) clear();
    }

    bool IsOver() const { return isOver; }
    void Fail() { isOver = true; }
    /// What went wrong while its parts were given what they need.
    void RethrowError() const {
        if (error) std::rethrow_exception(error);
    }

    const QString kind;
    const QString address;
    Made made;

protected:
    void setInitialState(QObject* object) override {
        auto* item = qobject_cast<QQuickItem*>(object);
        if (!item) return;
        item->setParentItem(&bench);
        // Nothing may fly through Qt's own code.
        try {
            prepare(*item);
        } catch (...) {
            error = std::current_exception();
            KeepFromActing(*item);
        }
    }
    void statusChanged(Status status) override {
        if (status == Ready) {
            made.reset(qobject_cast<QQuickItem*>(object()));
            isOver = true;
        } else if (status == Error) {
            for (const QQmlError& mistake : errors()) LogError(mistake.toString());
            isOver = true;
        }
    }

private:
    Prepare prepare;
    QQuickItem& bench;
    std::exception_ptr error;
    bool isOver = false;
};

Assets::Assets(Canvas& canvas, QQmlEngine& engine, const QString& dataFolder)
    : canvas(canvas),
      engine(engine),
      lists(1, AssetList(dataFolder)),
      pictures(lists.front()),
      incubation(std::make_unique<QQmlIncubationController>()) {
    engine.setIncubationController(incubation.get());

    // Objects are made switched off and out of sight, yet as large as they will be.
    QQuickItem* surface = canvas.Surface();
    bench = new QQuickItem(surface);
    bench->setSize(surface->size());
    Node::Of(*bench).SetActive(false);
    QObject::connect(surface, &QQuickItem::widthChanged, bench, [this, surface] { bench->setWidth(surface->width()); });
    QObject::connect(surface, &QQuickItem::heightChanged, bench,
                     [this, surface] { bench->setHeight(surface->height()); });

    canvas.Art().ReadFrom(pictures);
    engine.addImageProvider(QLatin1String(SpriteImages::Name), new SpriteImages(canvas.Art()));
    ReadWith<Sprite>([this](const QString& address) { return this->canvas.Art().Get(address); });
    ReadWith<Material>([this](const QString& address) -> MaterialRef {
        const Asset* listed = Find(QStringLiteral("material"), address);
        if (listed) return Material::Read(address, listed->file);
        LogMissing(address);
        return nullptr;
    });
    ReadWith<Clip>([this](const QString& address) -> ClipRef {
        const Asset* listed = Find(QStringLiteral("clip"), address);
        if (listed) {
            if (ClipRef clip = ClipsOf(listed->file).get()->Find(address)) return clip;
        }
        LogMissing(address);
        return nullptr;
    });
    const auto& all = lists.front().All();
    const auto first = std::find_if(all.begin(), all.end(), [](const Asset& one) { return one.kind == u"clip"; });
    if (first != all.end()) ClipsOf(first->file);
    steps = canvas.Loop().EveryFrame([this] { Work(); });
}

const std::shared_future<std::shared_ptr<ClipLibrary>>& Assets::ClipsOf(const QString& file) {
    auto& library = clips[file];
    if (!library.valid())
        library = std::async(std::launch::async, [file] { return std::make_shared<ClipLibrary>(file); }).share();
    return library;
}

Assets::~Assets() {
    engine.setIncubationController(nullptr);
    delete bench.data();
}

void Assets::Add(const QString& dataFolder) {
    lists.emplace_front(dataFolder);
}

const Asset* Assets::Find(const QString& kind, const QString& address) const {
    for (const AssetList& list : lists)
        if (const Asset* asset = list.Find(kind, address)) return asset;
    return nullptr;
}

QStringList Assets::PartsOf(const QString& name) const {
    QStringList parts;
    for (const AssetList& list : lists)
        for (const Asset& asset : list.All())
            if (asset.address.startsWith(name + u'[')) parts += asset.address;
    return parts;
}

void Assets::LogMissing(const QString& address) {
    LogError("load asset failed!!!   " + address);
}

std::shared_ptr<const void> Assets::ReadAny(std::type_index type, const QString& address) {
    const auto reader = readers.find(type);
    if (reader == readers.end()) throw Fault(QStringLiteral("nobody reads assets such as ") + address);
    return address.isEmpty() ? nullptr : reader->second(address);
}

QQmlComponent* Assets::Compiled(const QString& kind, const QString& address, bool mayWait) {
    const Asset* asset = Find(kind, address);
    if (!asset) return nullptr;
    auto& component = components[asset->file];
    if (!component || (component->isLoading() && !mayWait))
        component =
            std::make_unique<QQmlComponent>(&engine, QUrl::fromLocalFile(asset->file),
                                            mayWait ? QQmlComponent::Asynchronous : QQmlComponent::PreferSynchronous);
    if (!component->isError()) return component.get();
    for (const QQmlError& mistake : component->errors()) LogError(mistake.toString());
    components.erase(asset->file);  // tried again next time
    return nullptr;
}

Assets::Made Assets::MakeNow(const QString& kind, const QString& address, const Prepare& prepare) {
    QQmlComponent* component = Compiled(kind, address, false);
    std::unique_ptr<QObject> object(component ? component->beginCreate(engine.rootContext()) : nullptr);
    auto* item = qobject_cast<QQuickItem*>(object.get());
    if (!item) {
        if (object) component->completeCreate();
        LogMissing(address);
        return nullptr;
    }
    item->setParentItem(bench);
    try {
        prepare(*item);
    } catch (...) {
        KeepFromActing(*item);
        component->completeCreate();
        throw;
    }
    component->completeCreate();
    object.release();
    return Made(item);
}

Task<Assets::Made> Assets::MakeLater(QString kind, QString address, Prepare prepare) {
    const auto order = std::make_shared<Order>(kind, address, std::move(prepare), *bench);
    orders.push_back(order);
    Compiled(kind, address, true);  // goes on aside from now on
    const auto isOver = [order] { return order->IsOver(); };
    co_await canvas.Loop().Until(isOver);
    order->RethrowError();
    if (!order->made) LogMissing(address);
    co_return std::move(order->made);
}

bool Assets::IsIdle() const {
    return std::none_of(orders.begin(), orders.end(), [](const std::weak_ptr<Order>& one) {
        const auto order = one.lock();
        return order && !order->IsOver();
    });
}

void Assets::Work() {
    if (held) return;
    const double limit = covered ? stepLimit : Unlimited;
    QElapsedTimer time;
    time.start();
    while (!orders.empty()) {
        const auto order = orders.front().lock();
        if (!order || order->IsOver()) {
            orders.pop_front();
            continue;
        }
        if (order->isNull()) {
            QQmlComponent* component = Compiled(order->kind, order->address, limit < Unlimited);
            if (!component) {
                order->Fail();
                continue;
            }
            if (component->isLoading()) return;
            component->create(*order, engine.rootContext());
        }
        if (order->IsOver()) continue;
        if (limit >= Unlimited) {
            order->forceCompletion();
            continue;
        }
        const double left = limit - double(time.nsecsElapsed()) / 1e6;
        if (left <= 0) return;
        incubation->incubateFor(std::max(1, int(left)));
    }
}

}  // namespace Tessaryn
