#include "tales/Register.h"

#include "engine/canvas/Register.h"
#include "tales/lessons/HollowMask.h"
#include "tales/stories/CutScenePlayer.h"
#include "tales/talks/DreyActor.h"

namespace Tessaryn::Oathvane::Game {

void RegisterTales() {
    using namespace Project::Components;
    RegisterType<DialoguePanel>("DialoguePanel");
    RegisterType<ResponseButton>("ResponseButton");
    RegisterType<CutScenePlayer>("CutScenePlayer");
    RegisterType<HollowMask>("HollowMask");
    RegisterType<LessonHole>("LessonHole");
    RegisterType<DreyActor>("DreyActor");
}

}  // namespace Tessaryn::Oathvane::Game
