/*
 * Judges in each frame whether the sounds of a running game are plausible, and answers with a
 * complaint if not. The engine reports each effect to the listener set in the constructor, which
 * records it; listen() then looks for effects that pile up, rounds without any effect, and music
 * that is missing or unwanted. The checks of round and music remember earlier frames and share
 * lastPlace.
 */
#include "Host/Ears.h"

#include <algorithm>

#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"

namespace host {

static engine::SimpleAudioEngine* sounds() {
    return engine::SimpleAudioEngine::sharedEngine();
}

Ears::Ears() {
    sounds()->setListener([this](const std::string& name) {
        constexpr double remembered = 1;
        const double now = engine::Clock::uptime();
        heard.push_back({now, name});
        // The entry just added begins at `now`, so the loop ends there at the latest and the deque
        // is never empty.
        while (heard.front().begin < now - remembered)
            heard.pop_front();
        ++effectsOfRound;
    });
}

Ears::~Ears() {
    // The listener holds `this` and must not outlive it.
    sounds()->setListener(nullptr);
}

std::optional<std::string> Ears::listen(const Hearing& now) {
    if (auto wrong = listenToEffects())
        return wrong;
    // Both are called before either answer is looked at, because both keep state. The round comes
    // first: listenToMusic() overwrites the lastPlace it compares with.
    auto silentRound = listenToRound(now);
    auto silence = listenToMusic(now);
    return silentRound ? silentRound : silence;
}

std::optional<std::string> Ears::listenToEffects() const {
    constexpr double moment = 0.05;
    if (heard.empty())
        return std::nullopt;
    const Effect& last = heard.back();
    // Counts the last effect too: the same name at 2.00, 2.02 and 2.04 seconds makes three, while
    // one at 1.98 is too old.
    const auto together = std::ranges::count_if(
        heard, [&](const Effect& one) { return one.name == last.name && one.begin > last.begin - moment; });
    if (together > 2)
        return last.name + " begins three times at once";
    if (const auto running = sounds()->getEffectsBeyond(0).size(); running > engine::SimpleAudioEngine::mostEffects)
        return engine::format("%d effects sound at once", static_cast<int>(running));
    return std::nullopt;
}

std::optional<std::string> Ears::listenToRound(const Hearing& now) {
    const bool begins = now.isRoundRunning && !wasRoundRunning, ends = !now.isRoundRunning && wasRoundRunning;
    const int effects = effectsOfRound;
    constexpr double refusedAtOnce = 1;  // without a connection the reels hardly move
    const double time = engine::Clock::uptime();
    if (begins) {
        effectsOfRound = 0;
        beginOfRound = time;
    }
    wasRoundRunning = now.isRoundRunning;
    // Silence counts only if the place stayed the same, the round outlasted a second and sounds
    // are switched on.
    if (ends && effects == 0 && now.place == lastPlace && time > beginOfRound + refusedAtOnce &&
        SettingsManager::areSoundsEnabled())
        return "A round was silent in " + now.place;
    return std::nullopt;
}

std::optional<std::string> Ears::listenToMusic(const Hearing& now) {
    constexpr double longestPause = 15;
    const bool isHeard = sounds()->isBackgroundMusicPlaying() && sounds()->getBackgroundMusicVolume() > 0;
    if (isHeard && !SettingsManager::areSoundsEnabled())
        return "There is music, although the player wants silence, in " + now.place;
    const double time = engine::Clock::uptime();
    // The clock restarts as long as silence is in order, so only an unbroken pause in one place
    // adds up: with music last due at 100, the complaint comes from 115 on.
    if (isHeard || !now.hasMusic || !SettingsManager::areSoundsEnabled() || now.place != lastPlace)
        lastMusic = time;
    lastPlace = now.place;
    if (time < lastMusic + longestPause)
        return std::nullopt;
    return "The music doesn't go on in " + now.place;
}

}  // namespace host
