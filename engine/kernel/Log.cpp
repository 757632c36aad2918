#include "engine/kernel/Log.h"

#include <QLoggingCategory>

namespace Tessaryn {

namespace {
LogCatcher::Sink& CurrentSink() {
    static LogCatcher::Sink sink;
    return sink;
}

void Write(const QString& line, bool isError) {
    if (CurrentSink()) return CurrentSink()(line, isError);
    if (isError)
        qCritical().noquote() << line;
    else
        qInfo().noquote() << line;
}
}  // namespace

void LogInfo(const QString& line) {
    Write(line, false);
}
void LogError(const QString& line) {
    Write(line, true);
}

LogCatcher::LogCatcher(Sink sink) : previous(std::exchange(CurrentSink(), std::move(sink))) {}
LogCatcher::~LogCatcher() {
    CurrentSink() = std::move(previous);
}

void LogEscaped(const char* where, const std::exception* error) {
    LogError(QStringLiteral("%1: %2").arg(QLatin1String(where),
                                          error ? QString::fromUtf8(error->what()) : QStringLiteral("unknown error")));
}

}  // namespace Tessaryn
