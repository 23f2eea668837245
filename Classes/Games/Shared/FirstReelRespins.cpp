/*
 * Runs respins in which the first reel gives way to a figure while sticky symbols stay on the
 * other reels. The round actions call the game, and the methods here do the common work: they lock
 * the sticky cells, light their glows, play timelines and send music events. Cells are handled by
 * one running number, which the sticky icons and the glows share. What the welcome hides and shows
 * stays so until clearStickyIcons() turns it back.
 */
#include "Classes/Games/Shared/FirstReelRespins.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- The course of the respins

RoundActions FirstReelRespins::getRoundActions() {
    return {{"RespinMode_WelcomeAnimation", [this] { return game.showRespinWelcome(); }},
            {"RespinMode_LeftRoundsAnimation", [this] { return game.showRespinsLeft(); }},
            {"RespinMode_InRespinIconAnimation", [this] { return game.animateRespinIcons(); }},
            {"RespinMode_Finished", [this] { return game.finishRespins(); }}};
}

// State 0 is not a respin even under this action; they begin with state 1.
bool FirstReelRespins::isRespin() const {
    const String respin("Respin");
    return respin.isEqual(scene->getCurrentAction()) && scene->getCurrentMatrixStateIndex() > 0 &&
           scene->getCurrentMatrixState();
}

float FirstReelRespins::runRespinTimeline(const String* name) const {
    return CCBUtils::runTimeline(getRespinCCB(), name, false);
}

// The icons are locked before they are animated, and the seconds of the timeline are what the
// round waits for. The first reel stays hidden until clearStickyIcons().
float FirstReelRespins::showRespinWelcome() {
    const String started("MC_RespinStarted");
    lockStickyIcons();
    scene->playSound(getSoundRespinWelcome());
    scene->getSlotMachineLayer()->setReelVisible(false, 0);
    if (getRespinCCB())
        getRespinCCB()->setVisible(true);
    animateStickyIcons();
    scene->bgMusic_SendEvent(&started);
    return runRespinTimeline(getRespinsWelcomeTimeline());
}

float FirstReelRespins::showRespinsLeft() {
    lockStickyIcons();
    if (getRespinsCounter())
        getRespinsCounter()->setString(getRespinsCounterString());
    return runRespinTimeline(getRespinsLeftTimeline());
}

// The singular key also serves as the default for the plural. With 1 left it is used directly;
// with 3 left the plural is, or the singular if no plural is set. Without either the text is
// empty.
std::string FirstReelRespins::getRespinsCounterString() const {
    const int left = scene->getMatrixStatesLeft();
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "Respin");
    auto* one = settings->getString(nullptr, "RespinsCounterLocalizationKey");
    const auto* key = left == 1 ? one : settings->getString(one, "RespinsCounterLocalizationKey_Plural");
    return key ? locator()->getLocalizer()->format(key->getCString(), left) : "";
}

float FirstReelRespins::animateRespinIcons() {
    if (scene->getCurrentMatrixStateIndex() == 0)
        return 0;
    animateStickyIcons();
    return runRespinTimeline(getRespinsMediumTimeline());
}

// Only the music has to know, so the round needn't wait.
float FirstReelRespins::finishRespins() {
    const String finished("MC_RespinFinished");
    scene->bgMusic_SendEvent(&finished);
    return 0;
}

// ---- Symbols that stay

engine::Layer* FirstReelRespins::getStickyIconsLayer() const {
    // The qualified call goes to the base's own version. A plain one would call a scene's
    // override, and would never end if that asks this part.
    return getStickyIconsContainer() ? getStickyIconsContainer() : scene->Scene::getStickyIconsLayer();
}

// Counts along the rows, beginning with the highest row index. With 5 reels and 3 rows, reel 1 in
// row 2 is 1, and reel 1 in row 0 is 2 * 5 + 1 = 11.
int FirstReelRespins::numberOf(int reel, int row) const {
    return (scene->getVisibleRowsCount() - 1 - row) * scene->getReelsCount() + reel;
}

Node* FirstReelRespins::getGlow(int cell) const {
    // The first reel has no glows, so one place is left out for each row so far. With 5 reels,
    // cell 1 is at place 0, cell 4 at 3, and cell 6 at 6 - 1 - 1 = 4. A cell of reel 0 must not be
    // passed: cell 0 would give -1, and cell 5 the place of cell 4.
    const int place = cell - cell / scene->getReelsCount() - 1;
    return getRespinGlowCCBs() ? getRespinGlowCCBs()->getChildren()->at<Node>(static_cast<std::size_t>(place))
                               : nullptr;
}

// Begins with reel 1, which also keeps getGlow() within its range. Stickiness is read from the
// last symbols received.
Pairs* FirstReelRespins::getLockedCells() const {
    auto* cells = Pairs::create(scene->getReelsCount(), scene->getVisibleRowsCount());
    for (int reel = 1; reel < scene->getReelsCount(); ++reel)
        for (int row = 0; row < scene->getVisibleRowsCount(); ++row)
            if (const auto* symbol = scene->getLotteryFromTheLastLotteriesReceived(reel, row);
                symbol && symbol->getIsSticky())
                cells->add(reel, row);
    return cells;
}

// True when a locked cell had no sticky icon yet.
bool FirstReelRespins::lockStickyIconsOnReel(int reel) {
    bool hasNewOnes = false;
    for (const auto& [place, row] : *getLockedCells()->selectAllWhereFirstIs(reel)) {
        const int cell = numberOf(place, row);
        // Asked before the call below that passes getIcon, so that an icon put there in this pass
        // doesn't count as an old one.
        hasNewOnes = hasNewOnes || !scene->getStickyIcon(cell, 0);
        if (Node* glow = getGlow(cell)) {
            const auto* symbol = scene->getLotteryFromTheLastLotteriesReceived(place, row);
            // Ends a timeline that may still run from an earlier respin, so that two don't mix on
            // one glow.
            glow->stopAllActions();
            glow->setVisible(true);
            CCBUtils::runTimeline(glow, game.getGlowTimeline(symbol), false);
        }
        scene->getStickyIcon(cell, 0, &Scene::getIcon, false);
    }
    return hasNewOnes;
}

void FirstReelRespins::lockStickyIcons() {
    for (int reel = 1; reel < scene->getReelsCount(); ++reel)
        lockStickyIconsOnReel(reel);
}

// Uses the same place 0 of each cell as the locking, so the animated icon takes over from the
// still one.
void FirstReelRespins::animateStickyIcons() {
    for (const auto& [reel, row] : *getLockedCells())
        scene->setStickyIcon(numberOf(reel, row), 0, scene->getFrameAnimationIcon(reel, row));
}

// Turns back what the welcome and the locking have done. The game is told last, when the glows,
// the icons and the figure are gone already.
void FirstReelRespins::clearStickyIcons() {
    if (getRespinGlowCCBs())
        for (Node* glow : getRespinGlowCCBs()->getChildren()->all<Node>()) {
            glow->stopAllActions();
            glow->setVisible(false);
        }
    scene->getSlotMachineLayer()->setReelVisible(true, 0);
    getStickyIconsLayer()->removeAllChildren();
    if (getRespinCCB())
        getRespinCCB()->setVisible(false);
    game.didClearStickyIcons();
}

// ---- The screen

int FirstReelRespins::getScatterRoundsInScatterPopupRoundsCount() const {
    const auto* state = scene->getCurrentMatrixState();
    const int rounds = state ? state->getScatterFreeGames() : 0;
    // A state that names no free rounds leaves the number to the scene's base.
    return rounds > 0 ? rounds : scene->Scene::getScatterRoundsInScatterPopupRoundsCount();
}

void FirstReelRespins::updateGUI() {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "Respin");
    // Without the node over the reels there is nothing to fit, and the rest is skipped.
    Node* overReels =
        getRespinCCB() ? getRespinCCB()->getChildByTag(settings->getInt(0, "RespinLayerNodeTag")) : nullptr;
    if (!overReels)
        return;
    overReels->setPosition(scene->getSlotMachinePosition());
    overReels->setContentSize(scene->getSlotMachineSize());
    overReels->setScale(1);
    if (getRespinGlowCCBs())
        getRespinGlowCCBs()->setSizeScaled(scene->getSlotMachineSize());
    // The figure gets the size of the first reel, whose place it takes during respins. The node
    // over the reels already lies at the slot machine's position, so (0, 0) is enough.
    if (Node* figure = NodeUtils::getChildByTagPath(overReels, settings->getTagPath(nullptr, game.getFigureKey()))) {
        figure->setSizeScaled(scene->getReelRect(0).size);
        figure->setPosition(0, 0);
    }
}
