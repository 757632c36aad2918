#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/entities/System.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "run/events/StoryEvents.h"
#include "run/save/SaveLoadService.h"
#include "shell/UIManager.h"
#include "tables/BG_Stage.h"
#include "tales/stories/CutScenePlayer.h"
#include "tales/stories/StoryService.h"
#include "tales/talks/TalkService.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

/// Tells the stories that are due when somebody publishes `StartStory`: a cut-scene, a flight over the map, the talk,
/// another cut-scene, and what the story gives. A mask takes all touches from then on. When the last story is over,
/// what waited for it goes on: the end callback, the lessons, the battle's first round, the map's quests. Without any
/// story that comes 0.6 s later.
///
/// A story that the app doesn't live to see the end of is told again, with all that it gives.
///
/// It lives as long as the app, and what it acts on as long as a scene: one that goes in the middle of a story takes
/// the story with it.
class StorySystem : public IManualSystem {
public:
    StorySystem(EventBus& events, FrameLoop& loop, UIManager& uiManager, AddressableAssetPool& pool,
                Services::StoryService& stories, Services::TalkService& talks, Talks& book,
                Services::SaveLoadService& saveLoadService);
    void StartSystem() override;
    void StopSystem() override;

    /// These, one after the other, whatever the day.
    void Tell(std::deque<BG_Story*> due);
    /// Where they are told; made for the first of them. None when its template is missing.
    Node* Panel();

private:
    struct StoryModule {
        Node* Roles = nullptr;
        std::array<Picture*, 3> Portraits{};
        Picture* AnimationNode = nullptr;
        Node* TextPanel = nullptr;
        Button* ContinueBtn = nullptr;
    };

    void Process(Events::StartStory& asked);
    void Bind(Node& panels);
    Task<> StartConversation();
    Task<> CheakStoryPool();
    /// Those who waited for the stories: the scene that follows them, and the lessons.
    void GoOn();
    void TellEnd();
    /// The scene has gone: what it waited for is over, and nobody is told.
    void Abandon();
    void HideAll();

    void FlyTo(const BG_Story& story);
    void SetContinue(bool on);

    void OnLine(Line& line);
    void ShowSpeakers(const Line& line);
    void ShowAsked(const std::vector<Answer>& answers);
    void ShowAnimation(const Line& line);
    /// The talk has gone on in that of another story, which counts as told.
    void NoteStory(const Conversation& conversation);
    void LoadBackground(const QString& address);

    Task<> PlayMovie(StoryMovieTimePoint moment);
    void EndMovie();

    void Skip();
    /// Runs ahead to the next question. True: it is on show. False: there is none, or it comes right now.
    bool GetNextPCState(Talk& talk);

    void CheakStoryAward();
    void RegisterFunctions();
    void RemoveStoryMate(const BG_Role& role);

    EventBus& events;
    FrameLoop& loop;
    UIManager& uiManager;
    AddressableAssetPool& pool;
    Services::StoryService& stories;
    Services::TalkService& talks;
    Talks& book;
    Services::SaveLoadService& saveLoadService;

    Node* Mask = nullptr;
    Node* StoryUI = nullptr;  // the rest comes with it
    StoryModule module;
    Node* movieDialogue = nullptr;
    Components::CutScenePlayer* videoPlayer = nullptr;
    Button* skipBtn = nullptr;
    Picture* ConversationBG = nullptr;

    std::deque<BG_Story*> Storys;
    BG_Story* curStroy = nullptr;
    BG_Stage* forceData = nullptr;
    std::map<QString, int> ActorsPosition;
    bool hasStoryPlaying = false;
    bool HasMoviePlaying = false;
    bool movieComplete = false;
    bool HasConversationBG = false;
    bool HasAnimationPlaying = false;
    bool isMoveCamera = false;
    bool AwardPlaying = false;
    bool currentIsResponse = false;
    bool isFinishing = false;
    std::optional<int> LastConverstatinID;
    QString awardBGId;
    QString optionalAward;

    Tasks telling;
    Subscriptions disposables;
    Subscriptions listeners;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
