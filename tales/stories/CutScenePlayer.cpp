#include "tales/stories/CutScenePlayer.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

namespace Tessaryn::Oathvane::Game::Project::Components {

void PlayableOpenConversation::Play(Services::TalkService& talks) {
    if (!transform) return;
    if (auto* panel = transform->As<DialoguePanel>()) panel->ShowLine(true);
    talks.StartConversation(*transform, *transform, Title);
}

void PlayablePauseConversation::Play(Services::TalkService&) {
    if (auto* panel = transform ? transform->As<DialoguePanel>() : nullptr) panel->ShowLine(false);
}

void PlayableContinueConversation::Play(Services::TalkService& talks) {
    if (Talk* talk = talks.Running()) talk->Continue();
}

std::unique_ptr<PlayableBehaviour> PlayableController::Create(Node& transform) const {
    if (IsPause) return std::make_unique<PlayablePauseConversation>(transform);
    if (IsOpen) return std::make_unique<PlayableOpenConversation>(ConversationTitle, transform);
    return std::make_unique<PlayableContinueConversation>();
}

void CutScenePlayer::Inject(Services::TalkService& told, Assets& known, AudioClips& clips) {
    talks = &told;
    assets = &known;
    audioClips = &clips;
    music.SetLoop(true);
    music.IgnoreListener(true);
}

bool CutScenePlayer::Play(const QString& address) {
    Stop();
    const Asset* asset = assets->Find(QStringLiteral("video"), address);
    if (!asset) Assets::LogMissing(address);
    bool isThere = false;
    if (asset)
        Guarded("reading a cut-scene", [&] {
            Read(asset->file);
            isThere = true;
        });
    if (!isThere) return false;
    playing = true;
    EachFrame();
    music.Play();
    return true;
}

void CutScenePlayer::Read(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + path);
    const QJsonObject film = QJsonDocument::fromJson(file.readAll()).object();
    length = film["length"].toDouble();
    if (length <= 0) throw Fault(path + QStringLiteral(" has no length"));
    for (const auto& written : film["stills"].toArray()) {
        const QJsonObject one = written.toObject();
        stills.push_back(
            {one["at"].toDouble(), one["seconds"].toDouble(), one["sprite"].toString(), one["moves"].toString()});
    }
    Node& film_ = *Object().Parent();  // the whole "MovieDialogue"
    for (const auto& written : film["clips"].toArray()) {
        const QJsonObject one = written.toObject();
        const PlayableController controller{one["ConversationTitle"].toString(), one["IsOpen"].toBool(),
                                            one["IsPause"].toBool()};
        clips.push_back({one["at"].toDouble(), controller.Create(film_)});
    }
    if (const QString tune = film["music"].toString(); !tune.isEmpty())
        audioClips->Load(tune, AudioClip::Kind::Music, [this](const AudioClips::Answer& clip) {
            if (clip) music.SetClip(*clip);
        });
}

void CutScenePlayer::Stop() {
    playing = false;
    time = 0;
    nextStill = nextClip = 0;
    stills.clear();
    clips.clear();
    music.Stop();
    music.SetClip(nullptr);
}

void CutScenePlayer::EachFrame() {
    if (!playing) return;
    for (; nextStill < stills.size() && stills[nextStill].at <= time; ++nextStill) {
        still = stills[nextStill];
        Q_EMIT stillChanged();
    }
    while (playing && nextClip < clips.size() && clips[nextClip].at <= time) {
        const auto does = std::move(clips[nextClip++].does);
        does->Play(*talks);
    }
    time += FrameLoop::StepSeconds;
    if (playing && time >= length) {
        playing = false;
        ends();
    }
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
