#include "Classes/Games/Shared/JackpotSevensSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Base = SevensSceneLayer;
using Scene = JackpotSevensSceneLayer;

static constexpr int popupTag = 25;

// ---- The collected coins

Scene::JackpotSevensSceneLayer()
    : collectedCashback(engine::autoreleased(
          new CollectedCashback([this](double value) { return formatAccumulatedCashbackValue(value); }))) {}

long long Scene::getCollectedCashbackFromLastResponse() const {
    return CollectedCashback::amountOf(getGameplayEngine());
}

String* Scene::formatAccumulatedCashbackValue(double value) const {
    return String::create(
        engine::formatText(getAccumulatedCashbackFormat()->getText(), formatCashValue(value)->getCString()));
}

bool Scene::updateCollectedCasback() {
    return collectedCashback->show(getCollectedCashbackFromLastResponse(), getCollectedCashLabel(),
                                   getCashValueRisingDuration());
}

void Scene::resetCollectedCasback() {
    collectedCashback->reset(getCollectedCashLabel());
}

// ---- The jackpot

void Scene::showJackpotAnimation() {
    getLineDrawer()->stopWinningLineAnimation();
    clearSymbolAnimations();
    const auto* cells = getCoordinates(getSymbolName("Cashback"));
    if (cells->empty())
        return showCashbackPopup();
    showInPlaceOfSymbols(cells, &Scene::createJackpotAnimation);
    scheduleOnce(&Scene::showCashbackPopup, getJackpotAnimationDuration());
}

void Scene::showCashbackPopup(float) {
    constexpr double untilThePopupIsThere = 0.8;
    jackpotToCredit = getCollectedCashbackFromLastResponse();
    scheduleOnce(&Scene::updateBalanceFromJackpot, untilThePopupIsThere);
    if (auto* popup = createJackpotPopup(static_cast<double>(jackpotToCredit))) {
        popup->setTag(popupTag);
        locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
    } else {
        endJackpot();
    }
}

void Scene::endJackpot() {
    updateBalanceFromJackpot();  // the player may have been faster
    didShowJackpot();
    didHandleCashBack();
}

void Scene::updateBalanceFromJackpot(float) {
    if (const long long coins = std::exchange(jackpotToCredit, 0))
        locator()->getActivePlayerService()->increasePlayerBalance(static_cast<double>(coins));
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (popup->getTag() != popupTag) {
        if (isMegaWinPopup(popup))
            showPublishTicker(getBigWinPublishEvent(), getGameplayEngine()->getWinValue());
        return Base::gameEventPopupDidDismiss(popup);
    }
    endJackpot();
}

void Scene::showPublishTicker(const char* event, double amount) {
    const auto* coupons = getConfiguration()->getSubConfiguration("Game", "Popup", "PublishCoupons");
    const auto setting = [&](const char* ending) {
        return coupons->getString(nullptr, (event + std::string(ending)).c_str());
    };
    if (auto* coupon = setting("PublishCouponName"))
        showTicker(TickerEvent::custom(coupon, amount), coupon, setting("PublishAtlasDescriptorTagFormat"));
}

void Scene::shareCustomTickerCoupon(const String* name, TickerEvent* event) {
    locator()->getSocialService()->shareGameCoupon(name->getCString(), engine::truncated(event->getWinValue()));
}

// ---- Symbols

String* Scene::getSymbolName(const char* name) const {
    return String::create(std::string(getGamePrefix()) + name);
}

static std::string multiplied(const String* wildCard, long long multiplier) {
    return engine::formatText("%sX%lld", wildCard->getCString(), multiplier);
}

static long long multiplierOf(const GameLottery* symbol) {
    return engine::truncated(symbol->getRewardValue());
}

String* Scene::getPictureName(const GameLottery* symbol) const {
    const auto* wildCard = getSymbolName("WildCard");
    return symbol && wildCard->isEqual(symbol->getName()) ? String::create(multiplied(wildCard, multiplierOf(symbol)))
                                                          : Base::getPictureName(symbol);
}

String* Scene::getRandomIconName(int reel) const {
    static constexpr int multipliers[] = {2, 3, 10};
    const bool isScatter = getGameplayEngine()->isScatterRound();
    const auto* names = isScatter ? getIconNamesScatter() : getIconNames();
    if (!names || names->isEmpty())
        return Base::getRandomIconName(reel);
    auto* name = names->at<String>(engine::arc4random() % names->count());
    return getSymbolName("WildCard")->isEqual(name)
               ? String::create(multiplied(name, multipliers[engine::arc4random() % (isScatter ? 3 : 2)]))
               : name;
}

void Scene::showOverSymbol(Node* animation, int reel, int row) {
    if (!animation)
        return;
    animation->setPosition(getIconPosition(reel, row));
    addSymbolAnimation(animation);
}

void Scene::showInPlaceOfSymbols(const Pairs* cells, Node* (Scene::*create)()) {
    for (const auto& [reel, row] : *cells) {
        Node* animation = (this->*create)();
        showOverSymbol(animation, reel, row);
        setContainerNodeVisible(reel, row, !animation);
    }
}

engine::Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    setContainerNodeVisible(reel, row, false);
    return Base::getFrameAnimationIcon(reel, row);
}

void Scene::willClearLineDrawer() {
    setAllContainerNodesVisible(true);
    Base::willClearLineDrawer();
}

// ---- Symbols that have landed

template <class Value>
String* Scene::getAudioFileNameFor(const char* key, Value value) const {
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
            auto* sprite = getResourceProvider()->createSprite(engine::formatText(getLandingWildCardFormat(), ending));
            sprite->setSizeScaled(getIconSize());
            sprite->runAction(getIconAnimationAction(sprite));
            return sprite;
        }
    return nullptr;
}

engine::Action* Scene::getIconAnimationAction(const Node* sprite) const {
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

void Scene::willAnimateWinningLineWithFrames(int index, int iteration, Pairs*) {
    const auto* line = iteration == 0 ? getWinningLine(index) : nullptr;
    if (line && line->getWithWild())
        playSound(getSoundWildCardAnimation() ? getSoundWildCardAnimation() : getSoundWin());
    else if (line)
        playLineSound(index);
}

void Scene::createGUI() {
    Base::createGUI();
    updateCollectedCasback();
}

void Scene::configureLayers() {
    Base::configureLayers();
    getIconLayer()->setClipsToBounds(true);
}

void Scene::didStartNewRound() {
    clearSymbolAnimations();
    Base::didStartNewRound();
    if (const auto* name = getAudioFileName("sound for loop reel"))
        loopReelSound = locator()->getAudioEngine()->playSoundEffectGroup(name->getCString());
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    updateCollectedCasback();
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    locator()->getAudioEngine()->stopSoundEffect(loopReelSound);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    playSound(getAudioFileName("sound for scatter summary popup close"));
}
