#pragma once
#include <QString>
#include <functional>
#include <stdexcept>

#include "engine/kernel/Task.h"

namespace Tessaryn {

/// The settings of the build with which the store knows the game.
struct StoreSettings {
    QString ClientId;     ///< 18 letters and digits; also the game's name for the play-time kit
    QString ClientToken;  ///< 40 letters and digits; never in a log line
    QString Endpoint;
    int Region = 0;
    QString Page;  ///< the game's page for players; may be missing
};

/// What the store tells of an account.
struct StoreProfile {
    QString Name;
    QString OpenId;
    QString UnionId;
};

/// The store refused, or the player changed his mind.
class StoreError : public std::runtime_error {
public:
    static constexpr int Cancelled = 80002;

    StoreError(int code, const QString& message) : std::runtime_error(message.toStdString()), code(code) {}
    int Code() const { return code; }
    QString Message() const { return QString::fromStdString(what()); }

private:
    int code;
};

/// The store through which the game was installed: its accounts, and its kit that watches over minors' play time.
/// Results come later, on the main thread, never inside the call. What the store refuses is thrown as a `StoreError`.
class StorePlatform {
public:
    virtual ~StorePlatform() = default;

    virtual void Start(const StoreSettings& settings) = 0;
    /// The store's own dialog. What it knows of the user stays with it.
    virtual Task<> Login() = 0;
    /// An error while no account is logged in.
    virtual Task<StoreProfile> FetchProfile() = 0;
    virtual Task<QString> AccessToken() = 0;
    virtual Task<> Logout() = 0;

    // ---- the play-time kit

    struct KitSettings {
        QString GameId;
        bool TimeLimits = true;
        bool PaymentLimits = true;
        bool OffersSwitch = true;
    };
    using KitResult = std::function<void(int code, const QString& description)>;
    using KitFailure = std::function<void(const QString& text)>;

    virtual void KitStart(const KitSettings& settings, KitResult onResult, KitFailure onFailure) = 0;
    /// Ends in one of the two handlers, later.
    virtual void KitVerify(bool useStoreLogin, const QString& unionId) = 0;
    virtual void KitEnterGame() = 0;
    virtual void KitLeaveGame() = 0;
    virtual void KitLogout() = 0;
    /// The lowest age of the bracket of the account that is held: 0, 8, 16 or 18.
    virtual int KitAgeRange() const = 0;
    virtual Task<bool> KitCheckPayment(qint64 amount) = 0;
    virtual Task<bool> KitSubmitPayment(qint64 amount) = 0;
};

}  // namespace Tessaryn
