#include "tales/stories/StorySystem.h"

#include "battle/rules/events/BattleEvents.h"
#include "run/Run.h"
#include "run/days/StoryGifts.h"
#include "run/events/AlertEvents.h"
#include "shell/audio/AudioManager.h"
#include "tables/BG_StoryAddressLocalzation.h"
#include "tables/BG_StoryMovie.h"
#include "tables/BG_TalkLanguage.h"
#include "tales/stories/StoryMapEvents.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

using Components::AudioManager;
namespace Run = Battlefield::Run;

namespace {

constexpr double noStorySeconds = 0.6;
constexpr double afterMovieSeconds = 0.6;
constexpr double betweenStories = 1.2;
constexpr int MostMoves = 100;  // of somebody who runs ahead

/// What lies over the screen behind a talk without a place of its own.
const QColor dusk = QColor::fromRgbF(0, 0, 0, 0.8f);
const QColor nothing = QColor::fromRgbF(0, 0, 0, 0);

}  // namespace

StorySystem::StorySystem(EventBus& events, FrameLoop& loop, UIManager& uiManager, AddressableAssetPool& pool,
                         Services::StoryService& stories, Services::TalkService& talks, Talks& book,
                         Services::SaveLoadService& saveLoadService)
    : events(events),
      loop(loop),
      uiManager(uiManager),
      pool(pool),
      stories(stories),
      talks(talks),
      book(book),
      saveLoadService(saveLoadService) {}

void StorySystem::StartSystem() {
    Mask = &uiManager.ProjectCanvas->Get(QStringLiteral("Mask"));
    disposables += events.Subscribe<Events::AwardTimePointEvent>([this](const Events::AwardTimePointEvent& point) {
        if (point.awardTimePoint == Events::AwardTimePoint::End) AwardPlaying = false;
    });
    disposables += events.Subscribe<Events::StartStory>([this](Events::StartStory& asked) { Process(asked); });
    disposables += events.Subscribe<ExitSceneEvent>([this](const ExitSceneEvent&) {
        // The end callback itself may leave the scene.
        if (!isFinishing) Abandon();
    });
    RegisterFunctions();
}

Node* StorySystem::Panel() {
    if (StoryUI) return StoryUI;
    Node& place = uiManager.ProjectCanvas->Get(QStringLiteral("Stories"));
    if (Node* panels = pool.TakeNow(QStringLiteral("Stories.prefab"), &place)) Bind(*panels);
    return StoryUI;
}

void StorySystem::Bind(Node& panels) {
    Node& told = panels.Get(QStringLiteral("Basic Standard Dialogue UI"));
    Node& dialogue = told.Get(QStringLiteral("Dialogue Panel"));
    module = {&told.Get(QStringLiteral("Roles")),
              {&dialogue.Get<Picture>(QStringLiteral("Portrait1")), &dialogue.Get<Picture>(QStringLiteral("Portrait2")),
               &dialogue.Get<Picture>(QStringLiteral("Portrait3"))},
              &told.Get<Picture>(QStringLiteral("AnimationNode")),
              &dialogue.Get(QStringLiteral("Text Panel")),
              &dialogue.Get<Button>(QStringLiteral("Continue Button"))};
    movieDialogue = &panels.Get(QStringLiteral("MovieDialogue"));
    videoPlayer = &movieDialogue->Get<Components::CutScenePlayer>(QStringLiteral("RawImage"));
    skipBtn = &panels.Get<Button>(QStringLiteral("SkipBtn"));
    ConversationBG = &panels.Get<Picture>(QStringLiteral("BG"));
    StoryUI = &told;
    Node::Of(*module.AnimationNode).SetActive(false);

    disposables += videoPlayer->OnLoopPoint([this] { EndMovie(); });
    disposables += skipBtn->OnClick([this] { Skip(); });
}

void StorySystem::StopSystem() {
    disposables.Empty();
    listeners.Empty();
    telling.End();
}

void StorySystem::HideAll() {
    Mask->SetActive(false);
    if (!StoryUI) return;
    movieDialogue->SetActive(false);
    skipBtn->Object().SetActive(false);
    Node::Of(*ConversationBG).SetActive(false);
    Node::Of(*module.AnimationNode).SetActive(false);
    module.TextPanel->SetActive(false);
    module.ContinueBtn->Object().SetActive(false);
    StoryUI->SetActive(false);
}

void StorySystem::Process(Events::StartStory& asked) {
    asked.isHeard = true;
    if (!hasStoryPlaying) Tell(stories.GetStory(asked.triggerPoint));
}

void StorySystem::Tell(std::deque<BG_Story*> due) {
    Storys = std::move(due);
    forceData = &Run::Stage();
    curStroy = nullptr;
    if (!Storys.empty()) {
        curStroy = Storys.front();
        Storys.pop_front();
        saveLoadService.BeginDeed(Services::Deed::Story);
    }
    telling.Run(StartConversation());
}

// ---- a story from its beginning to its last line

Task<> StorySystem::StartConversation() {
    LastConverstatinID.reset();
    Mask->SetActive(true);
    if (!curStroy || !Panel()) {
        co_await loop.Seconds(noStorySeconds);
        Mask->SetActive(false);
        GoOn();
        TellEnd();
        co_return;
    }
    BG_Story& story = *curStroy;
    Node::Of(*ConversationBG).SetActive(true);
    const Conversation* conversation = book.Book().Find(story.f_Conversation());
    const QString place = conversation && conversation->entries.size() > 1
                              ? conversation->entries[1].Field(QStringLiteral("ConversationBG"))
                              : QString();
    // One sees the map while the story flies over it; the place comes after that.
    const bool flies = story.f_MoveToCity();
    if (place.isEmpty() || flies)
        ConversationBG->SetTint(nothing);
    else
        LoadBackground(place);

    co_await PlayMovie(StoryMovieTimePoint::Start);
    co_await loop.Until([this] { return !HasMoviePlaying; });
    if (flies) {
        co_await loop.Until(
            [&loading = uiManager.ProjectCanvas->Get(QStringLiteral("LoadingImg"))] { return !loading.IsActive(); });
        FlyTo(story);
    }
    co_await loop.Until([this] { return !isMoveCamera; });
    if (flies && !place.isEmpty()) LoadBackground(place);

    if (!HasConversationBG) ConversationBG->SetTint(dusk);
    StoryUI->SetActive(true);
    if (movieComplete) co_await loop.Seconds(afterMovieSeconds);
    skipBtn->Object().SetActive(true);
    hasStoryPlaying = true;
    SetContinue(true);
    module.TextPanel->SetActive(true);
    for (Picture* portrait : module.Portraits) stories.Hide(*portrait);

    auto& told = talks.StartConversation(*StoryUI, *StoryUI, story.f_Conversation());
    Talk* talk = talks.Running();
    if (!talk) {
        telling.Run(CheakStoryPool());
        co_return;
    }
    talk->DreySelectedResposeCallback = [this] { SetContinue(true); };
    listeners.Empty();
    listeners += told.AddFinishedListener([this](Node*) { telling.Run(CheakStoryPool()); });
    listeners += told.AddSublineListener([this](Line& line) { OnLine(line); });
    listeners += told.AddResponseMenu([this](std::vector<Answer>& answers) {
        skipBtn->Object().SetActive(false);
        ShowAsked(answers);
        for (Answer& answer : answers)
            if (const auto id = BGId::FromText(answer.Text))
                if (const auto* text = BG_TalkLanguage::GetEntity(*id)) answer.Text = text->LocalizedValue();
    });
}

void StorySystem::SetContinue(bool on) {
    module.ContinueBtn->Object().SetActive(true);
    module.ContinueBtn->SetInteractable(on);
}

void StorySystem::FlyTo(const BG_Story& story) {
    isMoveCamera = true;
    events.Publish(World::Events::StoryControlMapEvent{true});
    World::Events::StoryCameraMoveEvent flight;
    flight.map = story.f_MoveToCity();
    flight.onCompleted = [this, text = story.f_MoveOverAlert()] {
        events.Publish(Events::AlertEvents{Events::AlertType::Fade, text ? text->LocalizedValue() : QString(), [this] {
                                               events.Publish(World::Events::StoryControlMapEvent{false});
                                               isMoveCamera = false;
                                           }});
    };
    events.Publish(flight);
    if (flight.isHeard) return;
    LogError(QStringLiteral("%1 flies over a map that isn't there").arg(story.f_name()));
    isMoveCamera = false;
}

void StorySystem::LoadBackground(const QString& address) {
    const auto sprite = pool.TakeAsset<Sprite>(address);
    if (!sprite) return;
    ConversationBG->SetAddress(address);
    ConversationBG->SetTint(Qt::white);
    HasConversationBG = true;
}

void StorySystem::OnLine(Line& line) {
    skipBtn->Object().SetActive(true);
    if (line.Text.isEmpty()) {
        line.Sequence = QStringLiteral("Continue()");
        return;
    }
    if (!line.IsStart()) ShowSpeakers(line);
    if (const QString place = line.Entry->Field(QStringLiteral("ConversationBG")); !place.isEmpty())
        LoadBackground(place);
    if (!HasConversationBG) {
        ConversationBG->SetAddress({});
        ConversationBG->SetTint(dusk);
    }
    ShowAnimation(line);
    if (LastConverstatinID && *LastConverstatinID != line.In->number) NoteStory(*line.In);
    LastConverstatinID = line.In->number;
}

void StorySystem::ShowSpeakers(const Line& line) {
    std::array<bool, 3> isSeen{};
    const auto seatOf = [&](const Line::Person& who, const char* field) {
        int& seat = ActorsPosition.try_emplace(who.Actor->name, 0).first->second;
        if (const int next = line.Entry->Field(QString::fromLatin1(field), QStringLiteral("-1")).toInt();
            next >= 0 && next < int(isSeen.size()))
            seat = next;
        isSeen[seat] = true;
        return module.Portraits[seat];
    };
    if (line.Listener.Actor)
        stories.Unfocus(*seatOf(line.Listener, "ConversationPostion"), pool.TakeAsset<Sprite>(line.Listener.Portrait));
    Picture* speaker = line.Speaker.Actor ? seatOf(line.Speaker, "PanelPosition") : nullptr;
    if (speaker) stories.Focus(*speaker, pool.TakeAsset<Sprite>(line.Speaker.Portrait));
    for (std::size_t seat = 0; seat < isSeen.size(); ++seat) {
        Picture& portrait = *module.Portraits[seat];
        portrait.setProperty("speaks", &portrait == speaker);
        if (!isSeen[seat]) stories.Hide(portrait);
    }
}

void StorySystem::ShowAsked(const std::vector<Answer>& answers) {
    // Whoever has to answer gets the light.
    const TalkActor* asked = book.Book().Actor(answers.front().Entry->speaker);
    if (!asked) return;
    const int seat = ActorsPosition.try_emplace(asked->name, 0).first->second;
    for (int place = 0; place < int(module.Portraits.size()); ++place) {
        Picture& portrait = *module.Portraits[place];
        const bool isThere = Node::Of(portrait).IsActive();
        if (place == seat)
            stories.Focus(portrait, isThere ? portrait.Shown() : pool.TakeAsset<Sprite>(asked->portrait));
        else if (isThere)
            stories.Unfocus(portrait, portrait.Shown());
    }
}

void StorySystem::ShowAnimation(const Line& line) {
    HasAnimationPlaying = line.Entry->Field(QStringLiteral("AnimationIsLoop")) == u"True";
    const QString address = line.Entry->Field(QStringLiteral("Animation"));
    Node& node = Node::Of(*module.AnimationNode);
    if (address.isEmpty()) return node.SetActive(HasAnimationPlaying);
    const auto clip = pool.TakeAsset<Clip>(address);
    if (!clip) return;
    node.SetActive(true);
    ClipPlayer& player = node.Get<ClipPlayer>({});
    player.Renew();
    player.Add(clip);
    player.Play(0, ClipPlayer::Repeating);
    player.AtEnd(clip, [this, &player, &node] {
        if (HasAnimationPlaying) return;
        player.Renew();
        node.SetActive(false);
    });
}

void StorySystem::NoteStory(const Conversation& conversation) {
    BG_Story* story =
        BG_Story::FindEntity([&](const BG_Story& one) { return one.f_Conversation() == conversation.title; });
    if (story)
        stories.Over(story);
    else
        LogError(conversation.title + QStringLiteral(" 对话在Story表里并不存在"));
}

// ---- after the last line

Task<> StorySystem::CheakStoryPool() {
    for (Picture* portrait : module.Portraits) stories.Hide(*portrait);
    if (curStroy) stories.Over(curStroy);
    module.ContinueBtn->SetInteractable(false);
    skipBtn->Object().SetActive(false);

    co_await PlayMovie(StoryMovieTimePoint::End);
    ConversationBG->SetAddress({});
    ConversationBG->SetTint(nothing);
    co_await loop.Until([this] { return !HasMoviePlaying; });
    CheakStoryAward();
    co_await loop.Until([this] { return !AwardPlaying; });

    module.ContinueBtn->Object().SetActive(true);
    module.TextPanel->SetActive(true);
    Mask->SetActive(true);
    if (!Storys.empty()) {
        curStroy = Storys.front();
        Storys.pop_front();
        module.TextPanel->SetActive(false);
        co_await loop.Seconds(betweenStories);
        telling.Run(StartConversation());
        co_return;
    }
    GoOn();
    hasStoryPlaying = HasConversationBG = HasAnimationPlaying = false;
    HideAll();
    TellEnd();
}

void StorySystem::GoOn() {
    saveLoadService.EndDeed(Services::Deed::Story);
    isFinishing = true;
    const auto always = std::shared_ptr<void>(nullptr, [this](void*) { isFinishing = false; });
    Guarded("the end of the stories", [this] {
        if (const auto& end = stories.GetSotryEndCallBack()) end();
    });
    Guarded("the beginning of the lessons", [this] { stories.InvokeTeaching(); });
}

void StorySystem::TellEnd() {
    events.Publish(Battlefield::Events::StageActionEvent{Battlefield::Enums::StageActions::StoryFinish});
    events.Publish(World::Events::MapUIEvents{});
}

void StorySystem::Abandon() {
    if (!Mask->IsActive() && !hasStoryPlaying) return;
    telling.End();
    listeners.Empty();
    if (Talk* talk = talks.Running()) talk->Drop();
    if (HasMoviePlaying) EndMovie();
    // Nor must the next story give what this one had promised, or lead on from where it was told.
    stories.AddStoryEndCallBack(nullptr);
    awardBGId.clear();
    optionalAward.clear();
    Storys.clear();
    curStroy = nullptr;
    hasStoryPlaying = HasConversationBG = HasAnimationPlaying = isMoveCamera = AwardPlaying = false;
    HideAll();
}

// ---- cut-scenes

Task<> StorySystem::PlayMovie(StoryMovieTimePoint moment) {
    if (!curStroy) co_return;
    const BG_StoryMovie* movie = nullptr;
    for (const BG_StoryMovie* one : curStroy->f_StoryMovie())
        if (one->f_MovieTimePoint() == moment) movie = one;
    if (!movie) co_return;
    talks.ClearHandler();
    skipBtn->Object().SetActive(true);
    HasMoviePlaying = movieComplete = true;
    movieDialogue->SetActive(true);
    if (AudioManager::IsThere()) {
        AudioManager::Instance().SetIsMusic(false);
        videoPlayer->SetVolume(AudioManager::Instance().MusicVolume());
    }
    // What can't be played is over at once.
    if (!videoPlayer->Play(movie->f_TimeLineName())) EndMovie();
}

void StorySystem::EndMovie() {
    videoPlayer->Stop();  // first: only one piece of music can be heard
    if (AudioManager::IsThere()) AudioManager::Instance().SetIsMusic(true);
    movieDialogue->SetActive(false);
    if (Talk* talk = talks.Running()) talk->Stop();
    HasMoviePlaying = false;
}

// ---- the player doesn't want to hear it

void StorySystem::Skip() {
    skipBtn->Object().SetActive(false);
    if (HasMoviePlaying) return EndMovie();
    Talk* talk = talks.Running();
    if (!talk || GetNextPCState(*talk)) return;
    if (currentIsResponse)
        talk->Continue();
    else
        talk->Stop();
    module.ContinueBtn->SetInteractable(false);
}

bool StorySystem::GetNextPCState(Talk& talk) {
    currentIsResponse = talk.Current().Asks();
    if (currentIsResponse) return false;
    Talk::State state = talk.Current();
    int conversation = state.in->number;
    for (int moves = MostMoves; !state.IsLast(); --moves) {
        if (state.Asks()) {
            talk.JumpTo(std::move(state));
            return true;
        }
        if (moves == 1) {
            LogError(QStringLiteral("出问题"));
            return false;
        }
        state = talk.After(state);
        // What the walk enters counts as told, as if it had been read.
        if (state.in->number != conversation && !state.entry->text.isEmpty()) {
            conversation = state.in->number;
            LastConverstatinID = conversation;
            NoteStory(*state.in);
        }
    }
    return false;
}

// ---- what the story gives

void StorySystem::CheakStoryAward() {
    auto gifts = Services::StoryGifts::Of(std::exchange(awardBGId, {}), std::exchange(optionalAward, {}));
    AwardPlaying = !gifts.isEmpty();
    if (!AwardPlaying) return;
    Mask->SetActive(false);
    module.ContinueBtn->Object().SetActive(false);
    module.TextPanel->SetActive(false);
    skipBtn->Object().SetActive(false);
    for (Events::AwardInfo& one : gifts) events.Publish(one);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
