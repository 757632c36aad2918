#include "engine/utility/Messenger.h"

#include "engine/canvas/Canvas.h"
#include "engine/utility/MessengerHelper.h"

namespace Tessaryn {

Messenger::Tables::Tables() {
    try {
        MessengerHelper::Make(Canvas::Current());
    } catch (const Fault&) {
        // Without a canvas nobody looks for it.
    }
}

std::shared_ptr<Messenger::Entry> Messenger::Find(const QString& name) {
    const auto& table = All().eventTable;
    const auto entry = table.find(name);
    return entry == table.end() ? nullptr : entry->second;
}

void Messenger::OnListenerAdding(const QString& name, const std::type_info& signature) {
    const auto entry = Find(name);
    if (!entry || entry->signature == signature) return;
    if (!entry->IsEmpty())
        throw ListenerException(
            QStringLiteral("Attempting to add listener with inconsistent signature for event type %1. "
                           "Current listeners have type %2 and listener being added has type %3")
                .arg(name, TypeName(entry->signature), TypeName(signature)));
    All().eventTable.erase(name);
}

Messenger::Entry& Messenger::OnListenerRemoving(const QString& name, const std::type_info& signature) {
    const auto entry = Find(name);
    if (!entry)
        throw ListenerException(
            QStringLiteral(
                "Attempting to remove listener for type \"%1\" but Messenger doesn't know about this event type.")
                .arg(name));
    if (entry->IsEmpty())
        throw ListenerException(
            QStringLiteral("Attempting to remove listener with for event type \"%1\" but current listener is null.")
                .arg(name));
    if (entry->signature != signature)
        throw ListenerException(
            QStringLiteral("Attempting to remove listener with inconsistent signature for event type %1. "
                           "Current listeners have type %2 and listener being removed has type %3")
                .arg(name, TypeName(entry->signature), TypeName(signature)));
    return *entry;
}

void Messenger::OnListenerRemoved(const QString& name) {
    if (const auto entry = Find(name); entry && entry->IsEmpty()) All().eventTable.erase(name);
}

void Messenger::Push(const std::any& object) {
    const auto& notifys = All().serverPushResponseNotifys;
    const auto notify = notifys.find(object.type());
    if (notify == notifys.end()) return;
    const auto call = notify->second;  // a handler may add to the table
    call(object);
}

void Messenger::MarkAsPermanent(const QString& name) {
    All().permanentMessages += name;
}

void Messenger::Cleanup() {
    Tables& tables = All();
    std::erase_if(tables.eventTable,
                  [&](const auto& entry) { return !tables.permanentMessages.contains(entry.first); });
}

void Messenger::PrintEventTable() {
    LogInfo(QStringLiteral("\t\t\t=== MESSENGER PrintEventTable ==="));
    for (const auto& [name, entry] : All().eventTable)
        LogInfo(QStringLiteral("\t\t\t%1\t\t%2").arg(name, TypeName(entry->signature)));
    LogInfo(QStringLiteral("\n"));
}

}  // namespace Tessaryn
