/*
 * Runs the game's rounds on a field of five by five. For each state with wins, animateWinningLines
 * lights the lines one after another and books each on the card, then destroyMatchedItems bursts
 * the marked diamonds and asks for the next state. These steps are chained by timers, whose
 * lengths are divided by the play divisor, so that they keep their order at any speed. Scatter and
 * bonus have fixed times and end in a callback that lets the game go on. The card and the glow are
 * optional parts of the layout.
 */
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodeSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/DoroduveDizerode/DiamondPayLineSprite.h"
#include "Classes/Games/DoroduveDizerode/DiamondSprite.h"
#include "Classes/Games/DoroduveDizerode/DiamondsWinLinesCardSprite.h"
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodeMegaWinPopupLayer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::FadeTo;
using engine::Node;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Sprite;
using Base = MatrixGameSceneLayer;
using Scene = DoroduveDizerodeSceneLayer;

/// In the game's layer.
enum Tag { CardBackground = 567, CardLines = 568, ScatterGlow = 571 };

static constexpr float cellsPerSide = 5;

// ---- The field

MatrixItemSprite* Scene::createItemSpriteWithName(engine::String* name, const Size& cellSize) {
    // The casts in lightUp and destroyMatchedItems rely on the items being of this type.
    return DiamondSprite::createWithName(name, cellSize, getConfiguration());
}

MatrixPayLineSprite* Scene::createPayLineSprite(Sprite* line) {
    // lightUp casts to this type without a check.
    return DiamondPayLineSprite::createWithLineSprite(line);
}

Size Scene::getItemsCellSizeFromGameField(const Sprite* field) const {
    // The cells share nine tenths of the field: 180 each on a field of 1000.
    constexpr float filled = 0.9f;
    return field->getContentSize() * (filled / cellsPerSide);
}

engine::Point Scene::getItemsStartPointFromGameField(const Sprite* field, const Size& cellSize) const {
    const Size size = field->getContentSize();
    // Centres the cells by halving what they leave free: on a field of 1000 with cells of 180 they
    // start at 50.
    return {(size.width - cellsPerSide * cellSize.width) / 2, (size.height - cellsPerSide * cellSize.height) / 2};
}

// ---- The screen

void Scene::createGUI() {
    constexpr int overField = 11;
    Base::createGUI();
    auto* layout = getLayerGame();
    // Held strongly, because leaving the parent could otherwise free both nodes before the card
    // adopts them.
    const StrongPointer<Sprite> background = engine::cast<Sprite>(layout->getChildByTag(CardBackground));
    const StrongPointer<Node> lines = layout->getChildByTag(CardLines);
    if (background && lines) {
        background->removeFromParent();
        lines->removeFromParent();
        card = DiamondsWinLinesCardSprite::create(background, lines);
        // At the old background's depth, so the card covers and is covered as the picture was.
        layout->addChild(card, background->getZOrder());
    }
    scatterGlow = engine::cast<Sprite>(layout->getChildByTag(ScatterGlow));
    if (scatterGlow) {
        scatterGlow->setZOrder(overField);
        scatterGlow->setOpacity(0);
    }
    if (const auto* bonus = getBonusCatchNode()) {
        // Kept for onExit, as showBonusAnimation moves and scales this node.
        bonusPlace = bonus->getPosition();
        bonusScale = bonus->getScale();
    }
    buildInitialMatrixState(true);
}

void Scene::onExit() {
    Base::onExit();
    if (auto* bonus = engine::cast<Sprite>(getBonusCatchNode())) {
        // First the actions, or an unfinished flight would move the node away again. Then it is
        // hidden and put back, so that the next catch starts from its own place.
        bonus->stopAllActions();
        bonus->setOpacity(0);
        bonus->setPosition(bonusPlace);
        bonus->setScale(bonusScale);
    }
}

float Scene::getFontModifierForNumberOfDigits(unsigned digits) {
    if (!isTablet() || digits < 3)
        return Base::getFontModifierForNumberOfDigits(digits);
    // On tablets three digits give 0.8, four and five 0.6, and longer numbers 0.5. Shorter ones,
    // and other devices, take the base's value.
    return digits == 3 ? 0.8f : digits <= 5 ? 0.6f : 0.5f;
}

// ---- The round

void Scene::didStartNewRound() {
    playSound("DiamondsSpin.wav");
    // Where states control the music, it is not started here.
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play(isInFastPlay() ? "DiamondsFreeSpinsBackgroundMusic.mp3"
                                                         : "DiamondsBackgroundMusic.mp3");
    Base::didStartNewRound();
}

void Scene::prepareForTheNextRound() {
    Base::prepareForTheNextRound();
    if (card)
        card->clearLines();
}

void Scene::animateWinningLines() {
    // At a divisor of 1 three lines light up at 0, 0.3 and 0.6 seconds, and the diamonds are
    // destroyed at 1.5. Each line takes 0.2 to light up, so it is done before the next one begins.
    const float interval = 0.3f / getPlayDivisor();
    float delay = 0;
    for (auto* line : getWinningLines()) {
        lightUp(line, delay);
        delay += interval;
    }
    runLater(delay + 2 * interval, [this] { destroyMatchedItems(); });
}

void Scene::lightUp(WinningLine* line, float delay) {
    const float duration = 0.2f / getPlayDivisor();
    for (const int cell : getCells(line))
        if (auto* diamond = static_cast<DiamondSprite*>(getItem(cell)))
            diamond->highlightBeforeDestruction(delay, duration);
    // Line numbers start at 1, the sprites at 0.
    if (auto* sprite = static_cast<DiamondPayLineSprite*>(getPayLineSprite(line->getLineIndex() - 1)))
        sprite->highlightLine(delay, duration);
    playSound(("DiamondsLine" + std::to_string(line->getLineIndex()) + ".wav").c_str(), delay);
    // The win and its row on the card wait until the line lights up. The strong pointer keeps the
    // line alive until then.
    runLater(delay, [this, kept = StrongPointer<WinningLine>(line)] {
        winUpdateStep(kept);
        if (card)
            card->addWinLine(kept, getPlayDivisor());
    });
}

void Scene::destroyMatchedItems() {
    const float shake = 0.5f / getPlayDivisor(), burst = 0.5f / getPlayDivisor();
    for (const auto* line : getWinningLines())
        if (auto* sprite = getPayLineSprite(line->getLineIndex() - 1))
            sprite->hideLine(0, shake);
    showMotivation(shake + burst / 2);
    // Goes by cell and not by line, so a diamond shared by two lines is destroyed once.
    for (int cell = 0; cell < getCellsCount(); ++cell)
        if (auto* diamond =
                getIcon(cell) && getIcon(cell)->getToDelete() ? static_cast<DiamondSprite*>(getItem(cell)) : nullptr) {
            diamond->destroy(shake);
            // Removed only after the burst, since destroy just hides it.
            diamond->runDelayedAction(engine::RemoveSelf::create(), shake + burst);
        }
    // At the end of the shaking, when the diamonds burst.
    runLater(shake, [] { locator()->getAudioEngine()->playNonRepeatabeSoundEffect("DiamondsExplosion.wav"); });
    runLater(shake + burst, [this] { proceedToNextMatrixState(); });
}

/// By the number of lines.
void Scene::showMotivation(float delay) {
    const float fading = 0.25f / getPlayDivisor(), staying = 0.75f / getPlayDivisor();
    // Two lines look up the key ending in 2. Where no label comes back, nothing is shown.
    const std::string key = "diamonds_motivation_label_" + std::to_string(getWinningLines().size());
    if (auto* label = writeMotivation(key.c_str(), 1))
        label->runDelayedAction(
            Sequence::create({FadeTo::create(fading, 255), DelayTime::create(staying), FadeTo::create(fading, 0)}),
            delay);
}

// ---- Scatter and bonus

void Scene::showScatterAnimation() {
    constexpr float untilGlow = 0.7f, growing = 0.5f, staying = 1.8f, going = 0.25f, largest = 20, last = 10;
    playSound("DiamondsScatterBonusAnimation.wav");
    if (scatterGlow) {
        // Read before the scale is changed, and for each axis, as the two may differ.
        const engine::PerAxis scale(scatterGlow->getScaleX(), scatterGlow->getScaleY());
        scatterGlow->setScale(largest);
        scatterGlow->runDelayedAction(
            Sequence::create({FadeTo::create(growing, 255), DelayTime::create(staying), FadeTo::create(going, 0)}),
            untilGlow);
        // Shrinks from 20 to its own scale while it fades in, rests, and grows to 10 while it
        // fades out. The last step takes no time and restores the scale, which the next scatter
        // reads again.
        scatterGlow->runDelayedAction(Sequence::create({ScaleTo::create(growing, scale), DelayTime::create(staying),
                                                        ScaleTo::create(going, last), ScaleTo::create(0, scale)}),
                                      untilGlow);
    }
    presentCatch(getScatterCatchNode(), {.flight = 1.2f, .untilFading = 2.8f, .fading = 0.25f},
                 &Scene::didFinishScatterAnimation);
}

/// It stays over the field until the bonus game has opened.
void Scene::showBonusAnimation() {
    constexpr float flight = 1.2f, untilOpen = 2.8f;
    playSound("DiamondsScatterBonusAnimation.wav");
    if (auto* bonus = getBonusCatchNode(); bonus && getGameField()) {
        bonus->runAction(engine::MoveTo::create(flight, getGameField()->getPosition()));
        bonus->runAction(ScaleTo::create(flight, getGameField()->getScale()));
    }
    // Scheduled even without a node to move, so that the round goes on in any case. With one, it
    // rests over the field for 1.6 seconds after its flight.
    scheduleOnce(&Scene::bonusWasShown, untilOpen);
}

// ---- Large wins

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // No popup is made for this size; of the others, Big gets its own stage and the rest get Mega.
    if (size == WinSize::Epic)
        return nullptr;
    return DoroduveDizerodeMegaWinPopupLayer::create(
        getGameplayEngine()->getTotalWinValue(), getConfiguration(),
        size == WinSize::Big ? CCBMegaWinEvolutionStage::Big : CCBMegaWinEvolutionStage::Mega, this);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Other popups are dismissed through here too, and they leave the sounds playing.
    if (dynamic_cast<DoroduveDizerodeMegaWinPopupLayer*>(popup))
        locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    Base::gameEventPopupDidDismiss(popup);
}
