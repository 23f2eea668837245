/*
 * Lets the player pick a butterfly and then reveals a multiplier that was settled beforehand.
 * createGUI shows the coins divided by the multiplier and waits for a pick. onButterflyPicked puts
 * the true multiplier at the picked place and spreads the others over the remaining labels, then
 * counts the coins up to the full amount and closes the popup. The pick thus changes where the
 * numbers appear, but not what is paid. Each delay builds on the one before, from the multiplier's
 * flight to the closing.
 */
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoCashbackPopupLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/ParticleSystem.h"

using engine::Ease;
using engine::FadeTo;
using engine::Label;
using engine::MoveBy;
using engine::MoveTo;
using engine::Node;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Popup = RediveZevoradudoCashbackPopupLayer;

// A move that follows the square of time ends at twice its average speed, which is the factor 2 in
// showWinningMultiplier's rise. Another rate would need another factor there.
static constexpr float rate = 2;

bool Popup::init(::Gameplay* game, QuellarGameConfiguration* configuration, long long coins, int newMultiplier,
                 GameEventPopupLayerDelegate* delegate) {
    if (!game || !configuration)
        return false;
    gameplay = game;
    // Has to come before getInterfaceFileName, which reads from this configuration.
    setConfiguration(configuration);
    cashback = static_cast<double>(coins);
    // At least 1, as the coins are divided by it in createGUI and onButterflyPicked.
    multiplier = std::max(1, newMultiplier);
    // The base initialisation comes last, when the fields that createGUI reads are set. Without an
    // interface file the popup is refused.
    return !StringUtils::isStringEmpty(getInterfaceFileName()) && init(0, delegate);
}

engine::Array* Popup::getAtlasDescriptorTags() const {
    return debug_logTags(
        getConfiguration()->getJoinedArray(engine::Array::create(), "Game", "Popup", "Cashback", "AtlasDescriptorTags"),
        "getAtlasDescriptorTags", __FILE__);
}

void Popup::createGUI() {
    BaseGameEventPopupLayer::createGUI();
    auto* content = BaseLayer::create();
    content->setContentSize(getContentSize());
    addChild(content);
    // The node getters search in this layer, so it must be set and laid out before the first of
    // them is used.
    contentLayer = content;
    if (auto* provider = InterfaceProviderFactory::create(getInterfaceFileName(), nullptr))
        provider->layoutAsSinglePage(content, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(content, true, true, false);

    // Made transparent rather than invisible, since the fades in showMultipliers and
    // showWinningMultiplier work on the opacity.
    for (Label* label : getMultiplierLabels())
        label->setOpacity(0);
    // With 600 coins and a multiplier of 3 the label begins at 200, and counts up to 600 after the
    // pick.
    if (auto* label = getCollectedCashLabel())
        label->setString(formatCashbackValue(cashback / multiplier)->getCString());
    // Only a pattern: it is never shown, but showMultipliers takes its height and opacity for the
    // other numbers.
    if (auto* sample = getLostWinSampleLabel())
        sample->setVisible(false);
    if (auto* winning = getWinningButterfliesNode())
        winning->setVisible(false);
    const auto* menu = getButterfliesMenu();
    const auto butterflies = menu ? menu->getChildren()->all<engine::MenuItem>() : std::vector<engine::MenuItem*>();
    for (auto* butterfly : butterflies)
        butterfly->setTarget(this, &Popup::onButterflyPicked);
    if (butterflies.empty())
        scheduleOnce(&Popup::closePopup, getDelayBeforeClosing());  // nobody could
}

std::vector<Label*> Popup::getMultiplierLabels() const {
    std::vector<Label*> labels = {getLeftMultiplierLabel(), getRightMultiplierLabel(), getCenterMultiplierLabel()};
    labels.erase(std::find(labels.begin(), labels.end(), nullptr), labels.end());
    return labels;
}

// The set sorts the multipliers and drops duplicates, so options of 5, 2 and 2 give 2 and 5.
// Without game data it is empty.
std::set<int> Popup::getAvailableMultipliers() const {
    const auto* data = gameplay->getGameplayData();
    const auto* lotteries = data ? data->getGameLotteries() : nullptr;
    std::set<int> found;
    if (lotteries && lotteries->getCrossRewardMultipliers())
        for (const auto* option : lotteries->getCrossRewardMultipliers()->all<GameLottery>())
            found.insert(static_cast<int>(option->getRewardValue()));
    return found;
}

String* Popup::formatCashbackValue(double value) {
    static const String policy("GameFeatureWin");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

// ---- The pick

void Popup::onButterflyPicked(engine::Object* object) {
    const auto* butterfly = engine::cast<Node>(object);
    // Only the first pick counts; a second tap would start the counting and schedule the closing
    // again. A null object is turned away before the flag is set and does not use up the pick.
    if (!butterfly || std::exchange(isPicked, true))
        return;
    if (!StringUtils::isStringEmpty(getMultiplierPickedSoundName()))
        locator()->getAudioEngine()->playSoundEffectGroup(getMultiplierPickedSoundName()->getCString());
    // The position among the siblings stands for the picked place from here on, both for the
    // winning butterfly and for the multiplier labels.
    const int picked = static_cast<int>(butterfly->getParent()->getChildren()->indexOfObject(butterfly));
    getButterfliesMenu()->setVisible(false);
    showWinningButterfly(picked);
    const float untilCounting = showMultipliers(picked), counting = getCashMultiplicationDuration();
    if (auto* label = getCollectedCashLabel()) {
        const double before = cashback / multiplier;
        // Adds the difference to the value before the multiplication: from 200 it adds 400 and
        // ends at 600. It starts when the multiplier has reached the coins.
        label->runDelayedAction(
            IncreaseNumberBy::create(cashback - before, counting, before, this, &Popup::formatCashbackValue),
            untilCounting);
    }
    // With the default settings the popup closes two seconds after the multiplier has arrived: one
    // for the counting and one to read the result.
    scheduleOnce(&Popup::closePopup, untilCounting + counting + getDelayBeforeClosing());
}

void Popup::showWinningButterfly(int picked) {
    auto* winning = getWinningButterfliesNode();
    if (!winning)
        return;
    winning->setVisible(true);
    // The children of this node must stand in the same order as those of the menu, because the
    // picked index is used for both.
    const auto* butterfly = winning->getChildren()->at<Node>(static_cast<std::size_t>(picked));
    if (!butterfly)
        return;
    if (auto* layout = NodeUtils::getChildByTagPath(butterfly, getButterflyCCBTagPath()))
        CCBUtils::runTimeline(layout, getWinButterflyTimeline(), false);
    auto* holder = NodeUtils::getChildByTagPath(butterfly, getSparklesHolderTagPath());
    auto* sparkles = holder && !StringUtils::isStringEmpty(getButterflySparklesConfig())
                         ? engine::ParticleSystem::createWithFile(getButterflySparklesConfig()->getText())
                         : nullptr;
    if (!sparkles)
        return;
    sparkles->settings.belonging = engine::ParticleSettings::Belonging::Grouped;
    // Hidden until the delay is over, so that they do not appear before their time in the
    // butterfly's timeline.
    sparkles->setVisible(false);
    sparkles->runDelayedAction(engine::SetVisible::create(true), getButterflySparklesDelay());
    holder->addChild(sparkles);
}

float Popup::showMultipliers(int picked) {
    constexpr float faint = 128;
    const auto labels = getMultiplierLabels();
    const auto* sample = getLostWinSampleLabel();
    const float fade = getMultiplierFadeInDuration();
    float untilCounting = 0;
    int other = 0;
    // Values come in ascending order, and the winning one takes the picked place. With 2, 3 and 5,
    // a multiplier of 3 and place 0 picked, 2 skips to place 1, 3 takes place 0 and 5 takes place
    // 2. If the multiplier is not among them, the picked label stays transparent and the counting
    // starts at once.
    for (const int value : getAvailableMultipliers()) {
        if (value != multiplier && other == picked)
            ++other;
        const int place = value == multiplier ? picked : other++;
        // There may be more multipliers than labels; those without a place are not shown.
        if (place < 0 || place >= static_cast<int>(labels.size()))
            continue;
        Label* label = labels[static_cast<std::size_t>(place)];
        // Without a sample each label stays at its own height and only fades in.
        const float height = sample ? sample->getPositionY() : label->getPositionY();
        label->setString(engine::formatText(getButterflyMultiplierFormat()->getText(), value));
        if (value == multiplier) {
            untilCounting = showWinningMultiplier(label, height);
            continue;
        }
        label->runDelayedAction(Spawn::create({FadeTo::create(fade, sample ? sample->getOpacity() : faint),
                                               Ease::create(MoveTo::create(fade, {label->getPositionX(), height}),
                                                            engine::easing::inOut, rate)}),
                                getUnselectedWinsDisplayDelay());
    }
    return untilCounting;
}

/// It comes to rest, and flies on into the coins at the same speed.
float Popup::showWinningMultiplier(Label* label, float restingHeight) const {
    constexpr float longest = 2;
    const float fade = getMultiplierFadeInDuration();
    const engine::Point start = label->getPosition();
    const auto* coins = getCollectedCashLabel();
    // Without a coins label the number ends where it came to rest, and fades out there.
    const engine::Point end = coins ? coins->getPosition() : engine::Point{start.x, restingHeight};
    const float rise = 2 * (start.y - restingHeight);
    // Chosen so that the average speed of the flight equals the speed at the end of the first
    // move. From 100 to a rest at 60, then on to coins at 220, with a fade of 0.3: rise is 80 and
    // the flight takes 160 * 0.3 / 80 = 0.6 seconds. A rise of zero would divide by zero, so the
    // fade time serves instead. The clamp keeps the result between 0 and 2 seconds.
    const float flight = rise == 0 ? fade : std::clamp((end.y - restingHeight) * fade / rise, 0.0f, longest);
    label->runAction(Sequence::create(
        {Spawn::create({engine::FadeIn::create(fade),
                        Ease::create(MoveTo::create(fade, {start.x, restingHeight}), engine::easing::in, rate)}),
         Spawn::create(
             {Ease::create(MoveBy::create(flight, {end.x - start.x, 0}), engine::easing::in, rate),
              Ease::create(MoveBy::create(flight, {0, end.y - restingHeight}), engine::easing::softOut, rate)}),
         engine::FadeOut::create(fade)}));
    // The last fade is left out, so the coins begin to count while the number disappears into
    // them.
    return fade + flight;
}
