#include "engine/database/Schema.h"

#include <QString>

namespace Tessaryn {

const char* EnumInfo::NameOf(int value) const {
    for (const EnumMember& member : members)
        if (member.value == value) return member.name;
    return nullptr;
}

const EnumMember* EnumInfo::Find(QStringView memberName) const {
    for (const EnumMember& member : members)
        if (memberName == QLatin1String(member.name)) return &member;
    return nullptr;
}

const FieldInfo* TableInfo::Find(QStringView field) const {
    if (field.startsWith(QLatin1String("f_"))) field = field.mid(2);
    for (const FieldInfo& info : fields)
        if (field == QLatin1String(info.name)) return &info;
    return nullptr;
}

}  // namespace Tessaryn
