#pragma once
#include "engine/motion/effects/FeedbackPlayer.h"
#include "shell/audio/Sounds.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// Gives a part of the screen its sound: `AudioTrigger { id: sound } Button { onClicked: sound.PlayBtnSound() }`.
/// It is that of a button unless it says otherwise: `AudioTrigger { sound: "CardDraw"; takes: 3 }` plays CardDraw1,
/// CardDraw2, CardDraw3 by turns. Outside the running game it is silent.
class AudioTrigger : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString sound MEMBER sound)
    Q_PROPERTY(int takes MEMBER takes)

public:
    using QObject::QObject;

    Q_INVOKABLE void PlayBtnSound() {
        last = last % std::max(takes, 1) + 1;
        PlaySound(takes ? sound + QString::number(last) : sound);
    }

private:
    QString sound = AudioConst::SoundConst::DefaultButton;
    int takes = 0;
    int last = 0;
};

/// The sound of a feedback sequence: `SoundStep { after: 0.2; sound: "Notice" }`.
class SoundStep : public FeedbackStep {
    Q_OBJECT
    Q_PROPERTY(QString sound MEMBER sound)

public:
    using FeedbackStep::FeedbackStep;

    void Play() override {
        FeedbackStep::Play();
        PlaySound(sound);
    }

private:
    QString sound;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
