/*
 * Drives a line of hints and the sounds of wins and scatters from the callbacks of a round.
 * updateMotivationalHintsWithState is the way in for new hints: it stores the state and puts an
 * action on the hints node, and that action chooses its text by the state when it runs. The
 * scene's start asks for the welcome, a new round for the normal hints, and the win animations for
 * cheers and line texts. Scatter sounds keep a counter of their own, which each new round sets
 * back.
 */
#include "Classes/Games/Shared/MotivationalHintsSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = MotivationalHintsSceneLayer;

// Draws from the indexes in "left" and refills them when they run out. The refill leaves out the
// text drawn last: if three texts came as 2, 0, 1, the next pass holds only 0 and 2. A single text
// stays in, as the remainder below needs at least one entry.
std::string DrawnTexts::draw() {
    if (texts.empty())
        return {};
    if (left.empty()) {
        for (std::size_t text = 0; text < texts.size(); ++text)
            left.push_back(text);
        if (hasDrawn && left.size() > 1)
            std::erase(left, last);
    }
    const auto drawn = left.begin() + static_cast<std::ptrdiff_t>(engine::arc4random() % left.size());
    // Copied before the erase, which makes the iterator invalid.
    last = *drawn;
    hasDrawn = true;
    left.erase(drawn);
    return texts[last];
}

// ---- The hints

std::string Scene::getHint(const char* name) const {
    const auto* text = locator()->getLocalizer()->getString((getZoneName() + std::string(name)).c_str());
    return text ? text->getText() : "";
}

// A number without a text gives an empty hint that is drawn like the others, so the count should
// match the texts that exist.
DrawnTexts Scene::readHints(const char* name, int count) const {
    std::vector<std::string> texts;
    for (int number = 0; number < count; ++number)
        texts.push_back(getHint((name + std::to_string(number)).c_str()));
    return DrawnTexts(texts);
}

std::string Scene::getHintOf(const WinningLine* line) const {
    if (!line || line->getWinValue() <= 0)
        return {};
    const std::string key = getZoneName() + std::string("_MotivationalHintsWinnings_Format");
    auto* scene = const_cast<Scene*>(this);
    return locator()->getLocalizer()->format(
        key.c_str(), line->getPayRule() ? line->getPayRule()->getCString() : "", line->getSequenceCounter(),
        scene->convertToFormatThousandSeparator(line->getWinValue())->getCString());
}

// Runs inside the hint action, so it sees the state of that moment. During free rounds the normal
// state draws from the win hints as well.
std::string Scene::chooseHint(const WinningLine* line) {
    switch (hintsState) {
        case HintsState::Welcome:
            return getHint("_MotivationalHints_Welcome");
        case HintsState::WinningLine:
            return getHintOf(line);
        case HintsState::Normal:
            if (!getGameplayEngine()->isFreeRoundOfAnyKind())
                return normalHints.draw();
            [[fallthrough]];
        default:
            return winHints.draw();
    }
}

// Hides the node, writes the text, waits and shows it again. Only the normal state repeats this:
// with delays of 0.3 and 3 seconds a new hint is drawn every 3.3 seconds, because the closure
// chooses anew on each pass.
engine::Action* Scene::createHintAction(WinningLine* line) {
    // The closure runs after this method has returned, so it holds the line strongly.
    const StrongPointer<WinningLine> shown = line;
    auto* node = getMotivationalHintsNode();
    auto* change = engine::CallClosure::create([this, node, shown] {
        node->setVisible(false);
        if (getMotivationalHintLabel())
            FitLabelWidthWrapper::create(getMotivationalHintLabel())->setString(chooseHint(shown).c_str());
    });
    auto* show = engine::CallClosure::create([this, node] {
        willShowMotivationalHint();
        node->setVisible(true);
    });
    auto* appear =
        engine::Sequence::create({change, engine::DelayTime::create(getMotivationalHintAppearingDelay()), show});
    if (hintsState != HintsState::Normal)
        return appear;
    return engine::Repeat::create(
        engine::Sequence::create({appear, engine::DelayTime::create(getMotivationalHintChangingDelay())}));
}

// A repeated normal state is ignored, so that a new round doesn't cut off the hints already taking
// turns. Any other state starts its text afresh, even if it is the same as before.
void Scene::updateMotivationalHintsWithState(HintsState state, WinningLine* line) {
    auto* node = getMotivationalHintsNode();
    if (!node)
        return;
    // In free rounds on a tablet, all states but a win bring back the info layer and end here with
    // the hints hidden.
    if (isTablet() && getGameplayEngine()->isFreeRoundOfAnyKind()) {
        const bool isCheered = state == HintsState::Win;
        setInfoLayerVisible(!isCheered);
        setMotivationHintsVisible(isCheered);
        if (!isCheered)
            return;
    } else if (state == HintsState::Normal && hintsState == state) {
        return;
    }
    // A repeating action left on the node would go on hiding it and overwriting the new text.
    node->stopAllActions();
    hintsState = state;
    node->runAction(createHintAction(line));
}

// Showing only changes the visibility. Hiding also stops the action and leaves the normal state;
// otherwise the next request for normal hints would be taken for a repetition and ignored.
void Scene::setMotivationHintsVisible(bool visible) {
    auto* node = getMotivationalHintsNode();
    if (!node)
        return;
    if (!visible) {
        node->stopAllActions();
        hintsState = HintsState::Welcome;  // the next round begins them anew
        if (getMotivationalHintLabel())
            getMotivationalHintLabel()->setString("");
    }
    node->setVisible(visible);
}

// ---- The best line of a win

Scene::Tier Scene::getTier(const WinningLine* line) const {
    // High is asked first, so a pay rule that is both high and medium counts as high. Best is
    // never returned here and has to come from an override.
    if (isHighIcon(line->getPayRule()))
        return Tier::High;
    return isMediumIcon(line->getPayRule()) ? Tier::Medium : Tier::Low;
}

const WinningLine* Scene::getHighestWinningLine() const {
    const WinningLine* highest = nullptr;
    for (const auto* line : getWinningLines() ? getWinningLines()->all<WinningLine>() : std::vector<WinningLine*>()) {
        if (getTier(line) == Tier::Best)
            return line;
        // An equal tier replaces the earlier line: Medium, High, High, Low gives the third.
        if (!highest || getTier(line) >= getTier(highest))
            highest = line;
    }
    return highest;
}

std::string Scene::getWinSoundWord(const WinningLine* highest) const {
    switch (highest ? getTier(highest) : Tier::Low) {
        case Tier::Best:
            return highest->getPayRule() ? highest->getPayRule()->getText() : "";
        case Tier::High:
            return "High";
        case Tier::Medium:
            return "Medium";
        default:
            return "Low";
    }
}

// Only the first pass of the animation cheers and sounds. A win without any line leaves the hint
// as it is but still plays the "Low" sound, if there is a format for it.
void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs*) {
    if (iteration != 0 || !getGameplayEngine()->hasWon())
        return;
    const auto* highest = getHighestWinningLine();
    if (highest)
        updateMotivationalHintsWithState(HintsState::Win);
    if (const auto* format = getSoundIconAnimationFormat()) {
        const String sound(engine::formatText(format->getText(), getWinSoundWord(highest).c_str()));
        playSound(&sound, "SOUND_GROUP_WINNING_LINES");
    }
}

void Scene::willAnimateWinningLineWithFrames(int index, int, Pairs*) {
    if (auto* line = getWinningLine(index))
        updateMotivationalHintsWithState(HintsState::WinningLine, line);
}

// ---- Scatters that land

int Scene::takeScatterSoundNumber(int reel) {
    const int needed = getGameplayEngine()->isFreeRoundOfAnyKind() ? 2 : 3;
    if (scatterSoundCounter == 0 && getReelsCount() - reel < needed)
        return 0;
    scatterSoundCounter = std::min(scatterSoundCounter + 1, getScatterIconAppearedSoundsNumber());
    return scatterSoundCounter;
}

void Scene::showLandedScatter(int reel, int row) {
    swellSymbol(reel, row,
                {.factor = {getScatterIconAppearedAnimationScaleX(), getScatterIconAppearedAnimationScaleY()},
                 .seconds = getScatterIconAppearedAnimationActionDuration(),
                 .easingRate = getScatterIconAppearedAnimationActionRate()});
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    if (kind != LotteryKind::Scatter)
        return Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
    const auto* cells = getCoordinates(kind)->selectAllWhereFirstIs(reel);
    for (const auto& [place, row] : *cells)
        showLandedScatter(place, row);
    // Taken once for the reel, however many scatters it holds. An empty reel must not ask, as that
    // would advance the counter.
    const int number = cells->empty() ? 0 : takeScatterSoundNumber(reel);
    if (number == 0 || !sound)
        return;
    const String numbered(engine::formatText(sound->getText(), number));
    playSound(&numbered, spinSounds);
}

// ---- The course of the game

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    Base::doUncommonOperationsAfterSlotMachineStopped();
    locator()->getAudioEngine()->stopGroup(suspenseSounds);
}

int Scene::howMuchInARow() const {
    return hasMegawinTicker() && getGameplayEngine()->hasGotMegaWin() ? 0 : Base::howMuchInARow();
}

// The lists are read once, here; before that draw gives empty texts. Counts of 7 and 5 read the
// numbers 0 to 6 and 0 to 4.
void Scene::createGUI() {
    normalHints = readHints("_MotivationalHints_", getNormalMotivationalHintsCount());
    winHints = readHints("_MotivationalHintsWinnings_", getWinMotivationalHintsCount());
    Base::createGUI();
}

void Scene::updateGUI() {
    Base::updateGUI();
    updateMotivationalHintsWithState(HintsState::Welcome);
}

void Scene::willStartNewRound() {
    updateMotivationalHintsWithState(HintsState::Normal);
    // Back at 0, the counter makes the first scatter of this round pass the lateness test again.
    scatterSoundCounter = 0;
    Base::willStartNewRound();
}

void Scene::didStartFreeRound() {
    Base::didStartFreeRound();
    if (isTablet())
        setMotivationHintsVisible(false);
}

// On tablets this shows the node without starting an action; new text comes with the next change
// of state.
void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    if (isTablet())
        setMotivationHintsVisible(true);
}
