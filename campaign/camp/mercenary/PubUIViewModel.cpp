#include "campaign/camp/mercenary/PubUIViewModel.h"

#include "cards/roles/RoleNames.h"
#include "run/Run.h"
#include "run/events/StatusEvents.h"
#include "shell/audio/Sounds.h"
#include "shell/screens/Newcomer.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;

namespace {

/// Of a portrait, how much is empty to the left and above the head; in canvas units.
QPointF EmptyAround(const Sprite& portrait) {
    const QImage& image = portrait.Image();
    const int width = image.width(), height = image.height();
    const auto isThere = [&](int x, int y) { return qAlpha(image.pixel(x, y)) > 100; };
    int left = width;
    for (int y = 0; y < height; y += 2)
        for (int x = 0; x < left; x += 2)
            if (isThere(x, y)) left = x;
    // Heads are a little to the right of the middle. What somebody holds up is beside them, or thinner.
    const auto isHead = [&](int y) {
        for (int x = width / 2; x < width * 3 / 5; x += 2)
            if (isThere(x, y) && isThere(x, y + height / 20)) return true;
        return false;
    };
    int top = 0;
    while (top < height / 2 && !isHead(top)) top += 2;
    return {left * portrait.size.width() / width, top * portrait.size.height() / height};
}

}  // namespace

PubUIViewModel::PubUIViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop, AddressableAssetPool& pool,
                               Services::StoreDataService& stock, Services::CampDeeds& deeds,
                               Project::Services::CultivateService& cultivateService,
                               Project::Services::TeachingService& teachingService)
    : ViewModelBase("PubUI", uiManager),
      events(events),
      loop(loop),
      pool(pool),
      stock(stock),
      deeds(deeds),
      cultivateService(cultivateService),
      teachingService(teachingService) {
    for (const char* colour : {"", "green", "blue", "purple", "gold"})
        frameSprite.push_back(
            pool.TakeAsset<Sprite>(QStringLiteral("Team.spriteatlas[NewTeam_img_frame%1]").arg(QLatin1String(colour))));
}

void PubUIViewModel::SetupEvents(PubUIView& view) {
    ViewModelBase::SetupEvents(view);
    events.Publish(StatusEventClass{StatusEvent::Update});
    view.Disposables += view.RefreshBtn->OnClick([this, &view] {
        PubUIModel& model = ModelOf(view);
        if (model.look.Refuses(loop)) return;
        model.look.Begin(loop);
        PlaySound("GoodsRenew");
        SetupMates(view, model, deeds.RenewMates());
        events.Publish(StatusEventClass{StatusEvent::Update});
    });
}

void PubUIViewModel::OnEnable(PubUIView& view, PubUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    model.look.Begin(loop);
    SetupMates(view, model, stock.GetPubResult());
    events.Publish(StatusEventClass{StatusEvent::Update});
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
    uiManager.SetAfterHideCallBack(UIName(), [&screens = uiManager] {
        screens.SetUIDatas("NewCampUI", {CampType::Mercenary, "Mercenary_employfinished"});
    });
    // The lesson leaves only the first mate's button free. Whoever can't hire him would be caught.
    const Button* hire = model.MateGos.empty() ? nullptr : &model.MateGos.front()->Get<Button>("EmployBtn");
    const bool canHire = hire && hire->Object().IsActive() && hire->IsInteractable();
    if (teachingService.IsInTeaching() && !canHire) teachingService.HideNowTeaching();
}

// ---------------------------------------------------------------- who sits there

void PubUIViewModel::SetupMates(PubUIView& view, PubUIModel& model, const QList<BGId>& roles) {
    while (model.MateGos.size() < view.Mates.size()) {
        Node* mate = pool.TakeNow("MatePrefab.prefab", view.Mates[model.MateGos.size()]);
        if (!mate) return;
        model.MateGos.push_back(mate);
    }
    for (Node* mate : model.MateGos) mate->Item().setProperty("chosen", false);
    const QList<BGId> offered = roles;  // a hire changes them
    for (int place = 0; place < offered.size(); ++place)
        if (const BG_Role* role = BG_Role::GetEntity(offered[place])) {
            Choose(view, model, place, *role);
            break;
        }
    for (int place = 0; place < PubUIView::places; ++place) {
        BG_Role* role = BG_Role::GetEntity(offered.value(place));
        // Whoever was hired keeps his look.
        if (role || place >= offered.size()) SetupMate(view, model, place, role);
    }
    if (const auto& hired = Run::BasicData().f_PubSold())
        for (const int place : *hired)
            if (place < int(model.MateGos.size())) SetEmploy(view, *model.MateGos[std::size_t(place)]);
    SetupRefresh(view);
}

void PubUIViewModel::SetupMate(PubUIView& view, PubUIModel& model, int place, BG_Role* role) {
    Node& mate = *model.MateGos[std::size_t(place)];
    auto& hire = mate.Get<Button>("EmployBtn");
    mate.Get("Employ").SetActive(false);
    mate.Get("Lock").SetActive(!role);
    mate.Get("LihuiPanel/Frame").SetActive(role);
    hire.Object().SetActive(role);
    mate.Item().setProperty("hired", false);
    if (!role) {
        const auto levels = stock.GetPubLock();
        const auto level = levels.find(place);
        mate.Get<Text>("Lock/Level").setText(level == levels.end() ? QString() : QString::number(*level));
        mate.Item().setProperty("expected", level != levels.end() && *level <= stock.nowPub->f_PubLevel());
        mate.Get<Picture>("LihuiPanel/LihuiFrame/Lihui").Show(nullptr);
        return;
    }
    SetFrame(mate, role->f_NpcQuality());
    mate.Get<Text>("LihuiPanel/Frame/Name").setText(NameOf(*role));
    const BG_BasicRole* look = role->f_BasicRole();
    // The table hides what a half portrait leaves out, and more.
    if (!look || look->f_ImgNormal().address.isEmpty())
        LogInfo(role->f_name() + QStringLiteral("的ImgNormal字段未配置！"));
    else if (const SpriteRef portrait = pool.TakeAsset<Sprite>(look->f_ImgNormal().address)) {
        mate.Get<Picture>("LihuiPanel/LihuiFrame/Lihui").Show(portrait);
        view.ViewTasks.Run(Seat(mate, portrait));
    }
    const bool isAffordable = role->f_Price() <= Run::BasicData().f_Money();
    mate.Get<Text>("EmployBtn/num").setText(QString::number(role->f_Price()));
    mate.Item().setProperty("affordable", isAffordable);
    hire.SetInteractable(isAffordable);
    hire.SetClick([this, &view, &model, place, role] { Hire(view, model, place, *role); });
    for (const char* face : {"LihuiPanel", "LihuiPanel/Frame"})
        mate.Get<Button>(QLatin1String(face)).SetClick([this, &view, &model, place, role] {
            Choose(view, model, place, *role);
        });
}

Task<> PubUIViewModel::Seat(Node& mate, SpriteRef portrait) {
    const auto isThere = [portrait] {
        return portrait->pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    };
    co_await loop.Until(isThere);
    mate.Item().setProperty("empty", EmptyAround(*portrait));
}

void PubUIViewModel::SetFrame(Node& mate, NpcQuality quality) {
    mate.Item().setProperty("rarity", int(quality));
    mate.Get<Picture>("LihuiPanel/Frame").Show(frameSprite.at(std::size_t(quality)));
}

void PubUIViewModel::Choose(PubUIView& view, PubUIModel& model, int place, const BG_Role& role) {
    view.DetailPanel->Object().SetActive(true);
    view.DetailPanel->Setup(role, int(cultivateService.GetTalentEffect(TalentType::AllMate_MaxHP_UP)));
    for (std::size_t i = 0; i < model.MateGos.size(); ++i)
        model.MateGos[i]->Item().setProperty("chosen", int(i) == place);
}

// ---------------------------------------------------------------- hiring

void PubUIViewModel::Hire(PubUIView& view, PubUIModel& model, int place, BG_Role& role) {
    // The second tap of a double one was meant for whoever has just made room.
    if (model.look.Refuses(loop)) return;
    const auto hired = deeds.Hire(place, role);
    PlaySound("HireStamp");
    SetupMates(view, model, stock.GetPubResult());
    if (teachingService.IsInTeaching()) teachingService.HideNowTeaching();
    events.Publish(StatusEventClass{StatusEvent::Update});
    if (hired.waitingMate) AskForRoom(uiManager, *hired.waitingMate);
}

void PubUIViewModel::SetEmploy(PubUIView& view, Node& mate) {
    mate.Get<Button>("EmployBtn").SetInteractable(false);
    mate.Get("EmployBtn").SetActive(false);
    mate.Get("Lock").SetActive(false);
    mate.Get("Employ").SetActive(true);
    mate.Item().setProperty("hired", true);
    SetupRefresh(view);
}

void PubUIViewModel::SetupRefresh(PubUIView& view) {
    const int price = stock.nowPub->f_RefreshCost();
    const bool isAffordable = price <= Run::BasicData().f_Money();
    view.RefreshPriceTxt->setText(QString::number(price));
    view.RefreshBtn->Object().Item().setProperty("affordable", isAffordable);
    view.RefreshBtn->SetInteractable(isAffordable);
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
