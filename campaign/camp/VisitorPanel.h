#pragma once
#include <functional>

#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "tales/talks/TalkService.h"

namespace Tessaryn::Oathvane::Game::World::UI {

using Project::Services::TalkService;

/// The panel of one visitor: what he says, and what he can do for the player. He says something before he does it, and
/// while he does, nothing else can be asked of him.
class VisitorPanel {
public:
    VisitorPanel(Node& object, TalkService& talks);

    Node& Object() const { return object; }
    Node& Offer(const char* name) const { return object.Get(QStringLiteral("btnss/") + QLatin1String(name)); }
    void OnOffer(const char* name, std::function<void()> action);

    /// Whether an offer can be asked for, and whether it can be paid. Its price is written as "-60".
    void Show(const char* offer, bool isOn, bool isAffordable = true);
    void SetPrice(const char* offer, int price);
    /// He takes nothing for it any more.
    void HidePrice(const char* offer);

    /// He greets the player, or goes on after one of his screens. Everything can be asked of him.
    void Greet(const QString& title);
    /// With his last line he does it.
    void TalkAndDo(const QString& title, std::function<void()> deed);
    /// When he has finished, the player is led somewhere else, unless he has left meanwhile.
    void TalkAndLead(const QString& title, std::function<void()> way);

private:
    void SetPartners(const QString& title);
    void SetOffers(bool areOn);
    /// Nothing when there is no such talk: then nobody has to wait for its end.
    Project::Services::TalkInterface* Start(const QString& title);

    Node& object;
    TalkService& talks;
    Node& talker;
    Node& listener;
    Button& next;
    Subscriptions clicks;
    Subscriptions talk;  // to the conversation that was begun last
    Subscription whenHidden;
    FirstLook look;  // at what he has done
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
