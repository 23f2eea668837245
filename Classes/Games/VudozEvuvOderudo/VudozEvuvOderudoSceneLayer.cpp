/*
 * Runs the extra steps of a slot round in which hands carry icons between cells, cells turn wild,
 * and a reward travels from a display onto the reels. A handler from getRoundActions either
 * returns 0, when there is nothing to wait for, or untilFinished, after which finishRoundAction or
 * finishRoundActionLater must end the action. The hands report back through the delegate methods,
 * and the number of a trip is the index of its move in moveList, which therefore has to outlive
 * the call that filled it. The display moves on its own clock, so a reward waits in specialPending
 * until displayReady is set. Rewards come from the active callback, and their icons are built anew
 * for each place that shows them.
 */
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = VudozEvuvOderudoSceneLayer;

static const String handsStart("HandControllerWillStart");
static constexpr const char* usual = "Default Timeline";
// The search for a source goes from the last reel down to this one, counted from 0. With five
// reels these are reels 4 and 3.
static constexpr int firstSourceReel = 3;
static constexpr Pairs::Pair centre{2, 1};

Scene::RoundActions Scene::getRoundActions() {
    return {{"RespinTwist", [this] { return sendHands(calculateShiftingIcons()); }},
            {"RespinTwistEnd", [this] { return showShiftedIcons(); }},
            {"ShiftingWild",
             [this] {
                 // The moves are worked out before the sound, so that a round without cells to
                 // turn is silent. The test must also come before the list is moved away.
                 Moves moves = calculateShiftingWild();
                 if (!moves.empty())
                     playSound(getFXSantaGet(), getShiftingWildSantaVODelay());
                 return sendHands(std::move(moves));
             }},
            {"ShiftingDisplay",
             [this] {
                 // The action ends at once while the display is still travelling, which is why
                 // startSpecial may find it not ready.
                 shiftingDisplayShow(getGameplayEngine()->isScatterRound());
                 return 0.0f;
             }},
            {"ShiftingSymbolsSpecial", [this] { return startSpecial(); }}};
}

// ---- The hands at work

const std::vector<StrongPointer<Scene::Hand>>& Scene::getArms() {
    // The hands are made on first use, one for each child of the arm layer. Without that layer the
    // list stays empty, and callers take this as having no hands: sendHands changes the symbols
    // directly, and a reward is shown straight on the reels.
    if (arms.empty() && getLayerArmCCB())
        for (Node* hand : getLayerArmCCB()->getChildren()->all<Node>())
            arms.emplace_back(Hand::create(this, hand, getLayerArmDisplayContainer(), getWireContainer()));
    return arms;
}

// Either each move gets a hand of its own or no hand is used at all. With four moves and three
// hands, all four symbols change on the spot and the action takes no time.
float Scene::sendHands(Moves moves) {
    moveList = std::move(moves);
    const std::size_t count = moveList.size(), hands = getArms().size();
    if (hands < count)
        for (const auto& move : moveList)
            changeSymbol(move.destination.first, move.destination.second, move.iconName);
    if (count == 0 || hands < count)
        return 0;
    if (!getGameplayEngine()->isFreeRoundOfAnyKind())
        bgMusic_SendEvent(&handsStart);
    stopWinningLines();
    setMistVisible(false);
    // The full count has to stand before the first hand starts, because onArmFinished ends the
    // action when it comes down to 0.
    armsRunning = static_cast<int>(count);
    for (std::size_t order = 0; order < hands; ++order) {
        // Hands are given out from the last one. With five hands and two moves, hand 4 takes move
        // 0, hand 3 takes move 1, and hands 2 to 0 are hidden.
        const StrongPointer<Hand> hand = getArms()[hands - 1 - order];
        hand->getHand()->setVisible(order < count);
        if (order < count)
            hand->run(static_cast<unsigned>(order), moveList[order].source, moveList[order].destination,
                      moveList[order].node, this);
    }
    return untilFinished;
}

bool Scene::isShiftingSpecial() const {
    return getCurrentAction()->getText() == "ShiftingSymbolsSpecial";
}

// The last of the hands sent by sendHands ends the action. The trip with a reward isn't counted in
// armsRunning, so with the count at 0 its return changes nothing here; finishSpecial ends that
// action by time.
void Scene::onArmFinished(Hand*) {
    if (armsRunning > 0 && --armsRunning == 0)
        finishRoundAction(getCurrentAction());
}

void Scene::onItemGetBeginTime(Hand* hand) {
    if (getCurrentAction()->getText() != "ShiftingWild" || !getShiftingSantaAnimationGet())
        return;
    const auto [reel, row] = moveList[hand->getOrderId()].source;
    auto* animation =
        makeAnimationWithString(getShiftingSantaAnimationGet(), getAnimatedIconSize(), getAnimatedIconSize(), 1);
    animation->setAnchorPoint(0.5f, 0.5f);
    animation->setPosition(getIconPosition(reel, row));
    getAfterShiftingIconsLayer()->addChild(animation);
    removeLater(animation, getShiftingSantaAnimationGetTime());
}

void Scene::onItemGetTime(Hand*) {
    if (!isShiftingSpecial())
        return;
    // The hand carries an icon of its own, made in shiftingSymbolsSpecialDelayed, so the one in
    // the display has to vanish at the moment of the grip.
    fillDisplay(nullptr);
    if (getReward() == Reward::Scatter)
        playSound(getFXDisplayIconAppearScatter());
}

void Scene::onItemPutTime(Hand* hand) {
    // This has to come before moveList is used, as a trip with a reward has no move in it. The
    // hand's part is over here, and the reward goes on as an icon on the flying elements layer.
    if (isShiftingSpecial())
        return getReward() == Reward::Scatter ? showShiftingSymbols_Scatter() : showShiftingSymbols_Multiplier();
    if (hand->getOrderId() >= moveList.size())
        return;  // it brings a reward, and the round has gone on without it
    const auto& move = moveList[hand->getOrderId()];
    const auto [reel, row] = move.destination;
    changeSymbol(reel, row, move.iconName);
    if (auto* animation = getFrameAnimationIcon(reel, row)) {
        animation->setPosition(getIconPosition(reel, row));
        getAfterShiftingIconsLayer()->addChild(animation);
        removeLater(animation, getShiftingIconPlacedAnimationTime());
    }
}

void Scene::removeLater(Node* node, float seconds) {
    node->runDelayedAction(engine::RemoveSelf::create(), seconds);
}

// ---- Symbols that shift

std::vector<std::string> Scene::getShiftingSymbolsCurrent() const {
    // Names from the player's zone and from the game's zone are put together, and a missing list
    // adds nothing. A name may occur twice, which does no harm as callers just ask whether the
    // count is above 0.
    std::vector<std::string> names;
    const auto add = [&](const engine::Array* list) {
        for (const auto* name : list ? list->all<String>() : std::vector<String*>())
            names.push_back(name->getText());
    };
    add(getPlayerZoneData() ? getPlayerZoneData()->getShiftingSymbols() : nullptr);
    const auto* zone = getGameplay()->getGameZone();
    add(zone && zone->getZoneData() ? zone->getZoneData()->getShiftingSymbolsList() : nullptr);
    return names;
}

static bool contains(const engine::Array* names, const String* name) {
    const auto all = names ? names->all<String>() : std::vector<String*>();
    return std::ranges::any_of(all, [name](const String* one) { return one->isEqual(name); });
}

// Compares the matrix state on show with the next one and makes a move for a changed cell if the
// same symbol stands in its row on a source reel of the next state. Changed cells without such a
// source get no move here.
Scene::Moves Scene::calculateShiftingIcons() {
    const auto* now = getCurrentMatrixState();
    // With no states left there is no element at the next index, so it must not be asked for.
    const auto* then =
        getMatrixStatesLeft() > 0
            ? getMatrixStates()->at<MatrixState>(static_cast<std::size_t>(getCurrentMatrixStateIndex()) + 1)
            : nullptr;
    if (!now || !then || !now->getIcons() || !then->getIcons())
        return {};
    const auto shifting = getShiftingSymbolsCurrent();
    // With the policy off, any name passes. With it on, a name needs to be among the shifting
    // symbols during a scatter round, or in the normal list while the setting for normal icons is
    // on.
    const auto isAllowed = [&](const String* name) {
        return !shiftingListsPolicyDisableAnyIconsByAnyListInConfig() ||
               (getGameplayEngine()->isScatterRound() && std::ranges::count(shifting, name->getText()) > 0) ||
               (shiftingIconsNormalIconsAreAllowedDuringScatterRound() && contains(getIconsAllowedModeNormal(), name));
    };
    const int reels = getReelsCount(), rows = getVisibleRowsCount();
    // Icons lie row by row from the top. With five reels, reel 3 of row 1 has index 1 * 5 + 3 = 8.
    const auto nameAt = [&](const MatrixState* state, int reel, int row) {
        const auto* symbol = state->getIcons()->at<GameLottery>(static_cast<std::size_t>(row * reels + reel));
        return symbol ? symbol->getName() : nullptr;
    };
    Moves moves;
    for (int row = 0; row < rows; ++row)  // from the top
        for (int reel = 0; reel < reels; ++reel) {
            auto* name = nameAt(then, reel, row);
            const auto* symbol = now->getIcons()->at<GameLottery>(static_cast<std::size_t>(row * reels + reel));
            // Cells marked to turn wild are left out, since calculateShiftingWild deals with the
            // wild ones.
            if (!name || !symbol || !symbol->getName() || name->isEqual(symbol->getName()) || !isAllowed(name) ||
                (symbol->getData() && symbol->getData()->getTurnToWild()))
                continue;
            // Tries the source reels from the right and passes over the cell itself. With five
            // reels it tests 4, then 3; if neither fits, source ends at 2, below firstSourceReel,
            // and no move is made. Two cells of a row may get the same source.
            int source = reels - 1;
            while (source >= firstSourceReel && (source == reel || !name->isEqual(nameAt(then, source, row))))
                --source;
            // The matrix counts rows from the top, while moves count them from the bottom. With
            // three rows, row 0 becomes 2.
            if (source >= firstSourceReel)
                moves.push_back({.destination = {reel, rows - 1 - row},
                                 .source = {source, rows - 1 - row},
                                 .node = getIcon(name, true, 1),
                                 .iconName = name});
        }
    return moves;
}

float Scene::showShiftedIcons() {
    stopWinningLines();
    setMistVisible(false);
    showMatrixState();
    // The wild cells are set after showMatrixState, which would otherwise draw the state's own
    // symbols over them. The cell and the icon name are all that is needed of each move here.
    for (const auto& move : calculateShiftingWild())
        changeSymbol(move.destination.first, move.destination.second, move.iconName);
    return 0;
}

// ---- Santas

Node* Scene::createSanta() {
    auto* santa = createLayout(getShiftingSatantaCCBName() ? getShiftingSatantaCCBName()->getText() : "");
    if (auto* swinging = santa->getChildren()->at<Node>(0))
        CCBUtils::runTimeline(swinging, "Hanging");
    return santa;
}

// Turns each cell from getCellsToTurnWild into a move. They share one source, the last wild card
// on the last reel of the zone's list, but each gets its own Santa, because a node can hang in one
// place only. If that reel has no wild card, the source is a default cell.
Scene::Moves Scene::calculateShiftingWild() {
    const auto* zone = getGameplay()->getGameZone();
    const auto* reels =
        zone && zone->getZoneData() ? zone->getZoneData()->getShiftingWildSymbolsReelLocations() : nullptr;
    if (!reels || reels->isEmpty())
        return {};
    const int wildReel = StringUtils::getInt(reels->lastObject(), -1);
    const auto* wilds = getCoordinates(LotteryKind::WildCard)->selectAllWhereFirstIs(wildReel);
    Moves moves;
    for (const auto& cell : *getCellsToTurnWild())
        moves.push_back({.destination = cell,
                         .source = wilds->empty() ? Hand::Cell() : wilds->last(),
                         .node = createSanta(),
                         .iconName = getIconNameByPayRule(getShiftingSatantaPayrule())});
    return moves;
}

// ---- Rewards

Scene::Reward Scene::getReward() const {
    // Without a callback, its data or a type, and for a type with another text, the answer is
    // None, so such a round goes on as one without a reward.
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* type = spin && spin->getData() ? spin->getData()->getRivivUzEdovedoRewardType() : nullptr;
    return !type                                     ? Reward::None
           : type->getText() == "Scatter"            ? Reward::Scatter
           : type->getText() == "TotalBetMultiplier" ? Reward::Multiplier
                                                     : Reward::None;
}

// Call this after getReward has given something other than None, since the callback and its data
// are not tested again here.
long long Scene::getRewardValue() const {
    return engine::truncated(getGameplayEngine()->getActiveCallback()->getData()->getRivivUzEdovedoRewardValue());
}

/// With its middle in the place of the node, which has nothing else.
Node* Scene::createLayout(const std::string& name) const {
    // The result is never null: if there is no provider for the name, it is a node without
    // children. That is why callers test the first child before they run a timeline on it.
    auto* place = Node::create();
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(String::create(name), &type);
    if (!provider)
        return place;
    auto* layer = engine::Layer::create();
    layer->setContentSize(getAnimatedIconSize());
    provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    // Otherwise the anchor point would not count for the position, and the layer would lie with a
    // corner instead of its middle on the node.
    layer->setIgnoreAnchorPointForPosition(false);
    layer->setAnchorPoint(0.5f, 0.5f);
    layer->setPosition(0, 0);
    place->addChild(layer);
    CCBUtils::runTimeline(layer, usual);
    return place;
}

// The tags lead step by step from the first child of the icon to the label. If the path ends at
// nothing or at a node of another class, the layout keeps its text.
template <class... Tags>
static void write(const Node* icon, const std::string& text, Tags... tags) {
    if (auto* label =
            engine::cast<engine::Label>(NodeUtils::getChildByTagPath(icon->getChildren()->at<Node>(0), tags...)))
        label->setString(text);
}

void Scene::labelSetScatterInScatterAdded(Node* icon) const {
    const long long count = getRewardValue();
    const std::string text = locator()->getLocalizer()->format(
        count == 1 ? "zadizaduzodidodevuzazo_shifting_special_elf_message_format_one"
                   : "zadizaduzodidodevuzazo_shifting_special_elf_message_format_many",
        count);
    if (!text.empty())
        write(icon, text, 10, 25, 25);
}

// Makes a new node on each call, so the display, the hand and the reels can each own one. Without
// a reward the result is null. For a multiplier, a total bet of 20 and a value of 5 give "x5" and
// a win of 100, cut to a whole number before it is written.
Node* Scene::createShiftingIconSpececial() const {
    Node* icon = nullptr;
    if (getReward() == Reward::Scatter) {
        icon = createLayout("zadizaduzodidodevuzazo_reward_elf");
        labelSetScatterInScatterAdded(icon);
    } else if (getReward() == Reward::Multiplier) {
        const auto win = engine::truncated(getGameplayEngine()->getTotalBet() * static_cast<double>(getRewardValue()));
        icon = createLayout("zadizaduzodidodevuzazo_multiplier_popup");
        write(icon, "x" + std::to_string(getRewardValue()), 10, 21);
        write(icon,
              shiftingSymbolsMutiplierFormatEnabled()
                  ? StringUtils::formatAmount(win, {.maxLength = getShiftingSymbolsMutiplierMaxLengthForResult()})
                        ->getText()
                  : std::to_string(win),
              10, 25);
    }
    return icon;
}

// ---- The display

void Scene::fillDisplay(Node* icon) {
    Node* container = getLayerArmDisplayContainer();
    if (!container)
        return;
    container->removeAllChildren();
    if (!icon)
        return;
    icon->setPosition(container->getContentSize().width / 2, container->getContentSize().height / 2);
    container->addChild(icon);
}

/// It rises behind the machine and comes down before it; or the same way back.
void Scene::shiftingDisplayShow(bool show) {
    Node *display = getLayerArmDisplayCCB(), *behind = getLayerArmDisplayCCBbg();
    // A second call with the same state moves nothing. If the display is already up, its content
    // is brought up to date instead.
    if (std::exchange(displayShown, show) == show) {
        if (show)
            didShowDisplay();
        return;
    }
    displayReady = false;
    const float rising = getDisplayAppearTime1(), coming = getDisplayAppearTime2();
    // A node with a delay stays hidden until its turn, and one that doesn't stay is hidden at the
    // end of its way. Earlier actions are stopped first, or a hide still under way would pull
    // against a new show and make the node vanish.
    const auto move = [](Node* node, Point from, Point to, float delay, float seconds, bool stays) {
        if (!node)
            return;
        node->stopAllActions();
        node->setPosition(from);
        node->setVisible(delay == 0);
        node->runAction(
            Sequence::create({engine::DelayTime::create(delay), SetVisible::create(true),
                              engine::Ease::create(engine::MoveTo::create(seconds, to), engine::easing::sineOut),
                              SetVisible::create(stays)}));
    };
    // The two parts move one after the other. With times of 0.5 and 0.8, the part behind rises
    // until 0.5, the front part comes down until 1.3, and then didShowDisplay is called. Hiding
    // goes the other way round and starts with the front part.
    if (show) {
        fillDisplay(createLayout("zadizaduzodidodevuzazo_reward_default"));
        move(behind, displayBgHome, displayBg2Home, 0, rising, false);
        move(display, displayBg2Home, displayHome, rising, coming, true);
        runDelayedAction(engine::CallClosure::create([this] { didShowDisplay(); }), rising + coming);
    } else {
        move(display, displayHome, displayBg2Home, 0, coming, false);
        move(behind, displayBg2Home, displayBgHome, coming, rising, false);
    }
}

void Scene::didShowDisplay() {
    constexpr float growing = 0.25f;
    // The timer runs on the scene, and hiding the display doesn't stop it, so the display may be
    // gone again by now.
    if (!displayShown)
        return;
    displayReady = true;
    // During the special action the display isn't filled again, as the hand brings the reward.
    // Otherwise the icon grows from a quarter of its size to the full one.
    if (Node* icon = createShiftingIconSpececial(); icon && !isShiftingSpecial()) {
        const float size = getReward() == Reward::Scatter ? getDisplayContainerForIconInsideScaleScatter().width
                                                          : getDisplayContainerForIconInsideScaleMultiplier().width;
        fillDisplay(icon);
        icon->setScale(size / 4);
        icon->runAction(engine::ScaleTo::create(growing, size));
    }
    if (specialPending)
        shiftingSymbolsSpecialDelayed();
}

// ---- A reward comes onto the reels

float Scene::startSpecial() {
    if (getReward() == Reward::None)
        return 0;
    // Set before the test, because shiftingSymbolsSpecialDelayed clears it. If the display is
    // still on its way, didShowDisplay finds the flag and starts the reward; if it isn't shown at
    // all, there is nothing to wait for.
    specialPending = true;
    if (displayReady || !displayShown)
        shiftingSymbolsSpecialDelayed();
    return untilFinished;
}

void Scene::shiftingSymbolsSpecialDelayed() {
    constexpr float dimming = 1.5f, staying = 3.2f;
    constexpr std::uint8_t opacity = 155;
    specialPending = false;
    auto* shade = engine::ColorLayer::create({0, 0, 0, 0}, getFlyingElementsLayer()->getContentSize());
    shade->runAction(
        Sequence::create({engine::Ease::create(engine::FadeTo::create(dimming, opacity), engine::easing::in, 0.5f),
                          engine::DelayTime::create(staying), engine::RemoveSelf::create()}));
    // Below the other elements of the layer, so that the reward stays bright. The shade takes
    // itself away after 1.5 + 3.2 = 4.7 seconds.
    getFlyingElementsLayer()->addChild(shade, -1);
    const bool isScatter = getReward() == Reward::Scatter;
    if (getArms().empty())
        return isScatter ? showShiftingSymbols_Scatter() : showShiftingSymbols_Multiplier();
    Node* icon = createShiftingIconSpececial();
    const engine::Size scale =
        isScatter ? getArmContainerForIconInsideScale() : getArmContainerForIconInsideScaleMultiplier();
    icon->setScale(scale.width, scale.height);
    for (const auto& arm : getArms())
        arm->getHand()->setVisible(arm == getArms().back());
    // This trip has the number 0, which would otherwise point to a move of an earlier action if
    // the hand came down after the special action.
    moveList.clear();
    getArms().back()->run(0, Hand::display, centre, icon, this);
}

void Scene::finishSpecial(float seconds) {
    finishRoundActionLater(getCurrentAction(), seconds);
}

// The icon leaves after 2 seconds. The text waits for 1, then rises and shrinks for 0.5, and the
// counter changes at 1.425, just before the text is gone. The action ends at 3.501, so it has to
// stay the longest of these times.
void Scene::showShiftingSymbols_Scatter() {
    constexpr float untilRise = 1, rising = 0.5f, staying = 2, untilCounted = 1.425f, all = 3.501f;
    const float size = getArmContainerForIconInsideScale().width;
    const auto present = [&](Node* icon, const char* timeline) {
        icon->setPosition(getIconPosition(centre.first, centre.second));
        icon->setScale(size);
        getFlyingElementsLayer()->addChild(icon);
        if (auto* layer = icon->getChildren()->at<Node>(0))
            CCBUtils::runTimeline(layer, timeline);
    };
    Node* icon = createShiftingIconSpececial();
    present(icon, "RewardPresented");
    removeLater(icon, staying);
    Node* text = createLayout("zadizaduzodidodevuzazo_reward_elf_text");
    labelSetScatterInScatterAdded(text);
    present(text, "RewardPresentedAfter");
    text->runDelayedAction(
        Sequence::create({engine::Spawn::create({engine::ScaleTo::create(rising, size / 2),
                                                 engine::MoveBy::create(rising, {0, getSlotMachineSize().height / 2})}),
                          engine::RemoveSelf::create()}),
        untilRise);
    scheduleOnce(&Scene::scatterValueUpdate, untilCounted);
    playSound(getFXScatterExtraRoundSound());
    finishSpecial(all);
}

/// The answer doesn't count them yet. The display counts the round in play, too.
void Scene::scatterValueUpdate(float) {
    auto* zone = getGameplayEngine()->getPlayerZone();
    if (!zone)
        return;
    const long long credits = zone->getScatterCredits() + getRewardValue();
    // The credits are raised by one just while the info is drawn. With 3 credits and a reward of
    // 2, the info is drawn with 6, and 5 remain in the zone.
    zone->setScatterCredits(credits + 1);
    setInfoLayerVisible(true);
    showFreeRoundsInfo();
    zone->setScatterCredits(credits);
}

void Scene::showShiftingSymbols_Multiplier() {
    // The steps add up to the whole: 2 + 1.2 + 0.5 = 3.7. If one of them changes, all must follow,
    // or the round goes on before the icon has left.
    constexpr float growing = 2, staying = 1.2f, leaving = 0.5f, largest = 1.6f, all = 3.7f;
    const float size = getArmContainerForIconInsideScaleMultiplier().width;
    Node* icon = createShiftingIconSpececial();
    icon->setPosition(getIconPosition(centre.first, centre.second));
    icon->setScale(size);
    icon->runAction(Sequence::create(
        {engine::ScaleTo::create(growing, largest), engine::DelayTime::create(staying),
         engine::Spawn::create({engine::ScaleTo::create(leaving, size / 4),
                                engine::MoveBy::create(leaving, {0, -getSlotMachineSize().height / 2})}),
         engine::RemoveSelf::create()}));
    getFlyingElementsLayer()->addChild(icon);
    playSound(getSoundEnterScatter());
    finishSpecial(all);
}

// ---- The panel

void Scene::updatePanelIcon() {
    const auto* panel = getLayerPanelIconCCBScatter();
    const auto names =
        getIconsAllowedModeScatter() ? getIconsAllowedModeScatter()->all<String>() : std::vector<String*>();
    const auto entries = panel ? panel->getChildren()->all<Node>() : std::vector<Node*>();
    const auto shifting = getShiftingSymbolsCurrent();
    // Remembers what each entry last showed, so that a timeline runs on a change and not on each
    // call. New places start as false, so an entry that isn't shifting at first runs nothing.
    // Entries and names belong together by their order.
    panelShown.resize(names.size());
    for (std::size_t place = 0; place < std::min(names.size(), entries.size()); ++place) {
        const bool isShifting = std::ranges::count(shifting, names[place]->getText()) > 0;
        if (panelShown[place] == isShifting)
            continue;
        panelShown[place] = isShifting;
        CCBUtils::runTimeline(entries[place], isShifting ? "Appear" : "Hide");
    }
}

// ---- Free rounds

void Scene::showBackground(BackgroundType type) {
    Base::showBackground(type);
    shiftingDisplayShow(type == BackgroundType::ScatterRound);
    updatePanelIcon();
}

void Scene::setInfoLayerVisible(bool visible) {
    // Must be read before the base class changes it. Hidden to visible runs the appearing
    // timeline, visible to visible the message, visible to hidden the disappearing one, and hidden
    // to hidden none.
    const bool wasVisible = isInfoLayerVisible();
    Base::setInfoLayerVisible(visible);
    if (getFreeSpinsTitleNode() && (visible || wasVisible))
        CCBUtils::runTimeline(getFreeSpinsTitleNode(), !visible     ? "Respin Left Disappear"
                                                       : wasVisible ? "Respins Left Message"
                                                                    : "Respin Left Appear");
}

void Scene::didHandleScatterWelcome() {
    constexpr float untilHeard = 0.4f;
    Base::didHandleScatterWelcome();
    playSound(getSoundEnterScatter(), untilHeard);
}

// ---- The round

Sprite* Scene::getLine(const WinningLine* line) {
    return drawLine(line, {.inset = std::trunc(getCellSize().width * getLineMarginFromSlotMachineInIcons())});
}

bool Scene::needToProceedAnimation(int iteration) {
    // While matrix states are left the reels will still change, so the base class is asked only at
    // the last state.
    return getMatrixStatesLeft() == 0 && Base::needToProceedAnimation(iteration);
}

String* Scene::getRoundOptions() {
    const bool isManipulated = !getGameplayEngine()->isFreeRoundOfAnyKind() && engine::arc4random() % 2 == 1;
    return isManipulated ? String::create("37,37,37,0,0") : nullptr;
}

void Scene::createGUI() {
    // Dropped before the new GUI is built: getArms fills the list only when it is empty and would
    // otherwise go on with the hands of the former GUI.
    arms.clear();
    panelShown.clear();
    displayShown = displayReady = specialPending = false;
    Base::createGUI();
    // Gives back the place from the layout, which shiftingDisplayShow later uses as the ends of
    // its ways. It has to be read before anything moves the nodes. The second background serves
    // here just as a mark for such a place.
    const auto hide = [](Node* node) {
        if (node)
            node->setVisible(false);
        return node ? node->getPosition() : Point();
    };
    displayHome = hide(getLayerArmDisplayCCB());
    displayBgHome = hide(getLayerArmDisplayCCBbg());
    displayBg2Home = hide(getLayerArmDisplayCCBbg2());
    hide(getSantaCCB());
    const auto* names = getIconsAllowedModeScatter();
    const auto* path =
        getConfiguration()->getTagPath(nullptr, "Game", "Shifting", "GuiTag", "LayerPanelIconCCBIconInsideTagPath");
    // Puts the picture of each name on the entry with the same index, the order that
    // updatePanelIcon relies on.
    for (std::size_t place = 0; names && getLayerPanelIconCCBScatter() && place < names->count(); ++place)
        if (auto* icon = engine::cast<Sprite>(
                NodeUtils::getChildByTagPath(getLayerPanelIconCCBScatter()->getChildren()->at<Node>(place), path))) {
            icon->setDisplayFrame(getIcon(names->at<String>(place), true, 1)->getDisplayFrame());
            icon->setSizeScaled(getPanelIconSize());
        }
}

void Scene::updateGUI() {
    constexpr float untilHeard = 0.2f;
    Base::updateGUI();
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        playSound(getSoundEnterGame(), untilHeard);
    updatePanelIcon();
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // Animations whose time isn't up yet must not lie over the new round, and the display goes
    // back from the last reward to its default.
    getAfterShiftingIconsLayer()->removeAllChildren();
    if (displayShown)
        fillDisplay(createLayout("zadizaduzodidodevuzazo_reward_default"));
    // The exchange gives the old value, so this happens in the first round alone. In a round that
    // isn't free, playSound gets null and has to accept it.
    if (!std::exchange(firstRoundStarted, true))
        playSound(getGameplayEngine()->isScatterRound()         ? getSoundEnterGame()
                  : getGameplayEngine()->isFreeRoundOfAnyKind() ? getSoundEnterFreeSpins()
                                                                : nullptr);
}

/// In free rounds Santa starts the reels.
void Scene::didFinishStartNewRound() {
    const bool isScatter = getGameplayEngine()->isScatterRound();
    if (Node* santa = getSantaCCB()) {
        santa->setVisible(isScatter);
        if (isScatter)
            CCBUtils::runTimeline(santa, usual);
    }
    // With a delay, startReels is called later in place of the base method, which must not run as
    // well in this case.
    if (isScatter && getStartScatterRoundDelay() > 0)
        return scheduleOnce(&Scene::startReels, getStartScatterRoundDelay());
    Base::didFinishStartNewRound();
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    Base::doUncommonOperationsAfterSlotMachineStopped();
    updatePanelIcon();
}
