/*
 * Fills a slot machine with symbols that span several rows, each cell showing its own part.
 * updateLastLotteriesReceivedSprites finds them in the received result and keeps them in dancers,
 * which icons, win films and the search for wilds all read. While the reels spin, passing holds
 * for each reel which tall symbol is going by and how far it has come. Signs for wilds are laid in
 * a layer of their own with their cell packed into the tag, and willStartNewRound unpacks it to
 * hang them in the reels.
 */
#include "Classes/Games/ZuraraDevorUdeve/ZuraraDevorUdeveSceneLayer.h"

#include "Classes/Games/Shared/ScatterChoice.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = ZuraraDevorUdeveSceneLayer;

// Besides the size of passing, these give the packing of a cell into a sign's tag; row numbers
// have to stay below rows for that.
static constexpr int reels = 5, rows = 3;

Scene::ZuraraDevorUdeveSceneLayer() : passing(reels) {}
Scene::~ZuraraDevorUdeveSceneLayer() = default;

// ---- The dancers

String* Scene::getPartName(const String* symbol, int part) const {
    // A symbol A with part 2 gives "A_2". A null symbol stays null.
    return symbol ? String::createWithFormat("%s_%d", symbol->getCString(), part) : nullptr;
}

Sprite* Scene::getIcon(int reel, int row) {
    // A cell outside the tall symbols has no entry and is drawn by the base class.
    const auto* dancer = dancers.at(reel, row);
    if (!dancer)
        return Base::getIcon(reel, row);
    return getIcon(getPartName(getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row)),
                               TallSymbols::getPart(*dancer, row)));
}

void Scene::updateLastLotteriesReceivedSprites() {
    // Found before the base updates the sprites, so that a getIcon call during that update sees
    // this result and not the last one.
    dancers = TallSymbols(findBigSymbols(getIconBigNames()));
    Base::updateLastLotteriesReceivedSprites();
}

void Scene::configureLayers() {
    Base::configureLayers();
    getIconLayer()->setClipsToBounds(true);  // a dancer whom an edge cuts off
}

/// The whole dancer, whichever of his cells wins.
Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    Sprite* film = Base::getFrameAnimationIcon(reel, row);
    const auto* dancer = dancers.at(reel, row);
    if (!film || !dancer)
        return film;
    // The film covers the whole figure, so all its cells are hidden, not just the one that was
    // asked for.
    for (int place = 0; place < dancer->length; ++place)
        hideSymbolUnderAnimation(reel, dancer->at(place).y);
    const auto fromMiddle = static_cast<float>(TallSymbols::getPart(*dancer, row) - TallSymbols::rows / 2);
    // The anchor moves so that the film, placed at this cell, still covers the whole figure. With
    // three rows and a film three cells high, part 0 gives 0.5 - 1/3 = 0.17, part 1 gives 0.5 and
    // part 2 gives 0.83.
    film->setAnchorPoint(0.5f, 0.5f + fromMiddle * getCellSize().height / film->getSizeScaled().height);
    return film;
}

void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    constexpr unsigned chance = 3;
    auto& [dancer, part] = passing[static_cast<std::size_t>(reel)];
    // A figure that has begun runs through its parts in order, one for each cell, and then falls
    // back to -1.
    if (part >= 0)
        part = part + 1 < TallSymbols::rows ? part + 1 : -1;
    // A new one starts only when none is under way, in about one cell of three, and not before a
    // first result has been received. It may follow directly on the last.
    if (part < 0 && getLastLotteriesReceived()->count() > 0 && engine::arc4random() % chance == 0) {
        // The lower bound of 1 keeps the modulo from dividing by zero.
        dancer = engine::arc4random() % std::max(getIconBigNames()->count(), 1u);
        part = 0;
    }
    Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

String* Scene::getRandomIconName(int reel) const {
    // Only reads the state, so asking twice for the same cell gives the same part.
    const auto [dancer, part] = passing[static_cast<std::size_t>(reel)];
    return part < 0 ? Base::getRandomIconName(reel) : getPartName(getIconBigNames()->at<String>(dancer), part);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return getSoundIconAnimation(line, {{"BlondeDude", 7}, {"BlondeGirl", 8}, {"HawaiiDude", 9}, {"HawaiiGirl", 10}});
}

String* Scene::getSoundOfOtherLines(const WinningLine* line) const {
    // The wild's sound is left to lines that have no sound of their own from getSoundOfLine.
    return line->getWithWild() && !getSoundOfLine(line) ? getSoundWildCardAnimation() : nullptr;
}

// ---- Who is wild

std::vector<IconMask::Run> Scene::findWilds() const {
    std::vector<IconMask::Run> wilds;
    for (const auto& dancer : dancers)
        if (dancer.first.x < howMuchInARow() && isLotteryScatterWildCard(dancer.first.x, dancer.first.y))
            wilds.push_back(dancer);
    return wilds;
}

/// The signs come large in the middle and fly to their dancers.
void Scene::showWildCardAnimation() {
    constexpr float appearing = 0.4f, staying = 0.3f, flying = 0.4f, growth = 3.4f, shrinking = 0.3f;
    const Size size = getIconSize();
    for (const auto& wild : findWilds()) {
        // The mean of the first and last cell is the figure's middle: for rows 0 to 2 that is row
        // 1.
        const Point first = getIconPosition(wild.first.x, wild.first.y);
        const Point last = getIconPosition(wild.first.x, wild.first.y + wild.length - 1);
        auto* sign = getResourceProvider()->createSprite("zuraradevorudeve/wild.png");
        sign->setSizeScaled(size.width * 0.5f * 561 / 332, size.height * 0.5f * 338 / 306);
        sign->setPosition(getSlotMachineSize().width / 2, getSlotMachineSize().height / 2);
        sign->setOpacity(0);
        // Growth and shrinking nearly cancel: 3.4 * 0.3 = 1.02, so the sign lands at about the
        // size set above.
        sign->runAction(engine::Sequence::create(
            {engine::Spawn::create({engine::ScaleBy::create(appearing, growth), engine::FadeIn::create(appearing)}),
             engine::DelayTime::create(staying),
             engine::Spawn::create({engine::ScaleBy::create(flying, shrinking),
                                    engine::MoveTo::create(flying, (first + last) * 0.5f)})}));
        // Reel 2, row 1 becomes the tag 2 * 3 + 1 = 7.
        getWildCardAnimationLayer()->addChild(sign, 0, wild.first.x * rows + wild.first.y);
    }
    playSound(getAudioFileName("sound for flying wild"), "SOUND_GROUP_DEFAULT");
    // The sum, 1.1 seconds, is the length of each sign's sequence, so one call serves for all of
    // them.
    scheduleOnce(&Scene::endWildCardAnimation, appearing + staying + flying);
}

void Scene::willStartNewRound() {
    constexpr int aboveSymbol = 2;
    // The strong pointer keeps the sign alive between its removal from the layer and its new
    // parent.
    for (const StrongPointer<Node> sign : getWildCardAnimationLayer()->getChildren()->all<Node>()) {
        const int reel = sign->getTag() / rows, row = sign->getTag() % rows;
        Node* cell = getContainerNode(reel, row);
        sign->removeFromParent();
        if (!cell)
            continue;
        // The distance from the icon's place is kept and counted from the cell's middle instead,
        // so the sign does not jump when it changes parents.
        sign->setPosition(sign->getPosition() - getIconPosition(reel, row) +
                          Point{cell->getContentSize().width / 2, cell->getContentSize().height / 2});
        cell->addChild(sign, aboveSymbol);
    }
    Base::willStartNewRound();
}

// ---- The choice

void Scene::showScatterWelcome() {
    // The member keeps the choice alive after the autorelease.
    scatterChoice =
        engine::autoreleased(new ScatterChoice(this, "ZuraraDevorUdeveIcon%d", getScatterWelcomeSoundWaitDelay()));
    scatterChoice->show();
}

// ---- The reels

static constexpr float untilFirstReel = 0.25f;

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    return reel == 0 ? untilFirstReel : Base::getReelStoppingGapInNonStoppingMode(machine, reel);
}

float Scene::slotMachineGetReelStoppingGap(Machine* machine, int reel) {
    // When the player stops the reels, the later ones add no gap to the first one's quarter of a
    // second.
    return isStopping() ? (reel == 0 ? untilFirstReel : 0) : getReelStoppingGapInNonStoppingMode(machine, reel);
}

float Scene::slotMachineGetReelDeceleration(Machine* machine, int reel) {
    return 2 * Base::slotMachineGetReelDeceleration(machine, reel);
}
