/*
 * Leads the running game through its screens without a player and saves a PNG of each. The helpers
 * at the top play frames, find nodes by their type and press them; the functions after them each
 * show one feature and report the moments worth a picture to a callback. The long takePictures()
 * calls them in a fixed order, since each expects the lobby, the game or the empty stage that the
 * one before has left. They share the game's singletons: the popup queue, the player and the
 * services.
 */
#include "Host/PictureTour.h"

#include <chrono>
#include <cstdio>
#include <thread>

#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/ActivePlayerService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/Features/Gifts/GiftsPopupEngine.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramFlow.h"
#include "Classes/Features/PunchProgram/PunchStatusCardPopupLayer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurPreloadSceneLayer.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayerSettings.h"
#include "Classes/Features/Tournaments/TournamentWinnerPopupLayer.h"
#include "Classes/Features/VIPStatus/NPEFeaturesLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Popups/GUIControllablePopupLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Lobby/GameSelector/InfiniteGameSelector.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActiveBenefits.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Play/GameEventsDispatcher.h"
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"
#include "Classes/Play/Popups/RespinPopupLayers.h"
#include "Classes/Play/Popups/SpriteGameEventPopupLayer.h"
#include "Classes/Play/QuellarGameEventManager.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/Parsers/EventMessagesParser.h"
#include "Classes/Server/Parsers/SocialCashbackParser.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/Picture.h"
#include "Engine/Render/Renderer.h"
#include "Host/Server/CashbackTable.h"
#include "Host/Server/GameServer.h"
#include "Host/WidgetShow.h"

namespace host {

namespace {

using namespace std::chrono_literals;
using engine::Node;
using Step = BootstrapStartedSubstate;

/// Lets go of all that isn't held, as each frame does: a popup that was closed must not live on.
void playFrame(float seconds = 1.0f / 60) {
    engine::Director::sharedDirector()->stepFrame(seconds);
}

void play(float seconds) {
    // Counts frames, not time: play(2.5f) is 150 frames of a sixtieth of a second, drawn as fast
    // as the machine can.
    for (int frame = 0; frame < static_cast<int>(seconds * 60); ++frame)
        playFrame();
}

/// The same as fast as the clock runs, for what looks at it.
void playByTheClock(float seconds) {
    const auto start = std::chrono::steady_clock::now();
    for (int frame = 0; frame < static_cast<int>(seconds * 60); ++frame) {
        playFrame();
        // Each frame has its own due time from the start, so a slow one is made up for by the next
        // ones instead of delaying them all.
        std::this_thread::sleep_until(start + frame * 16666us);
    }
}

/// Plays until it holds; false when it doesn't in time.
template <class Condition>
bool playUntil(Condition condition, std::chrono::seconds patience = 30s) {
    // The patience is measured by the real clock, because what is awaited often is a download or
    // the server. The game's own time runs on by a sixtieth of a second with each frame, so the
    // two can drift apart. A condition that holds already costs no frame.
    const auto end = std::chrono::steady_clock::now() + patience;
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end)
            return false;
        playFrame();
        std::this_thread::sleep_for(1ms);
    }
    return true;
}

bool waitForStep(Step step) {
    const auto* start = IocContainer::sharedInstance()->getApplicationBootstrapper();
    // A step that was passed between two frames counts as reached, which relies on the order of
    // the enumerators.
    return playUntil([&] { return start->getBootstrapStartedSubstate() >= step; });
}

/// With an icon on the top bar.
void startSale(const char* icon, int duration, int secondsLeft) {
    auto* popups = IocContainer::sharedInstance()->getControllers()->getDynamicPopupsController();
    auto* sale = EventMessage::create();
    sale->setData(EventMessageData::create());
    sale->getData()->setSale(EventMessageSale::create());
    sale->getData()->getSale()->setIconVisual(engine::String::create(icon));
    sale->setHasTimer(1);
    // The first number is the whole length, the second what is left of it: the sale with 7200 and
    // 5400 has a quarter of its time behind it.
    sale->setSecondsLeft(duration);
    sale->setSecondsLeftToExpiration(secondsLeft);
    sale->startTickTimer();
    // The message goes into the list first and is announced then, so a listener that looks for it
    // there finds it.
    popups->getCachedMessages()->addObject(sale);
    popups->notifyMessageCached(sale);
}

/// Sales begin, and the player wins a lot.
void makeNews() {
    auto* locator = IocContainer::sharedInstance();
    startSale("Star", 7200, 5400);
    startSale("OOCStar", 1800, 1100);
    auto* player = locator->getActivePlayerService();
    player->updatePlayerSecondsLeftToSpecialBonusActivation(1800, 5400, 86400, 120);
    player->increasePlayerBalance(750000);
    player->increasePlayerExperience(1100);
}

/// An advertisement that pays coins.
void offerFreeCoins(Node* scene, bool isLobby) {
    auto* offer = EventMessage::create();
    offer->setData(EventMessageData::create());
    offer->getData()->setRewardType(engine::String::create("Credits"));
    offer->getData()->setRewardValue(25000);
    FreeCoinsIconLayerDelegate* nobody = nullptr;
    scene->addChild(FreeCoinsIconLayer::create(offer, isLobby, nobody), 1000);
}

/// A campaign for a hundred spins, which the player has begun.
void startCampaign() {
    using engine::CCNumber;
    auto* counter = CampaignCounter::create();
    counter->setResourcePath(engine::String::create("campaigns/summer"));
    counter->setCompletionText(engine::String::create("Goal reached!"));
    counter->setLargeTickerDisplayMS(4000);
    counter->setAutoTickerShowIntervalMS(20000);
    counter->setAutoTickerUnitDisplayMS(2000);
    counter->setVisualVersion(1);
    auto* campaign = CampaignDataManager::create();
    campaign->setName(engine::String::create("Summer cruise"));
    campaign->setActive(true);
    campaign->setPlatformBitmap(PlatformBitAndroid);
    campaign->setGoals(engine::Array::create({CCNumber::create(100LL)}));
    campaign->setGoalType(engine::String::create("CampaignSpins"));
    campaign->setSecondsLength(200000);
    campaign->setCounter(counter);
    locator()->getGamesModel()->getGamesBundle()->setCampaignDataManager(campaign);

    // Comes last: the controller starts afresh when the bundle already holds the campaign with its
    // counter.
    locator()->getControllers()->getCampaignDataController()->reset(
        locator()->getActivePlayerService()->getActivePlayer());
}

/// Shows a message of the server, once its pictures are here. False when it doesn't come.
bool showMessage(const char* name) {
    auto* messages = locator()->getControllers()->getDynamicPopupsController();
    const engine::String wanted(name);
    // Gives up after playUntil()'s 30 seconds. The search is repeated below because only its truth
    // comes out of the wait.
    const bool isReady = playUntil([&] { return messages->searchMessageWithName(&wanted); });
    if (!isReady)
        return false;
    messages->showMessage(messages->searchMessageWithName(&wanted));
    const auto* manager = locator()->getGUIManager();
    // Showing only puts the message on its way; success means that a popup is in the queue.
    return playUntil([&] { return manager->getPopupsInQueueNumber() > 0; });
}

/// Coins fly from the middle of the screen to the balance.
void winCoins() {
    const auto* director = engine::Director::sharedDirector();
    auto* prize = Node::create();
    prize->setContentSize(120, 60);
    prize->setPosition(director->getWinSize().width / 2 - 60, director->getWinSize().height / 2);
    director->getRunningScene()->addChild(prize);
    IocContainer::sharedInstance()->getGUIManager()->presentOverlayBalanceAnimation(
        prize, 250000, CollectedCoinsAnimationType::RiseAndFly, nullptr, 24, false, false, false);
}

void tap(const Node* node) {
    // The node gives no more than the place, the middle of its area. The touch goes through the
    // dispatcher like a finger's, so something that lies above the node can get it instead.
    const engine::Size size = node->getContentSize();
    const engine::Point middle = node->convertToWorldSpace({size.width / 2, size.height / 2});
    auto* touches = engine::Director::sharedDirector()->getTouchDispatcher();
    touches->touchBegan(0, middle);
    touches->touchEnded(0, middle);
}

template <class T>
T* find(Node* root) {
    // The cast can't go wrong: the search accepts only nodes that passed the dynamic cast. Null
    // when there is none.
    return static_cast<T*>(
        NodeUtils::findRecursively(root, [](auto* node) { return dynamic_cast<T*>(node) != nullptr; }));
}

template <class T>
T* findScene() {
    // No scene may be running yet, for instance early in the start. Callers use this as a
    // condition, so that is simply a no.
    auto* scene = engine::Director::sharedDirector()->getRunningScene();
    return scene ? find<T>(scene) : nullptr;
}

/// The button of the campaign's counter.
Node* findCounter() {
    return NodeUtils::findRecursively(engine::Director::sharedDirector()->getRunningScene(), [](Node* node) {
        const auto* menu = dynamic_cast<engine::Menu*>(node);  // those of its panels are longer
        // Told from other menus by its touch priority and by a first button narrower than 100. The
        // result is the menu, not the button, so the caller has to tap its first child.
        const auto* button = menu && menu->getTouchPriority() == -2000 ? menu->getChildren()->at<Node>(0) : nullptr;
        return button && button->getContentSize().width < 100;
    });
}

/// Opens a game of the lobby's present page, and waits until it can be played.
bool openGame(std::string_view name) {
    // Icons are compared by the name of their game zone. When none fits, the result is false at
    // once, without a wait.
    Node* icon = NodeUtils::findRecursively(engine::Director::sharedDirector()->getRunningScene(), [&](Node* node) {
        const auto* item = dynamic_cast<GameSelectorItemLayer*>(node);
        return item && item->getGameZone() && item->getGameZone()->getName()->getText() == name;
    });
    if (icon)
        tap(icon);
    return icon && playUntil([] {
               const auto* game = findScene<QuellarGameSceneLayer>();
               // The scene is there before the game accepts input; a tap on the play button would
               // come too early until then.
               return game && game->getGameplayEngine()->isUIEnabled();
           });
}

/// Takes the popup on the stage away as a player does.
void closePopup() {
    // This is the back key. Without a popup it goes to whatever lies below and leaves a game,
    // which visitStarGame() and the tour use on purpose. Call it elsewhere only while a popup is
    // open.
    engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
}

/// The game shows how long the player is a VIP.
void becomeVIP() {
    auto* membership = engine::Dictionary::create();
    // 7384 seconds are 2 hours, 3 minutes and 4 seconds, so hours, minutes and seconds all have
    // something to show.
    membership->setObject(engine::CCNumber::create(7384LL), "SecondsLeft");
    auto* player = locator()->getActivePlayerService()->getActivePlayer();
    player->setActiveBenefits(ActiveBenefits::create());
    player->getActiveBenefits()->setVIPMembership(membership);
    // The controller reads the new membership from the player, so this follows after it is set;
    // the counter comes after both.
    locator()->getControllers()->getVIPStatusController()->updateStatus(player);
    if (auto* game = findScene<QuellarGameSceneLayer>())
        game->setVIPCounterVisible(true, 0);
}

/// A message of the server comes when its pictures are there.
bool waitForPopup() {
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    const bool hasCome = playUntil([=] { return !queue->isEmpty(); });
    // One more second, so that the popup has finished its entrance before a picture is taken or a
    // button pressed.
    play(1);
    return hasCome;
}

/// Closes one popup after the other, until no other comes.
void clearStage() {
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    // The pause lets the next waiting popup come up before the queue is asked again. The limit of
    // ten ends the loop when a popup doesn't react to the back key.
    for (int popup = 0; popup < 10 && !queue->isEmpty(); ++popup) {
        closePopup();
        play(2.5f);
    }
}

/// Once the lobby is here and its popups are gone.
bool isBackInLobby() {
    const bool isThere = playUntil([] { return findScene<GameSelectorLayer>(); });
    play(2);
    clearStage();
    // Tells whether the lobby came, not whether its popups are gone.
    return isThere;
}

/// Presses a price in the coin store, and waits for what the player sees of his purchase.
bool buyCoins() {
    locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    if (!waitForPopup())
        return false;
    auto* store = engine::Director::sharedDirector()->getPopupsQueue()->at<Node>(0);
    const Node* price = NodeUtils::findRecursively(store, [](const Node* node) {
        // Popups of the server are built from templates, and their nodes have no types of their
        // own. What a node does stands in the element that its payload holds; the first one with
        // the action "Buy" is a price.
        const auto* holder = engine::cast<TemplateNodeHolder>(node->getPayload());
        const auto* element = holder ? engine::cast<ClickableElement>(holder->getElement()) : nullptr;
        return element && element->getAction() && element->getAction()->getText() == "Buy";
    });
    if (price)
        tap(price);
    // Without a price this is false at once. With one, the tap sends the order, and the
    // confirmation is the sign that the purchase has gone through.
    return price && playUntil([] {
               return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::PurchaseConfirmation);
           });
}

/// The player takes the offer on the stage.
void startMission() {
    const auto* offer = engine::Director::sharedDirector()->getPopupsQueue()->at<GUIControllablePopupLayer>(0);
    // The button is reached by the tags of the layout. With another popup in front or another
    // layout nothing is pressed, and the popup stays.
    const auto* button = offer ? NodeUtils::getChildByTagPath(offer->getRootNode(), 1, 2, 1) : nullptr;
    if (button)
        tap(button);
}

/// Closes what greets the player in the lobby, but takes the offer of larger wins.
void answerGreetings(const std::function<void(const char*)>& take) {
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    // Same limit and pause as in clearStage(). The type of the foremost popup decides: the offer
    // is accepted through its button, the others are closed with the back key, and a tournament's
    // prize has its picture taken before that.
    for (int popup = 0; popup < 10 && !queue->isEmpty(); ++popup) {
        if (queue->at<TournamentWinnerPopupLayer>(0))
            take("tournament-prize");
        if (queue->at<GUIControllablePopupLayer>(0)) {
            take("booster-offer");
            startMission();
        } else {
            closePopup();
        }
        play(2.5f);
    }
}

/// Shows a popup of the server once its pictures are there.
bool showPopup(const std::string& name, const std::string& data) {
    // The JSON of a message as the parser expects it. The name serves for both folder and file:
    // "cruise" becomes popups/cruise/cruise.json.
    const std::string json =
        R"([{"Name": "Tour", "TemplatePath": "popups/)" + name + "/" + name + R"(.json", "Data": )" + data + "}]";
    // Held strongly, like the service below, because the frames of the wait let go of whatever
    // nobody holds.
    const StrongPointer<EventMessage> message = EventMessagesParser::parseArray(json.c_str())->at<EventMessage>(0);
    message->increaseTimesShown();
    const StrongPointer<AbstractDynamicVisualsCachingService> visuals =
        locator()->getDynamicVisualsCachingServiceFactory()->create();
    visuals->cache(message);
    // The service has only this message, so an empty queue means that it is through with its
    // pictures.
    if (!playUntil([&] { return visuals->isQueueEmpty(); }))
        return false;
    locator()->getGUIManager()->presentDynamicPopup(message, nullptr);
    play(1.5f);
    return true;
}

/// Presses the popup's first large button.
void pressPopup() {
    auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<Node>(0);
    auto* button = NodeUtils::findRecursively(popup, [](Node* node) {
        const auto* item = dynamic_cast<engine::MenuItem*>(node);
        bool isSeen = item && item->getContentSize().width > 100;
        // A button can be visible by its own flag while a node above it is hidden, so the whole
        // chain up to the root is asked.
        for (const Node* one = node; isSeen && one; one = one->getParent())
            isSeen = one->isVisible();
        return isSeen;
    });
    if (button)
        static_cast<engine::MenuItem*>(button)->activate();
}

/// The games of campaigns and challenges.
template <class Take>
bool showGames(const Take& take) {
    // Each part opens a popup, presses its button to take the turn, waits for the moment in the
    // animation that makes the picture, and closes it so that the next one finds an empty stage.
    // The turn's index and the goals in the JSON put the player in the middle of the game. When
    // one popup doesn't open, the following ones aren't opened either and the result is false.
    bool done = showPopup("cruise", R"({"CampaignClientConfiguration": "cruise", "TurnIndex": 1})");
    take("cruise");
    pressPopup();
    pressPopup();
    play(3.2f);
    take("cruise-throw");
    play(6);
    take("cruise-prize");
    closePopup();
    play(1);
    done = done && showPopup("treasure_map", R"({"CampaignClientConfiguration": "treasure_map", "TurnIndex": 2})");
    pressPopup();
    play(3);
    take("treasure-map");
    closePopup();
    play(1);
    // This one brings its own coupon of 500 credits as the prize.
    done = done && showPopup("voyage", R"({"CampaignClientConfiguration": "voyage", "TurnIndex": 0,
        "Coupons": [{"CouponId": "1", "GUID": "v", "RewardType": "Credits", "RewardValue": 500}]})");
    pressPopup();
    play(1);
    take("voyage");
    closePopup();
    play(1);
    done = done && showPopup("word_wheel", R"({"CampaignClientConfiguration": "word_wheel", "TurnIndex": 2})");
    pressPopup();
    play(2);
    take("word-wheel");
    play(5);
    take("word-wheel-letter");
    closePopup();
    play(1);
    done = done && showPopup("mission_board",
                             R"({"Type": "DynamicChallenge", "Profile": 501, "CompletedGoals": [{"Id": 11}]})");
    take("mission_board");
    closePopup();
    play(1);
    done = done && showPopup("daily_missions",
                             R"({"Type": "DynamicChallenge", "Profile": 501, "CompletedGoals": [{"Id": 11}]})");
    take("daily-missions");
    closePopup();
    play(1);
    return done;
}

/// A reminder of the server's comes up over the lobby's bar.
void remindOfPunches() {
    constexpr int ofCombo = 5;
    auto* message = EventMessage::create();
    message->setData(EventMessageData::create());
    message->getData()->setProgressReminderType(ofCombo);
    message->getData()->setDurationSeconds(4);
    auto* controller = locator()->getControllers()->getPunchProgramController();
    // The controller shows the message that it holds, so it has to get it before it is asked to
    // show it.
    controller->setProgessRemindersMessage(message);
    controller->showPunchProgramReminderPopup();
}

/// What the player has bought punches his card.
template <class Take>
void punchCard(const Take& take) {
    // Looked up anew each time: the card isn't there at first, and the queue can change from frame
    // to frame.
    const auto findCard = [] {
        return engine::Director::sharedDirector()->getPopupsQueue()->at<PunchStatusCardPopupLayer>(0);
    };
    // The close button is enabled when the card is ready to be left, so that is the sign that the
    // punching is over. The picture is taken in either case, to show the state when it isn't.
    const bool isPunched = playUntil([&] { return findCard() && findCard()->getCloseButton()->isEnabled(); });
    take("purchase-punch");
    if (isPunched)
        findCard()->getCloseButton()->activate();
    play(1);
}

/// The popups of the punch cards, one after the other.
template <class Take>
bool showPunchCards(const Take& take) {
    using enum PunchProgramPopupType;
    auto* controller = locator()->getControllers()->getPunchProgramController();
    const auto* program = controller->getPunchProgram();
    // Without a program there are no cards to show, and the tour stops here.
    if (!program)
        return false;
    const auto show = [&](PunchProgramPopupType type, const char* name) {
        // Kept alive through the frames below, so that it can still be dismissed if it has left
        // the queue by itself.
        const StrongPointer<BasePunchProgramPopupLayer> popup = PunchProgramFlow::createPopup(type, nullptr);
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        play(3.5f);
        take(name);
        popup->dismissSelf();
        play(0.5f);
    };
    show(StatusCard, "punch-card");
    show(HowToCollect, "punch-help");
    show(Raffle, "punch-draw");
    auto* manager = locator()->getGUIManager();
    // The draw itself: the press starts the wheel, three seconds later it is turning, and after
    // another three and a half its result is to be seen.
    manager->presentPunchRafflePopupLayer(nullptr);
    play(1);
    pressPopup();
    play(3);
    take("punch-wheel");
    play(3.5f);
    take("punch-drawn");
    manager->dismissTopPopupLayer();
    manager->presentPunchAddedPopupLayer(nullptr, nullptr);
    play(1.5f);
    take("punch-added");
    manager->dismissTopPopupLayer();
    remindOfPunches();
    play(1.5f);
    take("punch-reminder");
    show(Collection, "punch-collections");
    show(CollectionWinExtra, "punch-choice");
    show(MiddleCardCongratulation, "punch-prize");
    show(ComboWin, "punch-combo");
    show(MessageActivated, "punch-last-days");
    show(MessageNotice, "punch-expires");
    // The shared program itself is changed, and nothing here changes it back. That is why the
    // popup with the boxes comes last.
    program->getPunchCollections()->at<PunchCollection>(0)->setCompleted(true);
    show(MegaPrize, "punch-boxes");
    return true;
}

// Longer than playUntil()'s usual 30 seconds, since a round can win free rounds that are all
// played before the controls come back.
constexpr auto seriesOfFreeRounds = 3min;

/// Plays rounds until one wins.
template <class Take>
bool winRound(const Take& take) {
    constexpr int mostRounds = 20;
    // The strong pointer keeps the scene while frames are played.
    const StrongPointer<QuellarGameSceneLayer> game = findScene<QuellarGameSceneLayer>();
    auto* engine = game->getGameplayEngine();
    for (int round = 0; round < mostRounds; ++round) {
        tap(game->getControlBar()->getPlayButton());
        play(0.5f);
        // Only the first round is photographed while it spins; the others would write over the
        // same file.
        if (round == 0)
            take("game-spins");
        const bool isOver = playUntil(
            [&] {
                if (IocContainer::sharedInstance()->getGUIManager()->getPopupsInQueueNumber() > 0)
                    closePopup();  // free rounds, a new level: the game waits for the player
                return engine->isUIEnabled();
            },
            seriesOfFreeRounds);
        if (!isOver)
            return false;
        // The controls are back, so the result is final; a round without winning lines is followed
        // by the next, up to twenty.
        if (!engine->hasWinningLines())
            continue;
        play(1.2f);
        take("game-win");
        return true;
    }
    return false;
}

/// Wins the game's bonus, plays it, and comes back to the reels with the coins.
template <class Take>
bool playBonus(const Take& take) {
    const auto* manager = locator()->getGUIManager();
    const StrongPointer<QuellarGameSceneLayer> game = findScene<QuellarGameSceneLayer>();
    // Makes the next round win the bonus, so that the picture doesn't depend on luck. The round
    // starts only after the switch and the name are set.
    PLAY_LOTTERY_CHEAT_ENABLED = true;
    PLAY_LOTTERY_CHEAT = "Bonus";
    tap(game->getControlBar()->getPlayButton());
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    const bool hasWon = playUntil(
        [&] {
            // Popups that come before the bonus would keep the game waiting.
            if (popups->count() > 0)
                closePopup();
            return manager->isInGameBonus();
        },
        seriesOfFreeRounds);
    // Switched off before the result is looked at, so that later rounds are normal even when the
    // bonus hasn't come.
    PLAY_LOTTERY_CHEAT_ENABLED = false;
    if (!hasWon)
        return false;
    play(1);
    take("bonus");
    play(4);
    take("bonus-spins");
    const auto hasStopped = [&] { return popups->count() > 0; };
    // With the four seconds before, the reels have had 8.6 seconds since "bonus-spins", long
    // enough to catch them stopping. The popup with the prize is awaited after that.
    play(4.6f);
    take("bonus-stops");
    if (!playUntil(hasStopped))
        return false;
    play(2.5f);
    take("bonus-win");
    // Collects the prize and starts the way back to the reels.
    pressPopup();
    play(1.5f);
    take("bonus-paid");
    return playUntil([&] { return manager->isInGame() && game->getGameplayEngine()->isUIEnabled(); });
}

/// The bar is full, and a table waits for the player.
void fillCashbackBar(SocialCashback* present) {
    const StrongPointer<SocialCashback> full = copied(present);
    full->setReceivedPoints(nullptr);
    // As many points as the bar can hold: that makes it full, and the mini game added next is what
    // it unlocks.
    full->getInstance()->setAccumulatedPoints(full->getInstance()->getTotalPoints());
    full->getInstance()->setMiniGame(SocialCashbackMiniGame::create());
    // The result is handed to the listeners of the service as though the server had just settled a
    // round.
    auto* result = SettleGameLotteryRewardResult::create(nullptr);
    result->setSocialCashback(full);
    locator()->getRemoteEngineServices()->getSettleGameLotteryRewardService()->getListenersMultiCallback()->execute(
        result);
    // No round was played, so its end has to be announced by hand; the listeners have the new
    // points by then.
    GameEventsDispatcher::sharedInstance()->dispatchGameEvent(QuellarGameEventManager::sharedManager()->ROUND_FINISHED);
}

/// Plays until other players send points.
template <class Take>
bool watchCashback(QuellarGameSceneLayer* game, const Take& take) {
    using State = SocialCashbackBarImpl::SocialCashbackBarState;
    constexpr int mostRounds = 10;
    // The game may have another kind of bar or none; then there is nothing to watch.
    auto* bar = dynamic_cast<SocialCashbackBarImpl*>(game->getSocialCashbackBar());
    if (!bar)
        return false;
    // The points come with a round's result, and not with each one, so up to ten are played. The
    // loop ends as soon as the tokens start to move, even in the middle of a round.
    for (int round = 0; round < mostRounds && bar->getState() != State::AnimatingTokens; ++round) {
        game->getControlBar()->play();
        playByTheClock(0.5f);
        const bool isOver = playUntil([&] {
            if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0)
                closePopup();
            return game->getGameplayEngine()->isUIEnabled() || bar->getState() == State::AnimatingTokens;
        });
        if (!isOver)
            return false;
    }
    playByTheClock(1.3f);
    take("cashback-tokens");
    // Three frames at the clock's pace for each look at the state, so the bar's animations run as
    // a player would see them.
    const auto untilIn = [&](State state) {
        return playUntil([&] {
            playByTheClock(0.05f);
            return bar->getState() == state;
        });
    };
    const bool hasCome = untilIn(State::SlidingBar);
    playByTheClock(0.3f);
    take("cashback-sender");
    // The bar has to come to rest before it is filled, so that unlocking the table doesn't cut
    // into the sender's animation.
    const bool isOver = untilIn(State::Idle);
    fillCashbackBar(locator()->getControllers()->getSocialCashbackController()->getGameSocialCashback());
    const bool isOpen = untilIn(State::MiniGameUnlocked);
    playByTheClock(1);
    take("cashback-table");
    return hasCome && isOver && isOpen;
}

/// What the shared control bar shows of a game, and what lies over it.
template <class Take>
bool visitStarGame(const Take& take) {
    if (!openGame("dazurevudu"))
        return false;
    const StrongPointer<QuellarGameSceneLayer> game = findScene<QuellarGameSceneLayer>();
    auto* manager = IocContainer::sharedInstance()->getGUIManager();
    offerFreeCoins(game, false);
    play(1);
    take("star-game");
    // Calls the button's handler directly; its popup is closed again with the back key.
    game->onChallengesBtnClicked(nullptr);
    play(1.5f);
    take("star-game-challenge");
    closePopup();
    play(1);
    const auto* engine = game->getGameplayEngine();
    // First down to the lowest bet, so that raising it afterwards really passes through the steps
    // that the next two pictures show.
    while (!engine->isLowestBet())
        game->decreaseBet();
    play(2.5f);
    // Stops at the bet suggested for the player, or at the highest when the suggestion lies above
    // it.
    while (!engine->isMaxBet() && engine->getCurrentBet() < engine->suggestedBetForPlayer())
        game->increaseBet();
    play(0.9f);
    take("star-game-bet");
    play(1.2f);
    take("star-game-more-xp");
    play(4);
    manager->presentHiddenGiftLayer(1250000, game->getControlBar()->getMaxTotalBetPositionNode(), {0.35f, -0.2f});
    play(1);
    take("star-game-treasure");
    play(3);
    game->getControlBar()->play();
    play(0.6f);
    take("star-game-spins");
    // Waits for the controls and closes whatever popup holds the game up. Used before and after
    // the cashback, since both it and what follows need the game at rest.
    const auto untilReady = [&] {
        return playUntil([&] {
            if (manager->getPopupsInQueueNumber() > 0)
                closePopup();
            return game->getGameplayEngine()->isUIEnabled();
        });
    };
    if (!untilReady() || !watchCashback(game, take) || !untilReady())
        return false;
    GameEventPopupLayerDelegate* nobody = nullptr;
    manager->presentPopupLayer(RespinBeginPopupLayer::create(game->getConfiguration(), nobody, 5000.0, 3), false);
    play(3);
    take("respins");
    closePopup();
    play(0.5f);
    // Reports a bet above the limit without placing one, only to have the popup come up.
    game->handleMaxTotalCostExceeded();
    play(1);
    take("bet-too-high");
    closePopup();
    play(0.5f);
    auto* crown = SpriteGameEventPopupLayer::create(engine::String::create("crown.png"),
                                                    engine::String::create("general"), 3.0f, nobody);
    crown->setSpriteScreenHeightRelativeScale(0.5f);
    crown->setGlows(true);
    crown->setStars(true);
    manager->presentPopupLayer(crown, false);
    play(1.5f);
    take("crown");
    play(3);
    showGamePopups(take);
    // All popups have been closed or dismissed by now, so the back key reaches the game.
    closePopup();  // leaves the game
    return isBackInLobby();
}

/// Sends gifts to friends, and collects some.
template <class Take>
bool exchangeGifts(const Take& take) {
    findScene<LobbySceneLayer>()->onGiftsBtnClicked(nullptr);
    play(1.5f);
    // Held because the popup is asked for its tables and buttons over many frames.
    const StrongPointer<GiftsPopupLayer> popup =
        engine::Director::sharedDirector()->getPopupsQueue()->at<GiftsPopupLayer>(0);
    if (!popup)
        return false;
    take("gifts");
    tap(popup->getSendFreeCoinsBtn());
    // The friends come from the server; some being selected shows that they have arrived. The
    // function's result depends on this alone.
    const bool hasFriends = playUntil([&] { return popup->getEngine()->getSelectedFriendsCount() > 0; });
    play(1);
    take("gifts-friends");
    tap(popup->getCollectGiftsTabBtn());
    play(0.5f);
    take("gifts-received");
    // Collects a single gift, the first of free coins that comes from a friend and not from the
    // system. Rows of another type are passed over by the cast.
    for (auto* cell : popup->getEngine()->getReceivedGiftsTable()->getCells())
        if (auto* row = dynamic_cast<CollectedGiftsTableRowCell*>(cell);
            row && row->getGift()->getGiftType() == GiftType::FreeCoins && !row->getIsSystem()) {
            tap(row->getCollectGiftBtn());
            break;
        }
    play(1.8f);
    take("gifts-coins");
    play(4);  // they fly
    closePopup();
    play(0.5f);
    return hasFriends;
}

/// Picks a pot when it is the player's turn, and closes the results.
void playTable(const SCMGVurivezuriVavurSceneLayer* table) {
    // Called once per frame, it does one thing at most. While the scene isn't running there is
    // nobody to play; once the results are shown, their button takes the player out of the table.
    if (!table->isRunning())
        return;
    if (table->getSummaryPopupNode()->isVisible())
        return table->getSummaryPopupBtn()->activate();
    // The pots are missing until the table has built them. None is available while it is another
    // player's turn, so then nothing is tapped.
    if (const auto* pots = table->getPotWrappers())
        for (const auto* pot : pots->all<SCMGVurivezuriVavur::PotWrapper>())
            if (pot->isAvailable())
                return tap(pot->getPotCCB());
}

bool isCardShown(const SCMGVurivezuriVavurSceneLayer* table) {
    for (const auto* card : table->getCardCCBsContainer()->getChildren()->all<Node>())
        if (card->isVisible() && card->getScaleX() > 1.9f)
            return true;
    return false;
}

template <class Take>
void readRules(const SCMGVurivezuriVavurSceneLayer* table, const Take& take) {
    table->getGameRulesBtn()->activate();
    // "Next" is pressed after each page, the last one included, before the rules are closed.
    for (const char* page : {"mini-game-rules", "mini-game-cards", "mini-game-places"}) {
        play(0.8f);
        take(page);
        table->getGameRulesPopupBtnNext()->activate();
    }
    table->getGameRulesPopupBtn()->activate();
}

/// The mini game of the social cashback, from its download to the end.
template <class Take>
bool playMiniGame(GameServer& server, const Take& take) {
    using Table = SCMGVurivezuriVavurSceneLayer;
    // Shared, because the callbacks of the server go on using the table after this function has
    // handed it over.
    const auto offer = std::make_shared<std::optional<CashbackTable>>();
    const GameServer::Json player = {{"UserId", 60982}, {"FirstName", "Mia"}, {"Credits", 1500000}};
    offer->emplace(player, 25000, 3);
    // The table is opened on the server first. The controller then gets the description of that
    // same table, so the game finds it there when it joins.
    openCashbackTable(server, offer, [player](double) -> GameServer::Json { return {{"Player", player}}; });
    locator()->getControllers()->getSocialCashbackController()->startMiniGame(
        SocialCashbackParser::parseMiniGame((*offer)->describe().dump().c_str()));
    bool done = playUntil([] { return findScene<SCMGVurivezuriVavurPreloadSceneLayer>(); });
    play(1.5f);
    take("mini-game-loading");
    done = done && playUntil([] { return findScene<Table>(); });
    if (!done)
        return false;

    // Stays valid after the scene has been left, when playTable() may still ask it whether it is
    // running.
    const StrongPointer<Table> table = findScene<Table>();
    // The condition is tested before the player moves, so the table stands still once it holds and
    // can be photographed. After a failure the later waits are skipped, and `done` stays false to
    // the end.
    const auto playOnUntil = [&](const auto& condition) {
        done = done && playUntil(
                           [&] {
                               const bool holds = condition();
                               if (!holds)
                                   playTable(table);
                               return holds;
                           },
                           3min);
    };
    play(0.8f);
    take("mini-game-joining");
    playOnUntil([&] { return table->getWelcomePopupCCB()->isVisible(); });
    play(1);
    take("mini-game-welcome");
    playOnUntil([&] { return table->getPotWrappers(); });
    play(0.7f);
    take("mini-game-pots");
    readRules(table, take);
    const auto isOver = [&] { return table->getSummaryPopupNode()->isVisible(); };
    // The end of the game counts too, or a game without a card would wait for the whole three
    // minutes.
    playOnUntil([&] { return isOver() || isCardShown(table); });  // not every game has a card
    if (!isOver())
        take("mini-game-card");
    playOnUntil(isOver);
    play(1);
    take("mini-game-results");
    // playTable() presses the button of the results, which leads out of the scene.
    playOnUntil([] { return !findScene<Table>(); });
    play(4);
    take("mini-game-win");
    clearStage();
    return done;
}

/// Counts the game's own time, however slowly it is drawn.
template <class Condition>
bool playAtMost(float seconds, Condition condition) {
    // 30 seconds are at most 1800 frames, however long these take to draw. The condition is asked
    // again after the loop, so one that taps something may tap once more than there were frames.
    for (int frame = 0; !condition() && frame < static_cast<int>(seconds * 60); ++frame)
        playFrame();
    return condition();
}

double getBalance() {
    return IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer()->getCredits();
}

/// The reels, what they win, and its way to the balance.
template <class Take>
bool playDailyBonus(const Take& take) {
    findScene<LobbySceneLayer>()->onDailyBonusBtnClicked(nullptr);
    play(4.5f);
    const StrongPointer<DailyBonusPopupLayer> popup =
        engine::Director::sharedDirector()->getPopupsQueue()->at<DailyBonusPopupLayer>(0);
    if (!popup)
        return false;
    take("daily-bonus");
    // Taken before the spin: a balance above it is the proof that the prize was paid.
    const double before = getBalance();
    tap(popup->getSpinBtn());
    play(1.5f);
    take("daily-bonus-spins");
    const auto isSummaryShown = [&] { return popup->getSummaryNode()->isVisible(); };
    // Ends with the first falling coins or with the summary, whichever comes first, so a missing
    // fall of coins doesn't use up the 30 seconds.
    playAtMost(30, [&] { return popup->getCoinsFallLayer()->getChildrenCount() > 0 || isSummaryShown(); });
    play(1.6f);
    take("daily-bonus-win");
    if (!playAtMost(30, isSummaryShown))
        return false;
    play(1.8f);
    take("daily-bonus-summary");
    tap(popup->getPayTableBtn());
    play(0.8f);
    take("daily-bonus-prizes");
    // The table of prizes has to go before the tap on the collect button, which goes to a place on
    // the screen and not to the node.
    tap(popup->getBackBtn());
    play(0.2f);
    tap(popup->getCollectBtn());
    play(1.5f);
    take("daily-bonus-coins");
    const bool isPaid = playAtMost(30, [&] { return getBalance() > before; });
    play(4);
    return isPaid;
}

/// The wheel, with an offer on the way, and the extra reel.
template <class Take>
bool playSpecialBonus(const Take& take) {
    findScene<LobbySceneLayer>()->onSpecialBonusBtnClicked(nullptr);
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    // Ends when the bonus is in front or the queue is empty; the second case gives a null pointer
    // and false below.
    while (!queue->isEmpty() && !queue->at<SpecialBonusPopupLayer>(0)) {  // it waits behind others
        closePopup();
        play(1);
    }
    const StrongPointer<SpecialBonusPopupLayer> popup = queue->at<SpecialBonusPopupLayer>(0);
    if (!popup)
        return false;
    play(3);
    take("special-bonus");
    const double before = getBalance();
    tap(popup->getSpinBtn());
    play(1.8f);
    take("special-bonus-offer");
    const auto playUntilShown = [&](const Node* node) {  // and buy nothing
        // In each frame an offer that has come up is closed before the node is looked at. With an
        // offer in the way the bonus might not go on.
        return playAtMost(40, [&] {
            if (popup->getProductLayer())
                tap(popup->getProductLayer()->getCloseBtn());
            return node->isVisible();
        });
    };
    playUntilShown(popup->getWheelSectorAnimationCCB());
    play(0.5f);
    take("special-bonus-wheel");
    if (!playUntilShown(popup->getRewardAnimationCCB()))
        return false;
    play(5);
    take("special-bonus-reward");
    tap(popup->getCollectBtn());
    const bool isPaid = playAtMost(30, [&] { return getBalance() > before; });
    play(4);  // the coins fly
    // A second turn is offered only sometimes, so its pictures and its outcome don't count for the
    // result.
    if (const auto* again = popup->getSpecialBonusAdLayer()) {
        take("special-bonus-again");
        tap(again->getPlayAdBtn());
        // Waits for the wheel to turn first, or the reward of the first turn, if still visible,
        // could end the next wait at once.
        playAtMost(10, [&] { return popup->getWheel()->getIsSpinning(); });
        playUntilShown(popup->getRewardAnimationCCB());
        play(1);
        tap(popup->getCollectBtn());
        play(4);
    }
    return isPaid;
}

/// What the player gets for coupons.
template <class Take>
void showCoupons(const Take& take) {
    auto* manager = IocContainer::sharedInstance()->getGUIManager();
    // One coupon for each kind of reward: coins, two levels, ten free rounds, and coins that
    // depend on the level.
    for (const auto& [type, value, picture] :
         {std::tuple("Credits", 50000, "coupon-coins"), std::tuple("Rank", 2, "coupon-levels"),
          std::tuple("FreeRounds", 10, "coupon-spins"), std::tuple("CreditsByRank", 20000, "coupon-level-coins")}) {
        auto* coupon = GameCoupon::create();
        coupon->setRewardTypeString(engine::String::create(type));
        // The type is worked out from the text, so the text has to be set first. The choice of the
        // popup below depends on the type.
        coupon->setRewardType(RewardProtocol::getRewardTypeFromString(coupon->getRewardTypeString()));
        coupon->setRewardValue(value);
        coupon->setActualRewardValue(value);
        if (coupon->isFreeCoinsRewardType())
            manager->presentClaimCouponPopupNextLayer(true, coupon, nullptr);
        else
            manager->presentClaimCouponPopupLayer(true, coupon, nullptr);
        play(1.2f);
        take(picture);
        // Dismissed directly rather than by its button, so the tour goes on with the next coupon.
        engine::Director::sharedDirector()->getPopupsQueue()->at<BasePopupLayer>(0)->dismissSelf();
        play(0.5f);
    }
}

/// All games on one row.
struct RowOfGames : engine::Object, GameIconsCollectionDataSource, GameIconsSpaceableCollectionDataSource {
    float getCollectionIconDistanceFactor(GameIconsCollection*) override {
        // The distance comes from the interface's configuration, so the row follows it when it is
        // changed there.
        return IocContainer::sharedInstance()->getGUIConfiguration()->getFloat("Lobby", "InfiniteGameSelector",
                                                                               "IconsSpacingFactor");
    }
    engine::Array* gameZonesForCollection(GameIconsCollection*) override {
        return IocContainer::sharedInstance()->getGamesModel()->getGamesBundle()->getSortedGamesZones();
    }
};

/// Writes pictures into a folder.
class Album {
public:
    explicit Album(const std::filesystem::path& folder) : folder(folder) {
        std::error_code error;  // shows when the first picture is written
        std::filesystem::create_directories(folder, error);
        renderer->setScreenSeen(false);  // nearly all frames come between the pictures
    }
    ~Album() { renderer->setScreenSeen(true); }

    /// What is to be seen now. False when it can't be written.
    bool take(const std::string& name) const {
        const auto file = folder / (name + ".png");
        // The screen is switched on for a single frame of zero length: it is drawn as it stands,
        // and no animation moves on. Without this frame the renderer would still hold an older
        // picture, or none.
        renderer->setScreenSeen(true);
        playFrame(0);
        renderer->setScreenSeen(false);
        const bool done = writePng(renderer->readFrame(), file);
        std::fprintf(done ? stdout : stderr, done ? "%s\n" : "Can't write %s\n", file.c_str());
        return done;
    }

private:
    std::filesystem::path folder;
    // Initialised before the constructor's body, which already uses it.
    engine::Renderer* renderer = engine::Director::sharedDirector()->getRenderer();
};

}  // namespace

bool takePictures(const std::filesystem::path& folder) {
    const Album album(folder);
    bool done = true;
    // Writes 1.png to 4.png, one after each second. After a failure the time is still played, but
    // nothing more is written.
    for (int second = 1; second <= 4; ++second) {
        play(1);
        done = done && album.take(std::to_string(second));
    }
    return done;
}

/// Of the status that new players have.
void setVIPTime(long long seconds) {
    // A player made only to carry the time to the controller; the active player keeps his
    // benefits. Zero seconds ends the status.
    auto* player = ZuvPlayer::create();
    player->setActiveBenefits(ActiveBenefits::create());
    player->getActiveBenefits()->setVIPMembership(engine::Dictionary::create());
    player->getActiveBenefits()->getVIPMembership()->setObject(engine::CCNumber::create(seconds), "SecondsLeft");
    locator()->getControllers()->getVIPStatusController()->updateStatus(player);
}

/// Welcomes a new player, up to his first game.
template <class Take>
void showVIPIntroduction(LobbySceneLayer* lobby, const Take& take) {
    // The introduction runs by itself: the three pictures are taken 4.5, 9.2 and 11.2 seconds
    // after its start, each when another part is shown. Changing one pause moves all the pictures
    // after it.
    lobby->showVIPWelcomeLayer();
    play(4.5f);
    take("vip-intro");
    play(4.7f);
    take("vip-benefits");
    play(2);
    take("vip-welcome-bonus");
    pressPopup();
    play(5);
    take("top-three");
    // Without this the top three would stay above the lobby; the popups that come after it are
    // cleared away next.
    lobby->dissmissTopThreeAction();
    play(1);
    clearStage();
}

/// What a new player hears of his VIP status later on.
template <class Take>
void showVIPNews(LobbySceneLayer* lobby, const Take& take) {
    lobby->showVIPShowFeaturesLayer(nullptr);
    play(1.2f);
    // The list was opened just before and its entrance played, so the search relies on finding it.
    const auto* list = findScene<NPEFeaturesLayer>();
    static_cast<engine::MenuItem*>(NodeUtils::getChildByTagPath(list->getHiddenTeasures(), 1, 1))->activate();
    play(0.6f);
    take("vip-panel");
    list->getCloseBtn()->activate();
    play(1.5f);

    auto* manager = locator()->getGUIManager();
    auto* coupon = GameCoupon::create();
    coupon->setRewardTypeString(engine::String::create("Credits"));
    coupon->setRewardValue(25000);
    // Changes the active player's own data, and it stays at 2 for the rest of the tour. It is set
    // before the popup is made, which can show it.
    locator()->getActivePlayerService()->getActivePlayer()->getGameData()->setGiftCoinsMultiplierValue(2);
    manager->presentVipClaimCouponPopupLayer(true, coupon, nullptr);
    play(2);
    take("vip-coupon");
    pressPopup();
    play(3);

    // The product must be in the bundle. Its duration is set here for the popups below, to which
    // it is passed.
    auto* product = locator()->getGamesModel()->getGamesBundle()->getProductById(11);
    product->setProductBenefitsDefaultDuration(12);
    const auto takePopup = [&](const char* name) {
        play(1.5f);
        take(name);
        pressPopup();
        play(3);
    };
    manager->presentVipExtendFreePopupLayer(product, lobby);
    takePopup("vip-more-time");
    manager->presentVipExpirationEndsPopupLayer(nullptr);
    takePopup("vip-end");
    manager->presentVipExtendOfferPopupLayer(nullptr, product, lobby);
    play(1.5f);
    take("vip-offer");
    // Dismissed from outside, unlike the popups before it, whose button is pressed.
    manager->dismissTopPopupLayer();
    play(0.5f);
}

/// How tournaments end, and what the zodiac game announces.
template <class Take>
void showGamePopups(const Take& take) {
    auto* manager = locator()->getGUIManager();
    manager->presentTournamentHasEndedPopupLayer(engine::String::create("Gold Rush 4"), nullptr);
    play(1.5f);
    take("tournament-ended");
    // Nothing closes this popup here; the pause gives it the time to go by itself before the next
    // ones come.
    play(6);
    for (const auto& [type, picture] : {std::pair(DadadoInGamePopupTypeMegaWin, "zodiac-mega-win"),
                                        std::pair(DadadoInGamePopupTypeBonus, "zodiac-bonus")}) {
        auto* popup = manager->presentDadadoInGamePopup(nullptr, type);
        play(1.1f);
        take(picture);
        popup->dismissSelf();
        play(0.5f);
    }
}

/// What the lobby lays over its games.
template <class Take>
void showLobbyOverlays(const Take& take) {
    auto* lobby = findScene<LobbySceneLayer>();
    if (!lobby)
        return;
    // The mode is switched off again right after its picture, since it changes what the lobby is
    // for.
    lobby->enableChooseFreeRoundsGameMode(true);
    play(1.5f);
    take("free-rounds-choice");
    lobby->enableChooseFreeRoundsGameMode(false);
    // An hour and a half. The controller has to know the time before the counter that shows it is
    // made visible.
    setVIPTime(5400);
    play(0.1f);
    lobby->setVIPCounterVisible(true, 0);
    play(1);
    showVIPIntroduction(lobby, take);
    take("lobby-vip");
    showVIPNews(lobby, take);
    // Ends the status again, so that the pictures after this one show the lobby without it.
    setVIPTime(0);
    play(2);
}

bool takePictures(const std::filesystem::path& folder, GameServer& server) {
    const Album album(folder);
    bool done = true;
    // After the first failure no more pictures are written, although the steps that aren't guarded
    // by `done` still run.
    const auto take = [&](const char* name) { done = done && album.take(name); };
    // Where the tour comes to its end too early, a picture shows why.
    const auto expect = [&](bool holds) {
        if (done && !holds)
            album.take("stopped");
        done = done && holds;
    };

    // The server keeps the splash waiting where its bar has a picture.
    server.setTrouble({.delay = 1h});
    // With a delay of an hour the start stays at the step that needs the server, and the six
    // seconds let the bar catch up with it.
    done = waitForStep(Step::GeneralConfiguration);
    play(6);
    take("splash-33");
    server.setTrouble({});
    expect(done && waitForStep(Step::AgeGate));
    // Set again before the login, so that the start will stop a second time, after the welcome is
    // closed.
    server.setTrouble({.delay = 1h});
    expect(done && waitForStep(Step::SocialLogin));
    play(1);
    take("welcome");
    closePopup();
    expect(done && waitForStep(Step::ServerLogin));
    play(25);
    take("splash-97");
    // The player becomes connected while the login is still held up, and only then does the server
    // answer. The gifts further down need his friends. The last lines of the tour take the
    // connection back.
    SettingsManager::setUserConnectedToFacebook(true, engine::String::create("60982"), engine::String::create("token"));
    server.setTrouble({});

    auto* manager = IocContainer::sharedInstance()->getGUIManager();
    expect(done && playUntil([&] { return manager->isOnLobby(); }));
    expect(done && waitForPopup());
    take("gift");
    // Accepts the gift, where closing it would bring no coins; the sale comes after it.
    pressPopup();
    play(5);  // the coins fly
    expect(done && waitForPopup());
    take("sale");
    answerGreetings(take);
    take("larger-wins");
    locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    expect(done && waitForPopup());
    take("coin-store");
    closePopup();
    play(1);
    // Closing the store brings one more offer. It has to be awaited and closed, or it would lie
    // over the gifts.
    expect(done && waitForPopup());  // the last offer
    closePopup();
    play(1);
    // From here on the steps follow one another on an empty stage; each cleans up after itself.
    expect(done && exchangeGifts(take));
    if (auto* lobby = findScene<LobbySceneLayer>())
        lobby->dissmissTopThreeAction();
    play(1);
    expect(done && playDailyBonus(take) && playSpecialBonus(take));
    play(5);
    answerGreetings(take);  // those that have waited
    take("lobby");
    play(2);  // the left place of the lower bar turns to its second element
    // Comes after the picture of the quiet lobby, since its sales and coins stay.
    makeNews();
    play(1.5f);
    take("lobby-news");
    winCoins();
    play(1.8f);
    take("coins");
    play(5);  // the turn of the challenge
    take("lobby-challenge");
    if (auto* widgets = WidgetShow::create()) {
        engine::Director::sharedDirector()->getRunningScene()->addChild(widgets, 1000);
        play(3.4f);
        take("widgets");
        widgets->removeFromParent();
    }
    for (const auto& [name, picture] :
         {std::pair("Golden Hour", "golden-hour"), std::pair("Treasure Days", "treasure-days")}) {
        expect(done && showMessage(name));
        play(2.5f);
        take(picture);
        closePopup();
        play(0.5f);
    }
    auto* games = find<GameSelectorLayer>(engine::Director::sharedDirector()->getRunningScene());
    for (const char* page : {"lobby-2", "lobby-3"}) {
        tap(games->getRightArrowButton());
        play(1);
        take(page);
    }
    // Held here because the selector asks it for games and distances during the frames that
    // follow; the pool alone would let it go after the first.
    const StrongPointer<RowOfGames> row = engine::autoreleased(new RowOfGames);
    auto* selector = InfiniteGameSelector::create(1, true, row, nullptr);
    selector->setContentSize(engine::Director::sharedDirector()->getWinSize().width, 390);
    selector->setPosition(0, 150);
    games->getParent()->addChild(selector, 100);
    // Hidden, not removed: the same selector is shown again below and is used for the next
    // pictures.
    games->setVisible(false);
    play(2);
    take("row-of-games");
    selector->removeFromParent();
    games->setVisible(true);
    // The arrows had moved on two pages. Back on the first, openGame() finds the games that it
    // taps.
    games->switchToRoom(0, false);
    play(0.5f);
    games->startGlowingAnimation(0);
    play(0.8f);
    offerFreeCoins(games->getParent(), true);
    play(0.2f);
    take("lobby-glow");
    expect(done && showGames(take));
    answerGreetings(take);
    startCampaign();
    // The campaign was started in the lobby just before, so its counter is there when the game
    // opens.
    expect(done && openGame("zavevir"));
    take("game");
    becomeVIP();
    play(1.5f);
    take("game-vip");
    // findCounter() gives the menu, so its first child is the button. Without a counter the
    // picture still shows the game.
    if (auto* menu = findCounter()) {
        tap(menu->getChildren()->at<Node>(0));
        play(1.5f);
    }
    take("game-campaign");
    expect(done && winRound(take));
    expect(done && playBonus(take));
    closePopup();  // leaves the game
    expect(done && isBackInLobby());
    play(2);
    answerGreetings(take);
    expect(done && visitStarGame(take));
    play(1);
    // Takes a popup after its entrance and closes it with the back key, so one must be open when
    // it is called.
    const auto takePopup = [&](const char* name) {
        play(1.5f);
        take(name);
        closePopup();
        play(0.5f);
    };
    showLobbyOverlays(take);
    expect(done && buyCoins());
    takePopup("purchase");
    // Follows the purchase directly: the card comes up once the confirmation has been closed.
    punchCard(take);
    showCoupons(take);
    expect(done && showPunchCards(take));
    manager->presentConnectionIssuesPopup(nullptr);
    takePopup("connection");
    manager->presentRecentGamesPopupLayer();
    takePopup("recent-games");
    manager->presentFavouriteGamesPopupLayer();
    takePopup("favourite-games");
    manager->presentMiniLobbyPopupLayer(nullptr);
    takePopup("small-lobby");
    // Needs the server itself, to open a table on it, and comes after the popups since it leaves
    // the lobby's scene for a while.
    expect(done && playMiniGame(server, take));
    manager->presentSocialCashbackInfoPopup();
    takePopup("cashback-info");
    manager->presentSocialCashbackWarningPopupLayer(
        SocialCashbackWarningPopupLayerSettings::create(SocialCashbackWarningPopupLayerType::CloseApp));
    takePopup("cashback-warning");
    // Settings can outlast the tour, so the connection made at the login is undone, also after a
    // failure.
    SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr);
    return done;
}

}  // namespace host
