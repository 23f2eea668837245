/*
 * Builds a loading screen from a layout file that the game's configuration can name. The init
 * method settles the file, the clipping and the path to the percentage label, and fails without a
 * file. createGUI() then loads the layout into the clip layer, starts its timeline and looks up
 * the label. updateGUI() starts the music and fits the size, and deleteGUI() lets go of the layout
 * and stops the music.
 */
#include "Classes/Play/CCBPreloadSceneLayer.h"

#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Files/FileUtils.h"

using engine::String;

/// The ending may be missing. Null when there is no such file.
static String* layoutFile(const std::string& name) {
    const auto* files = engine::FileUtils::sharedFileUtils();
    for (const std::string& candidate : {name, name + ".ccbi"})
        if (files->isFileExist(candidate))
            return String::create(candidate);
    return nullptr;
}

bool CCBPreloadSceneLayer::initWithGameController(::GameController* controller, bool forGame) {
    if (!GamePreloadSceneLayer::initWithGameController(controller, forGame))
        return false;
    const auto* configuration = getConfiguration();
    // Used where no name is configured: a zone called "abc" looks for abc_Preload, then for
    // abc_Preload.ccbi.
    const std::string standard = controller->getGameZoneName()->getText() + "_Preload";
    auto* fileName = layoutFile(configuration->getCString(standard.c_str(), "Preload", "ccbFileName"));
    if (!fileName)
        return false;
    // Before setParameters(), which puts the path "1" in place of a missing one.
    setPercentageLabelTagPath(configuration->getTagPath(nullptr, "Preload", "percentageLabelTagPath"));
    setParameters(fileName, configuration->getBool(true, "Preload", "shouldClipToBounds"));
    return true;
}

void CCBPreloadSceneLayer::setParameters(String* fileName, bool clips) {
    setCCBFileName(fileName);
    setShouldClipToBounds(clips);
    if (!getPercentageLabelTagPath())
        setPercentageLabelTagPath(engine::Array::create({String::create("1")}));
}

void CCBPreloadSceneLayer::createGUI() {
    GamePreloadSceneLayer::createGUI();
    setCCBLayer(CCBLayer::create(getCCBFileName(), nullptr, false));
    getClipLayer()->addChild(getCCBLayer());
    getCCBLayer()->runTimelineActions(getConfiguration()->getCString("Default Timeline", "Preload", "timelineName"));
    // Null when the node at that path isn't a label.
    setPercentageLabel(
        dynamic_cast<engine::Label*>(getCCBLayer()->getCCBLayerChildByTagPath(getPercentageLabelTagPath())));
}

void CCBPreloadSceneLayer::updateGUI() {
    GamePreloadSceneLayer::updateGUI();
    if (const auto* music = getPreloaderMusic())
        getBackgroundMusicChannel()->play(music);
    getCCBLayer()->setContentSize(getClipLayer()->getContentSize());
    assignLocalizedStringsToChildLabels();
}

void CCBPreloadSceneLayer::deleteGUI() {
    setCCBLayer(nullptr);
    if (getPreloaderMusic())
        getBackgroundMusicChannel()->stop();
    GamePreloadSceneLayer::deleteGUI();
}
