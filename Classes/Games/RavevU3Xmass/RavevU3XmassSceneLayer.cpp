/*
 * Adds sounds, rotating hints and pulsing symbols to the shared game of sevens. Each new round
 * moves the hints on. When symbols win, the frame icons and the scatters are built in different
 * ways but run the same action, made by getIconAnimationAction. The sound methods at the end
 * choose a file from the winning lines or from the number of scatters on the reels.
 */
#include "Classes/Games/RavevU3Xmass/RavevU3XmassSceneLayer.h"

#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = SevensSceneLayer;
using Scene = RavevU3XmassSceneLayer;

// ---- Around the machine

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    playSound("ravevu3Xmass_sfx_game_MerryChristmas.wav");
}

void Scene::startTriggerAnimation() {
    Base::startTriggerAnimation();
    playSound("ravevu3Xmass_sfx_gui_PlayButton.wav");
}

std::span<const char* const> Scene::getEqualizerTimelines() const {
    // Looked up by place, so the order has to stay.
    static constexpr const char* timelines[] = {"Default Timeline", "Regular spin animation", "Win animation"};
    return timelines;
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    showHint();
}

void Scene::showHint() {
    constexpr int roundsOfAHint = 2;
    constexpr float seconds = 0.3f;
    // Shared by all scenes of this kind and kept when one is left, so the hints go on where they
    // stopped.
    static std::size_t round = 0;
    const auto hints = getHintsContainer() ? getHintsContainer()->getChildren()->all<Label>() : std::vector<Label*>();
    // Also the way out when there is no container; further down, an empty list would mean a
    // remainder by zero.
    if (hints.empty())
        return;
    // Each hint stays for two rounds. With three hints a cycle has six: rounds 0 and 1 show hint
    // 0, rounds 2 and 3 hint 1, rounds 4 and 5 hint 2. The remainder keeps the index in range even
    // if the last scene had more hints.
    const std::size_t rounds = roundsOfAHint * hints.size(), shown = round % rounds / roundsOfAHint;
    for (std::size_t i = 0; i < hints.size(); ++i) {
        // A hint already visible is left alone, so it does not fade in again in its second round.
        // Opacity drops to 0 before it is shown, to avoid a flash.
        if (i == shown && !hints[i]->isVisible()) {
            hints[i]->setOpacity(0);
            hints[i]->setVisible(true);
            hints[i]->runAction(engine::FadeIn::create(seconds));
        } else if (i != shown && hints[i]->isVisible()) {
            // Hidden only after the fade, which also lets the test above see it as gone in later
            // rounds.
            hints[i]->runAction(
                engine::Sequence::create({engine::FadeOut::create(seconds), engine::SetVisible::create(false)}));
        }
    }
    round = (round + 1) % rounds;
}

// ---- The round

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    // The first reel gets no extra gap; every later one does.
    return Base::getReelStoppingGapInNonStoppingMode(machine, reel) + (reel > 0 ? getAdditionalReelStoppingGap() : 0);
}

bool Scene::hasMultipleInARowWin() const {
    // Both are needed: a long enough row of wins, and at least one present line of a high icon.
    return howMuchInARow() >= getSufficientSequenceCounterForMultipleInARowWin() &&
           std::ranges::any_of(getWinningLines()->all<WinningLine>(),
                               [this](const WinningLine* line) { return isHighIcon(line->getPayRule()); });
}

// ---- Symbols that win

engine::Action* Scene::getIconAnimationAction(const Node* sprite) const {
    // The duration is split between growing and shrinking, with a rest of 0.1 on top: 0.6 gives
    // 0.3 + 0.1 + 0.3 = 0.7 seconds. The way back ends at the scale the sprite has now, so it must
    // have its final size before this is called.
    const float eachWay = getIconAnimationDuration() / 2;
    return engine::Sequence::create(
        {engine::Ease::create(engine::ScaleBy::create(eachWay, getIconAnimationScale()), engine::easing::out, 2),
         engine::DelayTime::create(0.1f),
         engine::Ease::create(engine::ScaleTo::create(eachWay, {sprite->getScaleX(), sprite->getScaleY()}),
                              engine::easing::in, 2)});
}

engine::Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    auto* sprite = Base::getFrameAnimationIcon(reel, row);
    if (sprite)
        sprite->runAction(getIconAnimationAction(sprite));
    return sprite;
}

Node* Scene::createScatterAnimation() {
    auto* sprite = getIcon(getSymbolName("Scatter"));
    if (!sprite)
        return nullptr;
    // Sized before the action is made, because the action remembers this scale as its end.
    sprite->setSizeScaled(getIconSize());
    sprite->runAction(getIconAnimationAction(sprite));
    return sprite;
}

// ---- Their sounds

String* Scene::getSoundOfLine(const WinningLine* line) const {
    // A wild decides the sound before any comparison of lines.
    if (line->getWithWild())
        return getAudioFileName("sound for ine with wild icon");
    const auto lines = getWinningLines()->all<WinningLine>();
    const auto isAlike = [line](const WinningLine* other) {
        return line->getPayRule() && line->getPayRule()->isEqual(other->getPayRule());
    };
    const auto place = std::ranges::find(lines, line) - lines.begin();
    // Lines that share a pay rule get different sounds, by their place among all winning lines.
    // For lines A, B, A the sounds are 1, 1 and 3: B is alone and takes 1. A line without a pay
    // rule is like no other and takes 1 too.
    return getSoundIconAnimation(std::ranges::count_if(lines, isAlike) > 1 ? static_cast<int>(place) + 1 : 1);
}

String* Scene::getSoundScatterAnimation() const {
    constexpr int fewest = 3;
    const auto scatters = static_cast<int>(getCoordinates(LotteryKind::Scatter)->count());
    if (scatters < fewest)
        return String::create();
    // Three scatters or more than nine take sound 1, four to six sound 2, seven to nine sound 3.
    const int sound = scatters > 9 || scatters == fewest ? 1 : scatters <= 6 ? 2 : 3;
    return String::create(engine::formatText("ravevu3Xmass_sfx_game_iconWin_Scatter_%d.wav", sound));
}
