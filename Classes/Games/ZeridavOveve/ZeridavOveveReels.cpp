/*
 * Draws the reels of the slot machine, where racers are coloured by their reel and may stand on
 * hurdles. What a cell holds is read from the last round's result through isRacer() and
 * isHurdle(), not from the nodes on screen. When a reel stops, showRacers() lays films over its
 * cells and hides the still icons beneath; win and bonus animations later remove the films and
 * bring the icons back. The flag allLinesShown keeps late films from appearing once the wins are
 * on show, and a new round resets it.
 */
#include "Classes/Games/ZeridavOveve/ZeridavOveveSceneLayer.h"

#include <algorithm>

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZeridavOveveSceneLayer;

static constexpr int gallop = 20;  // frames per second

// Gives null when the format or the reel's colour is missing. The list of colours is indexed by
// reel.
String* Scene::colored(const String* format, int reel) const {
    const auto* color = getColorsToReelsAssociation()->at<String>(static_cast<std::size_t>(reel));
    return format && color ? String::create(engine::formatText(format->getText(), color->getCString())) : nullptr;
}

bool Scene::isRacer(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    return symbol && getRacerIconName() && getRacerIconName()->isEqual(symbol->getName());
}

// Tested by reward type, while isRacer() goes by name, so a cell can be both at once.
bool Scene::isHurdle(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* hurdle = getLotteryRewardTypeBlockingPattern();
    return symbol && hurdle && hurdle->isEqual(symbol->getRewardTypeString());
}

// ---- Symbols

/// No racer passes by: each has a colour.
String* Scene::getRandomIconName(int reel) const {
    std::vector<String*> names = getIconNames() ? getIconNames()->all<String>() : std::vector<String*>();
    std::erase_if(names, [this](const String* name) { return name->isEqual(getRacerIconName()); });
    // The base class chooses when the list is missing or held nothing but racers.
    return names.empty() ? Base::getRandomIconName(reel) : names[engine::arc4random() % names.size()];
}

// A cell has four cases: a racer on a hurdle and a racer alone take their reel's colour, a hurdle
// alone is drawn by the name of its reward type, and the rest is left to the base class.
Sprite* Scene::getIcon(int reel, int row) {
    const bool isOnHurdle = isHurdle(reel, row);
    if (!isRacer(reel, row))
        return isOnHurdle ? getIcon(getLotteryRewardTypeBlockingPattern()) : Base::getIcon(reel, row);
    auto* racer =
        getIcon(colored(isOnHurdle ? getColoredRacerObstacleAnimatedFormat() : getColoredRacerIconNameFormat(), reel));
    // The tag is how getIconZOrder() recognises a racer, so an icon made here needs it set by
    // hand.
    racer->setTag(racerTag);
    return racer;
}

int Scene::getIconTag(const String* name) const {
    return name && name->isEqual(getRacerIconName()) ? racerTag : Base::getIconTag(name);
}

// Puts racers beneath the other symbols where they overlap.
int Scene::getIconZOrder(int tag) const {
    return tag == racerTag ? -1 : 1;
}

// Null when the symbol has no frames, so callers must be ready to keep a still icon. The number of
// runs goes in through times, which also takes repeatForever.
Sprite* Scene::createFilm(const String* name, int framesPerSecond, unsigned repeats) {
    const auto* frames = getFrameDataForLottery(name, false);
    if (!frames)
        return nullptr;
    auto* film = getResourceProvider()->createFilm({.framePathFormat = frames->framePathFormat,
                                                    .framesCount = frames->framesCount,
                                                    .framesPerSecond = static_cast<float>(framesPerSecond),
                                                    .firstFrame = 0,
                                                    .repeats = false,
                                                    .times = repeats});
    film->setSizeScaled(getAnimatedIconSize());
    film->setAnchorPoint(0.5f, 0.5f);
    return film;
}

void Scene::slotMachinePrepareInitialContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    // One random row for each reel, drawn on the first call and then kept, so that later calls for
    // other cells agree on it. With five reels and three rows this gives five numbers from 0 to 2;
    // the max() avoids a division by zero if there are no rows.
    if (firstRacerRows.empty())
        for (int place = 0; place < getReelsCount(); ++place)
            firstRacerRows.push_back(
                static_cast<int>(engine::arc4random() % static_cast<unsigned>(std::max(getVisibleRowsCount(), 1))));
    auto* racer = firstRacerRows[static_cast<std::size_t>(reel)] == row
                      ? createFilm(colored(getColoredRacerIconAnimatedDefaultFormat(), reel), gallop,
                                   ResourceProvider::repeatForever)
                      : nullptr;
    // Where the film is missing the base class fills the cell, so it doesn't stay empty.
    if (racer)
        addIcon(cell, racer);
    else
        Base::slotMachinePrepareInitialContainerNode(machine, cell, reel, row);
}

// ---- Rounds

void Scene::createGUI() {
    Base::createGUI();
    const engine::Size inset = getSlotMachineLayerBoundsClipInsets();
    getSlotMachineLayer()->setBoundsClipInsets({inset.width, inset.height, inset.width, inset.height});
}

void Scene::didStartNewRound() {
    // Calls of showRacers() still waiting are actions on this layer. Left alone, one could lay a
    // film over the new round.
    getLotteryAppearedAnimationLayer()->stopAllActions();
    // May still be pending from willAnimateAllWinningLinesSimultaneously(); it is done at once
    // instead.
    unschedule(&Scene::showAllIcons);
    showAllIcons();
    ouchSoundPlayed = allLinesShown = false;
    Base::didStartNewRound();
    // Undoes the shading that a win or a bonus left on the first reel.
    shadeRacers(false);
}

/// Racers side by side set off together, after the last one.
void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    constexpr float first = 0.05f, usual = 0.5f, crazy = 2.3f;
    Base::slotMachineReelStopped(machine, reel);
    int row = 0;
    while (row < getVisibleRowsCount() && !isRacer(reel, row))
        ++row;
    float delay = first;
    // The results of reels still turning are already known, so the wait can be added up ahead.
    // With racers in the same row of reels 0 to 2 and none going crazy, they wait 1.05, 0.55 and
    // 0.05 seconds. If reel 2 goes crazy, reel 0 waits 2.85. The first reel without a racer in
    // that row ends the sum, and a click on stop leaves just 0.05.
    for (int next = reel + 1; next < getReelsCount() && !isStopClicked() && isRacer(next, row); ++next)
        delay += willReelGoCrazy(next) ? crazy : usual;
    getLotteryAppearedAnimationLayer()->runDelayedAction(
        engine::CallClosure::create([this, reel] { showRacers(reel); }), delay);
}

/// A hurdle that stops one below it turns red.
void Scene::showRacers(int reel) {
    constexpr int red = 18, fall = 29, ordersOfReel = 5;
    // The wait may end after the winning lines have appeared; a film would then cover them.
    if (allLinesShown)
        return;
    bool isRacerBelow = false;
    for (int row = 0; row < getVisibleRowsCount(); ++row) {
        const bool isOnHurdle = isHurdle(reel, row), rides = isRacer(reel, row);
        Sprite* film = nullptr;
        if (rides && isOnHurdle)
            film = createFilm(colored(getColoredRacerObstacleAnimatedFormat(), reel), fall, 1);
        else if (rides)
            film = createFilm(colored(getColoredRacerIconAnimatedDefaultFormat(), reel), gallop,
                              ResourceProvider::repeatForever);
        else if (isOnHurdle && isRacerBelow)
            film = createFilm(getLotteryRewardTypeBlockingPattern(), red, ResourceProvider::repeatForever);
        // Set after the row has been handled, so it speaks only of lower row numbers. With a racer
        // in row 0, a hurdle in row 2 turns red; with the racer in row 1, a hurdle in row 0 stays
        // as it is.
        isRacerBelow = isRacerBelow || rides;
        // The still icon remains visible in this case.
        if (!film)
            continue;
        film->setPosition(getIconPosition(reel, row));
        // Reel 2, row 1 gets order 11. The orders stay distinct as long as a reel shows no more
        // than five rows.
        getLotteryAppearedAnimationLayer()->addChild(film, reel * ordersOfReel + row);
        // The film takes the icon's place, so the cell must be hidden or both would be seen.
        setContainerNodeVisible(reel, row, false);
        // The exchange is reached only for a racer on a hurdle, so other cells don't use up the
        // one sound of the round.
        if (rides && isOnHurdle && !std::exchange(ouchSoundPlayed, true))
            playSound(getSoundHorseOuch(), getOuchSoundPlayDelay());
    }
}

// Doesn't bring back the cells that showRacers() hid; that takes showAllIcons() as well.
void Scene::clearFilms() {
    getLotteryAppearedAnimationLayer()->removeAllChildren();
}

// Touches the first reel only, and leaves racers on hurdles alone. The icon is built anew from its
// plain name, so shading twice doesn't add the suffix twice.
void Scene::shadeRacers(bool shaded) {
    for (int row = 0; row < getVisibleRowsCount(); ++row) {
        Node* cell = getContainerNode(0, row);
        auto* name = colored(getColoredRacerIconNameFormat(), 0);
        if (!cell || !name || !isRacer(0, row) || isHurdle(0, row))
            continue;
        auto* racer =
            getIcon(shaded ? String::create(name->getText() + getShadowedRacerIconSuffix()->getText()) : name);
        racer->setTag(racerTag);
        // The old icon has to go first, or the new one would lie on top of it.
        cell->removeAllChildren();
        addIcon(cell, racer);
    }
}

// ---- Wins

/// Symbols that stand for nothing drawn are hidden, unless the racer itself wins.
void Scene::showWinningLinesAnimation() {
    const auto* lines = getWinningLines();
    if (!lines || lines->isEmpty()) {
        showAllIcons();
        clearFilms();
        return Base::showWinningLinesAnimation();
    }
    const auto* racersRule = getPayRuleByIconName(getRacerIconName());
    const auto all = lines->all<WinningLine>();
    // True if at least one line was paid by the racer's own rule.
    const bool hasRacersLine = racersRule && std::ranges::any_of(all, [&](const WinningLine* line) {
                                   return racersRule->isEqual(line->getPayRule());
                               });
    // Comes before the loop, which then hides only what this win calls for and not what was left
    // hidden earlier.
    showAllIcons();
    shadeRacers(true);
    for (int reel = 0; reel < getReelsCount() && !hasRacersLine && !getKisses().empty(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            if (isRacer(reel, row) && !isHurdle(reel, row))
                setContainerNodeVisible(reel, row, false);
    Base::showWinningLinesAnimation();
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    clearFilms();
    // Cells stay hidden for one blink. The timer is dropped if a new round starts sooner.
    scheduleOnce(&Scene::showAllIcons, getLineDrawerBlinkStayDuration());
    // From here on showRacers() returns without adding films.
    allLinesShown = true;
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    // Cells still hidden from before come back first, ahead of what the base class does for this
    // line.
    showAllIcons();
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

/// The letters sound like the knave.
String* Scene::getSoundOfLine(const WinningLine* line) const {
    if (!line->getPayRule() || !getSoundIconAnimationFormat())
        return nullptr;
    // A, K and Q fill the format with J, so four symbols share one sound; any other rule is used
    // as it stands.
    std::string rule = line->getPayRule()->getText();
    if (rule == "A" || rule == "K" || rule == "Q")
        rule = "J";
    return String::create(engine::formatText(getSoundIconAnimationFormat()->getText(), rule.c_str()));
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    // The winning icon replaces the films, so they must not go on running beside it.
    clearFilms();
    if (!isRacer(reel, row))
        return Base::getFrameAnimationIcon(reel, row);
    const auto* name = colored(getColoredRacerIconAnimatedWinFormat(), reel);
    const auto* frames = getFrameDataForLottery(name, false);
    const float count = frames ? static_cast<float>(frames->framesCount) : 0;
    // The speed is chosen so that one run fills the blink: 30 frames in 1.5 seconds make 20 a
    // second. Fractions are cut off, so 25 frames in 2 seconds run at 12 and take slightly longer.
    // Without frames the still icon is used.
    return frames ? createFilm(name, static_cast<int>(count / getLineDrawerBlinkStayDuration()), 1) : getIcon(name);
}

// Null for a racer, who gets no extra sprite in front of his winning film.
Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    const auto [reel, row] = cells->current();
    return isRacer(reel, row) ? nullptr : Base::getIconForegroundAnimationSprite(cells);
}

Node* Scene::createBonusAnimation() {
    return createSymbolAnimation(getBonusIconName(), true, getBonusAnimationDuration(),
                                 ResourceProvider::repeatForever);
}

void Scene::showBonusAnimation() {
    shadeRacers(true);
    Base::showBonusAnimation();
    // After the base call, so that cells hidden until then are visible again once the films are
    // gone.
    showAllIcons();
    clearFilms();
}
