/*
 * Plays a dragon's dance before the reels stop whenever the spin's answer brings a feature.
 * stopRoundAnimation() starts the dance and puts off the base's own stop until it is over. Then
 * either the dragon runs along its lines while each stopping reel shows its winning symbols, or a
 * round action turns mystery coins into symbols. The flag dragonDances holds from the start of the
 * dance until the next round begins, and stop() and slotMachineReelStopped() depend on it. The
 * rest adjusts scatters, win updates and the free rounds label.
 */
#include "Classes/Games/DarudorErudeve/DarudorErudeveSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DarudorErudeveSceneLayer;

static const String mystery("Mystery");

// ---- What the dragon brings

bool Scene::hasGot(const char* feature) const {
    // An engine, answer or data that is not there yet counts as no feature, so this can be asked
    // at any time in a round.
    const auto* spin = getGameplayEngine() ? getGameplayEngine()->getActiveCallback() : nullptr;
    const auto* data = spin ? spin->getData() : nullptr;
    return data && String(feature).isEqual(data->getRivivUzEdovedoRewardType());
}

/// The numbers of the lines that it runs along.
static std::vector<int> linesOfDragon(const GameplayEngine* engine, int linesCount) {
    // Relies on an answer with data, so both callers ask for the feature first. Numbers outside 1
    // to linesCount are dropped: with 40 lines, 1 and 40 stay while 0 and 41 go.
    std::vector<int> lines;
    if (const auto* numbers = engine->getActiveCallback()->getData()->getBoardWinLineIndexes())
        for (const auto* number : *numbers)
            if (const int line = StringUtils::getInt(number, 0); line >= 1 && line <= linesCount)
                lines.push_back(line);
    return lines;
}

// ---- Its dance

void Scene::willStartNewRound() {
    // Cleared before the base starts the round, so that a stop() from here on is the base's again.
    dragonDances = false;
    Base::willStartNewRound();
    // Dragons still on their way go, and symbols hidden under winning animations come back, as
    // showWinningSymbolsOfLine() doesn't restore them itself.
    getFeatureAnimationsLayer()->removeAllChildren();
    showAllIcons();
}

void Scene::stopRoundAnimation() {
    // Line sounds stay off from here until didHandleFreeRoundsSummary() turns them on again.
    if (getGameplayEngine()->isLastFreeRoundOfAnyKind())
        playLineSounds = false;
    if (!hasGotAnyRivivUzEdovedoFeature())
        return Base::stopRoundAnimation();
    // From now on stop() merely disables the button, and a click made earlier is forgotten too.
    dragonDances = true;
    setStopClicked(false);
    float seconds = 0;
    // All timelines start together, but the last node alone sets the wait, so the dragon must stay
    // at the end of the list: lengths of 2, 1.5 and 4 give 4 seconds. Without the dragon's node
    // the wait is 0.
    for (Node* node : {getFeatureBlinkBackgroundCCB(), getReelsFadeCCB(), getMysteryFeatureDragonCCB()})
        seconds = node ? CCBUtils::runTimeline(node, "Default Timeline") : 0;
    playDragonSoundsWithMappedDelays(hasGotMysterySymbolsFeature());
    scheduleOnce(&Scene::callSuperStopRoundAnimation, seconds);
}

void Scene::callSuperStopRoundAnimation(float) {
    // The dragon sets off before the base stops the reels, so it is already under way when
    // slotMachineReelStopped() adds the symbols.
    if (hasGot5InRowFeature())
        show5InRowDragonAnimation();
    Base::stopRoundAnimation();
}

void Scene::stop() {
    if (!dragonDances)
        return Base::stop();
    if (getControlBar())
        getControlBar()->setStopButtonDisabled();
}

void Scene::playDragonSoundsWithMappedDelays(bool withoutFliesIntoView) const {
    // The table is keyed by the sound's own text. Without a table nothing is played; a sound that
    // it doesn't list starts at once.
    const auto* delays = getDragonSoundsDelays();
    if (!delays)
        return;
    for (const String* sound :
         {getFeatureScreenFlashesSound(), getDragonDancesAcrossScreenSound(), getDragonFliesIntoScreenSound(),
          getDragonRoarsSound(), withoutFliesIntoView ? nullptr : getDragonFliesIntoViewSound()})
        if (sound) {
            const auto* delay = delays->get<String>(sound->getText());
            playSound(sound, "SOUND_GROUP_DEFAULT", delay ? delay->floatValue() : 0);
        }
}

// ---- Along the lines

/// Some lines borrow the film of another one, which may lie so many rows higher.
static std::pair<int, int> filmOfLine(int line) {
    switch (line) {
        case 17:
            return {13, 0};
        case 18:
            return {14, 0};
        case 21:
            return {22, -1};
        case 22:
            return {21, 1};
        case 37:
            return {40, 0};
        case 39:
            return {38, 0};
        default:
            return {line, 0};
    }
}

float Scene::show5InRowDragonAnimation() {
    const auto* frames = getFrameDataForLottery(String::create("5InRowFormat"), false);
    const auto lines = linesOfDragon(getGameplayEngine(), getLinesCount());
    if (!frames || lines.empty())
        return 0;
    for (const int line : lines)
        showDragonOnLine(line, *frames);
    // The dragons share one frame count, so one length holds for all: 60 frames at 30 a second
    // take 2 seconds. The lower limit of 1 prevents a division by zero.
    return static_cast<float>(frames->framesCount) / static_cast<float>(std::max(get5InRowDragonAnimationFPS(), 1));
}

void Scene::showDragonOnLine(int line, const IconAnimationAssociationData& frames) {
    const auto [film, rows] = filmOfLine(line);
    const engine::Size size = getSlotMachineSize();
    // The film number goes in twice, and "%05d" takes the third place as plain text. The result is
    // thus a format again, to be filled with the frame number, as the next sprite does with 0.
    const std::string format = engine::formatText(frames.framePathFormat->getText(), film, film, "%05d");
    const int framesPerSecond = std::max(get5InRowDragonAnimationFPS(), 1);
    auto* dragon = getResourceProvider()->createSprite(engine::formatText(format, 0));
    dragon->setSizeScaled(size);
    dragon->setPosition(size.width / 2, size.height / 2 + static_cast<float>(rows) * getCellSize().height);
    dragon->runAction(Sequence::create(
        {getResourceProvider()->createFilmRound({.framePathFormat = format,
                                                 .framesCount = frames.framesCount,
                                                 .framesPerSecond = static_cast<float>(framesPerSecond),
                                                 .firstFrame = 0}),
         engine::RemoveSelf::create()}));
    getFeatureAnimationsLayer()->addChild(dragon);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    // The flag keeps this to rounds in which the dragon has danced. Each reel adds its own symbols
    // as it stops.
    if (dragonDances && hasGot5InRowFeature())
        for (const int line : linesOfDragon(getGameplayEngine(), getLinesCount()))
            showWinningSymbolsOfLine(line, reel);
}

void Scene::showWinningSymbolsOfLine(int number, int reel) {
    const auto* lines = getWinningLines();
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>()) {
        const auto* cells = line->getLineIndex() == number ? getCoordinates(line) : nullptr;
        if (!cells)
            continue;
        // Pairs are reel and row, so this picks the line's cells on the reel that has just
        // stopped.
        for (const auto& [place, row] : *cells->selectAllWhereFirstIs(reel)) {
            auto* symbol = getFrameAnimationIcon(place, row);
            symbol->setPosition(getIconPosition(place, row));
            getLotteryAppearedAnimationLayer()->addChild(symbol);
            // The still symbol stays for the length of the delay and is hidden after the animation
            // has begun.
            symbol->runDelayedAction(
                engine::CallClosure::create([this, place, row] { hideSymbolUnderAnimation(place, row); }),
                get5InRowDragonHideContainerDelay());
        }
    }
}

// ---- Coins turn into symbols

Scene::RoundActions Scene::getRoundActions() {
    // Without the feature the action takes 0 seconds. Otherwise the music event goes out at once,
    // while the coins wait for their start delay.
    return {{"RivivUzEdovedo", [this] {
                 if (!hasGotMysterySymbolsFeature())
                     return 0.0f;
                 scheduleOnce(&Scene::runMysteryFeatureAnimation, getMysteryFeatureStartDelay());
                 bgMusic_SendEvent(String::create("HideMusic"));
                 return getMysteryFeatureAnimationDuration();
             }}};
}

// In seconds. Both turnCoin() and the moment of the final reveal count with them, so they must
// stay shared.
static constexpr float coinVanishes = 1, symbolAppears = 1;

void Scene::runMysteryFeatureAnimation(float) {
    const auto* frames = getFrameDataForLottery(&mystery, false);
    const auto* cells = getDisguisedCells();
    if (!frames || cells->empty())
        return;
    const float turning =
        static_cast<float>(frames->framesCount) / static_cast<float>(std::max(getMysteryCoinAnimationFPS(), 1));
    for (const auto& [reel, row] : *cells)
        turnCoin(reel, row, *frames, turning);
    // The real symbols return when their animated doubles have reached full size: 30 frames at 15
    // a second turn for 2 seconds, so the reveal comes after 2 + 1 + 1 = 4.
    revealSymbolsLater(cells, turning + coinVanishes + symbolAppears);
    playSound(getTurningMysteryCoinSound());
}

// Three sprites take turns in one place: the turning film, a still coin that vanishes, and the
// symbol from the answer that grows. All are added at once and timed by delays, so their order
// rests on the sums of these.
void Scene::turnCoin(int reel, int row, const IconAnimationAssociationData& frames, float seconds) {
    const auto show = [&](Sprite* sprite, engine::Size size) {
        sprite->setSizeScaled(size);
        sprite->setPosition(getIconPosition(reel, row));
        getLotteryAppearedAnimationLayer()->addChild(sprite);
    };
    // Waits, then fades and scales at the same time. The last number of the easing is the
    // customary overshoot of the "back" curves.
    const auto change = [&](Sprite* sprite, float delay, float duration, engine::PerAxis scale, float opacity,
                            engine::easing::Curve curve) {
        auto* scaling = engine::Ease::create(engine::ScaleTo::create(duration, scale), curve, 1.70158f);
        sprite->runAction(Sequence::create(
            {DelayTime::create(delay), engine::Spawn::create({engine::FadeTo::create(duration, opacity), scaling})}));
    };
    hideSymbolUnderAnimation(reel, row);

    auto* turning =
        getResourceProvider()->createFilm({.framePathFormat = frames.framePathFormat,
                                           .framesCount = frames.framesCount,
                                           .framesPerSecond = static_cast<float>(getMysteryCoinAnimationFPS()),
                                           .firstFrame = 0,
                                           .repeats = false});
    show(turning, getAnimatedIconSize());
    // The film goes at the moment when the still coin becomes visible, so that the place isn't
    // left empty.
    turning->runDelayedAction(engine::RemoveSelf::create(), seconds);

    auto* coin = getIcon(&mystery, true, 1);
    show(coin, getIconSize());
    coin->setVisible(false);
    coin->runDelayedAction(engine::SetVisible::create(true), seconds);
    // The curve swells the coin a little before it shrinks to nothing. It isn't removed here but
    // stays in the layer, unseen, until that is cleared.
    change(coin, seconds, coinVanishes, 0, 0, engine::easing::backIn);

    auto* symbol = getIcon(getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row)));
    show(symbol, getIconSize());
    // Must be read before the scale is set to 0, since it is the size that the symbol grows back
    // to.
    const engine::PerAxis size{symbol->getScaleX(), symbol->getScaleY()};
    symbol->setScale(0);
    symbol->setOpacity(0);
    change(symbol, seconds + coinVanishes, symbolAppears, size, 255, engine::easing::backOut);
}

// ---- Scatters

std::vector<Scene::LandedSymbol> Scene::getLandedSymbols() const {
    // Without animation frames the name is null, but the sound remains.
    const bool isAnimated = getFrameDataForLottery(getScatterIconName(), true) != nullptr;
    return {{isAnimated ? getScatterIconName() : nullptr, getSoundScatterIconAppearedBouncing()}};
}

void Scene::showLandedSymbol(const String* name, int reel, int row) {
    constexpr float seconds = 0.5f;
    Node* cell = getContainerNode(reel, row);
    auto* animation = cell ? createSymbolAnimation(name, true, seconds, 1) : nullptr;
    if (!animation)
        return;
    animation->setPosition(cell->getContentSize().width / 2, cell->getContentSize().height / 2);
    animation->runDelayedAction(engine::RemoveSelf::create(), seconds);
    // A child of the cell and not of an animation layer, so it moves along with the cell.
    cell->addChild(animation, 1);
}

Node* Scene::createScatterAnimation() {
    return createSymbolAnimation(getScatterIconName(), true, getScatterAnimationDuration() / 2, 2);
}

// ---- The win

Sprite* Scene::getLine(const WinningLine* line) {
    const float half = getCellSize().width / 2;
    return drawLine(line, {.inset = half, .beyond = half});
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    // Clears what turnCoin() and showWinningSymbolsOfLine() have left, so that it doesn't lie with
    // the animations of the winning lines.
    getLotteryAppearedAnimationLayer()->removeAllChildren();
}

void Scene::animateWinUpdate() {
    if (getGameplayEngine()->isFreeRoundOfAnyKind() || shouldNextRoundBeAnyKindOfFreeOrAutoplayRound())
        Base::animateWinUpdate();
    else
        animateWinUpdateLater();
}

// ---- Free rounds

void Scene::showFreeRoundsInfo() {
    constexpr float half = 0.3f;
    auto* label = getInfoLabel();
    // The base writes the new text at once. The old one is kept to be put back, so that the change
    // can happen in the middle of the flip.
    const std::string before = label ? label->getString() : "";
    Base::showFreeRoundsInfo();
    if (!label || getGameplayEngine()->isFirstRound())
        return;
    const std::string text = label->getString();
    // An interrupted flip may have left the label upside down, with a negative scale, so the sign
    // is dropped.
    const float width = label->getScaleX(), height = std::abs(label->getScaleY());
    label->setString(before);
    label->stopAllActions();
    // The label turns over within 0.3 seconds, takes the new text while upside down, and turns
    // back in another 0.3.
    label->runAction(Sequence::create({engine::ScaleTo::create(half, engine::PerAxis{width, -height}),
                                       engine::CallClosure::create([label, text] { label->setString(text); }),
                                       engine::ScaleTo::create(half, engine::PerAxis{width, height})}));
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    constexpr float untilReelsSpin = 1;
    // The base learns of the closed popup a second late, through closeScatterWelcome(), so
    // whatever it starts then waits as well.
    scheduleOnce(&Scene::closeScatterWelcome, untilReelsSpin);
}

void Scene::closeScatterWelcome(float) {
    Base::scatterRoundsWelcomePopupDidClose();
}

void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    Base::didHandleFreeRoundsSummary(hasShareCheckbox);
    // Ends the silence that stopRoundAnimation() began in the last free round.
    playLineSounds = true;
}
