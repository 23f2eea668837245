/*
 * Carries a popup template's layer through its life: init() takes the template and makes a
 * controller if the factory gives one, createGUI() starts the sound and builds the content, and
 * deleteGUI() stops the sound and gives back the atlas frames. What is shown hangs below one
 * lazily made content layer, which buildContent() empties and refills from either a layout or the
 * template's elements. The controller, where there is one, hears of each stage and reaches the
 * nodes through that content layer. reloadGUI() refills the content without touching the sound or
 * the atlas.
 */
#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/CampaignGames/Factory.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/DynamicPopups/ProcessingContext.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/TextureCache.h"

using engine::Array;
using engine::String;

// The context lasts as long as the layer, held by a strong pointer, so it outlives each rebuild;
// clearContent() only makes it forget its buy buttons.
DynamicTemplateLayer::DynamicTemplateLayer()
    : context(engine::autoreleased(new DynamicTemplateUtils::ProcessingContext)) {}

DynamicTemplateLayer::~DynamicTemplateLayer() = default;

DynamicTemplateLayer* DynamicTemplateLayer::create(DynamicPopupTemplate* popupTemplate,
                                                   DynamicTemplateLayerDataSource* dataSource,
                                                   DynamicTemplateLayerDelegate* delegate) {
    auto* layer = new DynamicTemplateLayer;
    return engine::created(layer, layer->init(popupTemplate, dataSource, delegate));
}

bool DynamicTemplateLayer::init(DynamicPopupTemplate* newTemplate, DynamicTemplateLayerDataSource* newDataSource,
                                DynamicTemplateLayerDelegate* newDelegate) {
    // Has to come before getGUIConfiguration() below, which reads the configuration file out of
    // the template.
    popupTemplate = newTemplate;
    dataSource = newDataSource;
    delegate = newDelegate;
    auto* message = newDataSource ? newDataSource->getMessage() : nullptr;
    controller = DynamicTemplateControllers::Factory::createGUIController(newTemplate, getGUIConfiguration(), message);
    if (controller)
        controller->bindToControllable(this);
    return BaseLayer::init();
}

// ---- What the controller sees

BaseConfiguration* DynamicTemplateLayer::getGUIConfiguration() {
    return lazyAssignmentFunc(configuration, this, &DynamicTemplateLayer::lazyGUIConfiguration);
}

QuellarGameConfiguration* DynamicTemplateLayer::lazyGUIConfiguration() const {
    auto* file = popupTemplate ? popupTemplate->getConfigurationFile() : nullptr;
    // Null without a template or a configuration file, and init() hands that null on to the
    // controller factory.
    return file ? QuellarGameConfiguration::create(GameZone::createZeroGame()->getName(), Array::create({file}))
                : nullptr;
}

// The search begins at the parent and stops at the nearest popup, so with popups nested in each
// other only the innermost one is dismissed.
void DynamicTemplateLayer::performDismiss() {
    for (auto* node = getParent(); node; node = node->getParent())
        if (auto* popup = engine::cast<BasePopupLayer>(node))
            return popup->dismissSelf();
    REPORT_ASSERTION("performDismiss called on DynamicTemplateLayer not embedded in pop-up!");
}

GUIManagementType DynamicTemplateLayer::getGUIManagementType() const {
    const auto type = controller ? controller->getControllableGUIManagementType() : Optional<GUIManagementType>();
    // Without a controller, or with one that has no preference, the GUI is managed from the first
    // enter.
    return type.hasValue() ? type.value() : GUIManagementType::FromFirstEnter;
}

void DynamicTemplateLayer::onEnter() {
    BaseLayer::onEnter();
    if (controller)
        controller->onControllableEntered();
}

void DynamicTemplateLayer::onExit() {
    // The reverse of onEnter(): the controller hears of the exit before the base class handles it,
    // and of an entry only afterwards.
    if (controller)
        controller->onControllableWillExit();
    BaseLayer::onExit();
}

bool DynamicTemplateLayer::keyBackClicked() {
    // The controller is asked first; if it takes the key, the base class never sees it.
    return (controller && controller->onControllableKeyBackClicked()) || BaseLayer::keyBackClicked();
}

// ---- The GUI

static String* soundAddress(const String* path) {
    // The path must not be null. Folder and path are joined with nothing between them, so
    // "sounds/" and "a.mp3" give "sounds/a.mp3", while "sounds" would give "soundsa.mp3". Without
    // a folder the path stands alone.
    const auto* settings = IocContainer::findGeneralConfiguration();
    const auto* folder = settings ? settings->getDynamicPopupsAssetsUrl() : nullptr;
    return String::create((folder ? folder->getText() : "") + path->getText());
}

void DynamicTemplateLayer::createGUI() {
    if (popupTemplate && popupTemplate->getSoundPath())
        locator()->getAudioEngine()->playSoundFromNetwork(soundAddress(popupTemplate->getSoundPath()));
    // The frames must be registered before any sprite is built from them, and the controller comes
    // last because it works on the finished nodes.
    loadAtlas();
    buildContent();
    DynamicTemplateUtils::performPostProcessing(context, getContentLayer());
    if (controller)
        controller->createGUI();
}

void DynamicTemplateLayer::updateGUI() {
    if (controller)
        controller->updateGUI();
}

void DynamicTemplateLayer::deleteGUI() {
    if (controller)
        controller->deleteGUI();
    if (popupTemplate && popupTemplate->getSoundPath())
        locator()->getAudioEngine()->stopSoundFromNetwork();
    // The flag is set only by loadAtlas(), and only with a template, so the lookup below relies on
    // that template still being set.
    if (!atlasLoaded)
        return;
    atlasLoaded = false;  // a layer that comes back needs its pictures again
    if (const auto* sheet = locator()->getFilesManager()->getDynamicPopupImagePath(popupTemplate->getDataFile()))
        engine::SpriteFrameCache::shared().removeSheet(sheet->getText());
}

void DynamicTemplateLayer::reloadGUI() {
    // The flag is cleared before rebuilding because rewindAutoPlay() goes through
    // runDefaultAnimations(), which does nothing while it is set. If nothing had played yet,
    // nothing is started here either.
    const bool hasPlayed = std::exchange(defaultAnimationsDone, false);
    buildContent();
    if (hasPlayed)
        rewindAutoPlay();
}

// Drops the nodes together with every reference to them. A menu pointer left behind would make
// getMenu() return the removed menu, and the strong pointers in defaultAnimationNodes would keep
// old nodes alive.
void DynamicTemplateLayer::clearContent() {
    getContentLayer()->removeAllChildren();
    menu = nullptr;
    setRadioButtons(nullptr);
    defaultAnimationNodes.clear();
    context->forgetBuyButtons();
}

void DynamicTemplateLayer::buildContent() {
    clearContent();
    // A layout name wins over elements. It also guarantees a template, which createUIFromCCB()
    // uses unchecked.
    if (isBasedOnCCB())
        createUIFromCCB(popupTemplate->getCCBFileName());
    else
        createUIFromJSON();
}

void DynamicTemplateLayer::loadAtlas() {
    if (atlasLoaded || !popupTemplate || !popupTemplate->getAtlasBased())
        return;
    // Set before the files are looked up, so a missing file isn't tried again until deleteGUI()
    // clears the flag.
    atlasLoaded = true;  // or it can't be
    const auto* files = locator()->getFilesManager();
    const auto* sheet = files->getDynamicPopupImagePath(popupTemplate->getDataFile());
    const auto* picture = files->getDynamicPopupImagePath(popupTemplate->getTextureFile());
    auto* texture = picture ? engine::TextureCache::shared().addFile(picture->getText()) : nullptr;
    if (sheet && texture)
        engine::SpriteFrameCache::shared().addSheet(sheet->getText(), texture);
}

engine::Size DynamicTemplateLayer::getTemplateContentSize() {
    // The size may be asked for before createGUI(), and the background's sprite can need the
    // atlas. createGUI() then finds the flag set and doesn't load it twice.
    loadAtlas();
    if (const auto* content = getContentLayer())
        return content->getContentSize();
    const auto* sprite = popupTemplate ? createTemplateElementSprite(popupTemplate->getBackground()) : nullptr;
    return sprite ? sprite->getContentSize() : engine::Size();
}

bool DynamicTemplateLayer::isBasedOnCCB() const {
    return popupTemplate && !StringUtils::isStringEmpty(popupTemplate->getCCBFileName());
}

engine::Layer* DynamicTemplateLayer::getContentLayer() const {
    return lazyAssignmentFunc(contentLayer, this, &DynamicTemplateLayer::lazyContentLayer);
}

engine::Layer* DynamicTemplateLayer::lazyContentLayer() const {
    auto* layer = engine::Layer::create();
    // The tree is what owns the layer: the contentLayer member is a weak pointer and wouldn't keep
    // it alive. The cast is needed because the lazy getter is const.
    const_cast<DynamicTemplateLayer*>(this)->addChild(layer);
    return layer;
}

engine::Menu* DynamicTemplateLayer::getMenu() {
    static constexpr int touchPriority = -2009;
    if (menu)
        return menu;
    auto* created = engine::Menu::create();
    // With its corner on the content layer's origin, positions in the menu equal positions in the
    // content layer.
    created->setAnchorPoint(0, 0);
    created->setPosition(0, 0);
    created->setContentSize(getContentSize());
    created->setTouchPriority(touchPriority);
    getContentLayer()->addChild(created);
    menu = created;
    return created;
}

// ---- Texts by the key words in them

engine::LabelProtocol* DynamicTemplateLayer::searchLabelWithKey(const char* key) const {
    return TextUtils::getLabelContaingTextKey(getContentLayer(), key);
}

engine::LabelProtocol* DynamicTemplateLayer::searchLabelWithKeyRecursive(const char* key) const {
    return TextUtils::getLabelContaingTextKeyRecursive(getContentLayer(), key);
}

engine::LabelProtocol* DynamicTemplateLayer::replaceTextValue(const char* key, const String* value) {
    auto* label = searchLabelWithKey(key);
    if (label)
        TextUtils::replaceTextValue(label, key, value);
    // The label is returned even though its text has changed, so that callers can tell a
    // replacement from a missing key, which gives null.
    return label;
}

String* DynamicTemplateLayer::getTextValueBetween(const engine::LabelProtocol* label, const char* start,
                                                  const char* end) {
    // A null label counts as an empty text, which lets the search below pass children that aren't
    // labels.
    const String text(label ? label->getString() : "");
    return TextUtils::textValueBetween(&text, start, end);
}

String* DynamicTemplateLayer::getTextValueBetween(const char* start, const char* end) const {
    // Looks at direct children only, and the first one with a value wins.
    for (auto* child : *getContentLayer()->getChildren())
        if (auto* value = getTextValueBetween(engine::cast<engine::LabelProtocol>(child), start, end))
            return value;
    return nullptr;
}

void DynamicTemplateLayer::handleMarkerReplacementImpossible(engine::LabelProtocol* label, const char*) {
    // An empty label is shown rather than the raw marker; the key plays no part.
    if (label)
        label->setString("");
}
