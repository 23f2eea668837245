/*
 * Runs a race beside the slot machine, with one rider per reel, driven by the counts in the
 * player's zone data. moveRiders compares these counts with previousProgress, moves the riders
 * step by step and announces arrivals. finishedRiders lists them in order of arrival, so its
 * length at that moment is the newcomer's place. createGUI has to make the announcer before
 * arrivals can be heard, and initTrack has to create the riders before moveRiders or setReelBG can
 * act on them. For a new race, the counts and the list of arrivals are reset by separate methods.
 */
#include "Classes/Games/ZeridavOveve/DerbyRace.h"

#include <algorithm>
#include <numbers>

#include "Classes/Games/ZeridavOveve/ZeridavOveveSceneLayer.h"
#include "Classes/Games/ZeridavOveve/ZeridavOveveTrack.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;
using engine::Point;
using engine::String;
namespace track = ZeridavOveveTrackControllerNamespace;

DerbyRace::DerbyRace(ConfigurableSlotMachineBasedSceneLayer* scene, ZeridavOveveSceneLayer& game)
    : ConfiguredPart(scene), game(game) {}

// ---- What the server says

/// Also before the first round.
PlayerZoneData* DerbyRace::getRaceData() const {
    const auto* zone = game.getGameplayEngine()->getPlayerZone();
    return zone ? zone->getPlayerZoneData() : nullptr;
}

DerbyRace::Progress DerbyRace::getProgressionIndicators() const {
    const auto* data = getRaceData();
    const auto* counts = data ? data->getReelIndicatorsProgression() : nullptr;
    Progress progress;
    // There is one entry per reel, and a missing count is 0. Counts are capped at the maximum, so
    // 12 of 10 becomes 10, but negative ones pass unchanged because moveRiders reads them as
    // arrivals.
    for (int rider = 0; rider < game.getReelsCount(); ++rider) {
        const auto* count = counts ? counts->objectAtIndex(static_cast<std::size_t>(rider)) : nullptr;
        progress.push_back(
            std::min<long long>(count ? StringUtils::getInt(count, 0) : 0, getReelIndicatorsProgressionMaxAmount()));
    }
    return progress;
}

int DerbyRace::getPlayerReelIndicator() const {
    const auto* data = getRaceData();
    return data ? data->getPlayerReelIndicator() : 0;
}

int DerbyRace::playerTakenPlace() const {
    const auto* data = getRaceData();
    return data ? data->getPlayerProgressionEndStatus() : 0;
}

long long DerbyRace::getCrossRoundMultiplier() const {
    const auto* data = getRaceData();
    // At least 1, so that multiplying by it never wipes out or reverses a win.
    return data ? std::max(data->getCrossRoundMultiplier(), 1) : 1;
}

static const ZoneData* dataOf(const Gameplay* gameplay) {
    return gameplay->getGameZone() ? gameplay->getGameZone()->getZoneData() : nullptr;
}

int DerbyRace::getReelIndicatorsProgressionMaxAmount() const {
    const auto* data = dataOf(game.getGameplay());
    return data ? data->getReelIndicatorsProgressionMaxAmount() : 0;
}

int DerbyRace::getReelIndicatorsProgressionEndSection() const {
    const auto* data = dataOf(game.getGameplay());
    return data ? data->getReelIndicatorsProgressionEndSection() : 0;
}

void DerbyRace::resetProgressionIndicatorsForStart() {
    auto* zeros = engine::Array::create();
    for (int rider = 0; rider < game.getReelsCount(); ++rider)
        zeros->addObject(engine::Integer::create(0));
    // The zeros go into the zone data itself, so the next getProgressionIndicators reads them
    // until other counts are stored there.
    if (auto* data = getRaceData())
        data->setReelIndicatorsProgression(zeros);
    // Filling keeps the size, so moveRiders still regards the earlier progress as known.
    // progressReset keeps it from counting the player's rider as arrived again before the next
    // round starts.
    std::ranges::fill(previousProgress, 0);
    progressReset = true;
}

// ---- The track

void DerbyRace::createGUI() {
    // This node shows nothing; it carries the delayed announcements, so stopping its actions
    // cancels them all.
    auto* node = Node::create();
    game.getGameLayer()->addChild(node);
    announcer = node;
    if (getSlotMachineBackgroundLayer()) {
        getSlotMachineBackgroundLayer()->setPosition(game.getSlotMachinePosition());
        getSlotMachineBackgroundLayer()->setContentSize(game.getSlotMachineSize());
    }
}

void DerbyRace::didStartNewRound() {
    progressReset = false;
}

Point DerbyRace::getTrackPosition() const {
    const engine::Size machine = game.getSlotMachineSize();
    // On tablets the track is centred on the slot machine, on phones on a point of its own.
    return game.isTablet() ? game.getSlotMachinePosition() + Point{machine.width / 2, machine.height / 2}
                           : getTrackCenterPosition();
}

void DerbyRace::initTrack() {
    constexpr int order = 5;
    constexpr engine::Size size{200, 200};
    engine::log("\nReelIndicatorsProgressionMaxAmount = %d\n", getReelIndicatorsProgressionMaxAmount());
    engine::log("PlayerReelIndicator = %d\n", getPlayerReelIndicator());
    engine::log("ReelIndicatorsProgressionEndSection = %d\n", getReelIndicatorsProgressionEndSection());
    // The old riders leave the scene first, so the track can be set up repeatedly without doubling
    // them.
    for (const auto& rider : riders)
        if (rider)
            rider->removeFromParent();
    riders.clear();
    for (int number = 0; number < game.getReelsCount(); ++number) {
        auto* rider = Node::create();
        rider->setContentSize(size);
        rider->setAnchorPoint(0.5f, 0.5f);
        rider->setTag(number + 1);
        // Without a picture name the rider is an empty node that still moves along the track.
        if (const auto* name = game.colored(getColoredRiderNameFormat(), number)) {
            auto* picture = game.getResourceProvider()->createSprite(name->getText());
            picture->setPosition(size.width / 2, size.height / 2);
            picture->setSizeScaled(getColoredRiderScaledSize());
            rider->addChild(picture, 2);
        }
        game.getGameLayer()->addChild(rider, order);
        riders.emplace_back(rider);
    }
}

/// Somewhere between the start and the finish.
void DerbyRace::place(Node* rider, std::size_t number, float progress) const {
    // This is -180 / pi: it turns radians into degrees and flips the direction, so a heading of pi
    // / 2 becomes -90.
    constexpr float degrees = -57.29578f;
    const engine::Size machine = game.getSlotMachineSize(), more = getAdditionalSizeForSlotMachine();
    const float width = game.isTablet() ? machine.width + more.width : getTrackWidth();
    const float height = game.isTablet() ? machine.height + more.height : getTrackHeight();
    const float radius = getTrackCornerRadius(), start = getRaceStartRelativeDistance();
    // Lanes count from 1, so with a spacing of 10 the riders run at 10, 20, 30 and so on.
    const float lane = getRadialDistanceBetweenRiders().width * static_cast<float>(number + 1);
    // Adds the straight sides and a full circle for the four corners: 400 by 200 with a radius of
    // 100 gives about 1828. The lane doesn't enter, so riders with equal progress are at the same
    // distance.
    const float length = 2 * (width + height + radius * std::numbers::pi_v<float>);
    // Start and finish are fractions of that length. With 0.1 and 0.9, a progress of 0.5 lies at
    // 0.5 of the track, about 914 of 1828.
    const float distance = length * (start + (getRaceFinishRelativeDistance() - start) * progress);
    const auto point = (game.isTablet() ? track::f : track::f_phone)(distance, width, height, radius, lane);
    rider->setPosition(getTrackPosition() + Point{point.x, point.y});
    rider->setRotation(point.heading * degrees);
}

void DerbyRace::moveRiders() {
    const int most = getReelIndicatorsProgressionMaxAmount();
    Progress progress = getProgressionIndicators();
    // Sizes differ as long as no earlier progress has been stored. Then the riders are put in
    // place without running and without announcements.
    const bool isKnown = previousProgress.size() == progress.size();
    placeSoundDelay = 0;
    for (std::size_t number = 0; number < std::min(progress.size(), riders.size()); ++number) {
        const int rider = static_cast<int>(number);
        // When the race is over, the player's rider counts as arrived even if his count isn't
        // negative, unless the counts have just been reset.
        const bool hasEndedRace = isEndOfRace() && rider == getPlayerReelIndicator() && !progressReset;
        if ((progress[number] < 0 || hasEndedRace) &&
            std::ranges::find(finishedRiders, rider) == finishedRiders.end()) {
            // He must be in the list before announce is called, because announce takes his place
            // from its length.
            finishedRiders.push_back(rider);
            if (isKnown) {  // nobody knows in which order the others came in
                announce(rider, placeSoundDelay);
                // Riders who arrive together are announced one after another. The sum remains in
                // placeSoundDelay after the loop.
                placeSoundDelay += getRaceWinSoundDelay();
            }
        }
        // A negative count marks an arrival and becomes the full distance: with a maximum of 10,
        // -1 turns into 10.
        if (progress[number] < 0)
            progress[number] = most;
        Node* node = riders[number];
        if (!node)
            continue;
        const auto partOf = [most](long long steps) {
            // With no known maximum the riders stay at the start instead of dividing by zero.
            return most > 0 ? static_cast<float>(steps) / static_cast<float>(most) : 0;
        };
        // A run from an earlier call may still be going and would compete with the new one over
        // the position.
        node->stopAllActions();
        if (!isKnown || previousProgress[number] >= progress[number]) {
            place(node, number, partOf(progress[number]));
            continue;
        }
        auto* steps = engine::Array::create();
        // Beginning at the old step puts a rider whose run was cut short back on a known spot.
        // From 2 to 5 of 10 he is placed at 0.2, 0.3, 0.4 and 0.5, with a pause after each.
        for (long long step = previousProgress[number]; step <= progress[number]; ++step) {
            steps->addObject(
                engine::CallClosure::create([this, node, number, part = partOf(step)] { place(node, number, part); }));
            steps->addObject(engine::DelayTime::create(getDelayBetweenMovings()));
        }
        node->runAction(engine::Sequence::create(steps));
    }
    // Stored with arrivals already turned into the maximum, so a rider who has arrived doesn't run
    // again on the next call.
    previousProgress = progress;
}

// ---- Who reaches the finish

void DerbyRace::playSoundOf(const String* format, int number) {
    if (!format)
        return;
    const String name(engine::formatText(format->getText(), number));
    QuellarGameSceneLayer::playSound(&name);
}

void DerbyRace::announce(int rider, float delay) {
    constexpr float untilPlace = 1.15f;
    // Taken now and captured by value, since more riders may join the list before the delayed call
    // runs.
    const int place = static_cast<int>(finishedRiders.size());
    if (!announcer)
        return;
    // The horse's name comes first and the place 1.15 later: a delay of 2 means 2 and 3.15. Riders
    // count from 0, sound names from 1.
    announcer->runDelayedAction(
        engine::CallClosure::create([this, rider] { playSoundOf(getSoundHorseNameFormat(), rider + 1); }), delay);
    announcer->runDelayedAction(engine::CallClosure::create([this, rider, place] { showPlace(rider, place); }),
                                delay + untilPlace);
}

void DerbyRace::showPlace(int rider, int place) {
    playSoundOf(getSoundHorseWinFormat(), place);
    // Markers are tagged with the place, and the colour of the rider's reel names the timeline to
    // run on it. The sound above plays even without a marker.
    Node* marker = getRiderPlacesContainer() ? getRiderPlacesContainer()->getChildByTag(place) : nullptr;
    const auto* color = game.getColorsToReelsAssociation()->at<String>(static_cast<std::size_t>(rider));
    if (!marker || !color)
        return;
    if (auto* label = engine::cast<engine::Label>(NodeUtils::getChildByTagPath(marker, getRiderPlaceLabelTagPath())))
        label->setString(engine::formatText("%d", place));
    CCBUtils::runTimeline(marker, color->getCString());
}

void DerbyRace::resetRasetWonIndicators() {
    // Announcements still waiting would otherwise bring up markers after they have been hidden.
    if (announcer)
        announcer->stopAllActions();
    // Places run from 1 to the number of arrivals, so the list may be cleared only after this
    // loop. The next arrival is then first again.
    for (std::size_t place = 1; place <= finishedRiders.size() && getRiderPlacesContainer(); ++place)
        if (Node* marker = getRiderPlacesContainer()->getChildByTag(static_cast<int>(place)))
            CCBUtils::runTimeline(marker, "hide");
    finishedRiders.clear();
}

// ---- The player's rider

void DerbyRace::setReelBG(int rider) {
    constexpr int glowsTag = 32, glowTag = 523, glowFrames = 30, glowFramesPerSecond = 60;
    constexpr int orderOfPlayers = 4, orderOfOthers = 5;
    if (rider < 0 || static_cast<std::size_t>(rider) >= riders.size())
        return;
    // The background is tagged with its rider, so finding that tag means it is already in place
    // and needn't be rebuilt.
    if (Node* layer = getSlotMachineBackgroundLayer(); layer && !layer->getChildByTag(rider)) {
        const engine::Rect rect = game.getReelRect(rider);
        layer->removeAllChildren();
        if (const auto* name = game.colored(getColoredReelBGNameFormat(), rider)) {
            auto* background = game.getResourceProvider()->createSprite(name->getText());
            background->setAnchorPoint(0, 0);
            background->setPosition(rect.origin);
            background->setSizeScaled(rect.size);
            layer->addChild(background, 0, rider);
        }
        // These glows are tagged from 1, whereas riders count from 0.
        if (const Node* glows = game.getLayerGame()->getChildByTag(glowsTag))
            for (auto* glow : glows->getChildren()->all<Node>())
                glow->setVisible(glow->getTag() == rider + 1);
    }
    for (const auto& node : riders) {
        const bool isPlayers = node == riders[static_cast<std::size_t>(rider)];
        // A rider who already has his glow is left alone, so its film doesn't start over on each
        // call.
        if (!node || (isPlayers && node->getChildByTag(glowTag)))
            continue;
        node->setZOrder(isPlayers ? orderOfPlayers : orderOfOthers);
        // Takes the glow away from a rider who was the player's before.
        if (Node* old = node->getChildByTag(glowTag))
            old->removeFromParent();
        if (!isPlayers || !getSelectedRiderGlowFrameFormat())
            continue;
        auto* glow = game.getResourceProvider()->createFilm({.framePathFormat = getSelectedRiderGlowFrameFormat(),
                                                             .framesCount = glowFrames,
                                                             .framesPerSecond = glowFramesPerSecond,
                                                             .firstFrame = 0});
        glow->setSizeScaled(getSelectedRiderGlowScaledSize());
        glow->setRotation(90);
        glow->setAnchorPoint(getSelectedRiderGlowAnchorPoint());
        glow->setPosition(node->getContentSize().width / 2, node->getContentSize().height / 2);
        // Order 1 puts the glow behind the rider's picture, which initTrack adds at order 2.
        node->addChild(glow, 1, glowTag);
    }
}
