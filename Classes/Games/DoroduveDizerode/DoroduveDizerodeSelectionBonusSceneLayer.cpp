/*
 * Runs the screens of a bonus game in which the player opens one chest per step.
 * inflatePagesToLayers splits the layout into a background, a welcome page, a congratulations page
 * and one page per step. A choice opens its own chest, then the others, and a chest with a
 * multiplier also extends the map on the background. The base class decides when the hooks run and
 * is told of finished animations through the handleAnimating... calls. Pictures, title and chests
 * are looked up by the current step index, so that index must be right before a hook runs.
 */
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodeSelectionBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/InterfacePolicies.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Color3;
using engine::Node;
using engine::String;
using Base = BaseSelectionBonusWithFixedOptionsSceneLayer;
using Scene = DoroduveDizerodeSelectionBonusSceneLayer;

namespace tags {
constexpr int menu = 1, win = 400, stepTitle = 401, map = 500;
}

// One step covers six map pictures, so step 0 rests on map1, step 1 on map7 and step 2 on map13.
static constexpr int overPage = 9, framesPerPiece = 6;

// ---- Pages

AbstractInterfaceProvider* Scene::createInterfaceProvider() {
    // The choice affects only the layout's name. The same tags are looked up in either layout, so
    // both have to carry them.
    const bool isSimple = locator()->getGameUIPolicy()->shouldUseSimplificationInDoroduveDizerodeBonusGame();
    return InterfaceProviderFactory::create(
        String::create(isSimple ? "doroduvedizerode_bonus_tablet_simplifications" : "doroduvedizerode_bonus_tablet"),
        getConfiguration()->getString(String::create("json"), "Bonus", "InterfaceType"));
}

// Step pages go into the game layers in step order, so a page's place there equals its step index.
// Step 2, for example, comes from page 4 + 2 = 6 of the layout.
void Scene::inflatePagesToLayers() {
    enum Page { Background = 0, Congratulations = 2, Welcome = 3, FirstStep = 4 };
    constexpr int gameplay = 5;
    constexpr float mapGrowth = 1.2f;
    setBackgroundLayer(addPage(Background, 2));
    setWelcomeLayer(addPage(Welcome, 8));
    setCongratulationsLayer(addPage(Congratulations, 13));
    setGameLayers(engine::Array::create());
    for (int step = 0; step < getStepsCount(); ++step) {
        auto* page = addPage(FirstStep + step, gameplay);
        // The fades between steps run on the page node, and cascading carries them on to the
        // chests and labels it holds.
        page->setCascadeOpacityEnabled(true);
        getGameLayers()->addObject(page);
    }
    // The win label and the title belong to the background, so one of each serves throughout while
    // the step pages come and go.
    setWinLabel(engine::cast<engine::Label>(getBackgroundLayer()->getChildByTag(tags::win)));
    setCurrentStepTitle(engine::cast<engine::Label>(getBackgroundLayer()->getChildByTag(tags::stepTitle)));
    // Growth multiplies the layout's own scale, so 0.5 becomes 0.6. showMapAnimation reads the
    // scale later and so follows it.
    if (auto* map = getBackgroundLayer()->getChildByTag(tags::map))
        map->setScale(mapGrowth * map->getScale());
    LabelUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

/// With the pieces that an earlier visit has found.
void Scene::onInitialized() {
    // This sprite is only a means of getting at the frame; it is not added to the scene.
    const auto* found = locator()->getResourceProvider()->createSprite(
        ("map" + std::to_string(framesPerPiece * getCurrentBonusStepIndex() + 1) + ".png").c_str());
    // Without a map or a frame, the picture from the layout stays.
    if (auto* map = engine::cast<engine::Sprite>(getBackgroundLayer()->getChildByTag(tags::map));
        map && found->getDisplayFrame())
        map->setDisplayFrame(found->getDisplayFrame());
}

// Keys count from 1 while steps count from 0, so the first step reads diamonds_bonus_select_1.
void Scene::updateTitleForCurrentBonusStep() {
    const std::string key = "diamonds_bonus_select_" + std::to_string(getCurrentBonusStepIndex() + 1);
    setText(getCurrentStepTitle(), locator()->getLocalizer()->getString(key.c_str()));
}

// ---- Chests

/// The pictures of a step's opened chests follow those of the closed ones.
Node* Scene::getChest(int option, Chest state) const {
    const int tag = getOptionNodeTag(option, getCurrentBonusStepIndex());
    // Tags run closed, empty, full, which is not the order of the enum, so a state's value can't
    // serve as the multiplier. With five options the empty chest lies 5 above the closed one and
    // the full chest 10 above.
    const int offset = state == Chest::Closed ? 0 : state == Chest::Empty ? getOptionsCount() : 2 * getOptionsCount();
    return NodeUtils::getChildByTagPath(getGameplayLayerForCurrentStep(), tags::menu, tag + offset);
}

// Leaves just the picture of the given state visible and passes over pictures that the page lacks.
void Scene::showChest(int option, Chest state) const {
    for (const auto shown : {Chest::Closed, Chest::Full, Chest::Empty})
        if (auto* chest = getChest(option, shown))
            chest->setVisible(shown == state);
}

void Scene::resetCurrentGameplayPage() {
    for (int option = 0; option < getOptionsCount(); ++option)
        showChest(option, Chest::Closed);
}

// Swaps the closed picture for the result, then lays a text and smoke over it. Used for the chosen
// chest as well as for the others.
void Scene::openChest(const GameLottery* option) {
    // Indexed by step, so the text colours change from page to page.
    static constexpr struct {
        Color3 fill, stroke;
    } looks[] = {{{255, 220, 64}, {93, 38, 128}}, {{94, 204, 17}, {12, 54, 75}},      {{233, 38, 0}, {44, 25, 96}},
                 {{255, 255, 255}, {0, 0, 0}},    {{179, 101, 212}, {255, 255, 255}}, {{255, 255, 255}, {0, 0, 0}}};
    constexpr float delay = 0.5f;
    const int place = getOptionIndex(getCurrentBonusStep(), option);
    const auto state = option->isMultiplier() ? Chest::Full : Chest::Empty;
    const auto* chest = getChest(place, state);
    // Leaving before showChest keeps the closed picture in view when there is none for the result.
    if (!chest)
        return;
    showChest(place, state);
    // Clamped to the last entry: with six looks, step index 8 gives 5. A negative index turns into
    // a huge unsigned number and ends up there too.
    const auto& look =
        looks[std::min<std::size_t>(static_cast<std::size_t>(getCurrentBonusStepIndex()), std::size(looks) - 1)];
    const float size = option->isMultiplier() ? 122 : 120;
    const std::string text =
        option->isMultiplier()
            ? StringUtils::formatAmount(option->getRewardValue(), {.maxLength = 9, .decimals = 1})->getText()
            : locator()->getLocalizer()->format("GameOver");
    auto* label = engine::Label::create(text.c_str(), "Haettenschweiler", size);
    label->setFillColor(look.fill);
    // The stroke grows with the font: 0.03 of 122 is 3.66.
    label->enableStroke(look.stroke, 0.03f * size);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(chest->getPosition());
    // Starts small and transparent. After half a second it fades in over 0.3 s and reaches full
    // size 1 s after the chest has opened.
    label->setScale(0.3f);
    label->setOpacity(0);
    label->runDelayedAction(engine::ScaleTo::create(0.5f, 1), delay);
    label->runDelayedAction(engine::FadeIn::create(0.3f), delay);
    // One above the smoke, which is still playing when the text appears. As a child of the page,
    // the text leaves together with it.
    getGameplayLayerForCurrentStep()->addChild(label, overPage + 1);
    showSmoke(chest->getPosition());
}

// Eighteen frames, smoke_00000.png to smoke_00017.png, take 1.8 s at ten per second.
void Scene::showSmoke(engine::Point place) {
    AnimationHelper::show(
        {.framePathFormat = "smoke_000%02d.png",
         .framesCount = 18,
         .framesPerSecond = 10,
         .firstFrame = 0,
         .repeats = false},
        {.layer = getGameplayLayerForCurrentStep(), .position = place, .zOrder = overPage, .scale = 3});
}

// The chosen chest is skipped because it is open already, and a second text would be laid over the
// first.
void Scene::openOtherChests(float) {
    for (const auto* option : getCurrentBonusStep()->getOptions()->all<GameLottery>())
        if (option != getSelectedLottery())
            openChest(option);
}

/// The last step has no piece.
void Scene::showMapAnimation() {
    constexpr int first = 2;
    const int step = getCurrentBonusStepIndex();
    const auto* map = getBackgroundLayer()->getChildByTag(tags::map);
    // Height of a map picture at its natural size, the divisor for the animation's scale below.
    const float own = locator()->getResourceProvider()->createSprite("map1.png")->getContentSize().height;
    // A height of zero would make that division meaningless. With five steps, index 4 is the last
    // and returns here.
    if (!map || own <= 0 || !getSelectedLottery()->isMultiplier() || step + 1 >= getStepsCount())
        return;
    // Step 0 plays map2 to map7, and map7 is also the picture onInitialized picks for step 1, so a
    // resumed game looks the same. The scale matches the frames to the map's displayed height: a
    // map 300 high at scale 1.2 with frames 200 high gives 1.8.
    AnimationHelper::show({.framePathFormat = "map%d.png",
                           .framesCount = framesPerPiece,
                           .framesPerSecond = 10,
                           .firstFrame = framesPerPiece * step + first,
                           .repeats = false},
                          {.layer = getBackgroundLayer(),
                           .position = map->getPosition(),
                           .zOrder = overPage,
                           .scale = map->getScale() * map->getContentSize().height / own,
                           .stays = true});
}

// The other chests open at 1.5 s; their texts are complete at 2.5 s and their smoke ends at 3.3 s,
// just before the step is reported complete at 3.5 s. Lengthening one of these times means
// checking the rest.
void Scene::animateSelectionResult() {
    constexpr float untilOthers = 1.5f, untilNextStep = 3.5f;
    playSoundEffect(getSelectedLottery()->isMultiplier() ? "DiamondsBonusPick.wav" : "DiamondsBonusFail.wav");
    showMapAnimation();
    openChest(getSelectedLottery());
    // openOtherChests reads the step and the selection only when it fires, so both must stay
    // unchanged until then.
    scheduleOnce(&Scene::openOtherChests, untilOthers);
    handleAnimatingResultComplete(untilNextStep);
}

// ---- The way through the game

static constexpr float pageSeconds = 0.5f;

void Scene::onEnter() {
    Base::onEnter();
    getBackgroundMusicChannel()->play("DiamondsBonusBackgroundMusic.mp3");
}

void Scene::onWellcomeScreenShown() {
    playSoundEffect("DiamondsBonusScrollOpen.wav");
    Base::onWellcomeScreenShown();
}

// Sets the title for the step at which play begins; later steps get theirs in animateStepEnter.
void Scene::onGameplayScreenShown() {
    playSoundEffect("DiamondsBonusScrollClose.wav");
    updateTitleForCurrentBonusStep();
}

// Both actions run at once and last as long as the delay passed on, so the exit is reported when
// the page has faded.
void Scene::animateStepExit() {
    auto* page = getGameplayLayerForCurrentStep();
    page->runAction(engine::MoveBy::create(pageSeconds, {200, 0}));
    page->runAction(engine::FadeOut::create(pageSeconds));
    handleAnimatingStepExitComplete(pageSeconds);
}

void Scene::animateStepEnter() {
    // The cast gives access to the opacity, which has to be 0 before the fade in begins.
    auto* page = engine::cast<engine::ColorLayer>(getGameplayLayerForCurrentStep());
    page->setOpacity(0);
    // The page starts 100 to the left and moves 100 to the right, ending exactly where the layout
    // put it.
    page->setPositionX(page->getPositionX() - 100);
    page->runAction(engine::MoveBy::create(pageSeconds, {100, 0}));
    page->runAction(engine::FadeIn::create(pageSeconds));
    handleAnimatingStepEnterComplete(pageSeconds);
    updateTitleForCurrentBonusStep();
}

void Scene::onCongratulationScreenShown() {
    playSoundEffect("DiamondsBonusScrollOpen.wav");
    Base::onCongratulationScreenShown();
}

void Scene::onGameCompleted() {
    playSoundEffect("DiamondsBonusScrollClose.wav");
}
