/*
 * Dresses the reels of a sevens game whose wild cards carry multipliers. While the reels turn, it
 * draws random symbols and gives wild ones a multiplier; once a reel has landed, it lays
 * animations over the cells in question and picks one sound for that reel. A null sound name means
 * that nothing landed or no sound is configured, and then the reel stays silent. The rest adjusts
 * the base class: the gap between stopping reels, the sound of a winning line and the clipping of
 * the icons.
 */
#include "Classes/Games/Shared/JackpotSevensSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::String;
using Base = SevensSceneLayer;
using Scene = JackpotSevensSceneLayer;

// ---- Symbols

String* Scene::getRandomIconName(int reel) const {
    // The order matters: the draw below takes the first two outside of scatter rounds and all
    // three within them, so a random X10 turns up in scatter rounds alone.
    static constexpr int multipliers[] = {2, 3, 10};
    auto* name = Base::getRandomIconName(reel);
    return getSymbolName("WildCard")->isEqual(name)
               ? getNameOfMultiplier(
                     name, multipliers[engine::arc4random() % (getGameplayEngine()->isScatterRound() ? 3 : 2)])
               : name;
}

// ---- Symbols that have landed

template <class Value>
String* Scene::getAudioFileNameFor(const char* key, Value value) const {
    // The configured name is itself a format, which takes the reel or the multiplier.
    const auto* format = getAudioFileName(key);
    return format ? String::create(engine::formatText(format->getText(), value)) : nullptr;
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String*) {
    const auto* sound = kind == LotteryKind::WildCard ? showAppearedWildCards(reel) : showAppeared(kind, reel);
    if (!sound)
        return;
    engine::log("soundName... %s", sound->getCString());
    playSound(sound);
}

/// Scatters; all other kinds stand for the jackpot's symbol.
String* Scene::showAppeared(int kind, int reel) {
    // Scatters are looked up by kind and then narrowed to this reel, the jackpot's symbol by its
    // icon name.
    const bool isScatter = kind == LotteryKind::Scatter;
    const auto* cells = isScatter ? getCoordinates(kind)->selectAllWhereFirstIs(reel)
                                  : getCoordinatesForIconWithReel(getSymbolName("Cashback"), reel);
    for (const auto& [place, row] : *cells)
        showOverSymbol(isScatter ? createScatterAppearedAnimation() : createJackpotAppearedAnimation(), place, row);
    if (cells->empty())
        return nullptr;
    return isScatter ? getSoundScatterIconAppeared() : getAudioFileNameFor("sound for jackpot icon", reel);
}

String* Scene::showAppearedWildCards(int reel) {
    long long multiplier = 0;
    const auto* cells = getCoordinatesForIconWithReel(getSymbolName("WildCard"), reel);
    for (const auto& [place, row] : *cells) {
        // With several wild cards on the reel, the last one's multiplier names the sound.
        multiplier = multiplierOf(getLotteryFromTheLastLotteriesReceived(place, row));
        engine::log("rewardValue... %lld", multiplier);
        showOverSymbol(createWildCardAppearedAnimation(multiplier), place, row);
    }
    return cells->empty() ? nullptr : getAudioFileNameFor("sound for wild multiplier icon", multiplier);
}

Node* Scene::createWildCardAppearedAnimation(long long multiplier) {
    static constexpr std::pair<long long, const char*> endings[] = {{2, ""}, {3, "X3"}, {10, "X10"}};
    for (const auto& [value, ending] : endings)
        if (value == multiplier) {
            // The plain picture stands for 2, so its ending is empty. Other values than these
            // three give null.
            auto* sprite = getResourceProvider()->createSprite(engine::formatText(getLandingWildCardFormat(), ending));
            // The size has to be set before the action is made, which reads the sprite's scale as
            // the one to return to.
            sprite->setSizeScaled(getIconSize());
            sprite->runAction(getIconAnimationAction(sprite));
            return sprite;
        }
    return nullptr;
}

engine::Action* Scene::getIconAnimationAction(const Node* sprite) const {
    // Growing and shrinking take this long each, so the sprite is hidden after twice the time.
    const float seconds = getWildIconAppearingAnimationDuration(), factor = getIconAnimationScale();
    return engine::Sequence::create(
        {engine::Ease::create(engine::ScaleBy::create(seconds, factor), engine::easing::out, 2),
         engine::Ease::create(engine::ScaleTo::create(seconds, {sprite->getScaleX(), sprite->getScaleY()}),
                              engine::easing::in, 2),
         engine::FadeOut::create(0)});
}

// ---- The round

float Scene::getReelStoppingGapInNonStoppingMode(Machine*, int reel) const {
    if (reel == 0)
        return 0;
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind() ? 0.2f : 0.3f;
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return line->getWithWild() ? getSoundWildCardAnimation() : Base::getSoundOfLine(line);
}

void Scene::configureLayers() {
    Base::configureLayers();
    getIconLayer()->setClipsToBounds(true);
}
