/*
 * Starts the animations that run above the current screen, from nodes or rectangles given in world
 * coordinates. Coin flights first settle who counts the money: the caller's delegate, the screen,
 * or the player's balance at once. Most methods quietly do nothing when the node or the screen is
 * missing. The overlay reward layers carry a lock from holdPopups as their user object, so popups
 * wait until the layer lets go of it.
 */
#include "Classes/GUI/Screens/GUIManager.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Gifts/FreeSpinsAnimationLayer.h"
#include "Classes/Features/VIPStatus/HiddenTreasureLayer.h"
#include "Classes/GUI/Widgets/BalanceCoinsAnimationLayer.h"
#include "Classes/GUI/Widgets/FireAnimationLayer.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Bars/SuggestedBetAnimationLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

// What flies over the screen: rewards on their way to the player, fire, hints at the bet.

static engine::Director* director() {
    return engine::Director::sharedDirector();
}

/// Null when the running scene has none.
static BaseSceneLayer* currentScreen() {
    // Looks at the running scene, whereas getTopSceneLayer asks for the top one and reports an
    // assertion when it finds no layer.
    const auto* scene = director()->getRunningScene();
    const auto* children = scene ? scene->getChildren() : nullptr;
    return children ? children->at<BaseSceneLayer>(0) : nullptr;
}

static int wholeNumber(double amount) {
    // Converting a double outside the range of int is undefined, so the clamp comes first: -5
    // gives 0, 2.9 gives 2 and 5e9 gives 1000000.
    return static_cast<int>(std::clamp(amount, 0.0, 1e6));  // the server's numbers can be anything
}

static void playCredited(const char* sound) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, 1, 1, false, 1, "SOUND_GROUP_DEFAULT");
}

void GUIManager::presentFireAnimation(engine::Rect source, engine::Rect destination, engine::Object* target,
                                      engine::CallSelector selector) {
    auto* fire = FireAnimationLayer::create(source, destination, target, selector);
    if (!fire)
        return;
    director()->addRootNodeChild(fire, engine::RootNodeLevelOverlays);
    fire->start();
}

void GUIManager::presentFireAnimation(engine::Node* source, engine::Node* destination, engine::Object* target,
                                      engine::CallSelector selector) {
    // With either node missing there is no fire, and selector isn't called from here, so don't
    // rely on it to go on.
    if (source && destination)
        presentFireAnimation(NodeUtils::getWorldRect(source), NodeUtils::getWorldRect(destination), target, selector);
}

CollectedCoinsAnimationDelegate* GUIManager::giveCoins(double amount, BaseSceneLayer* screen) {
    // A screen that implements the delegate is returned to count the coins, and the balance isn't
    // touched here. For other screens the balance grows at once and the result is null.
    auto* counter = dynamic_cast<CollectedCoinsAnimationDelegate*>(screen);
    if (!counter)
        locator()->getActivePlayerService()->increasePlayerBalance(amount);
    return counter;
}

void GUIManager::presentCollectedCoinsAnimation(engine::Node* node, double amount, const RewardFlight& flight) {
    auto* screen = currentScreen();
    if (!node || !screen)
        return;
    // A delegate from the caller wins, and nothing is credited here. Without one, an amount of 500
    // goes through giveCoins, while 0 leaves the delegate null.
    auto* delegate = !flight.delegate && amount > 0 ? giveCoins(amount, screen) : flight.delegate;
    CollectedCoinsAnimationLayer::create(NodeUtils::getWorldRect(node), screen->getCollectedCoinsDestinationRect(),
                                         amount, flight.type, delegate, flight.count, flight.playSound, false, false);
}

void GUIManager::presentOverlayBalanceAnimation(engine::Node* node, double amount, const RewardFlight& flight) {
    auto* screen = currentScreen();
    if (!node || !screen)
        return;
    // With no delegate, 500 coins and ignoreCollect unset, giveCoins runs and ignoreCollect then
    // becomes true for the layer. If the caller had set it, the balance stays untouched here.
    const bool givesCoins = !flight.delegate && amount > 0 && !flight.ignoreCollect;
    auto* delegate = givesCoins ? giveCoins(amount, screen) : flight.delegate;
    const bool ignoreCollect = flight.ignoreCollect || givesCoins;  // or the player would see them twice
    playCredited("Coins_Credited.wav");
    auto* coins =
        BalanceCoinsAnimationLayer::create(NodeUtils::getWorldRect(node), engine::Rect(), amount, flight.type, delegate,
                                           flight.count, flight.playSound, flight.hideDim, ignoreCollect);
    // Both locks live in the layer's user object, so they end with it. They are taken after the
    // null test, as no layer would be there to carry them.
    if (coins)  // the next popup and the next message wait for them
        coins->setUserObject(engine::Array::create(
            {holdPopups(), locator()->getControllers()->getDynamicPopupsController()->lockPendingMessages(false)}));
}

void GUIManager::presentOverlayBalanceAnimationIgnoreCollect(engine::Node* node, double amount,
                                                             const RewardFlight& flight) {
    // The caller's flight is const, so the flag is set on a copy.
    RewardFlight ignored = flight;
    ignored.ignoreCollect = true;
    presentOverlayBalanceAnimation(node, amount, ignored);
}

void GUIManager::presentOverlayLevelAnimation(engine::Node* node, double levels, double experience,
                                              const RewardFlight& flight) {
    if (!node || !currentScreen())
        return;
    playCredited("Gift_Level_Up.wav");
    // The number of stars comes from levels through wholeNumber, not from flight.count: 3.7 levels
    // give 3.
    if (auto* stars = LevelStarsAnimationLayer::create(NodeUtils::getWorldRect(node), engine::Rect(), levels,
                                                       experience, flight.type, flight.delegate, wholeNumber(levels),
                                                       flight.playSound, flight.hideDim))
        stars->setUserObject(holdPopups());
}

void GUIManager::presentOverlayFreeSpinsAnimation(engine::Node* node, double amount, engine::Array* grantedRounds,
                                                  const RewardFlight& flight) {
    if (!node || !currentScreen())
        return;
    playCredited("Gift_Free_Rounds.wav");
    // As with the level stars, the count is taken from amount, and popups are held if the layer
    // was made.
    if (auto* spins =
            FreeSpinsAnimationLayer::create(NodeUtils::getWorldRect(node), engine::Rect(), amount, grantedRounds,
                                            flight.type, flight.delegate, wholeNumber(amount), flight.playSound))
        spins->setUserObject(holdPopups());
}

void GUIManager::presentSuggestedBetAnimation(engine::Rect source, engine::Rect destination, int percentage,
                                              SuggestedBetAnimationDelegate* delegate) {
    auto* scene = director()->getRunningScene();
    if (!scene)
        return;
    constexpr int aboveTheScreen = 1;
    // Added to the scene itself, not to the director's root node, so it belongs to that scene.
    scene->addChild(SuggestedBetAnimationLayer::create(source, destination, percentage, delegate), aboveTheScreen);
}

void GUIManager::presentSuggestedBetAnimation(const engine::Node* node, int percentage,
                                              SuggestedBetAnimationDelegate* delegate) {
    // The cast also filters: a screen without the top information bar, or no screen at all, gives
    // null and no hint is shown.
    const auto* screen = dynamic_cast<TopInformationBarSceneLayer*>(currentScreen());
    if (node && screen)
        presentSuggestedBetAnimation(NodeUtils::getWorldRect(node), screen->getXPBarDestinationRect(), percentage,
                                     delegate);
}

void GUIManager::presentHiddenGiftLayer(long long amount, engine::Node* node, engine::Point anchorPoint) {
    if (!node || !node->getParent() || !currentScreen())
        return;
    auto* treasure = HiddenTreasureLayer::create(amount);
    director()->addRootNodeChild(treasure, engine::RootNodeLevelOverlays);
    // A node's position is in its parent's coordinates, which is why a node without a parent was
    // turned away above.
    engine::Point place = node->getParent()->convertToWorldSpace(node->getPosition());
    // The part of the layer right of its anchor. With a width of 200 and an anchor of 0.25 it is
    // 150, so in a window 1000 wide x is capped at 850 and the right edge ends at 1000.
    const float toTheRight = treasure->getSizeScaled().width * (1 - anchorPoint.x);
    place.x = std::min(place.x, director()->getWinSize().width - toTheRight);
    treasure->setAnchorPoint(anchorPoint);
    treasure->setPosition(place);
    treasure->show();
}
