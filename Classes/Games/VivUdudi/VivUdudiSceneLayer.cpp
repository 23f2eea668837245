/*
 * Plays a wheel game in which five arrows stop at slices and up to five more can follow. The
 * slices are read once from the pay table, and closures keep pointers to them, so that list must
 * not change afterwards. A round runs from didStartNewRound through stopRoundAnimation to
 * allPointersStopped, then through extra arrows and factors to finishRound, mostly as a chain of
 * delayed closures. Its shared state is the dials of the result, the selected mark of each slice,
 * which decides what stays bright, and winSum, which holds what the popup has counted so far.
 */
#include "Classes/Games/VivUdudi/VivUdudiSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/VivUdudi/VivUdudiMegaWinPopupLayer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::DelayTime;
using engine::FadeIn;
using engine::FadeOut;
using engine::FadeTo;
using engine::Label;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::Repeat;
using engine::RotateBy;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = QuellarGameSceneLayer;
using Scene = VivUdudiSceneLayer;

/// In the layout. Of the rows that is the first one's.
namespace tags {
// Pictures and values are the first of a row: the slice at place 3 has the picture 104 and the
// value 204. The lamp is looked up inside a slice's picture, so its number can't be confused with
// a value.
constexpr int wheel = 100, pictures = 101, values = 201, lamp = 203;
// Title and amount are looked up inside the popup, so they may share numbers with the values on
// the wheel.
constexpr int winPopup = 200, winTitle = 201, winAmount = 202;
// Ten of each are used, 301 to 310 and 321 to 330, and an arrow and its count label have the same
// index.
constexpr int arrows = 301, countLabels = 321;
constexpr int freeSpins = 2024, extraWin = 2025, hostess = 10000, host = 10001;
}  // namespace tags

// The first five arrows take part in each round; the others appear only when there are extra
// dials.
static constexpr std::size_t arrowsCount = 5, mostArrows = 10;
// These two are recognised by the name of the slice, not by its kind.
static constexpr const char *doubling = "VivUdudiSlice08", *fiveTimes = "VivUdudiSlice09";

static ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

// Free rounds count as fast play even if the player hasn't switched it on.
bool Scene::isFastPlay() const {
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind();
}

void Scene::runLater(float delay, std::function<void()> action) {
    // The closure belongs to this scene and runs after the delay, so what it captures has to last
    // until then.
    runDelayedAction(engine::CallClosure::create(std::move(action)), delay);
}

// ---- The board

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

Node* Scene::getWheel() const {
    return find(tags::wheel);
}

void Scene::createGUI() {
    Base::createGUI();
    createSlices();
    std::vector<Node*> arrows;
    // All ten arrows may be in the layout, but only the first five are shown and handed to the
    // wheel. The rest are placed later by placeExtraArrows.
    for (std::size_t index = 0; index < mostArrows; ++index)
        if (auto* arrow = find<Sprite>(tags::arrows + static_cast<int>(index))) {
            arrow->setVisible(index < arrowsCount);
            if (index < arrowsCount)
                arrows.push_back(arrow);
        }
    wheel = PointerWheel::create(getWheel(), arrows, this);
    // There may be no wheel, so its other uses check for it too.
    if (wheel)
        addChild(wheel);
    for (const int tag : {tags::winPopup, tags::freeSpins, tags::extraWin})
        setChildByTagVisible(getContentNode(), tag, false);
    // Lets the title and the amount fade along with the popup, whose own opacity is all that the
    // popup code changes.
    if (Node* popup = find(tags::winPopup))
        NodeUtils::enableCascadeOpacityInTree(popup, true);
    startHosts();
    playSound("vivududi_welcome.wav");
}

void Scene::createSlices() {
    // Without data or a wheel the table counts as empty, and the list of slices stays empty too.
    const auto* data = getGameplay()->getGameplayData();
    const auto* table = data && getWheel() ? data->getPayTable() : nullptr;
    int place = 0;
    for (const auto* item : table ? table->all<PayTableItem>() : std::vector<PayTableItem*>()) {
        auto* picture = engine::cast<Sprite>(getWheel()->getChildByTag(tags::pictures + place));
        // An item that is skipped doesn't use up a place, so the next one tries the same picture.
        // The place moves on only with the value label below.
        if (!picture || !item->getItem() || !item->getName())
            continue;
        Slice slice{.kind = item->getItem()->getText(),
                    .name = item->getName()->getText(),
                    .multiplier = static_cast<int>(item->getValue()),
                    .picture = picture};
        // The shade lies above the effect, 300 over 200. An effect is therefore seen clearly only
        // after the shade has been lifted.
        slice.effect = addCover(picture, "lightItem/effectsLight_00.png", 200);
        slice.shade = addCover(picture, "itemFading.png", 300);
        slice.value = engine::cast<Label>(getWheel()->getChildByTag(tags::values + place++));
        slices.push_back(slice);
    }
}

/// Exactly over the slice, and hidden.
Sprite* Scene::addCover(const Sprite* picture, const char* frame, int zOrder) {
    // The cover has the same parent, anchor, place, angle and scale as the picture, so it stays on
    // the slice while the wheel turns.
    auto* cover = pictures()->createSprite(frame);
    cover->setAnchorPoint(picture->getAnchorPoint());
    cover->setPosition(picture->getPosition());
    cover->setRotation(picture->getRotation());
    cover->setScale(picture->getScale());
    cover->setVisible(false);
    getWheel()->addChild(cover, zOrder);
    return cover;
}

void Scene::startHosts() const {
    if (Node* host = find(tags::host))
        host->runAction(pictures()->createFilmAction({"host/Man_%04d.png", 62}));
    if (Node* hostess = find(tags::hostess))
        hostess->runAction(pictures()->createFilmAction({"hostess/Girl_%04d.png", 70}));
}

void Scene::onEnter() {
    Base::onEnter();
    updateBet();
    updateTotalBet();
    bars->updateBalance();
    updateFastPlay();
    updateAutoPlay();
}

/// The values stand one digit below the other, smaller ones where there are many.
void Scene::updateBet() {
    // The first entry whose limit isn't below the length decides: 7 characters exceed 6 but not
    // 10, so they get size 19. The last limit is far above what a 64-bit number can need, so an
    // entry is always found.
    static constexpr std::pair<std::size_t, float> sizes[] = {{6, 27}, {10, 19}, {12, 16}, {14, 14}, {99, 12}};
    Base::updateBet();
    for (const auto& slice : slices)
        if (slice.kind == "Multiplier" && slice.value) {
            const double value = getGameplayEngine()->getCurrentBet() * slice.multiplier;
            const auto* text = StringUtils::formatColumnStringSeparator(static_cast<unsigned long long>(value), "-");
            // A column of n characters has n - 1 breaks between them: 13 in the text gives (13 +
            // 1) / 2 = 7.
            const auto length = (text->getText().size() + 1) / 2;  // without the line breaks
            slice.value->setString(text->getCString());
            slice.value->setFontSize(
                std::ranges::find_if(sizes, [=](const auto& size) { return length <= size.first; })->second);
        }
}

// ---- The spin

void Scene::didStartNewRound() {
    // Clears what the last round has left on the slices, arrows, labels and lamps before the wheel
    // turns again. The dials are dropped as well, so no arrow finds a slice until the new result
    // is there.
    Base::didStartNewRound();
    // An even counter gives track 1 and an odd one track 2, so the music alternates from round to
    // round.
    getBackgroundMusicChannel()->play(
        String::createWithFormat("vivududi_background_music_%lld.mp3", roundCounter++ % 2 + 1));
    // The old sound is stopped before its handle is overwritten, as it couldn't be stopped through
    // spinSound afterwards.
    stopSpinSound();
    spinSound = locator()->getAudioEngine()->playSoundEffectGroup("vivududi_spin.wav", 1, 1, true);
    winSum = 0;
    const String nothing("0");
    getControlBar()->updateWin(&nothing);
    hideWinPopup();
    dials = nullptr;
    for (auto& slice : slices) {
        slice.isSelected = false;
        setShaded(slice, false);
        clearEffect(slice);
    }
    // Extra arrows are hidden again, while the first five stay. Count labels are hidden for all
    // ten.
    for (int index = 0; index < static_cast<int>(mostArrows); ++index) {
        if (index >= static_cast<int>(arrowsCount))
            setChildByTagVisible(getContentNode(), tags::arrows + index, false);
        setChildByTagVisible(getContentNode(), tags::countLabels + index, false);
    }
    stopLamps();
    // Speed grows with the factor and times shrink with it: a factor of 2 gives a speed of 412 and
    // a braking time of 1.25 seconds. It must not be 0, since it divides.
    const float factor = getAccelerationCoefficient();
    if (wheel)
        wheel->spin({.speed = (204 + factor) * factor,
                     .leastSpin = 0.88f,
                     .brakingTurn = 204,
                     .brakingTime = 2.5f / factor,
                     .signDistance = 14.5f,
                     .homeTime = 0.8f / factor,
                     .homeDistance = 3,
                     .pointerSpeed = 0,
                     .aim = PointerWheel::Motion::Aim::WhileBraking,
                     .aimGap = 0.1f,
                     .aimSpeed = 360,
                     .shortestAim = 1,
                     .longestAim = 1,
                     .firstHome = -6,
                     .spinsAtOnce = true});
}

void Scene::play() {
    playSound("vivududi_spin_button.wav");
    Base::play();
}

// The result is read into the dials first, because the places are looked up through them. An arrow
// whose dial matches no slice gets an empty place, so the list keeps one entry for each arrow.
void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    const auto* spin = getGameplayEngine()->getActiveCallback();
    dials = spin ? spin->getDials() : nullptr;
    std::vector<std::optional<float>> places;
    for (std::size_t index = 0; index < arrowsCount; ++index) {
        const auto* slice = findSlice(getDial(index));
        places.push_back(slice ? std::optional(slice->picture->getRotation()) : std::nullopt);
    }
    // Without a wheel nothing would report that the pointers have stopped, so the round goes on
    // from here directly.
    if (wheel)
        wheel->stopAt(std::move(places));
    else
        allPointersStopped();
}

void Scene::stopSpinSound() {
    locator()->getAudioEngine()->stopSoundEffect(spinSound);
}

// Wheel and sound are stopped here because the usual way to stop them, braking, doesn't happen in
// a round that is given up.
void Scene::giveUpRound() {
    if (wheel)
        wheel->stop();
    stopSpinSound();
    Base::giveUpRound();
}

void Scene::pointerWheelBrakes() {
    stopSpinSound();
    playSound("vivududi_spin_end.wav");
}

/// Where several arrows point at one slice, their number stands there.
void Scene::pointerStopped(int index) {
    static constexpr int frames[] = {29, 29, 28, 29, 29};
    // Extra arrows share the films and sounds of the first five: index 7 gives 2, hence film 3
    // with 28 frames and the sound of dial 3.
    const auto number = static_cast<std::size_t>(index) % arrowsCount;
    auto* arrow = find<Sprite>(tags::arrows + index);
    if (!arrow)
        return;
    const auto name = "arrow/effectsArrow" + std::to_string(number + 1) + "_%02d.png";
    arrow->runAction(pictures()->createFilmRound(
        {.framePathFormat = name, .framesCount = frames[number], .framesPerSecond = 1 / 0.0225f, .firstFrame = 0}));
    playSound(("vivududi_dial_" + std::to_string(number + 1) + ".wav").c_str());
    const auto* slice = findSlice(getDial(static_cast<std::size_t>(index)));
    int count = 0;
    // Counts the dials from the first up to this one that name the same slice. A dial without a
    // slice leaves the count at 0, and no label is shown.
    for (std::size_t dial = 0; slice && dial <= static_cast<std::size_t>(index); ++dial)
        count += findSlice(getDial(dial)) == slice;
    if (auto* label = find(tags::countLabels + index); label && count > 1) {
        // Only the latest label stays. If arrows 0, 2 and 3 point at one slice, arrow 2 shows X2,
        // then arrow 3 hides that and shows X3.
        for (int earlier = 0; earlier < index; ++earlier)
            if (findSlice(getDial(static_cast<std::size_t>(earlier))) == slice)
                setChildByTagVisible(getContentNode(), tags::countLabels + earlier, false);
        engine::cast<Label>(label->getChildByTag(1))->setString("X" + std::to_string(count));
        // The label takes its angle from the arrow, so the arrow must already have its final
        // rotation.
        label->setRotation(arrow->getRotation());
        label->setVisible(true);
    }
}

// ---- Slices

const GameLottery* Scene::getDial(std::size_t index) const {
    // Null until stopRoundAnimation has taken over the dials. findSlice accepts that null and
    // finds nothing.
    return dials ? dials->at<GameLottery>(index) : nullptr;
}

Scene::Slice* Scene::findSlice(const GameLottery* dial) {
    // Dials and slices are matched by name alone. The pointer leads into the list itself, so marks
    // set through it are kept.
    const auto found = std::ranges::find_if(slices, [&](const Slice& slice) {
        return dial && dial->getName() && dial->getName()->getText() == slice.name;
    });
    return found == slices.end() ? nullptr : &*found;
}

Scene::Slice* Scene::findSelected(std::string_view kind) {
    // If several slices of one kind are selected, the first in the order of the wheel is taken.
    const auto found =
        std::ranges::find_if(slices, [=](const Slice& slice) { return slice.isSelected && slice.kind == kind; });
    return found == slices.end() ? nullptr : &*found;
}

std::vector<Scene::Slice*> Scene::getSelected() {
    std::vector<Slice*> selected;
    for (auto& slice : slices)
        if (slice.isSelected)
            selected.push_back(&slice);
    return selected;
}

void Scene::setShaded(const Slice& slice, bool shaded) {
    slice.shade->setVisible(shaded);
}

void Scene::clearEffect(const Slice& slice) {
    // The actions go first, since a running film or blinking would change the effect again.
    // Blinking may have left it transparent, so the opacity is restored for the next film.
    slice.effect->stopAllActions();
    slice.effect->setOpacity(255);
    slice.effect->setVisible(false);
}

void Scene::play(const Slice& slice, const Film& effect, Afterwards afterwards) {
    clearEffect(slice);
    slice.effect->setVisible(true);
    // With Clear the effect hides itself when its film is over, so the film must not repeat
    // forever. Otherwise it stays until clearEffect is called.
    slice.effect->runAction(Sequence::create(
        {pictures()->createFilmAction(effect), afterwards == Afterwards::Clear ? SetVisible::create(false) : nullptr}));
}

void Scene::light(const Slice& slice) {
    setShaded(slice, false);
    play(slice,
         {.framePathFormat = "lightItem/effectsLight_%02d.png",
          .framesCount = 39,
          .framesPerSecond = 16,
          .firstFrame = 0,
          .repeats = false},
         Afterwards::Clear);
}

template <class Action>
void Scene::goRound(const Slice& start, float secondsPerSlice, Action action) {
    // The index comes from the distance to the start of the list, so the first slice must be an
    // element of it and not a copy.
    const auto count = slices.size(), first = static_cast<std::size_t>(&start - slices.data());
    for (std::size_t step = 0; step < count; ++step) {
        // The remainder leads past the end back to the beginning: with 20 slices and a start at 18
        // the order is 18, 19, 0, 1. The action receives the element itself, so callers may keep a
        // reference to it.
        Slice* slice = &slices[(first + step) % count];
        runLater(static_cast<float>(step) * secondsPerSlice, [=] { action(*slice); });
    }
}

// ---- The wheel stands

void Scene::allPointersStopped() {
    // Decides how the round goes on once the first five arrows stand. A strike ends it without a
    // win popup; otherwise multipliers are lit and counted, and the specials follow.
    constexpr float forEachLight = 0.5f, forStrikes = 0.75f;
    getBackgroundMusicChannel()->stop();
    // All marks are set before anything is shaded, because the loops after this one go by them.
    for (std::size_t index = 0; index < arrowsCount; ++index)
        if (Slice* slice = findSlice(getDial(index)))
            slice->isSelected = true;
    bool isStruck = false;
    int lights = 0;
    for (const auto& slice : slices) {
        // At first all slices but a selected strike are shaded. Multipliers get their light back
        // just below, and the others in their own animations.
        setShaded(slice, !slice.isSelected || slice.kind != "Strike");
        if (slice.isSelected && slice.kind == "Strike") {
            play(slice, {.framePathFormat = "strike/animItemStrike_%02d.png",
                         .framesCount = 18,
                         .framesPerSecond = 1 / 0.09f,
                         .firstFrame = 0});
            isStruck = true;
        }
    }
    if (isStruck)
        return runLater(forStrikes / getAccelerationCoefficient(), [this] { finishRound(); });
    for (const auto* slice : getSelected())
        if (slice->kind == "Multiplier") {
            light(*slice);
            ++lights;
        }
    if (lights > 0)
        playSound("vivududi_regular_win.wav");
    // Each lit slice gives the player half a second, so three of them delay the specials by 1.5
    // seconds. A slice hit by two arrows counts once here, but its win counts for both dials.
    runLater(forEachLight * static_cast<float>(lights), [this] { animateSpecials(); });
    showOrAnimateWinPopup(getWinOfDials(0, arrowsCount));
}

void Scene::animateSpecials() {
    // Extra arrows appear 3.3 seconds after their animation begins, 0.8 until the fire and 2.5
    // until they are seen. The 4.3 leave one second for their win.
    constexpr float untilExtraWinIsOver = 4.3f, untilFactorsAreOver = 2;
    const Slice* extra = findSelected("ExtraWin");
    if (extra)
        animateExtraWin(*extra);
    // The factors are looked up only when the delay is over, since an extra arrow may have
    // selected such a slice in the meantime.
    runLater(extra ? untilExtraWinIsOver : 0,
             [this] { runLater(animateFactors() ? untilFactorsAreOver : 0, [this] { endRoundWithoutStrike(); }); });
}

void Scene::endRoundWithoutStrike() {
    // Bonus and scatter use the same effect sprites for their own show, so there the slices don't
    // blink.
    if (!getGameplayEngine()->hasGotBonus() && !getGameplayEngine()->hasGotScatter())
        blinkSelected();
    finishRound();
}

void Scene::blinkSelected() {
    constexpr float pause = 0.5f, fade = 0.2f;
    for (const auto* slice : getSelected()) {
        clearEffect(*slice);
        setShaded(*slice, false);
        slice->effect->setDisplayFrameName("qw_outline.png");
        // clearEffect has made the effect opaque, so it is set to transparent afterwards for the
        // first pause. One cycle takes 1.4 seconds and repeats until the effect is cleared.
        slice->effect->setOpacity(0);
        slice->effect->setVisible(true);
        slice->effect->runAction(Repeat::create(Sequence::create(
            {DelayTime::create(pause), FadeTo::create(fade, 255), DelayTime::create(pause), FadeTo::create(fade, 0)})));
    }
}

/// The player sees a lost round for a moment before the next one begins by itself.
void Scene::finishRound() {
    constexpr float moment = 0.7f, soon = 0.01f;
    const auto* engine = getGameplayEngine();
    // Only a lost round that is followed by another one gets the longer moment, 0.7 seconds or
    // half of that at a factor of 2. In all other cases the base class continues almost at once.
    const bool isFollowed = engine->isFreeRoundOfAnyKind() || engine->isAutoplayEnabled();
    const bool isLost = engine->getActiveCallback() && !engine->hasGotBonus() && engine->getWinValue() == 0;
    runLater(isFollowed && isLost ? moment / getAccelerationCoefficient() : soon,
             [this] { didFinishStoppingRoundAnimation(); });
}

// ---- More arrows

/// Fire goes round the wheel.
static constexpr const char* fire = "fireItem/effectsFire_%02d.png";

void Scene::animateExtraWin(const Slice& slice) {
    constexpr float untilFire = 0.8f, fireStep = 0.025f, labelStays = 2.5f;
    const auto* format = locator()->getLocalizer()->getString("vivududi_extra_win_label_format");
    playSound("vivududi_extra_win.wav");
    setShaded(slice, false);
    // The film would take two seconds, but after 0.8 the fire round begins with this very slice
    // and replaces it.
    play(slice, {.framePathFormat = fire,
                 .framesCount = 25,
                 .framesPerSecond = 25,
                 .firstFrame = 0,
                 .repeats = false,
                 .times = 2});
    if (format)
        showLabel(tags::extraWin, engine::formatText(format->getText(), slice.multiplier), labelStays);
    runLater(untilFire, [this, start = &slice] {
        playSound("vivududi_extra_crazy.wav");
        goRound(*start, fireStep, [this](const Slice& burning) {
            // As long as the film of 25 frames at 0.1225 seconds each, about 3.06 seconds.
            constexpr float burnt = 25 * 0.35f * 0.35f;
            setShaded(burning, false);
            play(burning,
                 {.framePathFormat = fire,
                  .framesCount = 25,
                  .framesPerSecond = 1 / 0.1225f,
                  .firstFrame = 0,
                  .repeats = false},
                 Afterwards::Clear);
            // The mark is read when the fire is out, not when it begins. Extra arrows have set
            // theirs after 2.5 seconds, so a slice that they hit stays bright.
            runLater(burnt, [&burning] { setShaded(burning, !burning.isSelected); });
        });
        placeExtraArrows();
    });
}

void Scene::placeExtraArrows() {
    constexpr float untilTheyAreSeen = 2.5f;
    // Dials beyond the fifth belong to extra arrows. With seven dials the indexes 5 and 6 are
    // placed; with five or fewer there are none.
    const std::size_t count = std::min<std::size_t>(dials ? dials->count() : 0, mostArrows);
    for (std::size_t index = arrowsCount; index < count; ++index)
        runLater(untilTheyAreSeen, [this, index] {
            auto* arrow = find(tags::arrows + static_cast<int>(index));
            if (Slice* slice = findSlice(getDial(index))) {
                slice->isSelected = true;
                light(*slice);
                // The picture's angle counts within the wheel, so the angle at which the wheel
                // stands is added to point the arrow at it.
                if (arrow)
                    arrow->setRotation(getWheel()->getRotation() + slice->picture->getRotation());
            }
            if (arrow)
                arrow->setVisible(true);
            // Comes after the rotation, because the count label copies the arrow's angle.
            pointerStopped(static_cast<int>(index));
        });
    runLater(untilTheyAreSeen, [this] {
        playSound("vivududi_regular_win.wav");
        // Only the extra dials are added, since the popup has already counted the first five.
        showOrAnimateWinPopup(getWinOfDials(arrowsCount, mostArrows));
    });
}

// ---- Slices that multiply the win

bool Scene::animateFactors() {
    // 14 frames at 16 and 29 at 100 per second take 0.875 + 0.29 = 1.165 seconds. The blinking
    // light goes and the win is counted when the film ends.
    constexpr float untilCounted = 14 * 0.25f * 0.25f + 29 * 0.1f * 0.1f;
    bool isAny = false;
    for (const auto* slice : getSelected()) {
        const bool isDoubling = slice->name == doubling;
        if (!isDoubling && slice->name != fiveTimes)
            continue;
        const char* frames = isDoubling ? "X2/effectsX2_%02d.png" : "X5/effectsX5_%02d.png";
        setShaded(*slice, false);
        clearEffect(*slice);
        slice->effect->setVisible(true);
        // This cover lies at 100, below the effect at 200, so it shines from behind the digits.
        Sprite* light = addCover(slice->picture, "blink/effectsBlink_00.png", 100);
        light->setVisible(true);
        light->runAction(pictures()->createFilmAction({.framePathFormat = "blink/effectsBlink_%02d.png",
                                                       .framesCount = 19,
                                                       .framesPerSecond = 1 / 0.09f,
                                                       .firstFrame = 0}));
        light->runDelayedAction(engine::RemoveSelf::create(), untilCounted);
        slice->effect->runAction(Sequence::create(
            {pictures()->createFilmRound(
                 {.framePathFormat = frames, .framesCount = 14, .framesPerSecond = 16, .firstFrame = 0}),
             pictures()->createFilmRound(
                 {.framePathFormat = frames, .framesCount = 29, .framesPerSecond = 100, .firstFrame = 14}),
             SetVisible::create(false)}));
        isAny = true;
    }
    if (isAny) {
        playSound("vivududi_multiplier.wav");
        runLater(untilCounted, [this] {
            // The dials alone don't contain the factor. If 10 has been counted and the result says
            // 50, the popup now adds the remaining 40.
            showOrAnimateWinPopup(getWinRest());
            animateWinStars();
        });
    }
    // Tells animateSpecials whether it has to wait for this animation.
    return isAny;
}

void Scene::animateWinStars() {
    constexpr int count = 20, uppermost = std::numeric_limits<int>::max();
    const engine::Size size = getContentSize();
    const Point middle{size.width / 2, size.height / 2};
    for (int index = 0; index < count; ++index) {
        auto* star = pictures()->createSprite("vivududi_star.png");
        // The picture is first scaled to 0.15 of the scene's height and then varied: a draw of 0.3
        // gives 0.8 of that, or 0.12. The lower limit of 1 avoids a division by zero.
        const float scale = 0.15f * size.height / std::max(star->getContentSize().height, 1.0f) *
                            (0.5f + MathUtils::getRandomFloatNumber(0.8f, count));
        const Point way = MathUtils::getRandomCirclePoint(0.1f * size.height, MathUtils::kDefaultRandomizerPrecision);
        star->setScale(scale);
        star->setOpacity(0);
        star->setRotation(MathUtils::getRandomFloatNumber(360, count));
        star->setPosition(middle + way);
        addChild(star, uppermost);
        // A star moves from 0.1 to 0.4 of the height away from the middle. Its fading takes 0.2 +
        // 0.6 + 0.2 seconds, as long as the move, so it is transparent when it is removed.
        star->runAction(Sequence::create(
            {Spawn::create({MoveTo::create(1, middle + way * 4), RotateBy::create(1, 300),
                            Sequence::create({FadeIn::create(0.2f), DelayTime::create(0.6f), FadeOut::create(0.2f)})}),
             engine::RemoveSelf::create()}));
    }
}

// ---- The win

double Scene::getWinOfDials(std::size_t from, std::size_t to) const {
    double sum = 0;
    // Goes by dials and not by slices, so a slice hit twice pays twice: dials of 5, 5 and 10 at a
    // bet of 2 give 40.
    for (std::size_t index = from; index < to; ++index)
        if (const auto* dial = getDial(index); dial && dial->isMultiplier())
            sum += dial->getRewardValue();
    return sum * getGameplayEngine()->getCurrentBet();
}

/// What the server has paid, and the popup hasn't counted yet.
double Scene::getWinRest() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getWinValue() - winSum : 0;
}

void Scene::showOrAnimateWinPopup(double win) {
    constexpr float half = 0.3f, counting = 1.5f, large = 1.2f, small = 0.8f;
    Node* popup = find(tags::winPopup);
    // Without a win a hidden popup stays hidden, but a visible one swells once more.
    if (!popup || (win == 0 && !winPopupVisible))
        return;
    // A fade from hideWinPopup may still be running and would hide the popup at its end.
    popup->stopAllActions();
    // Only the first win of a round opens the popup and starts its title; later ones swell it and
    // count on.
    if (!std::exchange(winPopupVisible, true)) {
        popup->setVisible(true);
        popup->setScale(small);
        popup->runAction(FadeIn::create(half));
        if (Node* title = popup->getChildByTag(tags::winTitle))
            title->runAction(pictures()->createFilmAction({"win/%02d.png", 50, 30}));
    }
    popup->runAction(Sequence::create({ScaleTo::create(half, large), ScaleTo::create(half, 1)}));
    if (Node* amount = popup->getChildByTag(tags::winAmount)) {
        amount->stopAllActions();
        // The count begins at the old sum, so winSum is raised only after the animation has been
        // created.
        amount->runAction(createIncreaseNumberAnimation(winSum, win, counting));
    }
    winSum += win;
}

void Scene::hideWinPopup() {
    constexpr float fade = 0.5f;
    // The flag is set only where a popup was found, so the lookup below needs no check of its own.
    if (!std::exchange(winPopupVisible, false))
        return;
    Node* popup = find(tags::winPopup);
    popup->stopAllActions();
    if (Node* title = popup->getChildByTag(tags::winTitle))
        title->stopAllActions();
    popup->runAction(Sequence::create({FadeOut::create(fade), SetVisible::create(false)}));
}

void Scene::animateWinUpdate() {
    Base::animateWinUpdate();
    // Usually little or nothing is left when the dials have been counted. With a rest of 0 the
    // popup just swells.
    showOrAnimateWinPopup(getWinRest());
    runLamps();
}

static Sprite* findLamp(const Sprite* picture) {
    return engine::cast<Sprite>(picture->getChildByTag(tags::lamp));
}

/// A light goes round the rim.
void Scene::runLamps() const {
    constexpr int frames = 10;
    constexpr float perFrame = 0.35f * 0.35f;
    for (std::size_t slice = 0; slice < slices.size(); ++slice) {
        auto* lamp = findLamp(slices[slice].picture);
        if (!lamp)
            continue;
        auto* steps = engine::Array::create();
        for (int frame = 0; frame < frames; ++frame) {
            // Each lamp runs through the same ten frames but begins one later than its neighbour:
            // slice 3 with frame 3, slice 12 with frame 2. This makes the light seem to travel.
            const int shown = (static_cast<int>(slice) + frame) % frames;
            steps->addObject(pictures()->createFilmRound({.framePathFormat = "dot/effectsDot_%02d.png",
                                                          .framesCount = 1,
                                                          .framesPerSecond = 1 / perFrame,
                                                          .firstFrame = shown}));
        }
        // A loop from an earlier call is stopped first, or two loops would change the same lamp.
        lamp->stopAllActions();
        lamp->runAction(Repeat::create(Sequence::create(steps)));
    }
}

void Scene::stopLamps() const {
    // Held by a strong pointer, since the sprite has no parent and its frame is needed for all
    // lamps.
    const StrongPointer<Sprite> dark = pictures()->createSprite("dot/effectsDot_00.png");
    for (const auto& slice : slices)
        if (auto* lamp = findLamp(slice.picture)) {
            lamp->stopAllActions();
            lamp->setDisplayFrame(dark->getDisplayFrame());
        }
}

bool Scene::hasMultipleInARowWin() const {
    const auto isSelected = [this](const auto& matches) {
        return std::ranges::any_of(slices, [&](const Slice& slice) { return slice.isSelected && matches(slice); });
    };
    // A strike cancels this win even if the slice that multiplies by five has been hit too.
    return isSelected([](const Slice& slice) { return slice.name == fiveTimes; }) &&
           !isSelected([](const Slice& slice) { return slice.kind == "Strike"; });
}

void Scene::showMultipleInARowWinPopup() {
    if (const auto* spin = getGameplayEngine()->getActiveCallback())
        showTicker(TickerEvent::multipleInARow(spin->getWinValue()), String::create("VivUdudiMult5Publish"), nullptr);
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // Other sizes get null, as this game has only the mega popup.
    return size == WinSize::Mega
               ? PictureWinPopupLayer::create(vivUdudiMegaWin, getGameplayEngine()->getTotalWinValue(),
                                              getConfiguration(), this)
               : nullptr;
}

// ---- The bonus: all slices turn into it, and a safe opens

void Scene::showBonusAnimation() {
    constexpr float untilWave = 0.8f, untilSafe = 1;
    const Slice* slice = findSelected("Bonus");
    // Without a selected bonus slice the round must still go on, so the animation counts as
    // finished.
    if (!slice)
        return didFinishBonusAnimation();
    playSound("vivududi_bonus_catch.wav");
    setShaded(*slice, false);
    play(*slice, {.framePathFormat = fire, .framesCount = 25, .framesPerSecond = 25, .firstFrame = 0});
    // The fire repeats until the wave reaches this slice, which is at once, because the wave
    // begins with it. The safe appears 1.8 seconds after the start.
    runLater(untilWave, [this, slice] {
        turnAllInto(*slice, 0);
        runLater(untilSafe, [this] { showSafe(); });
    });
}

/// One after the other, for so many seconds; 0 is until the next round.
void Scene::turnAllInto(const Slice& slice, float seconds) {
    constexpr float each = 1 / 25.0f;
    // The frame is taken once and copied into the closure, so all slices show the picture of this
    // one.
    goRound(slice, each, [this, frame = slice.picture->getDisplayFrame(), seconds](const Slice& turned) {
        clearEffect(turned);
        setShaded(turned, false);
        turned.effect->setDisplayFrame(frame);
        turned.effect->setVisible(true);
        // Each slice is restored after its own delay, so the pictures vanish in the order in which
        // they came.
        if (seconds > 0)
            runLater(seconds, [&turned] {
                clearEffect(turned);
                setShaded(turned, !turned.isSelected);
            });
    });
}

/// It comes down from above.
void Scene::showSafe() {
    constexpr int aboveTheWheel = 5;
    // The safe falls for 0.6 seconds, opens for 0.5 with five frames at 10 per second, stays for
    // 2.5 and fades for 0.5. The bonus animation ends after these 4.1 seconds.
    constexpr float part = 0.62f, falling = 0.6f, opening = 0.5f, stay = 2.5f, leaving = 0.5f;
    const engine::Size size = getContentSize();
    // Safe, coins and title all belong to this layer, so removing it clears them together. It
    // starts one height above the scene and moves down.
    bonusAnimationLayer = Node::create();
    bonusAnimationLayer->setContentSize(size);
    bonusAnimationLayer->setPosition(0, size.height);
    addChild(bonusAnimationLayer, aboveTheWheel);
    auto* safe = pictures()->createSprite("safe/1.png");
    safe->setSizeScaled(part * size.height, part * size.height);
    safe->setPosition(size.width / 2, size.height / 2);
    bonusAnimationLayer->addChild(safe);
    bonusAnimationLayer->runAction(MoveTo::create(falling, {0, 0}));
    safe->runAction(Sequence::create({DelayTime::create(falling), pictures()->createFilmRound({"safe/%01d.png", 5, 10}),
                                      DelayTime::create(stay), FadeOut::create(leaving)}));
    runLater(falling, [] { playSound("vivududi_bonus_catch_safe_coin.wav"); });
    runLater(falling + opening, [this] {
        burstCoins();
        showBonusTitle();
    });
    runLater(falling + opening + stay + leaving, [this] { didFinishBonusAnimation(); });
}

void Scene::burstCoins() {
    constexpr int count = 16;
    // The last of the 16 coins starts after 1.41 seconds and flies for one. It is gone before the
    // layer is removed, three seconds after the burst.
    constexpr float gap = 0.09375f, part = 0.12f;
    const engine::Size size = getContentSize();
    const Point middle{size.width / 2, size.height / 2};
    for (int index = 0; index < count; ++index) {
        auto* coin = pictures()->createFilm({"coin/%02d.png", 10, 15});
        const float x = middle.x + size.height * (0.5f - MathUtils::getRandomFloatNumber(1, 100));
        const float top = middle.y + size.height * MathUtils::getRandomFloatNumber(0.2f, 100);
        coin->setSizeScaled(part * size.height, part * size.height);
        coin->setPosition(middle);
        coin->setVisible(false);
        bonusAnimationLayer->addChild(coin);
        coin->runAction(
            Sequence::create({DelayTime::create(gap * static_cast<float>(index)), SetVisible::create(true),
                              engine::BezierTo::create(1, {{x, top}, {x, middle.y}, {x, middle.y - size.height}}),
                              engine::RemoveSelf::create()}));
    }
}

void Scene::showBonusTitle() {
    // Growing and leaving take three seconds, the same as stay and leaving of the safe, so both
    // end together.
    constexpr float growing = 2, leaving = 1, rise = 0.12f;
    const engine::Size size = getContentSize();
    const float height = 0.17f * size.height;
    auto* title =
        Label::createWithFontDefinition(locator()->getLocalizer()->format("vivududi_bonus").c_str(),
                                        {.fontName = "ZaviZora.rir",
                                         .fontSize = height,
                                         .fillColor = {255, 238, 67},
                                         .stroke = {.enabled = true, .color = {162, 42, 80}, .size = 0.05f * height}});
    title->setPosition(size.width / 2, size.height / 2);
    title->setScale(0.25f);
    bonusAnimationLayer->addChild(title, 1);
    title->runAction(Sequence::create(
        {Spawn::create({ScaleTo::create(growing, 1), engine::MoveBy::create(growing, {0, rise * size.height})}),
         FadeOut::create(leaving)}));
}

void Scene::didFinishBonusAnimation() {
    // The member is emptied before the layer goes. When no safe was shown it is null already, and
    // only the base class is called.
    if (const auto layer = std::exchange(bonusAnimationLayer, nullptr))
        layer->removeFromParent();
    Base::didFinishBonusAnimation();
}

void Scene::onEnterTransitionDidFinish() {
    const auto* round = getGameplay()->getCurrentRound();
    // After a completed bonus its win is shown in the popup. The slices are shaded first, because
    // blinkSelected lifts the shade from the selected ones again.
    if (round && round->getBonusCompleted()) {
        showOrAnimateWinPopup(getGameplayEngine()->getBonusWinValue());
        for (const auto& slice : slices)
            setShaded(slice, !slice.isSelected);
        blinkSelected();
    }
    Base::onEnterTransitionDidFinish();
}

// ---- Free rounds

/// Grows, stays and bursts.
void Scene::showLabel(int tag, const std::string& text, float stay) {
    constexpr float seconds = 0.25f, large = 3;
    auto* label = find<Label>(tag);
    if (!label)
        return;
    label->setString(text);
    // An earlier run may be unfinished or have left the label large and transparent, so actions,
    // opacity and scale are all reset.
    label->stopAllActions();
    label->setVisible(true);
    label->setOpacity(255);
    label->setScale(0);
    label->runAction(Sequence::create({ScaleTo::create(seconds, 1), DelayTime::create(stay),
                                       Spawn::create({ScaleTo::create(seconds, large), FadeOut::create(seconds)}),
                                       SetVisible::create(false)}));
}

void Scene::showScatterAnimation() {
    // The label comes at 2.8 seconds and takes 0.25 + 1 + 0.25, so it is over at 4.3, exactly when
    // the scatter animation ends.
    constexpr float untilWave = 0.8f, waveStays = 1.02f, untilLabel = 2, labelStays = 1, untilTheEnd = 1.5f;
    const Slice* slice = findSelected("Scatter");
    // As with the bonus, a missing slice must not hold up the round.
    if (!slice)
        return didFinishScatterAnimation();
    playSound("vivududi_scatter_catch.wav");
    setShaded(*slice, false);
    play(*slice, {.framePathFormat = fire, .framesCount = 25, .framesPerSecond = 25, .firstFrame = 0});
    runLater(untilWave, [this, slice] { turnAllInto(*slice, waveStays); });
    runLater(untilWave + untilLabel, [this] {
        // The result is read when the label appears, and without it or the text the label is left
        // out. The end of the animation doesn't depend on it.
        const auto* spin = getGameplayEngine()->getActiveCallback();
        const auto* format = locator()->getLocalizer()->getString("vivududi_free_spins_label_format");
        if (spin && format)
            showLabel(tags::freeSpins, engine::formatText(format->getText(), spin->getScatterFreeGames()), labelStays);
    });
    runLater(untilWave + untilLabel + untilTheEnd, [this] { didFinishScatterAnimation(); });
}

void Scene::showFreeRoundsSummary() {
    if (getGameplay()->getFreeRoundsWinSum() == 0)
        return didHandleFreeRoundsSummary(false);  // there is nothing to tell
    playSound("vivududi_scatter_summary.wav");
    Base::showFreeRoundsSummary();
}
