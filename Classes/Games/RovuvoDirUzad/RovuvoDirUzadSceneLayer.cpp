/*
 * Darkens the symbols of a slot machine while wins are shown and brightens them again when a new
 * round starts. The base class drives the round, and these overrides add their part before or
 * after its own work. Bonus symbols that land swell and sound reel by reel, while scatters stay
 * with the base's routine. Several effects hang on settings or localized texts and are left out
 * when these are absent.
 */
#include "Classes/Games/RovuvoDirUzad/RovuvoDirUzadSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RovuvoDirUzadSceneLayer;

// ---- The shade

void Scene::shadeAllIcons(bool shade) {
    // Stands here so that callers needn't ask. With the setting off nothing is ever darkened, so
    // skipping the brightening does no harm either.
    if (!shouldShadeIconsOnWin())
        return;
    // A fixed colour is set, not a darker shade of the present one, so repeated calls for line
    // after line don't add up. White gives the symbols their own colours back.
    const engine::Color3 color = shade ? engine::Color3(71, 71, 71) : engine::Color3(255, 255, 255);
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            if (const Node* cell = getContainerNode(reel, row))
                for (auto* symbol : cell->getChildren()->all<engine::Sprite>())
                    symbol->setColor(color);
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    if (shouldShadeIconsOnWin()) {
        // The shade reaches only the sprites in the cells, so the animations of landed symbols are
        // removed from their own layer.
        getLotteryAppearedAnimationLayer()->removeAllChildren();
        shadeAllIcons(true);
    }
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    shadeAllIcons(true);
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    shadeAllIcons(true);
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    // Follows the base call, so that the mist ends up hidden whatever the base has done with it.
    getLineDrawer()->setMistVisible(false);
}

void Scene::didStartNewRound() {
    // Cells may still be hidden under the animations of the last win. They are shown and
    // brightened before the base starts the round.
    setAllContainerNodesVisible(true);
    shadeAllIcons(false);
    Base::didStartNewRound();
}

// ---- Symbols that have landed

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    showBonusLotteryAppearedOnReelAndPlaySound(reel);
}

void Scene::showBonusLotteryAppearedOnReelAndPlaySound(int reel) {
    const String bonus("Bonus");
    // Keeps only the bonus symbols of the reel that is landing, so that each one swells with its
    // own reel.
    const auto* cells = getCoordinates(&bonus)->selectAllWhereFirstIs(reel);
    for (const auto& [place, row] : *cells)
        swellSymbol(place, row,
                    {.factor = {getIconAppearedZoomingAnimationScaleX(), getIconAppearedZoomingAnimationScaleY()},
                     .seconds = getIconAppearedZoomingAnimationActionDuration(),
                     .easingRate = getIconAppearedZoomingAnimationActionRate()});
    const auto* format = getSoundBonusIconAppeared();
    if (cells->empty() || !format)
        return;
    // Reels count from 0 but the sounds from 1: the first reel puts 1 into the format.
    const String sound(engine::formatText(format->getText(), reel + 1));
    engine::log("soundName... %s", sound.getCString());
    playSound(&sound);
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String*) {
    // Other kinds are dropped here, and the sound that the caller passes gives way to the
    // configured one.
    if (kind == LotteryKind::Scatter)
        Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, getSoundScatterIconAppeared());
}

Node* Scene::createScatterAppearedAnimation() {
    const engine::Size size = getAnimatedIconSize();
    auto* animation =
        getResourceProvider()->createSpriteWithOptions(getScatterLotteryAppearingData(), size, size, 1, -1);
    if (animation)
        animation->setAnchorPoint(0.5f, 0.5f);
    return animation;
}

String* Scene::getRandomIconName(int) const {
    const auto* names = getIconNames();
    // All reels draw from the same list, which must have at least one name, since its count is the
    // divisor.
    return names->at<String>(engine::arc4random() % names->count());
}

// ---- The win

engine::Sprite* Scene::getLine(const WinningLine* line) {
    // The inset is half the width of a reel: a machine 500 wide with five reels gives 50.
    return drawLine(line, {.inset = getSlotMachineSize().width / static_cast<float>(getReelsCount()) / 2});
}

Node* Scene::createBonusAnimation() {
    auto* animation = Base::createBonusAnimation();
    if (animation)
        animation->setSizeScaled(getBonusAnimatedIconSize());
    return animation;
}

void Scene::animateWinUpdate() {
    // When the next round is free or starts by autoplay, the base's update is enough. Otherwise
    // the update comes later, and the longer sound is delayed by getUpdateWinDelay.
    if (shouldNextRoundBeAnyKindOfFreeOrAutoplayRound())
        return Base::animateWinUpdate();
    animateWinUpdateLater();
    if (shouldPlayExtendedSound())
        playSound(getSoundWinCounterExtended(), getUpdateWinDelay());
}

bool Scene::shouldPlayExtendedSound() const {
    const auto* engine = getGameplayEngine();
    return !engine->hasGotMegaWin() && !engine->isFreeRoundOfAnyKind() && engine->hasWon();
}

void Scene::showMegaWinPopup() {
    // Brings back the symbols that were hidden under their animations before the popup comes up.
    setAllContainerNodesVisible(true);
    bgMusic_SendEvent(String::create("HideMusic"));
    Base::showMegaWinPopup();
}

String* Scene::getBonusShareCouponName() const {
    return String::create("RovuvoDirUzadBonusPublish");
}

// ---- Free rounds

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    // Only tablets name the logo here; elsewhere there is no node to hide.
    return {isTablet() ? getChild(getForegroundLayer(), getLogoNodeTag()) : nullptr};
}

void Scene::showFreeRoundsInfo() {
    constexpr int signTag = 21;
    Base::showFreeRoundsInfo();
    if (isInfoLayerVisible() && getUpdateScatterInfoTimeline())
        CCBUtils::runTimeline(getChild(getInfoLayer(), signTag), getUpdateScatterInfoTimeline(), false);
    const std::string key = std::string(getZoneName()) + "_string_with_free_rounds_total";
    const auto* text = locator()->getLocalizer()->getString(key.c_str());
    // The localized text is only a switch: if it exists and isn't empty, the label gets the bare
    // sum with thousands separators, not the text itself.
    if (auto* total = getFreeSpinsCurrentTotalWinLabel(); total && text && !text->isEmpty())
        total->setString(convertToFormatThousandSeparator(getGameplay()->getFreeCreditsWinSum())->getText());
}

void Scene::configureLayers() {
    Base::configureLayers();
    // Cuts off whatever symbols would draw beyond the bounds of their layer.
    getIconLayer()->setClipsToBounds(true);
}
