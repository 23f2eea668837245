#include "Classes/Services/Resources/ResourceProvider.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/AppConfiguration.h"
#include "Engine/Nodes/Sprite.h"

engine::Sprite* ResourceProvider::createSprite(const char* frameName) {
    return engine::Sprite::createWithFrameName(frameName);
}

engine::String* ResourceProvider::getGameZoneBundleVersionsFileName(const engine::String* packName) {
    const auto* fileName = IocContainer::sharedInstance()->getAppConfiguration()->getCString("Server", "GameResources",
                                                                                             "BundleVersionFileName");
    return engine::String::create((packName ? packName->getText() : "") + "/" + (fileName ? fileName : ""));
}
