#pragma once

namespace Tessaryn::Oathvane::Game::Project::Services {

/// What the rules ask the lessons of the first days.
class ILessons {
public:
    virtual ~ILessons() = default;
    /// A step is on show.
    virtual bool IsInTeaching() const = 0;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
