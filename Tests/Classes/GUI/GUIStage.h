#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Nodes/Layer.h"
#include "Tests/Engine/Controls/Stage.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

/// A stage for screens, with layouts and a GUI configuration that the test writes.
class GUIStage : public Stage {
protected:
    GUIStage();
    ~GUIStage() override;

    /// The GUI configuration, as JSON; before anything reads it.
    void configure(const char* json) const;
    /// A screen as all are: it takes the touches that nothing inside wants.
    engine::Layer* openScreen() const;
    void writeLayout(const char* name, const std::string& text) const { folder.write(name, text); }
    /// A section of that configuration.
    static AppConfiguration* section(const char* json);
    static engine::Array* path(std::initializer_list<const char*> keys);

    TemporaryFolder folder;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    std::string writable = files->getWritablePath();
    GUIManager* manager = IocContainer::sharedInstance()->getGUIManager();
};
