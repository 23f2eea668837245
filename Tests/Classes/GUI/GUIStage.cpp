/*
 * Gives GUI tests a folder for reading and writing files, an empty configuration to begin with,
 * and small builders for screens, sections and key paths. The destructor puts the shared services,
 * the director and the file paths back, so that the next test starts afresh.
 */
#include "Tests/Classes/GUI/GUIStage.h"

using engine::Array;

GUIStage::GUIStage() {
    files->retainSearchPath(folder.path(""));
    files->setWritablePath(folder.path(""));
    configure("{}");
}

GUIStage::~GUIStage() {
    director->popAllPopups(0);
    // The closed popups get a frame while the services still exist.
    step();
    IocContainer::reset();
    engine::Director::reset();
    IocContainer::reset();  // the last scene has taken leave of some
    files->setWritablePath(writable);
    files->releaseSearchPath(folder.path(""));
}

void GUIStage::configure(const char* json) const {
    // Replaces the whole file, so sections from an earlier call are gone.
    engine::writePropertyList(CCJSONConverter::sharedConverter()->dictionaryFrom(json),
                              folder.path("gui_configuration.plist"));
}

engine::Layer* GUIStage::openScreen() const {
    auto* screen = engine::Layer::create();
    screen->setTouchMode(engine::TouchMode::OneByOne);
    screen->setTouchEnabled(true);
    scene->addChild(screen);
    return screen;
}

AppConfiguration* GUIStage::section(const char* json) {
    return AppConfiguration::create(IocContainer::sharedInstance()->getGUIConfiguration(),
                                    Array::create({CCJSONConverter::sharedConverter()->dictionaryFrom(json)}));
}

Array* GUIStage::path(std::initializer_list<const char*> keys) {
    auto* array = Array::create();
    for (const char* key : keys)
        array->addObject(engine::String::create(key));
    return array;
}
