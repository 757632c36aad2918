#pragma once
#include "engine/database/BGId.h"
#include "engine/kernel/Log.h"

namespace Tessaryn::Oathvane::Project::Database {

/// A row of the content that code names. It stands for the row and for its id:
///
///     label.setText(FormatText(LanguageRows::MateJoined->LocalizedValue(), name));
///     if (skill->Id() == SkillRows::TutorialSkill) …
///
/// The build makes sure that each is there.
template <class Class>
struct NamedRow {
    BGId id;

    Class& operator*() const {
        Class* row = Class::GetEntity(id);
        if (!row) throw Fault(QStringLiteral("the content lacks the row ") + id.Text());
        return *row;
    }
    Class* operator->() const { return &**this; }
    operator const BGId&() const { return id; }
};

}  // namespace Tessaryn::Oathvane::Project::Database
