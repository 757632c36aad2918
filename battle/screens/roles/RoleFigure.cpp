#include "battle/screens/roles/RoleFigure.h"

#include "battle/screens/roles/IntentSign.h"
#include "shell/audio/Sounds.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {

// By how much they stand out, in canvas units at 16:9.
constexpr double CommonStature = 236, HeroStature = 290, EliteStature = 300, BossStature = 340;

}  // namespace

double StatureOf(const Entity& role) {
    if (role.Has<PlayerControlComponent>()) return HeroStature;
    const int rank = role.Has<EnemyComponent>() ? RankOf(role) : 1;
    return rank == 3 ? BossStature : rank == 2 ? EliteStature : CommonStature;
}

RoleFigure::~RoleFigure() {
    EndWays();
}

void RoleFigure::EndWays() {
    way.Kill();
    leap.Kill();
}

void RoleFigure::LoadInit(const Entity& role, Node& parent, QPointF home, AddressableAssetPool& pool) {
    if (!figure) {
        figure = pool.TakeNow(QStringLiteral("BattleRole.prefab"), &parent);
        if (!figure) throw Fault(QStringLiteral("there is no figure to be had"));
        halo = &figure->Get("Halo");
        halo->Item().setParentItem(&parent.Item());
        halo->Item().setZ(-1);
    }
    EndWays();
    falling = false;
    ofFoe = role.Has<EnemyComponent>();
    stature = StatureOf(role);
    figure->Item().setProperty("stature", stature);
    figure->SetActive(true);
    World::SetPlace(figure->Item(), home);
    figure->Item().setRotation(0);
    originPos = home;
    player = &figure->Get<ClipPlayer>({});
    player->Renew();
    player->SetMirrored(ofFoe);
    SetBrightness(1);
    ShowHalo(false);
    BringForward(false);

    const BG_BasicRole* looks = role.Get<AttrComponent>().basicRoleData;
    if (!looks) return LogError(QStringLiteral("basicRoleData为空了！！！！"));
    TakeClips(*looks, pool);
    const ClipRef idle = player->ClipAt(int(ActionType::IdleRes));
    reach = idle ? idle->Reach() : 1;
    BackWaitNoMove();
    // Nobody breathes in step with the others.
    if (idle) player->SkipTo(GeneralRandom().Range(0, idle->FrameCount()));
}

void RoleFigure::TakeClips(const BG_BasicRole& looks, AddressableAssetPool& pool) {
    for (int action = 0; action < int(ActionType::Count); ++action) {
        const QString* address = looks.f_Action() ? looks.f_Action()->Find(action) : nullptr;
        const ClipRef clip = address ? pool.TakeAsset<Clip>(*address) : nullptr;
        player->Add(clip);
        if (!clip) continue;
        if (action == int(ActionType::HitRes))
            player->AtEnd(clip, [this] { BackWait(); });
        else if (action != int(ActionType::IdleRes) && action != int(ActionType::DeadRes))
            player->AtEnd(clip, [this] { BackWaitNoMove(); });
    }
}

// ---------------------------------------------------------------- what it does

void RoleFigure::Act(ActionType action) {
    if (player && !falling) player->Play(int(action));
}

void RoleFigure::BackWaitNoMove() {
    if (player && !falling) player->Play(int(ActionType::IdleRes), ClipPlayer::Repeating);
}

void RoleFigure::BackWait() {
    BackWaitNoMove();
    BackAnimation();
}

void RoleFigure::BackAnimation() {
    // Whoever has leapt off already is awaited where it goes.
    if (!figure || falling || leap.IsRunning() || World::PlaceOf(figure->Item()) == originPos) return;
    way.Kill();
    way = tweens.MoveInWorld(*figure, originPos, 1);
}

void RoleFigure::Hold(int steps) {
    if (player) player->Hold(steps);
}

void RoleFigure::LeapTo(QPointF place, double seconds, std::function<void()> arrived) {
    const QPointF from = figure ? World::PlaceOf(figure->Item()) : place;
    if (!figure || falling || from == place) return arrived();
    EndWays();
    const QPointF path = place - from;
    const double height = 0.06 + 0.05 * std::abs(path.x()), lean = (path.x() > 0 ? 1 : -1) * 7;
    leap = tweens.Value(figure->Item(), 0, 1, seconds, [this, from, path, height, lean](double share) {
        const double arc = 4 * share * (1 - share);
        World::SetPlace(figure->Item(), from + path * share + QPointF(0, height * arc));
        figure->Item().setRotation(lean * arc);
    });
    leap.Ease(QEasingCurve::InOutSine).OnEnd(std::move(arrived));
}

void RoleFigure::StepIn() {
    if (!figure) return;
    constexpr double way = 0.5, seconds = 0.4;
    World::SetPlace(figure->Item(), originPos + QPointF(ofFoe ? way : -way, 0));
    figure->Item().setOpacity(0);
    tweens.Fade(*figure, 1, seconds / 2);
    LeapHome(seconds, [] {});
}

void RoleFigure::HitAnimate() {
    Act(ActionType::HitRes);
}

void RoleFigure::HitShake(bool isAOE) {
    if (!figure) return;
    const double away = ofFoe ? 1 : -1;
    if (isAOE)
        tweens.Shake(*figure, {0.15 * away, 0}, 0.2, 20, 0).Ease(QEasingCurve::Linear);
    else
        tweens.Punch(*figure, {0.05 * away, 0}, 0.5, 10, 1).Ease(QEasingCurve::Linear);
}

void RoleFigure::Fall(std::function<void()> hidden) {
    if (!figure || falling) return;
    falling = true;
    PlaySound("RoleFall");
    const auto leave = [this, hidden = std::move(hidden)] {
        figure->SetActive(false);
        if (hidden) hidden();
    };
    const ClipRef fall = player ? player->ClipAt(int(ActionType::DeadRes)) : nullptr;
    if (!fall || !player->IsEnabled()) return leave();
    player->AtEnd(fall, leave);
    player->Play(fall);
}

// ---------------------------------------------------------------- how it is lit

void RoleFigure::SetBrightness(double brightness) {
    if (player) player->SetValue(QStringLiteral("_Brightness"), brightness);
}

void RoleFigure::ShowHalo(bool on) {
    if (!halo || !figure) return;
    World::SetPlace(halo->Item(), World::PlaceOf(figure->Item()));
    halo->SetActive(on && !falling);
}

void RoleFigure::BringForward(bool on) {
    if (figure) figure->Item().setZ(on ? 1 : 0);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
