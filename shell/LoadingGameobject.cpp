#include "shell/LoadingGameobject.h"

#include "engine/canvas/PointerRouter.h"
#include "engine/kernel/Random.h"
#include "tables/BG_LoadingLocalization.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn {

using namespace Oathvane::Project::Database;

namespace {
constexpr int Steps = 20;
constexpr double FullFor = 0.5;
constexpr double FadeFor = 0.5;
constexpr double HurriedFor = 0.15;
}  // namespace

void LoadingGameobject::Inject(UIManager& manager, Assets& loaded, Tweens& moving) {
    uiManager = &manager;
    assets = &loaded;
    tweens = &moving;
}

void LoadingGameobject::Loading(double seconds, std::function<void()> onFinished, std::function<void()> onPreLoad) {
    Object().SetActive(true);  // its look comes with that
    Object().BringToFront();
    SetProgress(0);
    ChangeTips();
    assets->SetCovered(true);
    runs.Run(Run(seconds, std::move(onFinished), std::move(onPreLoad)));
}

void LoadingGameobject::ChangeTips() {
    const int count = int(BG_LoadingLocalization::CountEntities());
    if (count == 0) return;
    QString tip = BG_LoadingLocalization::GetEntity(GeneralRandom().Range(0, count)).LocalizedValue();
    tipsContent->setText(tip.replace(QLatin1String("\\n"), QLatin1String("\n")));
}

Task<> LoadingGameobject::Run(double seconds, std::function<void()> onFinished, std::function<void()> onPreLoad) {
    const auto settled = [this] { return uiManager->IsSettled() && assets->IsIdle(); };
    const PointerRouter& pointer = Canvas::Current().Pointer();
    const auto isHurried = [&pointer, touch = pointer.Touch()] { return pointer.Touch() != touch; };
    const auto walkTo = [this](double next, double seconds) {
        tweens->Value(*this, progress, next, seconds, [this](double share) { SetProgress(share); });
        return Loop().Seconds(seconds);
    };
    const double step = seconds / Steps;
    ShowPercent(0);
    Item().setOpacity(1);
    co_await Loop().Seconds(step);
    for (int i = 0; i < Steps && !isHurried(); ++i) {
        ShowPercent(5 * i + 5);
        co_await walkTo((i + 1.0) / Steps, step);
    }
    if (isHurried()) {
        ShowPercent(100);
        co_await walkTo(1, HurriedFor);
    }

    if (!settled()) co_await Loop().Until(settled);
    if (onPreLoad) Guarded("loading", onPreLoad);
    co_await Loop().Seconds(isHurried() ? HurriedFor : FullFor);
    // The step before may have asked for more. It is still covered now; soon it won't be.
    if (!settled()) co_await Loop().Until(settled);

    // Not a tween: a scene change would end it half-way.
    const double from = Item().opacity();
    const double start = Loop().Now();
    const auto fade = Loop().EveryMotion(
        [this, from, start] { Item().setOpacity(from * std::max(0.0, 1 - (Loop().Now() - start) / FadeFor)); });
    co_await Loop().Seconds(FadeFor);
    if (!settled()) co_await Loop().Until(settled);
    if (onFinished) Guarded("loading", onFinished);
    assets->SetCovered(false);
    Object().SetActive(false);
}

void LoadingGameobject::ShowPercent(int percent) {
    const auto* format = BG_Language::GetEntity(LanguageRows::LoadingProgress);
    loadingText->setText(FormatText(format ? format->LocalizedValue() : QStringLiteral("{0}%"), percent));
}

void LoadingGameobject::SetProgress(double next) {
    progress = next;
    Node::Of(*progressBar).SetLocalPlace({progressBar->width() * (next - 0.5), 0});
    Q_EMIT progressChanged();
}

}  // namespace Tessaryn
