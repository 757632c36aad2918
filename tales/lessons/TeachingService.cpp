#include "tales/lessons/TeachingService.h"

#include "engine/motion/effects/FeedbackPlayer.h"
#include "tables/BG_SystemData.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

namespace {
constexpr int loadedAhead = 5;
constexpr double secondsToLoad = 2;
}  // namespace

bool TeachingService::IsEnabled() const {
    return BG_SystemData::GetEntity(0).f_TeachingEnable();
}

void TeachingService::TeachingRegister(const QStringList& addresses) {
    if (!IsEnabled()) return;
    DropSteps();
    isHasTeaching = true;
    teachingNameList = addresses;
    for (int i = 0; i < loadedAhead; ++i) Instantiation();
}

void TeachingService::Instantiation() {
    if (pointer >= teachingNameList.size()) return;
    auto step = std::make_shared<Step>();
    teachingList.push_back(step);
    tasks.Run(Load(teachingNameList[pointer++], std::move(step)));
}

Task<> TeachingService::Load(QString address, std::shared_ptr<Step> step) {
    Node* object = co_await pool.Take(address, uiManager.ProjectCanvas);
    step->isLoading = false;
    if (!object) {
        std::erase(teachingList, step);
        co_return;
    }
    object->SetActive(false);
    if (std::find(teachingList.begin(), teachingList.end(), step) == teachingList.end()) {
        object->Destroy();  // forgotten meanwhile
        co_return;
    }
    step->object = object;
    if (auto* feedback = object->As<FeedbackPlayer>()) feedback->Initialize();
}

Node* TeachingService::FirstStep() {
    return teachingList.empty() ? nullptr : teachingList.front()->object.data();
}

void TeachingService::StartTeaching() {
    if (!IsEnabled()) return;
    if (FirstStep())
        ShowFirst();
    else
        tasks.Run(StartLater());
}

Task<> TeachingService::StartLater() {
    co_await loop.Seconds(secondsToLoad);
    if (FirstStep() && !isInTeaching) ShowFirst();
}

void TeachingService::ShowFirst() {
    Node& step = *FirstStep();
    step.BringToFront();
    step.SetActive(true);
    isInTeaching = true;
    if (auto* feedback = step.As<FeedbackPlayer>()) feedback->Play();
}

void TeachingService::Next() {
    if (!IsEnabled() || isPause) return;
    if (isInTeaching) HideNowTeaching();
    if (!FirstStep()) {
        isHasTeaching = false;
        return;
    }
    ShowFirst();
    Instantiation();
}

void TeachingService::HideNowTeaching() {
    Node* step = FirstStep();
    if (!step) return;
    teachingList.pop_front();
    isInTeaching = false;
    step->SetActive(false);
    step->Destroy();
}

void TeachingService::ShowEventPanel(int milliseconds) {
    EventPanel().SetActive(true);
    panelTimer.End();
    if (milliseconds != 0) panelTimer = loop.After(milliseconds / 1000.0, [this] { EventPanel().SetActive(false); });
}

void TeachingService::DropSteps() {
    for (const auto& step : std::exchange(teachingList, {}))
        if (step->object) {
            step->object->SetActive(false);
            step->object->Destroy();
        }
    teachingNameList.clear();
    pointer = 0;
    isInTeaching = false;
}

void TeachingService::ClearData() {
    DropSteps();
    isHasTeaching = isPause = false;
    panelTimer.End();
    EventPanel().SetActive(false);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
