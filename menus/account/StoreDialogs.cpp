#include "menus/account/StoreDialogs.h"

#include <QCoreApplication>
#include <QLocale>

#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

Node* StoreDialogs::Open(const char* address) {
    Assets::Made made = assets.MakeNow(QStringLiteral("template"), QLatin1String(address), [](QQuickItem&) {});
    if (!made) return nullptr;
    QQuickItem* item = made.release();
    Node& node = Node::Of(*item);
    node.MoveUnder(canvas.App(), Node::Keep::Values);
    node.BringToFront();
    return &node;
}

Task<int> StoreDialogs::Choose(std::vector<LocalStore::Account> accounts) {
    const QPointer<Node> dialog = Open("StoreAccounts.prefab");
    if (!dialog) co_return -1;
    Later<int> chosen;
    Subscriptions presses;
    for (int i = 0; Node* row = dialog->Find(QStringLiteral("Board/Account%1").arg(i)); ++i) {
        const bool isThere = i < int(accounts.size());
        row->SetActive(isThere);
        if (!isThere) continue;
        row->Get<Text>("Name").setText(accounts[std::size_t(i)].Profile.Name);
        row->Get<Text>("Age").setText(
            QCoreApplication::translate("StoreAccounts", "Age %1").arg(accounts[std::size_t(i)].Age));
        presses += row->Get<Button>({}).OnClick([chosen, i]() mutable { chosen.Give(i); });
    }
    presses += dialog->Get<Button>("Board/Cancel").OnClick([chosen]() mutable { chosen.Give(-1); });
    const int place = co_await chosen;
    if (dialog) dialog->Destroy();
    co_return place;
}

void StoreDialogs::Refuse(const LocalStore::Minors& rule) {
    Node* dialog = Open("StoreRefusal.prefab");
    if (!dialog) return;
    QStringList days;
    for (const int day : rule.Days) days += QLocale().dayName(day);
    dialog->Get<Text>("Board/Text")
        .setText(QCoreApplication::translate("StoreRefusal", "A minor may play on %1, from %2 to %3.")
                     .arg(days.join(QCoreApplication::translate("StoreRefusal", ", ")),
                          rule.From.toString(QStringLiteral("HH:mm")), rule.To.toString(QStringLiteral("HH:mm"))));
    dialog->Get<Button>("Board/Close").SetClick([dialog] { dialog->Destroy(); });
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
