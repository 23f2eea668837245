/*
 * Draws a slot machine whose split symbol makes the last cell of a winning line count twice, and
 * whose wild cards cover whole reels. stopRoundAnimation collects the doubled cells; the line
 * drawer's callbacks then ask isIconSplit whether a cell gets its usual sprites or cut ones. In
 * free rounds with a win and a split symbol, showWinningLinesAnimation runs twice: first with
 * scatterLinesPending set, to cut the cells of all lines at once, then as usual. Films over wild
 * reels carry the reel's number as their tag, by which they are later found, cut and replaced.
 */
#include "Classes/Games/DidedeRavo/DidedeRavoSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/DidedeRavo/DidedeRavoBonusShuffle.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = DidedeRavoSceneLayer;

// A chain around one cell is scaled to this; one around a reel takes only the width.
static const Size cellFrame{165, 165};

bool Scene::isScatterRound() const {
    return getGameplayEngine()->isScatterRound();
}

void Scene::handleBonus() {
    Base::handleBonus();
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* steps = spin ? spin->getSelectionBonus() : nullptr;
    const auto* lists =
        getGameplay()->getGameplayData() ? getGameplay()->getGameplayData()->getBonusOptions() : nullptr;
    // Only the first step gets options, from the first list. The bonus scene later uses up these
    // dealt copies one by one.
    if (steps && lists)
        DidedeRavoBonusShuffle::dealOptions(steps->at<BonusStep>(0), lists->at<engine::Array>(0));
}

Node* Scene::createBonusAnimation() {
    constexpr float growth = 175 / 153.0f;
    Node* symbol = Base::createBonusAnimation();
    const Size size = symbol ? symbol->getContentSize() : Size();
    // The glow is 175/153 or about 1.14 times as large as the symbol, so its edge shows around it
    // from behind, at z-order -1.
    if (Sprite* glow = symbol ? createFilm({"didederavo/chain/glow/%04d.png", 30, 23}, size * growth) : nullptr) {
        glow->setPosition(size.width / 2, size.height / 2);
        symbol->addChild(glow, -1);
    }
    return symbol;
}

// ---- Symbols that count twice

int Scene::getSequenceCounter(const WinningLine* line) const {
    // The count of Base includes the extra symbol, which has no cell of its own: a line counted as
    // 4 has 3 cells to draw.
    return Base::getSequenceCounter(line) - (getSplitCoordinates()->hasElements() ? 1 : 0);
}

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    // While all lines are cut at once only their doubled cells light up, afterwards the cells of
    // the line itself. The split symbols are added in both cases.
    const Pairs* cells =
        scatterLinesPending ? doubledCoordinates.getObject() : Base::getCoordinatesOfIconsToHighlight(line);
    return cells ? getSplitCoordinates()->unionWith(cells) : nullptr;
}

bool Scene::isIconSplit(const Pairs* cells) const {
    const Pairs* split = getSplitCoordinates();
    // In this pass the highlighted cells are the doubled ones and the split symbols, so whatever
    // isn't a split symbol is cut. Later only the doubled cell of the framed line is.
    if (scatterLinesPending)
        return !split->contains(cells->current());
    return lineFramesStarted && split->hasElements() && doubledCoordinates &&
           doubledCoordinates->contains(cells->current());
}

bool Scene::isTurnedWild(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    return symbol && symbol->getData() && symbol->getData()->getTurnToWild();
}

Sprite* Scene::lineDrawerGetIcon(const Pairs* cells, bool animated) {
    const auto [reel, row] = cells->current();
    if (!isIconSplit(cells))
        return Base::lineDrawerGetIcon(cells, animated);
    if (!isTurnedWild(reel, row))
        return createIconSplitSprite(reel, row);
    // The reel's film covers the symbols, so the cut is laid on the film and the cell keeps its
    // usual icon.
    splitWildReel(reel);
    return Base::lineDrawerGetIcon(cells, animated);
}

Sprite* Scene::createIconSplitSprite(int reel, int row) {
    constexpr float seconds = 0.1f, height = 15;
    constexpr unsigned jumps = 5;
    const auto* name = getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row));
    const std::string whole = name ? name->getText() : "";
    // Cut pictures are named by what follows the game's prefix in the symbol's picture name. The
    // min keeps substr from throwing when the name is the shorter one: 4 characters against a
    // prefix of 10 start at 4 and give an empty ending.
    const std::string ending = whole.substr(std::min(whole.size(), std::string_view(getGamePrefix()).size()));
    auto* icon = getResourceProvider()->createSprite("split/DidedeRavoSplit" + ending + ".png");
    // Before the symbol is hidden, so without a cut picture the whole symbol stays in view.
    if (!icon || !icon->getDisplayFrame())
        return Sprite::create();
    hideSymbolUnderAnimation(reel, row);
    icon->setSizeScaled(getIconSize());
    icon->setPosition(getIconPosition(reel, row));
    // No distance, only five hops that end where they began.
    icon->runAction(engine::JumpBy::create(seconds, {}, height, jumps));
    return icon;
}

/// Once, over its film.
void Scene::splitWildReel(int reel) {
    Node* wild = getWildCardAnimationLayer()->getChildByTag(reel);
    // The cut gets the reel's number as its tag as well, so a child with that tag means that this
    // film is already cut.
    if (!wild || wild->getChildByTag(reel))
        return;
    auto* cut = getResourceProvider()->createSprite("split/DidedeRavoSplitWildCard.png");
    if (!cut || !cut->getDisplayFrame())
        return;
    cut->setAnchorPoint(0, 0);
    cut->setSizeScaled(wild->getContentSize());
    wild->addChild(cut, 1, reel);
}

/// A chain around the cell, or the reel, with a sword that cuts it.
Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    const auto [reel, row] = cells->current();
    if (!isIconSplit(cells))
        return Base::getIconForegroundAnimationSprite(cells);
    const bool isReel = isTurnedWild(reel, 1);
    const Size whole{cellFrame.width, getSlotMachineSize().height * 1.01f}, size = isReel ? whole : cellFrame;
    // The anchor lies at the cell's height within the reel, so a chain placed at the cell still
    // spans the whole reel. With three rows, row 0 gives 0.5 / 3 or about 0.17, row 1 gives 0.5
    // and row 2 about 0.83.
    const float anchor = isReel ? (static_cast<float>(row) + 0.5f) / static_cast<float>(getVisibleRowsCount()) : 0.5f;
    Sprite* chain = createFilm(
        {.framePathFormat = isReel ? "didederavo/chain/splitBig/%02d.png" : "didederavo/chain/split/%02d.png",
         .framesCount = isReel ? 28 : 30,
         .framesPerSecond = 30,
         .anchor = engine::Point{0.5f, anchor}},
        size);
    if (!chain)
        return nullptr;
    const Size inner = chain->getContentSize();
    if (Sprite* sword =
            createFilm({.framePathFormat = isReel ? "didederavo/swordWild/%02d.png" : "didederavo/sword/%02d.png",
                        .framesCount = isReel ? 35 : 30,
                        .framesPerSecond = isReel ? 20.0f : 15.0f},
                       inner)) {
        sword->setPosition(inner.width / 2, inner.height / 2);
        chain->addChild(sword);
    }
    return chain;
}

void Scene::playSplitSounds() const {
    for (const char* key : {"sound for Split", "sound for SplitCut"})
        playSound(getAudioFileName(key), "SOUND_GROUP_DEFAULT");
}

// ---- The lines of a win

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    const auto* lines = getWinningLines();
    doubledCoordinates = Pairs::create(getReelsCount(), getVisibleRowsCount());
    // Set anew for each round before the lines are shown, as showWinningLinesAnimation chooses its
    // branch by it.
    scatterLinesPending = isScatterRound() && lines && !lines->isEmpty() && getSplitCoordinates()->hasElements();
    // The last cell that a line shows is the doubled one: start 0 and a shown count of 3 lead to
    // index 2. A negative reel stands for no cell and is left out.
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (const Pairs* cells = getCoordinates(line))
            if (const auto [reel, row] = cells->at(getSequenceStartIndex(line) + getSequenceCounter(line) - 1);
                reel >= 0)
                doubledCoordinates->add(reel, row);
}

engine::Action* Scene::lineDrawerGetAllLinesBlink(int iteration) {
    auto* blink = Base::lineDrawerGetAllLinesBlink(iteration);
    // The delay leaves time for the split sounds. It also lengthens the wait that
    // showWinningLinesAnimation derives from this action.
    return isScatterRound()
               ? engine::Sequence::create({blink, engine::DelayTime::create(getSplitInScatterSoundDuration())})
               : blink;
}

void Scene::showWinningLinesAnimation() {
    // The usual pass, which in free rounds may follow a cutting pass: that one's lines are stopped
    // and the symbols it hid are shown again first.
    if (!scatterLinesPending) {
        stopWinningLines();
        setAllContainerNodesVisible(true);
        return Base::showWinningLinesAnimation();
    }
    setHideMistEnabled(false);
    getLineDrawer()->runWinningLinesAnimation();
    // Cleared only after the drawer has started, because its callbacks read the flag to cut all
    // lines. The scheduled call then takes the other branch.
    scatterLinesPending = false;
    // Half of blink and delay together: 2 seconds and 1 second bring the usual pass after 1.5.
    scheduleOnce(&Scene::showWinningLinesAgain, lineDrawerGetAllLinesBlink(0)->getDuration() / 2);
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    if (scatterLinesPending)
        playSplitSounds();
    else
        Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int index, int iteration, Pairs* cells) {
    setAllContainerNodesVisible(true);
    lineFramesStarted = true;
    // Replaces the doubled cells of all lines by this line's own; otherwise a cell where another
    // line ends would be cut here, too.
    doubledCoordinates = Pairs::create(getReelsCount(), getVisibleRowsCount());
    if (cells->hasElements())
        doubledCoordinates->add(cells->last());
    const auto* line = getWinningLine(index);
    // Sounds belong to the first iteration; later ones only move the cut from line to line.
    if (iteration != 0 || !line || !line->getPayRule())
        return;
    // A pay rule with a sound of its own plays just that. The others share the sound for low
    // icons, and only this one is joined by the split sounds.
    const auto* sound = getAudioFileName(("sound for payrule " + line->getPayRule()->getText()).c_str());
    playSound(sound ? sound : getAudioFileName("sound for low icon win"), "SOUND_GROUP_DEFAULT");
    if (!sound && getSplitCoordinates()->hasElements())
        playSplitSounds();
}

// ---- The split symbol stays on the last reel

void Scene::addStickySplit(engine::Layer* layer) const {
    const engine::Rect reel = getReelRect(getReelsCount() - 1);
    // The symbol's film runs once, 44 frames at 23 a second or about 1.9 seconds. The chain is
    // added after it and so lies on top.
    const Film films[] = {{.framePathFormat = "didederavo/iconSplit/%02d.png",
                           .framesCount = 44,
                           .framesPerSecond = 23,
                           .repeats = false},
                          {.framePathFormat = "didederavo/chain/normal/%02d.png",
                           .framesCount = 30,
                           .framesPerSecond = 30,
                           .size = cellFrame}};
    for (const Film& film : films)
        if (Sprite* sprite = createFilm(film, getIconSize())) {
            sprite->setPosition(reel.midX(), reel.midY());
            layer->addChild(sprite);
        }
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    // Outside free rounds the sticky symbol stays hidden, whatever is asked for the info layer.
    if (getGameLayer())
        getStickyLayer()->setVisible(visible && isScatterRound());
}

// ---- Wild cards that fill their reels

bool Scene::needWildCardAnimation() const {
    // Wild cards that are part of no win at all don't fill their reels: both the cards and at
    // least one winning line are needed.
    return getCoordinates(LotteryKind::DeletedWildCard)->hasElements() && getWinningLines() &&
           !getWinningLines()->isEmpty();
}

Sprite* Scene::createReelFilm(const Film& film, int reel) const {
    const engine::Rect rect = getReelRect(reel);
    Sprite* sprite = createFilm(film, {getIconSize().width, getSlotMachineSize().height});
    if (sprite) {
        sprite->setPosition(rect.midX(), rect.midY());
        sprite->setTag(reel);
    }
    return sprite;
}

void Scene::showWildCardAnimation() {
    constexpr int frames = 81;
    constexpr float framesPerSecond = 18;
    for (const auto& [reel, row] : *getCoordinates(LotteryKind::DeletedWildCard)) {
        // The %s is filled with the text %02d itself, so row 2 gives
        // didederavo/iconWild/2/%02d.png, a pattern still open for the frame number.
        const std::string format = engine::formatText("didederavo/iconWild/%01d/%s.png", row, "%02d");
        // One film for each reel: a second wild card on it finds the tag taken and adds nothing.
        Sprite* wild = getWildCardAnimationLayer()->getChildByTag(reel)
                           ? nullptr
                           : createReelFilm({.framePathFormat = format.c_str(),
                                             .framesCount = frames,
                                             .framesPerSecond = framesPerSecond,
                                             .repeats = false},
                                            reel);
        if (wild)
            getWildCardAnimationLayer()->addChild(wild);
    }
    playSound(getAudioFileName("sound for wild card win"), "SOUND_GROUP_DEFAULT");
    // 81 frames at 18 a second make 4.5 seconds. The end is scheduled even if no film could be
    // made, so the round goes on.
    scheduleOnce(&Scene::endWildCardAnimation, frames / framesPerSecond);
}

/// They leave with their reels.
void Scene::willStartNewRound() {
    // The nodes are read only before removeAllChildren; after it the list just tells whether there
    // were any.
    const auto wilds = getWildCardAnimationLayer()->getChildren()->all<Node>();
    for (const Node* shown : wilds)
        if (Sprite* wild = createReelFilm({"didederavo/iconWild/0/81.png"}, shown->getTag())) {
            // 5/6 of the height, the middle of the picture's top third.
            wild->setAnchorPoint(0.5f, 0.8333333f);
            replaceSymbolsOfReel(shown->getTag(), wild);
        }
    getWildCardAnimationLayer()->removeAllChildren();
    if (!wilds.empty())
        getSlotMachineLayer()->reloadReels(true);
    setAllContainerNodesVisible(true);
    Base::willStartNewRound();
}

// ---- More free rounds

void Scene::handleScatterInScatter() {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "Announcement", "ScatterInScatter");
    const auto* key = settings->getString(nullptr, "RescatterLabelLocalizationKey");
    // Key and translation may both be missing; the message then has an empty text.
    const auto* text = key ? locator()->getLocalizer()->getString(key->getCString()) : nullptr;
    showRetriggerMessage({.label = getRescatterLabel(),
                          .node = getRescatterCCB(),
                          .timeline = "Rescatter Timeline",
                          .text = text ? text->getText() : "",
                          .sound = settings->getString(nullptr, "SoundEffectName")});
}
