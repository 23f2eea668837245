/*
 * Presents the prizes of a completed collection as boxes, has them collected, and then opens them
 * one by one while the rewards fly to their places. createGUI picks the collection and fills the
 * boxes, onEnter runs the entrance, and a press on the button sends the request. On success the
 * player's state from before the prizes is put back, so that the display can show each gain in
 * turn. The settled state waits in settledPlayer and is restored when the popup closes or leaves
 * the queue.
 */
#include "Classes/Features/PunchProgram/PunchMegaPrizePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/SpriteUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Array;
using engine::CallClosure;
using engine::CallFunction;
using engine::DelayTime;
using engine::Node;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;
using PunchProgramTracking::Tracking_Event_Name;

PunchMegaPrizePopupLayer::PunchMegaPrizePopupLayer() = default;
PunchMegaPrizePopupLayer::~PunchMegaPrizePopupLayer() = default;

PunchMegaPrizePopupLayer* PunchMegaPrizePopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchMegaPrizePopupLayer;
    return engine::created(popup, popup->init("PunchMegaPrizePopup", PunchProgramPopupType::MegaPrize, delegate));
}

static bool isCoins(const PunchReward* reward) {
    // These three types share the coin picture, the formatted amount and the flight to the
    // balance.
    const RewardType type = reward->getRewardType();
    return type == RewardType::Credits || type == RewardType::CreditsByRank || type == RewardType::CreditsByFormula;
}

template <class Fits>
static PunchCollection* findCollection(const PunchProgram* program, Fits fits) {
    // Gives the first match in the programme's order, or null, also when there is no programme or
    // it has no collections.
    if (program && program->getPunchCollections())
        for (auto* collection : program->getPunchCollections()->all<PunchCollection>())
            if (fits(collection))
                return collection;
    return nullptr;
}

/// The last one stands in the middle when there are three.
static std::vector<PunchReward*> getRewards(const PunchCollection* collection) {
    // The order 1, 3, 2 is also the order in which the boxes open, so the middle one comes last.
    // createPrizes lists its places in the same order, and resumeFlow relies on it to match new
    // rewards to old ones.
    std::vector rewards{collection->getCollectionReward1(), collection->getCollectionReward3(),
                        collection->getCollectionReward2()};
    std::erase(rewards, nullptr);
    return rewards;
}

// ---- The collection and its boxes

void PunchMegaPrizePopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getCollectButton(), &PunchMegaPrizePopupLayer::collectPrizeClicked);
    // All places start hidden; showCollection and createPrizes reveal just those they fill.
    for (Node* place : {getItem1Sprite(), getItem2Sprite(), getItem3Sprite(), getItem4Sprite(), getItem5Sprite()})
        show(place, false);
    for (Node* place : {getMegaPrize1Node(), getMegaPrize2Node(), getMegaPrize3Node()})
        show(place, false);
    const auto* collection =
        findCollection(getPunchProgram(), [](const auto* one) { return one->isCompleted() && !one->isSettled(); });
    if (collection) {
        // The id is kept instead of the pointer, because resumeFlow has to find the same
        // collection in a new programme.
        collectionId = collection->getPunchCollectionId();
        showCollection(collection);
        createPrizes(collection);
    }
    playMusic("Silence.mp3");
    play("Collection_Completion.mp3");
    track(Tracking_Event_Name::Prize, Tracking_Action::Show, Tracking_Event::CollectionPrizes);
}

void PunchMegaPrizePopupLayer::showCollection(const PunchCollection* collection) {
    auto* pictures = getSpriteProvider();
    if (!pictures)
        return;
    SpriteUtils::showInParent(getNameSprite(), pictures->getCollectionTitleSprite(collection));
    if (!collection->getPunchCards())
        return;
    const auto cards = collection->getPunchCards()->all<PunchCard>();
    auto card = cards.begin();
    for (auto* place : {getItem1Sprite(), getItem2Sprite(), getItem3Sprite(), getItem4Sprite(), getItem5Sprite()}) {
        // With fewer than five cards the remaining places stay hidden.
        if (card == cards.end())
            return;
        // The card moves on even if this place is then skipped, so a missing node or picture
        // doesn't shift later cards to a wrong place.
        const auto* picture = pictures->getCollectionCardSprite(collection, *card++, false);
        if (!place || !picture)
            continue;
        place->setDisplayFrame(picture->getDisplayFrame());
        // Fitted after the frame is set, since a new frame can bring another size.
        place->setSizeScaled(place->getParent()->getContentSize());
        place->setVisible(true);
    }
}

void PunchMegaPrizePopupLayer::createPrizes(const PunchCollection* collection) {
    const auto rewards = getRewards(collection);
    std::vector<Node*> places{getMegaPrize1Node(), getMegaPrize3Node(), getMegaPrize2Node()};
    // One reward takes the middle place. Two take the first two entries, places 1 and 3, which
    // leaves the middle empty; three fill all.
    if (rewards.size() == 1)
        places = {getMegaPrize2Node()};
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        show(places[i], true);
        prizes.push_back({places[i], rewards[i]});
        showReward(prizes.back());
    }
}

Node* PunchMegaPrizePopupLayer::find(const Prize& prize, const char* pathKey) const {
    // Where a part sits inside a box is set in the configuration, under the key given. The result
    // is null if the box's place is gone, and callers must allow for parts that aren't found.
    const auto* tagPath = getConfiguration()->getTagPath(nullptr, "MegaPrizeTags", pathKey);
    return prize.place ? NodeUtils::getChildByTagPath(prize.place, tagPath) : nullptr;
}

void PunchMegaPrizePopupLayer::write(const Prize& prize, const char* pathKey, const std::string& text) {
    // A part that is missing or isn't a label is passed over.
    if (auto* label = engine::cast<engine::Label>(find(prize, pathKey)))
        FitLabelWidthWrapper::create(label)->setString(text.c_str());
}

void PunchMegaPrizePopupLayer::showReward(const Prize& prize) {
    const auto* reward = prize.reward.getObject();
    write(prize, "MegaPrizeAmountTagPath",
          isCoins(reward) ? describeTotal(reward) : std::to_string(reward->getTotalReward()));
    // Just one of the four parts stays visible. A level reward, for example, shows the level
    // picture and hides the coins, the free rounds and the title; a type without a picture falls
    // back to its title.
    const char* const shown = isCoins(reward)                                    ? "MegaPrizeCoinsImageTagPath"
                              : reward->getRewardType() == RewardType::FreeSpins ? "MegaPrizeFreeRoundsImageTagPath"
                              : reward->getRewardType() == RewardType::LevelUp   ? "MegaPrizeLevelImageTagPath"
                                                                                 : "MegaPrizeTitleTagPath";
    for (const char* kind : {"MegaPrizeCoinsImageTagPath", "MegaPrizeFreeRoundsImageTagPath",
                             "MegaPrizeLevelImageTagPath", "MegaPrizeTitleTagPath"})
        show(find(prize, kind), kind == std::string_view(shown));
    write(prize, "MegaPrizeTitleTagPath", textOf(reward->displayString()));
}

// ---- The entrance

void PunchMegaPrizePopupLayer::onEnter() {
    FramedPunchPopupLayer::onEnter();
    // On a return to the stage the boxes may be open already, so the entrance isn't played again
    // and nothing is hidden.
    if (isBackOnStage())
        return;
    runDefaultTimeline(getCollectCCBFile());
    for (const auto& prize : prizes)
        show(find(prize, "MegaPrizeBoxTagPath"), false);
    // Stays hidden until megawinFinished or requestFailed shows it, so the popup can't be closed
    // with this button while the prizes are being handed out.
    show(getCloseButton(), false);
    // The length is measured beforehand so that the boxes follow when the top animation ends;
    // without that node they come with no delay.
    const float seconds = getTopCCBFile() ? CCBUtils::getTimelineDuration(getTopCCBFile(), String::create("Show")) : 0;
    runAction(Sequence::create({CallFunction::create(this, &PunchMegaPrizePopupLayer::showTopAnimation),
                                DelayTime::create(seconds),
                                CallFunction::create(this, &PunchMegaPrizePopupLayer::showBoxesAnimation)}));
}

/// 0 when there is nothing to run.
static float run(Node* node, const char* timeline) {
    return node ? CCBUtils::runTimeline(node, String::create(timeline), false) : 0;
}

void PunchMegaPrizePopupLayer::showTopAnimation() {
    run(getTopCCBFile(), "Show");
}

void PunchMegaPrizePopupLayer::showBoxesAnimation() {
    for (const auto& prize : prizes) {
        auto* box = find(prize, "MegaPrizeBoxTagPath");
        show(box, true);
        run(box, "Show");
    }
    run(getCollectCCBFile(), "Show");
}

// ---- The player collects

void PunchMegaPrizePopupLayer::collectPrizeClicked(engine::Object*) {
    if (!checkConnection())
        return;
    play("Gift_Click.wav");
    if (getCollectButton())
        getCollectButton()->setEnabled(false);
    track(Tracking_Event_Name::Prize, Tracking_Action::Collect, Tracking_Event::CollectionPrizes);
    // The copy must be taken before the event is sent, because the answer can bring a player who
    // already has the prizes.
    if (const auto* player = locator()->getActivePlayerService()->getActivePlayer())
        playerBefore = player->copy();
    handleFlowPausingEvent(PunchProgramPopupEvent::CollectMegaPrizeClicked);
    if (getCollectLayer())
        getCollectLayer()->runAction(engine::ScaleTo::create(0.5f, 0.0f));
}

void PunchMegaPrizePopupLayer::requestFailed(PunchProgram* newProgram) {
    FramedPunchPopupLayer::requestFailed(newProgram);
    // The copy belongs to the failed attempt; the next press takes a new one.
    playerBefore = nullptr;
    if (getCollectButton())
        getCollectButton()->setEnabled(true);
    if (getCollectLayer())
        getCollectLayer()->runAction(engine::ScaleTo::create(0.5f, 1.0f));
    // After a failure the player may leave instead of trying again.
    show(getCloseButton(), true);
}

void PunchMegaPrizePopupLayer::resumeFlow(PunchProgram* newProgram) {
    FramedPunchPopupLayer::resumeFlow(newProgram);
    const auto* collection =
        findCollection(newProgram, [this](const auto* one) { return one->getPunchCollectionId() == collectionId; });
    // Rewards are matched by position, so they are replaced only if their number is unchanged;
    // otherwise the boxes keep the ones they have.
    if (const auto rewards = collection ? getRewards(collection) : std::vector<PunchReward*>();
        rewards.size() == prizes.size())
        for (std::size_t i = 0; i < prizes.size(); ++i)
            prizes[i].reward = rewards[i];
    auto* players = locator()->getActivePlayerService();
    // The active player already includes the prizes. He is copied to settledPlayer, and the
    // earlier state takes his place so that the prizes aren't displayed before their boxes open.
    // If no copy was taken at the press, both steps are left out and settledPlayer stays empty.
    if (players->getActivePlayer() && playerBefore) {
        settledPlayer = players->getActivePlayer()->copy();
        playerBefore->setRequest(settledPlayer->getRequest());  // the boxes show what is new
        players->updateActivePlayer(playerBefore, false);
    }
    runDelayedAction(CallFunction::create(this, &PunchMegaPrizePopupLayer::runOpenAnimations), 1);
}

void PunchMegaPrizePopupLayer::runOpenAnimations() {
    constexpr float secondsOfFlight = 5;
    auto* steps = Array::create();
    // The boxes follow each other: each opens, its reward takes off when the timeline ends, and
    // five seconds pass before the next. Three boxes with timelines of 2 seconds take 3 * (2 + 5)
    // = 21 seconds until the close button appears.
    for (const auto& prize : prizes) {
        auto* box = find(prize, "MegaPrizeBoxTagPath");
        const float seconds = box ? CCBUtils::getTimelineDuration(box, String::create("Open")) : 0;
        // The closures hold their own copy of the prize, since they run long after this loop has
        // ended.
        steps->addObject(CallClosure::create([this, prize] { openAnimation(prize); }));
        steps->addObject(DelayTime::create(seconds));
        steps->addObject(CallClosure::create([this, prize] { boxAnimationFinished(prize); }));
        steps->addObject(DelayTime::create(secondsOfFlight));
    }
    steps->addObject(CallFunction::create(this, &PunchMegaPrizePopupLayer::megawinFinished));
    runAction(Sequence::create(steps));
}

void PunchMegaPrizePopupLayer::openAnimation(const Prize& prize) {
    run(find(prize, "MegaPrizeBoxTagPath"), "Open");
    auto* audio = locator()->getAudioEngine();
    audio->playSoundEffectGroup("Box_Animation.wav");
    audio->playSoundEffectGroup("Gift_Unwraps.wav", 1, 1, false, 0.8f);
    audio->playSoundEffectGroup("Gift_Revealed.wav", 1, 1, false, 1.2f);
}

void PunchMegaPrizePopupLayer::boxAnimationFinished(const Prize& prize) {
    constexpr auto flight = CollectedCoinsAnimationType::RiseAndFly;
    auto* manager = locator()->getGUIManager();
    auto* reward = prize.reward.getObject();
    // The reward flies from this part of the box.
    auto* start = find(prize, "MegaPrizeCoinsPath");
    const auto total = static_cast<double>(reward->getTotalReward());
    if (isCoins(reward)) {
        manager->presentOverlayBalanceAnimation(start, total, {.type = flight, .delegate = this});
    } else if (reward->getRewardType() == RewardType::FreeSpins) {
        auto* rounds = Array::create();
        // The list stays empty when the reward has no pending request, and the animation still
        // runs.
        if (reward->getPendingRequest())
            rounds->addObject(reward->getPendingRequest());
        manager->presentOverlayFreeSpinsAnimation(start, total, rounds, {.type = flight, .delegate = this});
    } else if (reward->getRewardType() == RewardType::LevelUp) {
        // Taken from the settled player, because the active one still has the experience from
        // before the prize.
        const double experience = settledPlayer ? settledPlayer->getXP() : 0;
        manager->presentOverlayLevelAnimation(start, total, experience, {.type = flight, .delegate = this});
    } else {
        manager->presentCollectedCoinsAnimation(start, total, {.type = flight, .delegate = this});
    }
}

void PunchMegaPrizePopupLayer::megawinFinished() {
    show(getCloseButton(), true);
}

// ---- The end

void PunchMegaPrizePopupLayer::showSettledPlayer() {
    auto* players = locator()->getActivePlayerService();
    // Emptied on the first call, so that closing and then leaving the queue doesn't restore the
    // state twice.
    const auto settled = std::exchange(settledPlayer, nullptr);
    const auto* active = players->getActivePlayer();
    // If the settled state has request 42, it replaces an active player with 42 or less, but one
    // with 43 stays. The earlier copy was given the settled number in resumeFlow, so it counts as
    // equal and is replaced.
    if (settled && active && active->getRequest() <= settled->getRequest())  // else the server has sent a newer one
        players->updateActivePlayer(settled, false);
}

void PunchMegaPrizePopupLayer::closeClicked(engine::Object* sender) {
    stopMusic();
    // Restored before closing, even if some boxes haven't opened yet, so the player's full state
    // is back when the popup goes.
    showSettledPlayer();
    FramedPunchPopupLayer::closeClicked(sender);
}

void PunchMegaPrizePopupLayer::willBeRemovedFropPopupQueue() {
    FramedPunchPopupLayer::willBeRemovedFropPopupQueue();
    // Covers a removal that doesn't go through closeClicked; after a normal close there is nothing
    // left to restore.
    showSettledPlayer();
}
