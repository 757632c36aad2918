#pragma once
#include <QQmlListProperty>

#include "engine/motion/clips/ClipPlayer.h"

/// Lets what moves on the map play from its first moment: `MapDynamicEffect { testanimate: [smoke, sails] }`.
class MapDynamicEffect : public Tessaryn::Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<Tessaryn::ClipPlayer> testanimate READ Testanimate)

public:
    using Behaviour::Behaviour;

protected:
    void Started() override {
        for (Tessaryn::ClipPlayer* animator : testanimate) animator->Play(0, Tessaryn::ClipPlayer::Repeating);
    }

private:
    QQmlListProperty<Tessaryn::ClipPlayer> Testanimate() { return {this, &testanimate}; }

    QList<Tessaryn::ClipPlayer*> testanimate;
};
