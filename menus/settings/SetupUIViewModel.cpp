#include "menus/settings/SetupUIViewModel.h"

#include "shell/audio/AudioManager.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Components::AudioManager;

namespace {
void ShowVolumes(SetupUIView& view) {
    view.sound->SetValue(double(AudioManager::Instance().SoundVolume()));
    view.music->SetValue(double(AudioManager::Instance().MusicVolume()));
}
}  // namespace

void SetupUIViewModel::SetupModel(SetupUIView& view, EmptyModel&) {
    auto& bound = view.ViewBindingDisposables;
    for (Button* close : {view.bkBtn, view.closeBtn}) bound += close->OnClick([this] { Close(); });
    bound += view.backBtn->OnClick([&view] { view.ShowConfirmation(true); });
    bound += view.sureNo->OnClick([&view] { view.ShowConfirmation(false); });
    bound += view.sureYes->OnClick([this] { ReturnToLogin(); });
    bound += view.sound->OnPlayerChange([](double value) { AudioManager::Instance().SetSoundVolume(float(value)); });
    bound += view.music->OnPlayerChange([](double value) { AudioManager::Instance().SetMusicVolume(float(value)); });
    ShowVolumes(view);
}

void SetupUIViewModel::OnEnable(SetupUIView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    view.ShowConfirmation(false);
    ShowVolumes(view);
}

void SetupUIViewModel::Close() {
    // Over a battle it lies in front of everything, elsewhere back leads from it to what it covers.
    if (uiManager.TopUI() == UIName())
        uiManager.HideUI();
    else
        uiManager.RemovePermanentTopUI(UIName());
}

void SetupUIViewModel::ReturnToLogin() {
    for (const char* scene : {"MainScene", "Battle", "World"}) sceneManager.RemoveScene(QLatin1String(scene));
    uiManager.PressinSceneStack(QStringLiteral("Login"), true, [this] { store.Logout(); });
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
