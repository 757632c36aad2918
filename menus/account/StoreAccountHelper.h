#pragma once
#include "engine/account/StorePlatform.h"
#include "engine/canvas/Behaviour.h"
#include "run/save/SaveLoadService.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// The game's only contact with the store: login, the minors' play-time check that decides who may enter, log-out.
/// Sits on an object of the app's own scene. Each slot holds one handler, that of the latest login screen.
class StoreAccountHelper : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    using Result = std::function<void(bool, const QString&)>;
    void Inject(StorePlatform& platform, const StoreSettings& build, Services::SaveLoadService& saves);

    Result loginCallback;  ///< how an interactive login ended
    Result antiCallback;   ///< whether the player may enter
    std::function<void()> OnLogoutCallback;
    std::function<void()> OnLogoutFailed;

    void LoginAsync();
    /// Each time the login screen is shown. An account that was verified before enters at once, except a minor's: its
    /// hours are asked for every time.
    void GetAccess();
    void Logout();
    /// The same as `LoginAsync`, for a button.
    void onLoginBtnClick() { LoginAsync(); }
    QString GetNickname() const { return profile.Name; }

    // A minor may pay only so much. Amounts are in the smallest coin.

    /// The lowest age of the player's bracket.
    int getAgeRange() const { return store->KitAgeRange(); }
    void CheckPayLimit(qint64 amount, Result callback);
    void SubmitPayResult(qint64 amount, Result callback);

protected:
    void Started() override;

private:
    Task<> Login();
    Task<> CheckStoredLogin();
    Task<> LogOut();
    Task<> AskForPayment(Task<bool> question, Result callback);
    void Verify();
    void Verified(int code, const QString& description);
    void Answer(bool mayEnter, const QString& text);
    /// Whoever is logged out or refused has to be verified again, also after the app was closed, and also when no login
    /// screen is there to hear of it: a minor's time runs out in the middle of the game.
    void ForgetLogin();

    StorePlatform* store = nullptr;
    const StoreSettings* settings = nullptr;
    Services::SaveLoadService* saveLoadService = nullptr;
    StoreProfile profile;
    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
