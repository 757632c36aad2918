#include "menus/login/CommonTalk.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

void CommonTalk::SetTalk(const QString& heading, const QString& text, std::function<void()> onClick) {
    Object().SetActive(true);
    title->setText(heading);
    content->setText(text);
    Node::Of(*button).Get<Button>({}).SetClick([this, onClick = std::move(onClick)] {
        static_cast<ScrollArea*>(scroll)->SetShare(0);
        Object().SetActive(false);
        if (onClick) onClick();
    });
}

}  // namespace Tessaryn::Oathvane::Game::Login::Components
