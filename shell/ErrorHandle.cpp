#include "shell/ErrorHandle.h"

#include <QCoreApplication>

namespace Tessaryn {

void ErrorHandle::Handle(const std::exception& error) {
    popups.ShowMessageBoxEx(QCoreApplication::translate("ErrorHandle", "Error"), QString::fromUtf8(error.what()));
}

}  // namespace Tessaryn
