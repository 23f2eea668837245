#pragma once

#include "Classes/App/StartUp/ApplicationBootstrapper.h"

// Starts for developers: each goes straight to one screen, without a login. See BuildSwitches.h.

/// The pages of a layout.
class ApplicationBootstrapperDebugJson : public ApplicationBootstrapper {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
};

/// A bonus game.
class ApplicationBootstrapperDebugBonusGames : public ApplicationBootstrapper {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
};

/// A popup of the server.
class ApplicationBootstrapperDebugDynamicPopups : public ApplicationBootstrapper {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
};

/// A banner of the lobby.
class ApplicationBootstrapperDebugDynamicBanners : public ApplicationBootstrapperDebugDynamicPopups {
public:
    void bootstrap(engine::Object* application, CompletionSelector selector) override;
};
