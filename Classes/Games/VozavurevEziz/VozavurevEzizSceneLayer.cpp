/*
 * Drives what is particular to this slot machine between the reels' stop and the next round.
 * getRoundActions ties configured action names to functions that start an effect and answer its
 * length in seconds; two of them burst hearts over changing cells, the third belongs to the book.
 * Collected coins take a longer way: handleCashBack adds them to the round's win, animateWinUpdate
 * holds the win field back, and didShowCashback releases it. The rest answers the base's questions
 * about bets, landing symbols, winning symbols and lines.
 */
#include "Classes/Games/VozavurevEziz/VozavurevEzizSceneLayer.h"

#include <algorithm>
#include <random>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/Shared/CashbackPopupLayer.h"
#include "Classes/Games/VozavurevEziz/BookOfLove.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = CashbackSceneLayer;
using Scene = VozavurevEzizSceneLayer;

// The book is bound once and can't be exchanged, so the part must live as long as the scene does.
Scene::VozavurevEzizSceneLayer() : book(addPart<BookOfLove>(*this)) {}

// ---- Symbols that change

Scene::RoundActions Scene::getRoundActions() {
    // This pointer is taken when the list is built, but its cells are read when the action runs,
    // so it must stay valid until then. The cells that turn wild are fetched at the moment of
    // their action.
    const auto* symbols = getDisguisedCells();
    return {{getChangingIconsRoundPreCompletionAction()->getText(),
             [=, this] {
                 // Without cells there is no sound, and burstHearts answers 0 seconds.
                 if (symbols->hasElements())
                     playSound(getExploadingHeartsAnimationSoundName());
                 return burstHearts(symbols, nullptr);
             }},
            {getTurnToWildIconsRoundPreCompletionAction()->getText(),
             [this] { return burstHearts(getCellsToTurnWild(), getSymbolName("WildCard")); }},
            {getBookOfLoveRoundPreCompletionAction()->getText(), [this] { return book.readBookOfLove(); }}};
}

// The cells must not be null, but may be empty. A null name uncovers the symbol that is already
// there; any other name replaces it.
float Scene::burstHearts(const Pairs* cells, String* newName) {
    std::vector<Pairs::Pair> order(cells->begin(), cells->end());
    // Seeded anew on each call, so the hearts don't follow the reels' order.
    std::shuffle(order.begin(), order.end(), std::minstd_rand(static_cast<unsigned>(engine::lrand48())));
    float start = 0;
    for (const auto& cell : order) {
        // Each cell gets a list of its own, as it changes at its own time.
        auto* one = Pairs::create(getReelsCount(), getVisibleRowsCount());
        one->add(cell);
        if (newName)
            changeSymbolsLater(one, newName, start + getChangingIconAnimationDelay());
        else
            revealSymbolsLater(one, start + getChangingIconAnimationDelay());
        // The cell is copied into the callback because the shuffled list is gone by then. If no
        // hearts can be made, the symbol changes all the same.
        getChangingIconsLayer()->runDelayedAction(engine::CallClosure::create([this, cell] {
                                                      if (auto* hearts = createExplodingHearts(1)) {
                                                          hearts->setPosition(getIconPosition(cell.first, cell.second));
                                                          getChangingIconsLayer()->addChild(hearts);
                                                      }
                                                  }),
                                                  start);
        // With three cells, a first delay of 0.5 and a second of 0.2, the hearts start at 0, 0.5
        // and 0.7, and start ends at 0.9. A duration of 1 then makes the answer 1.9 s.
        start += cell == order.front() ? getChangingIconAnimationFirstDelay() : getChangingIconAnimationSecondDelay();
    }
    return order.empty() ? 0 : start + getChangingIconAnimationDuration();
}

Sprite* Scene::createExplodingHearts(float slowness) {
    const int frames = getChangingIconAnimationCount(), times = std::max(getChangingIconAnimationTimes(), 1);
    // A slowness of 2 halves the rate: 25 becomes 12, cut to a whole number, and never less than
    // 1. The slowness must be above 0.
    const int framesPerSecond =
        std::max(1, static_cast<int>(static_cast<float>(getChangingIconAnimationFPS()) / slowness));
    // Without configuration the path is null and the count is 0, so there are no hearts; callers
    // have to expect null.
    if (!getChangingIconAnimationFramePathFormat() || frames < 1)
        return nullptr;
    auto* hearts = getResourceProvider()->createFilm({.framePathFormat = getChangingIconAnimationFramePathFormat(),
                                                      .framesCount = frames,
                                                      .framesPerSecond = static_cast<float>(framesPerSecond),
                                                      .firstFrame = getChangingIconAnimationIndex(),
                                                      .repeats = false,
                                                      .times = static_cast<unsigned>(times)});
    hearts->setSizeScaled(getChangingIconAnimationSize());
    // The lifetime uses the same rounded rate as the film. 20 frames played twice at 15 a second
    // last 40 / 15, about 2.7 s.
    hearts->runDelayedAction(engine::RemoveSelf::create(),
                             static_cast<float>(frames * times) / static_cast<float>(framesPerSecond));
    return hearts;
}

String* Scene::getRandomIconName(int reel) const {
    // The book may put in a symbol of its own for this reel; null leaves the choice to the base.
    auto* name = book.findPassingSymbol(reel);
    return name ? name : Base::getRandomIconName(reel);
}

void Scene::showScatterWelcome() {
    Base::showScatterWelcome();
    book.showScatterWelcome();
}

// ---- A higher bet

/// The first time in a visit the player is told in place of it.
void Scene::increaseBet() {
    const auto* rounds = getGameplayEngine();
    // The symbols are at stake when the bet is already at or above that of the last callback.
    // After a round at 100, raising from 50 goes through without a word, raising from 100 doesn't.
    const bool forgets = book.isBookOfLoveBarActive() && rounds->getCurrentBet() >= rounds->getBetFromLastCallback();
    // The flag is exchanged only if symbols are at stake, so harmless raises before that don't use
    // up the notice. The press that opens the popup leaves the bet as it is, and the next one
    // raises it.
    if (!forgets || std::exchange(maxBetFeaturePopupShown, true) || !getMaxBetFeaturePopupInterfaceFile())
        return Base::increaseBet();
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(getMaxBetFeaturePopupInterfaceFile(), &type);
    if (!provider)
        return Base::increaseBet();
    auto* popup =
        LayoutPopupLayerCcb::create(provider, String::create(getWelcomePopupTimeline()), GUIManagementType::FromInit);
    locator()->getGUIManager()->presentPopupLayer(popup, false);
    maxBetPopup = popup;
    const auto* path = getConfiguration()->getTagPath(nullptr, "Game", "Popup", getWelcomePopupSection().c_str(),
                                                      getWelcomePopupButtonKey());
    // The popup's button is redirected to this scene, which closes the popup through maxBetPopup.
    if (auto* button = engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(popup->getContainerLayer(), path)))
        button->setTarget(this, &Scene::closeMaxBetPopup);
}

void Scene::closeMaxBetPopup(engine::Object*) {
    // The member is cleared first, so a second press finds nothing to close. The strong pointer
    // keeps the popup alive while it dismisses itself.
    if (const StrongPointer<LayoutPopupLayer> popup = std::exchange(maxBetPopup, nullptr).getObject())
        popup->dismissSelf();
}

// ---- Collected coins

String* Scene::formatCashValue(double value) const {
    return StringUtils::formatAmount(value, {.maxLength = getMaxLengthForJackpot(), .decimals = 1});
}

void Scene::handleCashBack() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // Added before the base goes on, so that what follows sees the full win: 200 from the lines
    // and 500 in coins make 700. Each call adds again, so it belongs in a round once.
    if (auto* round = getGameplay()->getCurrentRound(); round && spin)
        round->setWinCount(round->getWinCount() + spin->getCrossReward());
    if (getCashbackCells()->hasElements())
        playSound(getJackpotIconAnimationSoundName());
    Base::handleCashBack();
    getLineDrawer()->setMistVisible(true);
}

Node* Scene::createCashbackAnimation() {
    // Repeats without end, until didShowCashback stops it together with the line animation.
    return createSymbolAnimation(getCashbackIconName(), true, getLineDrawerBlinkStayDuration(),
                                 ResourceProvider::repeatForever);
}

BaseGameEventPopupLayer* Scene::createCashbackPopup(double amount) {
    return CashbackPopupLayer::create(amount, getConfiguration(), this);
}

void Scene::animateWinUpdate() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // With coins in the win the update is left out here and made up for in didShowCashback.
    if (!spin || spin->getCrossReward() <= 0)
        Base::animateWinUpdate();
}

void Scene::didShowCashback() {
    getLineDrawer()->stopWinningLineAnimation();  // with the purses and the mist
    Base::didShowCashback();
    // Calls the base's version directly; the one in this class would hold the update back again.
    Base::animateWinUpdate();
}

void Scene::didStartFreeRound() {
    Base::didStartFreeRound();
    // Tablets keep both displays. The check for the container also covers showCashbackAgain, which
    // uses it unchecked.
    if (isTablet() || !getCashbackContainer())
        return;
    getCashbackContainer()->setVisible(false);
    scheduleOnce(&Scene::showCashbackAgain, getChangeFreeSpinsBarToJackpotBarForPhonesDelay());
}

void Scene::showCashbackAgain(float) {
    getCashbackContainer()->setVisible(true);
    getInfoLayer()->setVisible(false);
}

// ---- Symbols that land or win

std::vector<Scene::LandedSymbol> Scene::getLandedSymbols() const {
    return {{getSymbolName("WildCard"), getSoundWildCardAppeared()},
            {getBonusIconName(), getSoundBonusIconAppeared()},
            {getScatterIconName(), getSoundScatterIconAppeared()},
            {getCashbackIconName(), getSoundCashbackAppeared()}};
}

void Scene::showLandedSymbol(const String* name, int reel, int row) {
    swellSymbol(reel, row,
                {.factor = {getIconAppearedAnimationScaleX(), getIconAppearedAnimationScaleY()},
                 .seconds = getIconAppearedAnimationDuration(),
                 .easingRate = getIconAppearedAnimationActionRate()});
    // The first match decides, and cashback symbols get no light. The light lasts as long as the
    // swelling.
    const String* light = getBonusIconName()->isEqual(name)     ? getIconAppearedAnimationBackgroundBonusPathFormat()
                          : getScatterIconName()->isEqual(name) ? getIconAppearedAnimationBackgroundScatterPathFormat()
                          : getSymbolName("WildCard")->isEqual(name)
                              ? getIconAppearedAnimationBackgroundWildCardPathFormat()
                              : nullptr;
    if (light)
        showOverSymbol(createFlash(light, getIconAppearedAnimationDuration()), reel, row);
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    constexpr float part = 0.3f, rate = 2;
    const auto* frames =
        getFrameDataForLottery(getPictureName(getLotteryFromTheLastLotteriesReceived(reel, row)), false);
    auto* icon = Base::getFrameAnimationIcon(reel, row);
    // Symbols without frames of their own beat instead. By default they grow by 1.3 in 0.3 * 2 =
    // 0.6 s, hold for 0.4 s and shrink in 0.6 s, 1.6 s in all.
    if (icon && (!frames || frames->framesCount == 0)) {
        const float seconds = part * getIconAnimationDuration();
        // Kept before the beat, so that the way back ends at the exact scale: 0.8 grows to 1.04
        // and returns to 0.8.
        const engine::PerAxis size{icon->getScaleX(), icon->getScaleY()};
        icon->runAction(engine::Sequence::create(
            {engine::Ease::create(engine::ScaleBy::create(seconds, getIconAnimationScale()), engine::easing::out, rate),
             engine::DelayTime::create(getIconAnimationDelay()),
             engine::Ease::create(engine::ScaleTo::create(seconds, size), engine::easing::in, rate)}));
    }
    return icon;
}

String* Scene::getSoundOfOtherLines(const WinningLine* line) const {
    return line->getWithWild() ? getSoundWildCardAnimation() : getSoundWin();
}

Sprite* Scene::getLine(const WinningLine* line) {
    return drawLine(line, {.inset = getCellSize().height / 2, .beyond = 0});
}

/// All in one colour.
Scene::LineLook Scene::getLineLook(const WinningLine*) const {
    // The first configured colour serves every line; an empty list gives a default-constructed
    // one.
    return {getLineColors().empty() ? engine::Color4() : getLineColors().front(), getLineColorsSmooth()};
}

// ---- The round

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    // Both the node and the timeline are optional, and without either the balloon is left as it
    // is.
    if (getCashbackBalloonCCB() && getDefaultTimeline())
        CCBUtils::runTimeline(getCashbackBalloonCCB(), getDefaultTimeline(), false);
}
