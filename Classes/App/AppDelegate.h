#pragma once

#include "Classes/Utils/Files/ContentFolders.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Classes/Utils/Time/CCDate.h"
#include "Engine/Director/Application.h"

enum class BootstrapCompleteCode;

/// Starts the game, puts it to sleep in the background and wakes it up again. After twenty minutes away the player is
/// logged in anew.
class AppDelegate : private engine::Application {
public:
    AppDelegate();
    ~AppDelegate() override;

    /// When the application last went to the background; null before the first time.
    virtual CCDate* getLastTime() const;
    virtual void setLastTime(CCDate* date);

    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;
    using engine::Application::run;

private:
    void wakeUpAfter(long seconds);

    const ContentFolders content;
    StrongPointer<CCDate> lastTime;
};
