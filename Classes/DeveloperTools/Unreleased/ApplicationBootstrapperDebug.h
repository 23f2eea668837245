#pragma once

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/OpeningGames/GameController.h"

// Starts for developers: each goes straight to one screen, without a login, and never ends. See BuildSwitches.h.

/// The pages of a layout.
class ApplicationBootstrapperDebugJson : public ApplicationBootstrapper {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
};

/// A bonus game.
class ApplicationBootstrapperDebugBonusGames : public ApplicationBootstrapper {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;

    /// What the server would say of the bonus: the text of the first of its files that exists, else null. Below 0 the
    /// index stands for none.
    static engine::String* createBonusData(const std::string& name, bool incomplete, int index);

private:
    StrongPointer<GameController> session;
};

/// A popup of the server.
class ApplicationBootstrapperDebugDynamicPopups : public ApplicationBootstrapper {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
    void showPopup(float seconds);

protected:
    /// The offers of a sale, each for a loyalty status.
    static engine::Array* getMockProducts();
    static engine::Array* getMockLoyaltyStatuses();
    static engine::Array* getMockMessages();
    /// The server's data and a player.
    void prepare();
};

/// A banner of the lobby.
class ApplicationBootstrapperDebugDynamicBanners : public ApplicationBootstrapperDebugDynamicPopups {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
};
