#pragma once

#include "Classes/Utils/Pointers.h"

class GeneralConfiguration;

/// The start-up state machine: leads from the splash screen to the lobby.
class ApplicationBootstrapper : public engine::Object {
public:
    /// The general configuration if it has arrived; asking doesn't create the state machine.
    static GeneralConfiguration* findGeneralConfiguration();
    /// The same, or the built-in one before that.
    static GeneralConfiguration* currentGeneralConfiguration();

    GeneralConfiguration* getGeneralConfiguration() const;
    void setGeneralConfiguration(GeneralConfiguration* configuration);

    /// Logs in again.
    void reloginToFacebook(bool updateToken);

private:
    StrongPointer<GeneralConfiguration> generalConfiguration;
};
