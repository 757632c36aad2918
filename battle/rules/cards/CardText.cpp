#include "battle/rules/events/CardEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

QString Services::ToText(const RuntimeCard& card) {
    return card.OriginSkill->Name() + QLatin1Char('#') + QString::number(card.HandIndex);
}

QString Enums::ToText(CardActionType value) {
    static const char* const names[] = {"0", "Draw", "Dis", "Consume", "RoundStart", "GetCard"};
    return QString::fromLatin1(names[static_cast<int>(value)]);
}

void Events::CardAction::Tell(EventText& text) const {
    text("ActionType", ActionType);
    if (!SkillList.empty()) text("SkillList", SkillList);
    if (!SkillIndex.empty()) text("SkillIndex", SkillIndex);
    if (IsPlay) text("Index", Index)("IsPlay", IsPlay);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
