/*
 * Shows a cover in place of wild and scatter symbols while the reels turn, and swaps it for the
 * real symbol afterwards. The round action openCovers hides the cell's content, puts symbol and
 * film into the layer for appeared symbols and notes the symbol in "found". When the next round
 * starts, the covers close first, and startReels clears that layer and lets the base go on after a
 * delay. The rest keeps the last reel empty and silent, and handles the hint, the logo on tablets
 * and the popups of free rounds.
 */
#include "Classes/Games/Shared/HiddenSymbolsSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Random.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = HiddenSymbolsSceneLayer;

// getHiddenCells names the same two kinds; a change here has to be made there, too.
static constexpr int hiddenKinds[] = {LotteryKind::Scatter, LotteryKind::WildCard};

void Scene::playOwnSound(const char* key) const {
    playSound(getAudioFileName(key), ownSounds);
}

float Scene::run(Node* node, const String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

// ---- The reels

bool Scene::isHidden(const String* name) const {
    // A name is hidden if it is the game's prefix followed by the name of one of the kinds. Null
    // is not hidden.
    return std::any_of(std::begin(hiddenKinds), std::end(hiddenKinds), [&](int kind) {
        return name && name->getText() == std::string(getGamePrefix()) + getLotteryName(kind);
    });
}

String* Scene::getRandomIconName(int reel) const {
    const auto* names = getIconNames();
    if (reel == getExtraReel() || !names || names->isEmpty())
        return nullptr;
    // With 5 names the draw is from 0 to 3. With a single name the lower bound of 1 keeps the
    // remainder from dividing by 0, and that name is drawn.
    const std::size_t drawn = std::max<std::size_t>(names->count() - 1, 1);  // the last one never passes by
    auto* name = names->at<String>(static_cast<std::size_t>(engine::lrand48()) % drawn);
    // A wild or scatter that passes by would give away what the covers hide, so the cover passes
    // instead.
    return isHidden(name) ? getCoverName() : name;
}

Sprite* Scene::getIcon(int reel, int row) {
    const auto* lottery = reel == getExtraReel() ? nullptr : getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* name = lottery ? lottery->getName() : nullptr;
    // The cell thus gets the cover even when the real symbol is known. animateCovers asks for the
    // real one by its name, which goes past this replacement.
    return getIcon(isHidden(name) ? getCoverName() : name);
}

void Scene::setContainerNodeVisible(int reel, int row, bool visible) {
    // Under an open cover the symbol lies in another layer, so that one is switched and the cell's
    // own content stays hidden. The pointer is weak: if the symbol has been removed, nothing
    // happens.
    const auto symbol = found.find({reel, row});
    if (symbol == found.end())
        setSymbolsOfCellVisible(reel, row, visible);
    else if (Node* node = symbol->second.getObject())
        node->setVisible(visible);
}

void Scene::setSymbolsOfCellVisible(int reel, int row, bool visible) {
    if (const Node* cell = getContainerNode(reel, row))
        for (Node* child : cell->getChildren()->all<Node>())
            child->setVisible(visible);
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    if (reel != getExtraReel())
        Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    if (reel != getExtraReel())
        Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) {
    if (reel != getExtraReel())
        playSound(getSoundReelWillBounce(reel), spinSounds);
}

String* Scene::getSoundStartReel() const {
    return getGameplayEngine()->isScatterRound() ? getAudioFileName("sound for scatter start reel")
                                                 : Base::getSoundStartReel();
}

// ---- What hides symbols

void Scene::animateCovers(int kind, Cover cover) {
    const Film coverFilm = getCoverFilm(cover);
    const auto* cells = getCoordinates(kind);
    for (const auto& [reel, row] : *cells) {
        // The cover in the cell must vanish, or it would be seen together with the symbol and film
        // that are laid over its place.
        setSymbolsOfCellVisible(reel, row, false);
        Sprite* symbol = getIcon(getLotteryFromTheLastLotteriesReceived(reel, row)->getName());
        symbol->runAction(createActionUnderCover(symbol, cover));
        // Noted only on opening; closing symbols are soon removed by startReels.
        if (cover == Cover::Opens)
            found[{reel, row}] = symbol;
        Sprite* film = coverFilm.framePathFormat.empty() ? nullptr : getResourceProvider()->createFilm(coverFilm);
        if (film)
            film->setSizeScaled(getIconSize());
        // The symbol is added before the film, so that the film lies over it. A cover without a
        // path has no film, and the symbol acts alone.
        for (Sprite* part : {symbol, film})
            if (part) {
                part->setPosition(getIconPosition(reel, row));
                getLotteryAppearedAnimationLayer()->addChild(part);
            }
    }
    // One sound for each kind, however many cells it has. Closing makes no sound here.
    if (cover == Cover::Opens && cells->hasElements())
        playOwnSound(kind == LotteryKind::Scatter ? "sound for scatter icon exploding"
                                                  : "sound for wild icon exploding");
}

Pairs* Scene::getHiddenCells() const {
    return getCoordinates(LotteryKind::Scatter)->unionWith(getCoordinates(LotteryKind::WildCard));
}

float Scene::openCovers() {
    for (const int kind : hiddenKinds)
        animateCovers(kind, Cover::Opens);
    // The round waits for the configured delay, not for the length of the film. Without hidden
    // symbols it goes on at once.
    return getHiddenCells()->hasElements() ? getFinishingRoundActionDelay() : 0;
}

Scene::RoundActions Scene::getRoundActions() {
    return {{getExplodingIconsRoundPreCompletionAction()->getText(), [this] { return openCovers(); }}};
}

void Scene::didFinishStartNewRound() {
    Node* logo = findLogo();
    if (logo && isTablet() && !getGameplayEngine()->isScatterRound() && !isInfoLayerVisible())
        logo->setVisible(true);
    // Cleared before the cells are shown again: setContainerNodeVisible would otherwise switch the
    // old symbol instead of the cell.
    found.clear();
    // Nothing has to close, so the base goes on without delay. Otherwise startReels makes this
    // call to the base later, and it must be made just once.
    if (getHiddenCells()->empty())
        return Base::didFinishStartNewRound();
    for (const int kind : hiddenKinds)
        animateCovers(kind, Cover::Closes);
    scheduleOnce(&Scene::startReels, getStartingRoundActionDelay());
}

void Scene::startReels(float) {
    getLotteryAppearedAnimationLayer()->removeAllChildren();
    // The cells were hidden by animateCovers; they need their content back before the reels move.
    setContainerNodesVisible(getHiddenCells(), true);
    Base::didFinishStartNewRound();
}

// ---- The hint

void Scene::startExtraReelMultiplierPopupShowingAnimation(engine::Object*) {
    run(getExtraReelMultiplierPopupCCB(), getExtraReelMultiplierPopupShowingTimeline());
    // The delay counts from the start of the showing timeline, not from its end, so it has to be
    // the longer of the two.
    scheduleOnce(&Scene::startExtraReelMultiplierPopupHidingAnimation, getExtraReelMultiplierPopupDelay());
}

// ---- Free rounds

Node* Scene::findLogo() const {
    return getForegroundLayer() ? getForegroundLayer()->getChildByTag(getLogoTag()) : nullptr;
}

void Scene::updateLogo(float) {
    if (Node* logo = findLogo())
        logo->setVisible(!isInfoLayerVisible());
    // Once the delay is over, the layer itself is hidden, too, unless it has been called back
    // meanwhile.
    if (!isInfoLayerVisible() && getInfoLayer())
        getInfoLayer()->setVisible(false);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    if (!isTablet())
        return;
    // Drops an update still waiting from an earlier change. Showing the info layer hides the logo
    // at once; hiding it brings the logo back only after the delay.
    unschedule(&Scene::updateLogo);
    if (isInfoLayerVisible())
        updateLogo();
    else
        scheduleOnce(&Scene::updateLogo, getLogoDelay());
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    playOwnSound("sound for scatter welcome popup close");
    animateBackgroundChanging(BackgroundType::ScatterRound);
    scheduleOnce(&Scene::goOnAfterScatterWelcome, getScatterStartingRoundsDelay());
}

void Scene::showFreeRoundsSummary() {
    // Comes before the summary's sound, which it would otherwise stop as well.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    playSound(getSoundFreeRoundsSummary(), ownSounds);
    // A free round tries only its own popup; the scatter popup is tried only if the round is not
    // free.
    const bool isShown = getGameplay()->isCurrentRoundFree()
                             ? presentFreeSpinsCongratulationsPopup()
                             : getGameplay()->isCurrentRoundScatter() && presentScatterCongratulationsPopup();
    // Without a popup there is none to be closed, so the round is told here to go on.
    if (!isShown)
        didHandleFreeRoundsSummary(false);
}

// ---- The GUI

void Scene::createGUI() {
    found.clear();
    Base::createGUI();
    // Only a tablet with an info layer takes its label from there; otherwise the label stays as
    // the base has set it.
    const auto* path = isTablet() && getInfoLayer()
                           ? getConfiguration()->getTagPath(nullptr, "Game", "InfoLayer", "InfoLabelTagPath")
                           : nullptr;
    if (path)
        setInfoLabel(engine::cast<engine::Label>(NodeUtils::getChildByTagPath(getInfoLayer(), path)));
}

void Scene::configureLayers() {
    Base::configureLayers();
    getIconLayer()->setClipsToBounds(true);
}
