#include "engine/kernel/EventBus.h"

#include <cxxabi.h>

#include <cstdlib>

namespace Tessaryn {

std::size_t EventBus::NewIndex() {
    static std::size_t next = 0;
    return next++;
}

QString TypeName(const std::type_info& type) {
    int status = 0;
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    const QString name = QString::fromLatin1(status == 0 ? readable : type.name());
    std::free(readable);
    return name;
}

}  // namespace Tessaryn
