#pragma once

namespace engine {

/// The application on the engine: there is one, and the program tells it what happens to it.
class Application {
public:
    /// Null before there is one.
    static Application* sharedApplication();
    Application();
    virtual ~Application();
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;

    /// Starts the application; false when it can't run.
    bool run() { return applicationDidFinishLaunching(); }

    virtual bool applicationDidFinishLaunching() = 0;
    virtual void applicationDidEnterBackground() = 0;
    virtual void applicationWillEnterForeground() = 0;
};

}  // namespace engine
