#include "tales/ending/SingleGameEndUIViewModel.h"

#include "cards/face/SetCardData.h"
#include "run/Run.h"
#include "shell/audio/Sounds.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_Role.h"
#include "tales/ending/StorePage.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Battlefield::Components::SetCardData;
namespace Run = Battlefield::Run;

namespace {
constexpr double LookSeconds = 0.5;  // before a touch can close what a new level brings
}

void SingleGameEndUIViewModel::SetupModel(SingleGameEndUIView& view, SingleGameEndUIModel& model) {
    // The way out comes first: whatever fails below, the player gets on.
    view.back->SetClick([this, &view] { Leave(view); });
    view.SureBtn->SetClick([&view] { view.Thanks->SetActive(true); });
    view.LevelUp->Get<Button>({}).SetClick([&view] { view.LevelUp->SetActive(false); });
    view.BlackImg->Get<Button>({}).SetClick([this, &view, &model] { Skip(view, model); });
    LinkToStorePage(*view.LinkBtn, store);

    model.Profits = endService.SingleGameEndReward();
    model.IsLevelUp = model.Profits.IsLevelUp();
    view.ShowProfits(model.Profits, Run::System().f_DefaultDifficulty());
}

void SingleGameEndUIViewModel::OnEnable(SingleGameEndUIView& view, SingleGameEndUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    const bool* isWin = view.Datas().Find<bool>(0);
    const BG_BasicRole* looks = Run::BasicData().f_BasicRole();
    view.ShowResult(isWin && *isWin, looks ? looks->f_ImgNormal().address : QString());
    view.BlackImg->SetActive(true);
    model.TotalSequence = view.SetAnimations(tweens, model.Profits);
    model.TotalSequence.OnEnd([this, &view, &model] {
        view.BlackImg->SetActive(false);
        if (std::exchange(model.IsLevelUp, false)) ShowLevelUp(view, model);
    });
}

void SingleGameEndUIViewModel::Leave(SingleGameEndUIView& view) {
    // A second press in the same frame must not leave twice.
    view.back->SetClick(nullptr);
    sceneManager.RemoveScene(sceneManager.ActiveScene());
    uiManager.PressinSceneStack(QStringLiteral("MainScene"), true);
}

void SingleGameEndUIViewModel::Skip(SingleGameEndUIView& view, SingleGameEndUIModel& model) {
    model.TotalSequence.Complete();
    view.ShowAll(tweens, model.Profits);
}

void SingleGameEndUIViewModel::ShowLevelUp(SingleGameEndUIView& view, SingleGameEndUIModel& model) {
    PlaySound("LevelUp");
    view.LevelUp->SetActive(true);
    // Who has skipped the counting by a double tap hasn't seen this yet.
    auto& button = view.LevelUp->Get<Button>({});
    button.SetInteractable(false);
    view.LevelUp->Item().setOpacity(0);
    tweens.Fade(*view.LevelUp, 1, LookSeconds).OnEnd([&button] { button.SetInteractable(true); });
    QList<BG_Skill*> cards;
    for (const BG_CardDropInfo* level : Run::BasicData().f_MainRole()->f_CardDropInfo())
        if (level->f_Level() == model.Profits.NewLevel) {
            cards = level->f_CardDrops();
            break;
        }
    view.ViewTasks.Run(SetNewCards(view, model, cards));
}

Task<> SingleGameEndUIViewModel::SetNewCards(SingleGameEndUIView& view, SingleGameEndUIModel& model,
                                             QList<BG_Skill*> cards) {
    for (int i = 0; i < cards.size(); ++i) {
        if (i == int(model.Cards.size())) {
            Node* card = co_await pool.Take(QStringLiteral("NewCard.prefab"), view.NewCards);
            if (!card) co_return;
            model.Cards.push_back(card);
        }
        Node& card = *model.Cards[std::size_t(i)];
        card.Get<SetCardData>({}).SetData(*cards[i], pool);
        card.Get("EventBoard").SetActive(false);
        // A touch anywhere goes on.
        card.Get<Battlefield::Components::CardEvents>({}).OnClick = [&view] { view.LevelUp->Get<Button>({}).Click(); };
    }
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
