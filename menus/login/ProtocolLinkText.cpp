#include "menus/login/ProtocolLinkText.h"

#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

void ProtocolLinkText::Started() {
    Object().Get<Text>({}).setText(LanguageRows::Agreement->LocalizedValue());
    auto& links = Object().Get<TextLinks>({});
    const auto link = [&](const NamedRow<BG_Language>& name, const std::function<void()>& open) {
        links.Link(QStringLiteral("[%1]").arg(name->LocalizedValue()), [&open] {
            if (open) open();
        });
    };
    link(LanguageRows::PrivacyPolicyLink, OnOpenPrivacy);
    link(LanguageRows::UserAgreementLink, OnOpenUserAgreement);
}

}  // namespace Tessaryn::Oathvane::Game::Login::Components
