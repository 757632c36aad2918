#pragma once
#include <deque>
#include <functional>
#include <map>

#include "battle/rules/RoleText.h"
#include "battle/rules/components/Influence.h"
#include "tables/Enums.h"

/// How the rules and the picture of a battle keep in step. The rules run ahead; what must not overlap waits in one
/// queue of messages, and each message that has started ends with exactly one `AnimationComplete`.
namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Enums {

enum class AnimationMsgType {
    Synchronization = 0,   ///< waits until all earlier ones are over
    Asynchronization = 1,  ///< starts beside the one that runs
};

enum class ReportType { OurRound = 0, EnemyRound = 1, BattleVictory = 2, BattleDefeated = 3 };
QString ToText(ReportType value);

}  // namespace Enums

namespace Events {

/// Names one started message. 0 stands for whichever runs.
using AnimationTicket = int;

/// Something to be shown in its turn.
struct AnimationMessage {
    std::function<void(AnimationTicket)> AnimateCallBack;
    Enums::AnimationMsgType Type = Enums::AnimationMsgType::Synchronization;
    const char* Producer = "";  ///< for the log, should it never end
    void Tell(EventText& text) const { text("Producer", QString::fromLatin1(Producer)); }
};

/// A started message is over.
struct AnimationComplete {
    AnimationTicket Ticket = 0;
};

/// Nothing is left to show.
struct AnimationQueueFinish {};

/// Asks the screen for a banner; it answers with `ReportOverEvents` once the banner has gone.
struct ShowReport {
    Enums::ReportType reportType;
    void Tell(EventText& text) const { text("reportType", reportType); }
};

struct ReportOverEvents {
    Enums::ReportType reportType;
    void Tell(EventText& text) const { text("reportType", reportType); }
};

/// A number flies from a role, and its shield badge changes by `Shield`. Less than 0 is a loss.
struct RoleHitEvents {
    int RolePos = 0;
    int Damage = 0;
    int Shield = 0;
    bool IsLastHit = false;
    void Tell(EventText& text) const { text("RolePos", RolePos)("Damage", Damage)("Shield", Shield); }
};

/// The main role has been healed by its own strike, in the rules some time ago: now it is seen.
struct RoleSuckBlood {
    int Result = 0;     ///< the hit points healed
    int CurrentHp = 0;  ///< and those after it
    void Tell(EventText& text) const { text("Result", Result)("CurrentHp", CurrentHp); }
};

/// One step of a buff's picture: the buff's role acts, the affected one shows the change.
struct BuffAnimationUnit {
    Entity* BuffRoles = nullptr;
    EntityList EffectRoles;
    BG_Buff* Buff = nullptr;
    int Value = 0;       ///< hit points of the affected role afterwards
    int DeltaValue = 0;  ///< change of its hit points
    int Shield = 0;      ///< change of its shield
    QList<BG_Buff*> AddBuff;
};
QString ToText(const BuffAnimationUnit& unit);

/// Buffs have acted.
struct BuffAnimationInfo {
    std::vector<BuffAnimationUnit> AllInfos;
    void Tell(EventText& text) const { text("AllInfos", AllInfos); }
};

/// The queue has come to a batch of buff pictures: steps by the position of the buff's role. Whoever shows them
/// calls back once, at once when there are none.
struct BuffAnimationRequest {
    std::map<int, std::deque<BuffAnimationUnit>> AnimationInfos;
    std::function<void()> OnAnimationFinishCallback;
    void Tell(EventText& text) const {
        for (const auto& [position, steps] : AnimationInfos) text(QByteArray::number(position).constData(), steps);
    }
};

/// One role's steps of a batch are over.
struct BuffAnimationFinish {
    Entity* Role = nullptr;
    void Tell(EventText& text) const { text("Role", RoleText(Role)); }
};

/// The widget at a position tells how its bar of buffs changes. It answers each change with `CompleteBuffUI`.
struct BuffUICallback {
    int Position = 0;
    std::function<void(const BuffInfluence&)> CallBack;
    void Tell(EventText& text) const { text("Position", Position); }
};

struct CompleteBuffUI {};

}  // namespace Events

}  // namespace Tessaryn::Oathvane::Game::Battlefield
