#include "tales/awards/AwardSystem.h"

#include "cards/roles/RoleNames.h"
#include "run/events/AlertEvents.h"
#include "run/events/StatusEvents.h"
#include "shell/SceneEvents.h"
#include "shell/screens/Newcomer.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

using Events::AwardInfo;
using Events::AwardType;

namespace {

constexpr int mostSkillsShown = 3;
constexpr double pickSeconds = 0.25;
constexpr double raisedScale = 1.05;

}  // namespace

AwardSystem::AwardSystem(EventBus& events, FrameLoop& loop, Tasks& tasks, UIManager& uiManager,
                         AddressableAssetPool& pool, Tweens& tweens, Services::ItemService& items,
                         Services::StoryGifts& gifts)
    : events(events),
      loop(loop),
      tasks(tasks),
      uiManager(uiManager),
      pool(pool),
      tweens(tweens),
      items(items),
      gifts(gifts) {}

void AwardSystem::StartSystem() {
    disposables += events.Subscribe<AwardInfo>([this](const AwardInfo& award) { tasks.Run(Process(award)); });
    disposables += events.Subscribe<Events::AwardTimePointEvent>([this](const Events::AwardTimePointEvent& point) {
        if (point.awardTimePoint == Events::AwardTimePoint::ReplaceStart) isNeedReplace = true;
        if (point.awardTimePoint == Events::AwardTimePoint::ReplaceEnd) isNeedReplace = false;
    });
    disposables += events.Subscribe<ExitSceneEvent>([this](const ExitSceneEvent&) {
        // Nobody waits for them any more.
        playingAwardQueue.clear();
        isPlaying = isNeedReplace = false;
        plays = 0;
        if (!awardUI) return;
        player->Stop();
        ResetOptionalPanel();
        ForgetMates();
        awardUI->SetActive(false);
    });
}

void AwardSystem::StopSystem() {
    disposables.Empty();
}

Task<> AwardSystem::Process(AwardInfo award) {
    playingAwardQueue.push_back(std::move(award));
    co_await loop.NextFrame();
    // The panel is made for the first award: few starts of the game get that far.
    if (!awardUI) {
        Node* made = pool.TakeNow(QStringLiteral("AwardUI.prefab"), uiManager.ProjectCanvas);
        if (!made) {
            playingAwardQueue.clear();
            events.Publish(Events::AwardTimePointEvent{Events::AwardTimePoint::End});
            co_return;
        }
        Build(*made);
    }
    if (!isPlaying && !playingAwardQueue.empty()) PlayAward();
}

void AwardSystem::Build(Node& panel) {
    awardUI = &panel;
    moneyPanel = &panel.Get(QStringLiteral("Money"));
    hpPanel = &panel.Get(QStringLiteral("Hp"));
    cardPanel = &panel.Get(QStringLiteral("Card"));
    campPanel = &panel.Get(QStringLiteral("Camp"));
    for (int i = 0; i < mostSkillsShown; ++i) cards[i] = &panel.Get<Card>(QStringLiteral("Card/Card%1").arg(i + 1));
    cheakBtn = &panel.Get<Button>(QStringLiteral("CheakBtn"));
    MaskBtn = &panel.Get<Button>(QStringLiteral("Mask"));
    player = &panel.Get<FeedbackPlayer>(QStringLiteral("Player"));
    for (Node* part : {moneyPanel, hpPanel, cardPanel, campPanel, &panel}) part->SetActive(false);
    player->Initialize();

    Node& choice = panel.Get(QStringLiteral("Optional"));
    optional.optinalPlayer = &choice.Get<FeedbackPlayer>({});
    optional.Mask = &choice.Get<Button>(QStringLiteral("Mask"));
    optional.CheakBtn = &choice.Get<Button>(QStringLiteral("Mask/CheakButton"));
    optional.LessPanel = &choice.Get(QStringLiteral("CardPanel/LessPanel"));
    optional.MorePanle = &choice.Get(QStringLiteral("CardPanel/MorePanel"));
    optional.CardPanelCanvasGroup = &choice.Get(QStringLiteral("CardPanel"));
    optional.OptionalCanvasGroup = &choice;
    MoveCard = &pool.TakeNow(QStringLiteral("NewCard.prefab"), &choice.Get(QStringLiteral("Mask")))->Get<Card>({});
    ResetOptionalPanel();

    disposables += cheakBtn->OnClick([this] {
        SetWay(false);
        player->Play();
    });
    disposables += player->OnStart([this] { cheakBtn->SetInteractable(false); });
    disposables += player->OnEnd([this] { Played(); });
    disposables += optional.CheakBtn->OnClick([this] { ConfirmPick(); });
    disposables += optional.Mask->OnClick([this] { MoveBackAnimation(); });
}

// ---- one after the other

void AwardSystem::PlayAward() {
    if (playingAwardQueue.empty()) {
        awardUI->SetActive(false);
        if (showPanel) showPanel->SetActive(false);
        events.Publish(Events::AwardTimePointEvent{Events::AwardTimePoint::End});
        return;
    }
    if (isPlaying) return;
    isPlaying = true;
    awardUI->SetActive(true);
    if (showPanel) showPanel->SetActive(false);
    nowAward = std::move(playingAwardQueue.front());
    playingAwardQueue.pop_front();
    cheakBtn->Object().SetActive(nowAward.type != AwardType::OptionalChoose);
    if (nowAward.type == AwardType::OptionalChoose) return PlayOptional(nowAward.choices);
    Show(nowAward);
    showPanel->SetActive(true);
    SetWay(true);
    player->Play();
}

void AwardSystem::SetWay(bool comes) {
    auto* scale = player->FindStep(QStringLiteral("PanelAnimation"));
    auto* fade = player->FindStep(QStringLiteral("PanelFade"));
    for (FeedbackStep* step : {scale, fade}) step->SetTarget(&showPanel->Item());
    // What has been taken goes up to the status bar.
    showPanel->Item().setTransformOrigin(comes ? QQuickItem::Center : QQuickItem::Top);
    scale->setProperty("from", comes ? 0.7 : 1.0);
    scale->setProperty("to", comes ? 1.0 : 0.3);
    scale->setProperty("easing", QEasingCurve(comes ? QEasingCurve::OutBack : QEasingCurve::InQuad));
    fade->setProperty("from", comes ? 0.0 : 1.0);
    fade->setProperty("to", comes ? 1.0 : 0.0);
}

void AwardSystem::Show(const AwardInfo& award) {
    const auto showValue = [&](Node& panel) {
        panel.Get<Text>(QStringLiteral("Value")).setText(QString::number(award.amount));
        showPanel = &panel;
    };
    for (Card* card : cards) card->Object().SetActive(false);
    switch (award.type) {
        case AwardType::Money:
            return showValue(*moneyPanel);
        case AwardType::Hp:
            return showValue(*hpPanel);
        case AwardType::Mate:
        case AwardType::StoryMate:
            return ShowMate(*award.role);
        case AwardType::Skill:
            ShowCards(std::any_of(award.skills.begin(), award.skills.end(),
                                  [](const BG_Skill* skill) { return !skill->f_KeyWords().isEmpty(); }));
            for (int i = 0; i < std::min<int>(mostSkillsShown, award.skills.size()); ++i)
                ShowCard(i, [&](Card& card) { card.SetData(*award.skills[i], pool, {.isShowDetail = true}); });
            return;
        case AwardType::HolyRelic:
            ShowCards(!award.relic->f_keywords().isEmpty());
            return ShowCard(0, [&](Card& card) { card.SetData(*award.relic, pool, true); });
        default:
            return ShowCamp(award);
    }
}

void AwardSystem::ShowCards(bool areExplained) {
    showPanel = cardPanel;
    cardPanel->Item().setProperty("explained", areExplained);
}

void AwardSystem::ShowCard(int place, const std::function<void(Card&)>& fill) {
    Card& card = *cards[place];
    card.Object().SetActive(true);
    fill(card);
    card.HideDetail();
    card.ShowCardDetail();
}

void AwardSystem::ShowMate(BG_Role& role) {
    ShowCards(true);
    ShowCard(0, [&](Card& card) { card.SetData(MateForShow(role), pool, true); });
    events.Publish(Events::AlertEvents{
        Events::AlertType::Pop, FormatText(LanguageRows::MateJoined->LocalizedValue(), NameOf(role)), nullptr, true});
}

void AwardSystem::ShowCamp(const AwardInfo& award) {
    const bool isEngland = award.type == AwardType::CampEngland;
    showPanel = campPanel;
    auto* board = campPanel->As<Picture>();
    board->SetAddress(isEngland ? QStringLiteral("Imgs.spriteatlas[Story_img_awardboard04]")
                                : QStringLiteral("Imgs.spriteatlas[Story_img_awardboard03]"));
    campPanel->Get<Picture>(QStringLiteral("Image"))
        .SetAddress(isEngland ? QStringLiteral("Imgs.spriteatlas[item_flagengland]")
                              : QStringLiteral("Imgs.spriteatlas[item_flagfrance]"));
    const auto& title = isEngland ? LanguageRows::EnglandForceGained : LanguageRows::FranceForceGained;
    campPanel->Get<Text>(QStringLiteral("Title")).setText(title->LocalizedValue());
    campPanel->Get<Text>(QStringLiteral("Value")).setText(QStringLiteral(" + %1").arg(award.amount));
}

void AwardSystem::Played() {
    // The first play has shown it, the second one follows the player's press.
    if (++plays != 2) return cheakBtn->SetInteractable(true);
    Grant(nowAward);
    tasks.Run(GoOn());
}

void AwardSystem::Grant(const AwardInfo& award) {
    if (!gifts.Grant(award)) Replace(award);
    for (Card* card : cards) {
        card->HideDetail();
        card->Object().SetActive(false);
    }
    ForgetMates();
}

void AwardSystem::Replace(const AwardInfo& award) {
    isNeedReplace = true;
    // The dialog lies on the scene's canvas, below this one.
    MaskBtn->Object().SetActive(false);
    award.role ? AskForRoom(uiManager, *award.role) : AskForRoom(uiManager, *award.relic);
    awardUI->SetActive(false);
}

Task<> AwardSystem::GoOn() {
    co_await loop.Until([this] { return !isNeedReplace; });
    MaskBtn->Object().SetActive(true);
    plays = 0;
    isPlaying = false;
    PlayAward();
    events.Publish(Events::StatusEventClass{Events::StatusEvent::Update});
}

const BG_Mates& AwardSystem::MateForShow(BG_Role& role) {
    matesForShow.push_back(&items.NewMate(role, MatesStatus::GoToBattle, MatesType::Normal, 0));
    return *matesForShow.back();
}

void AwardSystem::ForgetMates() {
    for (BG_Mates* mate : std::exchange(matesForShow, {})) mate->Delete();
}

// ---- one of several

void AwardSystem::PlayOptional(const QList<Services::OptionalAward>& choices) {
    optional.CardDatas.clear();
    showPanel = optional.OptionalCanvasGroup;
    showPanel->SetActive(true);
    const bool isMany = choices.size() >= 3;
    optional.LessPanel->SetActive(!isMany);
    optional.MorePanle->SetActive(isMany);
    Node& container = isMany ? optional.MorePanle->Get(QStringLiteral("Viewport/Content")) : *optional.LessPanel;
    for (qsizetype i = 0; i < choices.size(); ++i) {
        if (i > 0) TakeOrImage(container);
        TakeCard(container, choices[i]);
    }
    container.Arrange();
    optional.optinalPlayer->Play();
}

Node& AwardSystem::TakeCard(Node& container, const Services::OptionalAward& choice) {
    Node* place = nullptr;
    if (optional.CardPool.empty()) {
        // A card stands around its middle; the row needs something as large as it looks.
        place = pool.TakeNow(QStringLiteral("ChoiceCard.prefab"), &container);
        disposables += place->Get<Button>({}).OnClick([this, place] { Pick(*place); });
    } else {
        place = optional.CardPool.back();
        optional.CardPool.pop_back();
        place->MoveUnder(container, Node::Keep::Values);
        place->SetActive(true);
    }
    place->BringToFront();
    optional.ActiveCardPool.push_back(place);
    optional.CardDatas[place] = choice;
    BindCard(place->Get<Card>(QStringLiteral("NewCard")), choice);
    return *place;
}

void AwardSystem::TakeOrImage(Node& container) {
    Node* image = nullptr;
    if (optional.OrImagePool.empty())
        image = pool.TakeNow(QStringLiteral("OrImage.prefab"), &container);
    else {
        image = optional.OrImagePool.back();
        optional.OrImagePool.pop_back();
        image->MoveUnder(container, Node::Keep::Values);
        image->SetActive(true);
    }
    image->BringToFront();
    optional.ActiveOrImagePool.push_back(image);
}

void AwardSystem::BindCard(Card& card, const Services::OptionalAward& choice) {
    if (auto* role = choice.As<BG_Role>())
        card.SetData(MateForShow(*role), pool);
    else if (auto* skill = choice.As<BG_Skill>())
        card.SetData(*skill, pool);
    else if (auto* relic = choice.As<BG_HolyRelic>())
        card.SetData(*relic, pool);
    if (Node* touched = card.Object().Find(QStringLiteral("EventBoard"))) touched->SetActive(false);
}

void AwardSystem::Pick(Node& card) {
    if (optional.Mask->Object().IsActive()) return;
    Node& moving = MoveCard->Object();
    Node& face = card.Get(QStringLiteral("NewCard"));
    optional.Mask->Object().SetActive(true);
    optional.Mask->SetInteractable(false);
    optional.CheakBtn->Object().SetActive(false);
    const auto choice = optional.CardDatas[&card];
    BindCard(*MoveCard, choice);
    orginPositon = face.Place();
    orginScale = face.Scale();
    moving.SetPlace(orginPositon);
    moving.SetScale(orginScale);
    const QRectF screen = uiManager.ProjectCanvas->Area();
    tweens.Scale(moving, orginScale * 1.1 * raisedScale, pickSeconds).Ease(QEasingCurve::OutCubic);
    tweens.Move(moving, {screen.center().x(), screen.height() * 0.55}, pickSeconds)
        .Ease(QEasingCurve::OutCubic)
        .OnEnd([this, choice] {
            optional.CheakBtn->Object().SetActive(true);
            optional.Mask->SetInteractable(true);
            optional.ChooseCard = choice;
            MoveCard->HideDetail();
            MoveCard->ShowCardDetail();
        });
}

void AwardSystem::MoveBackAnimation() {
    Node& moving = MoveCard->Object();
    MoveCard->HideDetail();
    optional.CheakBtn->Object().SetActive(false);
    optional.Mask->SetInteractable(false);
    optional.ChooseCard.reset();
    tweens.Scale(moving, orginScale, pickSeconds);
    tweens.Move(moving, orginPositon, pickSeconds).OnEnd([this] { optional.Mask->Object().SetActive(false); });
}

void AwardSystem::ConfirmPick() {
    const auto chosen = std::exchange(optional.ChooseCard, std::nullopt);
    if (!chosen) return;
    ResetOptionalPanel();
    ForgetMates();
    Grant(Services::StoryGifts::Of(*chosen));
    tasks.Run(GoOn());
}

void AwardSystem::ResetOptionalPanel() {
    MoveCard->HideDetail();
    optional.CheakBtn->Object().SetActive(false);
    optional.Mask->Object().SetActive(false);
    optional.ChooseCard.reset();
    const auto rest = [](std::vector<Node*>& active, std::vector<Node*>& idle) {
        for (Node* one : std::exchange(active, {})) {
            one->SetActive(false);
            idle.push_back(one);
        }
    };
    rest(optional.ActiveCardPool, optional.CardPool);
    rest(optional.ActiveOrImagePool, optional.OrImagePool);
    optional.optinalPlayer->Reset();
    optional.OptionalCanvasGroup->SetActive(false);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
