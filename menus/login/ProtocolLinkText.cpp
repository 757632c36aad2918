#include "menus/login/ProtocolLinkText.h"

#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

void ProtocolLinkText::Started() {
    Node& object = Object();
    auto& label = object.Get<Text>({});
    QString text = label.text().toHtmlEscaped();
    const auto link = [&](const NamedRow<BG_Language>& name, const QString& target) {
        const QString shown = QStringLiteral("[%1]").arg(name->LocalizedValue()).toHtmlEscaped();
        text.replace(shown, QStringLiteral("<a href=\"%1\">%2</a>").arg(target, shown));
    };
    link(LanguageRows::PrivacyPolicyLink, QStringLiteral("privacy"));
    link(LanguageRows::UserAgreementLink, QStringLiteral("agreement"));
    label.setText(text);

    links = object.Get<TextLinks>({}).OnLink([this](const QString& target) {
        const auto& open = target == QLatin1String("privacy") ? OnOpenPrivacy : OnOpenUserAgreement;
        if (open) open();
    });
}

}  // namespace Tessaryn::Oathvane::Game::Login::Components
