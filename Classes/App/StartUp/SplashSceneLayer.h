#pragma once

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"

class SplashSceneContentLayer;

enum class SplashSceneType { Default = 0 };

/// The first screen: it shows how far the start of the application is. It stays below all others, for new logins.
class SplashSceneLayer : public BaseSceneLayer, public ApplicationBootstrapperDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(SplashSceneLayer)
    static engine::Scene* scene(SplashSceneType type);
    using BaseSceneLayer::init;
    virtual bool init(SplashSceneType type);
    SplashSceneLayer();
    ~SplashSceneLayer() override;

    SplashSceneType getType() const { return type; }
    /// From 0 to 100 percent. The next report may come after so many seconds.
    void setLoadingProgress(float progress, float seconds) override;

    void createGUI() override;
    void deleteGUI() override;

private:
    /// From the downloaded loader, if there is one.
    static SplashSceneContentLayer* createDownloadedContent();

    SplashSceneType type = SplashSceneType::Default;
    StrongPointer<engine::String> dynamicLoaderResourcesPath;
    WeakPointer<SplashSceneContentLayer> content;
};
