/*
 * Plays the respins as four round actions and keeps the marked symbols in place between them. The
 * welcome hides reel 0 and shows the layout; later steps lock newly marked symbols, write the
 * counter and animate the icons. The marked cells are read from the grid afresh each time, and one
 * cell number joins a cell to its sticky icon and its light. The end of the respins changes only
 * the music: reel 0, the lights and the layout are put back by clearStickyIcons when the next
 * round starts.
 */
#include "Classes/Games/Shared/FirstReelRespinsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = FirstReelRespinsSceneLayer;

// ---- The course of the respins

Scene::RoundActions Scene::getRoundActions() {
    // The base's actions are kept, and these four are added under the names by which the round
    // calls them.
    auto actions = Base::getRoundActions();
    actions["RespinMode_WelcomeAnimation"] = [this] { return showRespinWelcome(); };
    actions["RespinMode_LeftRoundsAnimation"] = [this] { return showRespinsLeft(); };
    actions["RespinMode_InRespinIconAnimation"] = [this] { return animateRespinIcons(); };
    actions["RespinMode_Finished"] = [this] { return finishRespins(); };
    return actions;
}

bool Scene::isRespin() const {
    const String respin("Respin");
    // Matrix state 0 is not counted as a respin, even while the action is already "Respin".
    return respin.isEqual(getCurrentAction()) && getCurrentMatrixStateIndex() > 0 && getCurrentMatrixState();
}

float Scene::runRespinTimeline(const String* name) const {
    return CCBUtils::runTimeline(getRespinCCB(), name, false);
}

float Scene::showRespinWelcome() {
    const String started("MC_RespinStarted");
    // Locks first, so that lights and icons are in place before animateStickyIcons gives the same
    // cells their moving icons.
    lockStickyIcons();
    playSound(getSoundRespinWelcome());
    // Reel 0 stays hidden until clearStickyIcons shows it again.
    getSlotMachineLayer()->setReelVisible(false, 0);
    if (getRespinCCB())
        getRespinCCB()->setVisible(true);
    animateStickyIcons();
    bgMusic_SendEvent(&started);
    return runRespinTimeline(getRespinsWelcomeTimeline());
}

float Scene::showRespinsLeft() {
    // Goes through all locked cells again, so symbols marked since the last step get their lights,
    // and the lights of older ones start anew.
    lockStickyIcons();
    if (getRespinsCounter())
        getRespinsCounter()->setString(getRespinsCounterString());
    return runRespinTimeline(getRespinsLeftTimeline());
}

std::string Scene::getRespinsCounterString() const {
    const int left = getMatrixStatesLeft();
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "Respin");
    auto* one = settings->getString(nullptr, "RespinsCounterLocalizationKey");
    // The singular key is also the fallback for the plural: 3 left without a plural key uses the
    // singular text. 0 left counts as plural. With neither key the text is empty.
    const auto* key = left == 1 ? one : settings->getString(one, "RespinsCounterLocalizationKey_Plural");
    return key ? IocContainer::sharedInstance()->getLocalizer()->format(key->getCString(), left) : "";
}

float Scene::animateRespinIcons() {
    // State 0 is no respin, so it takes no time and leaves the icons as they are.
    if (getCurrentMatrixStateIndex() == 0)
        return 0;
    animateStickyIcons();
    return runRespinTimeline(getRespinsMediumTimeline());
}

float Scene::finishRespins() {
    const String finished("MC_RespinFinished");
    bgMusic_SendEvent(&finished);
    return 0;
}

// ---- Symbols that stay

engine::Layer* Scene::getStickyIconsLayer() {
    return getStickyIconsContainer() ? getStickyIconsContainer() : Base::getStickyIconsLayer();
}

int Scene::numberOf(int reel, int row) const {
    // Rows are numbered from the highest down, reel by reel. With 5 reels and 3 rows, reel 2 in
    // row 0 is (3 - 1 - 0) * 5 + 2 = 12.
    return (getVisibleRowsCount() - 1 - row) * getReelsCount() + reel;
}

Node* Scene::getGlow(int cell) const {
    // The first reel has cell numbers but no lights, so one place is taken off for each row up to
    // this one. With 5 reels, cell 12 gives 12 - 2 - 1 = 9. A cell of reel 0 must not come here:
    // cell 5 would give 3, the light of cell 4.
    const int place = cell - cell / getReelsCount() - 1;
    return getRespinGlowCCBs() ? getRespinGlowCCBs()->getChildren()->at<Node>(static_cast<std::size_t>(place))
                               : nullptr;
}

Pairs* Scene::getLockedCells() const {
    // Leaves out reel 0, which getGlow relies on.
    return getGrid()
        .select([](const GameLottery* symbol) { return symbol->getIsSticky(); })
        ->selectAllWhereFirstIsBetween(1, getReelsCount() - 1);
}

bool Scene::lockStickyIconsOnReel(int reel) {
    bool hasNewOnes = false;
    for (const auto& [place, row] : *getLockedCells()->selectAllWhereFirstIs(reel)) {
        const int cell = numberOf(place, row);
        // Asked before the call below, which passes getIcon to make the icon; afterwards a new
        // symbol could not be told from an old one.
        hasNewOnes = hasNewOnes || !getStickyIcon(cell, 0);
        if (Node* glow = getGlow(cell)) {
            // Ends what still runs on the light, so that two timelines do not work on it at once.
            glow->stopAllActions();
            glow->setVisible(true);
            CCBUtils::runTimeline(glow, getGlowTimeline(getLotteryFromTheLastLotteriesReceived(place, row)), false);
        }
        getStickyIcon(cell, 0, &ConfigurableSlotMachineBasedSceneLayer::getIcon, false);
    }
    return hasNewOnes;
}

void Scene::lockStickyIcons() {
    for (int reel = 1; reel < getReelsCount(); ++reel)
        lockStickyIconsOnReel(reel);
}

void Scene::animateStickyIcons() {
    // Uses the same cell number and the same 0 as lockStickyIconsOnReel, so the moving icon
    // belongs to the place of the still one.
    for (const auto& [reel, row] : *getLockedCells())
        setStickyIcon(numberOf(reel, row), 0, getFrameAnimationIcon(reel, row));
}

void Scene::clearStickyIcons() {
    // Runs before each new round, also when there were no respins, so it must do no harm if
    // nothing is shown or the layout is missing.
    if (getRespinGlowCCBs())
        for (Node* glow : getRespinGlowCCBs()->getChildren()->all<Node>()) {
            glow->stopAllActions();
            glow->setVisible(false);
        }
    getSlotMachineLayer()->setReelVisible(true, 0);
    getStickyIconsLayer()->removeAllChildren();
    if (getRespinCCB())
        getRespinCCB()->setVisible(false);
}

// ---- The round and the screen

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    clearStickyIcons();
}

int Scene::getScatterRoundsInScatterPopupRoundsCount() {
    const auto* state = getCurrentMatrixState();
    const int rounds = state ? state->getScatterFreeGames() : 0;
    // A state that brings free games decides the number; with no state, or with 0, the base
    // answers.
    return rounds > 0 ? rounds : Base::getScatterRoundsInScatterPopupRoundsCount();
}

void Scene::updateGUI() {
    Base::updateGUI();
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "Respin");
    Node* overReels =
        getRespinCCB() ? getRespinCCB()->getChildByTag(settings->getInt(0, "RespinLayerNodeTag")) : nullptr;
    if (!overReels)
        return;
    overReels->setPosition(getSlotMachinePosition());
    overReels->setContentSize(getSlotMachineSize());
    // The size above is that of the reels already, and a scale from the layout would change it
    // once more.
    overReels->setScale(1);
    if (getRespinGlowCCBs())
        getRespinGlowCCBs()->setSizeScaled(getSlotMachineSize());
    if (Node* figure = NodeUtils::getChildByTagPath(overReels, settings->getTagPath(nullptr, getFigureKey()))) {
        // The figure gets the size of reel 0 and lies at the origin of the layer, which was just
        // laid over the reels.
        figure->setSizeScaled(getReelRect(0).size);
        figure->setPosition(0, 0);
    }
}
