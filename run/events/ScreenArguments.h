#pragma once

/// What screens of one room are given by those who open them from another. Arguments are found by their type, so an
/// opener passes these values, never their numbers. "NewReplace" takes a `ReplaceUIType` of tables/Enums.h, and then
/// the newcomer as `BG_Role*` or `BG_HolyRelic*`.
namespace Tessaryn::Oathvane::Game::Project::Enums {

/// "SkillDetailUI": the deck to look through, or to take a card out of it for good.
enum class SkillUIType { Show = 1, Destroy = 2 };

/// "CampRoleUI": which visitor of the camp has opened it.
enum class CampRoleType { ContractExtension = 0, LevelUp = 1 };

}  // namespace Tessaryn::Oathvane::Game::Project::Enums
