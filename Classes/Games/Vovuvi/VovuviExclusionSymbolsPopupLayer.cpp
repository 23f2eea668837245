/*
 * Shows a popup with the picture of the excluded symbol. init stores what the popup needs,
 * createGUI loads the layout and fills it, and popupPresentationFinished starts the timeline and
 * the sound.
 */
#include "Classes/Games/Vovuvi/VovuviExclusionSymbolsPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Render/SpriteFrameCache.h"

using Popup = VovuviExclusionSymbolsPopupLayer;

bool Popup::init(GameplayEngine* engine, QuellarGameConfiguration* configuration, engine::String* symbolName,
                 GameEventPopupLayerDelegate* delegate) {
    // Without a configuration init fails before anything is stored, as the life duration is read
    // from it.
    if (!configuration)
        return false;
    gameplayEngine = engine;
    setConfiguration(configuration);
    setExcludedSymbolName(symbolName);
    return init(configuration->getFloat(0, "Game", "Popup", "ExclusionSymbols", "LifeDuration"), delegate);
}

engine::Array* Popup::getAtlasDescriptorTags() const {
    return debug_logTags(getConfiguration()->getJoinedArray(engine::Array::create(), "Game", "Popup",
                                                            "ExclusionSymbols", "AtlasDescriptorTags"),
                         "getAtlasDescriptorTags", __FILE__);
}

void Popup::createGUI() {
    BaseGameEventPopupLayer::createGUI();
    auto* content = BaseLayer::create();
    content->setContentSize(getContentSize());
    addChild(content);
    // This must be set before getCloseMenu and getJollyIconSprite are called, because both search
    // the content layer.
    contentLayer = content;
    if (auto* provider = InterfaceProviderFactory::create(getInterfaceFileName(), nullptr))
        provider->layoutAsSinglePage(content, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(content, true, true, false);

    // The buttons get their target here, after the layout has been loaded; each of them closes the
    // popup.
    if (auto* menu = getCloseMenu())
        for (auto* button : menu->getChildren()->all<engine::MenuItem>())
            button->setTarget(this, &Popup::onCloseClicked);
    const std::string name = getExcludedSymbolName() ? getExcludedSymbolName()->getText() : "";
    // A format such as "icon_%s.png" and the name "owl" give "icon_owl.png". If no such frame is
    // found, the icon keeps the picture from the layout.
    auto* frame =
        engine::SpriteFrameCache::shared().getFrame(engine::formatText(getIconsLocationFrameFormat()->getText(), name));
    if (auto* icon = frame ? getJollyIconSprite() : nullptr)
        icon->setDisplayFrame(frame);
}

void Popup::popupPresentationFinished() {
    BaseGameEventPopupLayer::popupPresentationFinished();
    CCBUtils::runTimeline(getContentLayer(), "Default Timeline");
    // The sound is optional: with an empty setting the timeline plays alone.
    if (!StringUtils::isStringEmpty(getSoundAnteaterFeature()))
        locator()->getAudioEngine()->playSoundEffectGroup(getSoundAnteaterFeature()->getCString());
}
