#include "engine/utility/ClassUtil.h"

#include "engine/utility/EventTriggerListener.h"
#include "engine/utility/FileUtility.h"
#include "engine/utility/Messenger.h"
#include "engine/utility/MessengerHelper.h"
#include "engine/utility/Statics.h"

namespace Tessaryn {

QList<ClassInfo> ClassUtil::GetClasses(const QString& nameSpace) {
    using Own = ClassList<ClassUtil, EventTriggerListener, Kestrune::Plugins::util::FileUtility, Messenger,
                          MessengerHelper, ProcessState, Statics>;
    return GetClasses<Own>(nameSpace);
}

}  // namespace Tessaryn
