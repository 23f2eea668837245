/*
 * Stages a bonus as two pages that slide over the game: a background, which carries a picture of
 * the game, and a page with the win. createGUI adds the pages, starts the music, settles the bonus
 * and moves the pages in, with the popup hidden until its turn comes. animateCongratulationsPage
 * then counts the win up, and the way back is either the button or, without one, the end of the
 * counting. The steps follow each other by timers, so their delays have to match the durations of
 * the movements and fades.
 */
#include "Classes/Games/Shared/ZediviZidezBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;
using Scene = ZediviZidezBonusSceneLayer;

void Scene::visitGameLayer(engine::Layer* layer) {
    auto* game = dynamic_cast<QuellarGameSceneLayer*>(layer);
    if (!game)
        return;
    const auto showBars = [game](bool visible) {
        game->setControlBarVisible(visible);
        game->bars->setTournamentBarVisible(visible);
        game->setTopInfoBarLayerVisible(visible);
    };
    // The bars are hidden just for the snapshot, so that the picture which slides away doesn't
    // show them, and come back right after it.
    showBars(false);
    setGameLayerSprite(game->makeSnapshot());
    showBars(true);
}

// ---- Pages

void Scene::createGUI() {
    PagedBonusSceneLayer::createGUI();
    // The pages have to exist before anything below: the movement needs the height of the
    // background, and the popup fades out in 0 seconds so that it isn't seen while the pages
    // slide.
    inflatePagesToLayers();
    onPrepareUIComplete();
    sendSettleBonus();
    movePupupUp(getShiftDuration());
    showOpacity(0, 0);
    scheduleOnce(&Scene::openPopup, getShiftDuration() + getDelayBeforShowPopupDuration());
}

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setCongratulationsLayer(addPage(1, 13));
    assignLocalizedStringsToChildLabels();
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

void Scene::sendSettleBonus() {
    if (getOption())
        settleBonus(getOption()->getId(), 0);
}

// The content size leaves the scale out: 1000 high at a scale of 1.2 makes 1200.
float Scene::getPageHeight() const {
    return getBackgroundLayer()->getContentSize().height * getBackgroundLayer()->getScaleY();
}

void Scene::movePages(float distance, float duration) {
    for (auto* page : {getBackgroundLayer(), getCongratulationsLayer()})
        page->runAction(engine::MoveBy::create(duration, {0, distance}));
}

void Scene::movePupupUp(float duration) {
    auto* background = getBackgroundLayer();
    // As a child of the background the picture moves along with it. Width and height get a scale
    // of their own, so it fills the background even if the proportions differ. Without a picture
    // the pages move all the same.
    if (auto* game = getGameLayerSprite()) {
        const engine::Size window = engine::Director::sharedDirector()->getWinSize();
        game->removeFromParent();
        background->addChild(game);
        game->setAnchorPoint(0.5f, 0.5f);
        game->setPosition(background->convertToNodeSpace({window.width / 2, window.height / 2}));
        game->setScale(background->getContentSize().width / game->getContentSize().width,
                       background->getContentSize().height / game->getContentSize().height);
    }
    // It starts one page height away and both pages move by minus that height, so this one ends at
    // 0. movePupupDown adds the same height again, which brings both back to where they started.
    getCongratulationsLayer()->setPositionY(getPageHeight());
    movePages(-getPageHeight(), duration);
}

void Scene::movePupupDown(float duration) {
    movePages(getPageHeight(), duration);
}

// ---- The popup

void Scene::showOpacity(int opacity, float duration) {
    setOpacityRecursiveNode(getPopupLayer(), opacity, duration);
}

// FadeTo works on nodes with a colour, so others are left out here, but their children still fade.
// The opacity must be within 0 and 255 to survive the cast.
void Scene::setOpacityRecursiveNode(Node* node, int opacity, float duration) {
    constexpr int fromWhereItIs = -1;
    if (!node)
        return;
    if (dynamic_cast<engine::ColorProtocol*>(node))
        node->runAction(engine::FadeTo::create(duration, static_cast<std::uint8_t>(opacity)));
    NodeUtils::fadeAllChildren(node, duration, fromWhereItIs, opacity);
}

void Scene::showCongratulationsPage() {
    showOpacity(255, getShowPopupDuration());
    scheduleOnce(&Scene::fillPopup, getShowPopupDuration());
}

// Longer numbers count longer, within limits: 12500 has 5 digits, which at 0.5 seconds for a digit
// makes 2.5, and a maximum of 2 would cut that to 2.
float Scene::getCountingDuration() const {
    const auto digits = std::to_string(static_cast<long long>(calculateWinSum())).size();
    return std::min(std::max(static_cast<float>(digits) * getMultiplyDuration(), getMinDuration()), getMaxDuration());
}

void Scene::animateCongratulationsPage() {
    const float seconds = getCountingDuration();
    setText(getCloseLabel(), locator()->getLocalizer()->getString("generic_mechanicalslots_Bonus_Congrats_Static_WOW"));
    // The button stays locked while the number runs, so nobody leaves before the whole win is
    // shown. Without a button nothing could be pressed, so the same delay leads straight to
    // closing.
    if (auto* button = getExitBonusGameBtn()) {
        button->setEnabled(false);
        button->setTarget(this, &Scene::backToGameClicked);
        scheduleOnce(&Scene::enableCloseButton, seconds);
    } else {
        scheduleOnce(&Scene::closeAnimation, seconds);
    }
    countUp(getSummaryWinLabel(), 0, calculateWinSum(), seconds, this, &Scene::constructWinAmountLabelValue);
    locateShareCheckbox(getCongratulationsLayer());
    if (const auto* layouts = getLayerCCB())
        for (auto* layout : layouts->getChildren()->all<Node>())
            CCBUtils::runTimeline(layout, getDefaultTimeLineName(), false);
    showPage(getCongratulationsLayer());
}

// Scheduled just when there is a button, so it isn't checked again here.
void Scene::enableCloseButton(float) {
    getExitBonusGameBtn()->setEnabled(true);
    setText(getCloseLabel(),
            locator()->getLocalizer()->getString("generic_mechanicalslots_Bonus_Congrats_Static_BACK"));
}

// The bet loses its fraction before it is multiplied: 2.5 with a reward of 10 gives 20, not 25.
// The two multipliers go to the log and don't enter the sum, which is 0 without an option.
double Scene::calculateWinSum() const {
    const double value = getOption() ? getOption()->getRewardValue() : 0;
    engine::log("BET = %d   getScatterMultiplier = %d  getBonusMultiplier = %d  winValue = %d",
                static_cast<int>(getBetValue()), getScatterMultiplier(), getBonusMultiplier(), static_cast<int>(value));
    return std::trunc(getBetValue()) * value;
}

// ---- The way back

void Scene::backToGameClicked(engine::Object* button) {
    locator()->getGUIManager()->presentCollectedCoinsAnimation(engine::cast<Node>(button), 0, {.playSound = true});
    // Locked again, so that a second press can't move the pages twice or schedule another closing.
    getExitBonusGameBtn()->setEnabled(false);
    movePupupDown(getShiftDuration());
    showOpacity(0, getShowPopupDuration());
    // Waits for the pages to be back; the fade runs beside them and doesn't count for the delay.
    scheduleOnce(&Scene::closeAnimation, getShiftDuration());
}
