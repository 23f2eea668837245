/*
 * Gives the bonus scenes their shared frame: it chooses the first scene, fits a background to the
 * screen height and turns coordinates of the 970 × 640 design into positions on that background.
 * createGUI measures the background before it calls the scene's createPage, because the helpers
 * for texts, pictures and buttons compute from the size of contentLayer. updateGUI then scales and
 * centres that layer as a whole. goOnWith links a scene to its successor, and savePlayer passes
 * answers along that link.
 */
#include "Classes/Games/VeravuRiDi/GameBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/VeravuRiDi/StrikeBonusGameSceneLayer.h"
#include "Classes/Games/VeravuRiDi/StrikeBonusLivesSelectionSceneLayer.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::Point;
using engine::Size;
using engine::Sprite;
using Base = BaseGameBonusSceneLayer;
using Scene = GameBonusSceneLayer;

static constexpr Size designed{970, 640};
static constexpr int textOrder = 10;

// A missing engine, callback or selection bonus counts as lives not yet chosen, so the doors come
// first.
BaseSceneLayer* Scene::createFirst(GameController* controller) {
    const auto* engine = controller->getGameplayEngine();
    const auto* spin = engine ? engine->getActiveCallback() : nullptr;
    const auto* steps = spin ? spin->getSelectionBonus() : nullptr;
    const bool hasLives = steps && wasPlayed(steps->at<BonusStep>(0));
    // The cast gives both branches a common type; the two scene classes are siblings and neither
    // pointer converts to the other.
    Scene* scene =
        hasLives ? static_cast<Scene*>(new StrikeBonusGameSceneLayer) : new StrikeBonusLivesSelectionSceneLayer;
    return engine::created(scene, scene->init(controller));
}

// ---- The GUI

engine::Array* Scene::getAtlasDescriptorTags() const {
    auto* tags = Base::getAtlasDescriptorTags();
    tags->addObject(engine::String::create(sheet));
    return tags;
}

// The order matters: createPage places things with scaledPos, which needs the content layer to
// have the background's size. The label quality is adjusted last, so that the labels made by
// createPage are there already.
void Scene::createGUI() {
    constexpr int layerOrder = 2, backgroundOrder = 3;
    contentLayer = engine::Layer::create();
    addChild(contentLayer, layerOrder);
    backgroundSprite = locator()->getResourceProvider()->createSprite(background);
    const Size size = backgroundSprite->getContentSize();
    backgroundSprite->setPosition(size.width / 2, size.height / 2);
    contentLayer->setContentSize(size);
    contentLayer->addChild(backgroundSprite, backgroundOrder);
    overlayLayer = engine::Layer::create();
    overlayLayer->setContentSize(getContentSize());
    addChild(overlayLayer, layerOrder);
    TopInformationBarSceneLayer::createGUI();
    createPage();
    LabelUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Scene::updateGUI() {
    TopInformationBarSceneLayer::updateGUI();
    const float scale = getContentScaleFactor();
    // With the anchor in the lower left corner the position below is that of the left edge. A
    // background of 1200 × 640 on a screen of 960 × 640 has scale 1 and x = (960 - 1200) / 2 =
    // -120, so 120 are cut off at both sides.
    contentLayer->setAnchorPoint(0, 0);
    contentLayer->setScale(scale);
    contentLayer->setPosition((getContentSize().width - scale * contentLayer->getContentSize().width) / 2, 0);
    overlayLayer->setContentSize(getContentSize());
}

void Scene::deleteGUI() {
    removeAllChildren();
    TopInformationBarSceneLayer::deleteGUI();
}

// From design units to the background's own units: a background 1280 high gives 2. How large it
// then is on the screen is left to getContentScaleFactor.
float Scene::getPositionScaleFactor() const {
    return contentLayer->getContentSize().height / designed.height;
}

float Scene::getContentScaleFactor() const {
    const float height = contentLayer->getContentSize().height;
    // Without a height yet it stays at 1 instead of dividing by zero.
    return height > 0 ? getContentSize().height / height : 1;
}

// The design is centred in the width of the background. On one of 2400 × 1280 the factor is 2 and
// beside is (2400 - 1940) / 2 = 230, so (485, 320) becomes (1200, 640), the middle.
Point Scene::scaledPos(float x, float y) const {
    const float factor = getPositionScaleFactor();
    const float beside = (contentLayer->getContentSize().width - factor * designed.width) / 2;
    return {beside + factor * x, factor * y};
}

float Scene::scaledFontSize(float size) const {
    // Cut to a whole size: 47 at a factor of 1.5 is 70.5 and becomes 70.
    return std::trunc(size * getPositionScaleFactor());
}

// ---- What the scenes show

static engine::Label* createLabel(const char* key, const char* font, float size, engine::Color3 color) {
    // A null key or a text the localizer lacks gives an empty label, which the caller can fill
    // with setString.
    const auto* words = key ? locator()->getLocalizer()->getString(key) : nullptr;
    auto* label = engine::Label::create(words ? words->getCString() : "", font, size);
    label->setFillColor(color);
    label->setAnchorPoint(0.5f, 0.5f);
    return label;
}

engine::Label* Scene::addText(const Text& text) const {
    auto* label = createLabel(text.key, text.font, scaledFontSize(text.size), text.color);
    label->setPosition(scaledPos(text.x, text.y));
    contentLayer->addChild(label, textOrder);
    return label;
}

// Neither place nor font size is converted here, since a child takes on the scale of its panel.
engine::Label* Scene::addText(engine::Node* panel, const Text& text) {
    auto* label = createLabel(text.key, text.font, text.size, text.color);
    label->setPosition(text.x, text.y);
    panel->addChild(label, textOrder);
    return label;
}

Sprite* Scene::addPicture(const char* name, float x, float y, int order) const {
    auto* picture = locator()->getResourceProvider()->createSprite(name);
    picture->setPosition(scaledPos(x, y));
    contentLayer->addChild(picture, order);
    return picture;
}

void Scene::addTitle(const char* bar, const char* key) const {
    constexpr float x = designed.width / 2, y = 517;  // below the player's bar
    addPicture(bar, x, y, textOrder);
    addText({.key = key, .x = x, .y = y, .size = 47, .color = gold});
}

std::vector<engine::SpriteMenuItem*> Scene::createButtons(std::span<const Button> buttons) const {
    constexpr int menuOrder = 6;
    auto* menu = engine::Menu::create();
    // The menu covers the content layer from its origin, so scaledPos holds for the items inside
    // it as well.
    menu->setAnchorPoint(0, 0);
    menu->setPosition(0, 0);
    menu->setContentSize(contentLayer->getContentSize());
    contentLayer->addChild(menu, menuOrder);
    const auto picture = [](const char* name) {
        return name ? locator()->getResourceProvider()->createSprite(name) : nullptr;
    };
    std::vector<engine::SpriteMenuItem*> items;
    for (const auto& button : buttons) {
        auto* item =
            engine::SpriteMenuItem::create(picture(button.normal), picture(button.pressed), picture(button.disabled));
        item->setAnchorPoint(0.5f, 0.5f);
        item->setPosition(scaledPos(button.x, button.y));
        item->setScale(button.scale);
        // The tag is the index in the list, by which the click handlers find out which button was
        // touched.
        menu->addChild(item, 0, static_cast<int>(items.size()));
        items.push_back(item);
    }
    return items;
}

// ---- From scene to scene

void Scene::savePlayer(SettleBonusResult* result) {
    // After goOnWith an answer to this scene's request may still arrive; it belongs to the scene
    // now shown. Before that it is kept, so that goOnWith can hand it over.
    if (successor)
        return successor->savePlayer(result);
    lastAnswer = result;
    Base::savePlayer(result);
}

void Scene::goOnWith(GameBonusSceneLayer* next) {
    // If the next scene can't start, the bonus ends here and nothing is handed over.
    if (!next->init(getController()))
        return exitGame();
    next->setDelegate(getDelegate());
    next->setWinValue(getWinValue());
    // The next scene owns this one, while this one refers to it weakly. So a dismissed scene stays
    // alive to pass on late answers, and the two don't keep each other alive.
    next->predecessor = this;
    if (lastAnswer)
        next->savePlayer(lastAnswer);
    successor = next;
    // Dismissing comes first: the other way round, the new scene would be the top one and be taken
    // away.
    locator()->getGUIManager()->dismissTopScene();
    locator()->getGUIManager()->presentSceneLayer(next, false);
}
