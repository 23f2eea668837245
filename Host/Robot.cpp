/*
 * Plays the program with random but seeded touches against a server and a phone of its own, and
 * stops at the first thing that isn't as it must be. Each turn of play() does one act, notes which
 * screen it led to and reads the texts; from time to time check() goes back to the lobby and
 * compares the coins. Time passes in passFrame(), for the waits here as for the touches of the
 * Player. What the checks find goes through report() into one field, which ends the loop of
 * play(). playEvenings() gives each seed a process of its own and adds up what was met.
 */
#include "Host/Robot.h"

#include <cxxabi.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <deque>
#include <random>
#include <set>

#include "Classes/App/AppDelegate.h"
#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Base/HUDController.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Nodes/NodeCount.h"
#include "Engine/Nodes/Sprite.h"
#include "Host/Ears.h"
#include "Host/Guest.h"
#include "Host/NewPlayer.h"
#include "Host/Phone/Answers.h"
#include "Host/Phone/Outside.h"
#include "Host/Phone/Phone.h"
#include "Host/Phone/Store.h"
#include "Host/Player.h"
#include "Host/Server/Casino.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/GameServer.h"
#include "Host/Server/SlotMachine.h"
#include "Host/World.h"

namespace host {

namespace {

using engine::Director;
using engine::Node;
using engine::Rect;

/// Everything that a player needs, and what he does with it.
class Evening : engine::CCFailedAssertionLoggerProtocol {
public:
    Evening(std::uint32_t seed, const std::string& serverFolder);
    ~Evening() override;

    EveningReport play(double seconds);

private:
    // ---- What he does

    struct Mood {
        double frame = 1.0 / 30;
        double slowFrames = 0;   // part of the frames that take half a second
        double nervousness = 0;  // part of the touches that come twice
        double patience = 1;     // seconds between two acts, about
        double habit = 0.7;      // presses the same button again
        double devotion = 0.5;   // presses what most players want there
    };

    void preparePhone();
    void start();
    void end();
    /// The next day, sometimes.
    void startAgain();
    void act();
    void touchSomething();
    /// The button that most players want there: in a popup the largest, in the lobby some game's, in a game the one
    /// that plays.
    const Node* findFavourite();
    const Node* findLargestButton() const;
    void tryHisLuck();
    /// Some game that he hasn't played this evening, wherever it is in the lobby.
    void openNewGame();
    /// He has wished for all that it has, and has played a while since.
    bool knowsGame() const;
    /// Among those that he has pressed least often there.
    const Player::Button& choose(const std::vector<Player::Button>& buttons);
    int& countPresses(engine::Point place);
    void touch(engine::Point place, const std::string& what);
    void dragSomething();
    void changeConnection();
    void leaveForAWhile();
    void wait(double seconds);
    void passFrame();

    // ---- What must hold

    void check();
    void checkGame();
    /// Answers whether the bar, if there is one, comes to show as many as the server has.
    bool waitForCoins(double seconds);
    void lookAround();
    void listen();
    void checkTexts();
    void checkButtons();
    void checkLobby();
    bool returnToLobby();
    std::vector<Player::Button> findWaysOn() const;
    bool isAtRest() const;
    static bool isAPopupOpen() { return !Director::sharedDirector()->getPopupsQueue()->isEmpty(); }
    void report(const std::string& what);
    void logAssertionFailure(const char* message, const char* function, int line) override;

    void note(const std::string& act);
    double part() { return std::uniform_real_distribution(0.0, 1.0)(random); }
    std::size_t upTo(std::size_t most) { return std::uniform_int_distribution<std::size_t>(0, most)(random); }
    /// In whole microseconds: rounded otherwise, the same evening would differ from day to day.
    double getSecond() const { return std::round((engine::Clock::uptime() - begin - away) * 1e6) / 1e6; }

    // Stands first, so it is made before the other members and destroyed after them, and what they
    // autorelease at either time has a pool.
    engine::AutoreleasePool pool;
    NewPlayer newPlayer;
    // The order of these members counts, since they are built in it: the server takes the world,
    // the phone the server's port, and the guest is drawn from the random numbers.
    World world;
    GameServer server{&world};
    Phone phone{server.getPort(), &world};
    SlotMachines& machines;
    std::mt19937 random;
    const Guest guest;
    Outside outside;
    Mood mood;
    // The length that the Player asks for is dropped. passFrame() takes its own from the mood, so
    // his touches meet slow frames too.
    Player player{[this](float) { passFrame(); }};
    // Null between end() and start(), which listen() looks at.
    std::unique_ptr<AppDelegate> application;

    const double begin = engine::Clock::uptime();
    double away = 0;  // seconds without the program
    std::optional<engine::Point> lastButton;
    // The keys are made in countPresses(), the counts go on through the whole evening, also after
    // a new start.
    std::map<std::string, int> presses;                   // by what lay there, and where
    std::map<std::string, std::set<std::string>> wishes;  // by game
    // 0 as long as a feature is left to wish for. lookAround() sets it back when the place
    // changes.
    double knowsGameFrom = 0;
    // The pointers are only compared, never followed, so they may outlast their nodes.
    std::set<const Node*> deadButtons;  // at the last look
    std::deque<std::string> acts;
    // Empty until the first report(), and never overwritten after it.
    std::optional<std::string> find;
    std::map<std::string, int> met;
    Ears ears;
    std::string place, popup;
    // 0 until checkLobby() has counted for the first time.
    int nodesOfTheFirstLobby = 0;
};

std::string nameOf(const Node* node) {
    if (!node)
        return "nothing";
    // The demangler returns memory from malloc, which has to go back through free, or null when it
    // fails; then the mangled name is taken.
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(*node).name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : typeid(*node).name();
}

/// The player's, above lobby and games.
bool isInTheBar(engine::Point place) {
    // With a height of 320 the bar begins above 272.
    return place.y > 0.85f * Director::sharedDirector()->getWinSize().height;
}

std::string at(engine::Point place) {
    return engine::format(" at %.0f, %.0f", place.x, place.y);
}

Evening::Evening(std::uint32_t seed, const std::string& serverFolder)
    : world(seed),
      machines(SlotMachines::in(serverFolder + "/SlotMachines")),
      random(seed),
      guest(Guest::draw(random, serverFolder)),
      outside(phone, serverFolder, seed) {
    openCasino(server, serverFolder, seed, guest.kind, guest.occasions);
    preparePhone();
    // Names that begin with a slash aren't counted, but go on to what is outside like the others.
    server.setListener([this](const std::string& name) {
        if (!name.starts_with('/'))
            ++met["call " + name];
        outside.hearCall(name);
    });
    // Each draw moves the one sequence that the whole evening hangs on: a draw more, fewer or in
    // another order gives another evening for the same seed. Three guests in ten have slow frames,
    // and then fewer than one frame in ten is slow.
    mood.slowFrames = part() < 0.3 ? 0.1 * part() : 0;
    mood.nervousness = part() < 0.5 ? part() : 0;
    mood.patience = 0.2 + 1.3 * part();
    mood.habit = 0.25 * part();
    mood.devotion = 0.5 + 0.45 * part();
    // Last, when the casino is open, the phone has its answers and the mood is drawn, since the
    // application runs from here on.
    start();
}

void Evening::preparePhone() {
    using Json = Phone::Json;
    const std::string notch = std::to_string(guest.screen.notch);
    phone.setAnswer("safeInsetArea", [=](const Json&) -> Json {
        return {{"left", notch}, {"right", "0"}, {"top", "0"}, {"bottom", "0"}};
    });
    if (guest.hasFriends)
        for (const auto& [message, answer] : accountAnswers())
            phone.setAnswer(message, answer);
    // part() stays below 1, so a poor guest gives up all his purchases, the others about half.
    const double thrift = guest.kind == "poor" ? 1 : 0.5;
    auto store = Store::answers();
    phone.setAnswer("executePurchase", [=, this, sell = store["executePurchase"],
                                        finish = store["finishPurchaseTransaction"]](const Json& order) {
        Json answer = sell(order);
        if (part() < thrift)  // he thinks better of it in the store's dialogue
            for (auto& purchase : answer["purchases"]) {
                // sell() has already run, so the purchase is finished with the store under its id
                // first, and then goes to the program with another status.
                finish({{"transactionId", purchase["externalTransactionId"]}});
                purchase["externalStatusCode"] = "1";
            }
        return answer;
    });
    for (const char* message : {"finishPurchaseTransaction", "requestForIncompletePurchases"})
        phone.setAnswer(message, store[message]);
}

// Done by hand and not left to the members: the director must let go of this object as its assert
// logger while it is still whole.
Evening::~Evening() {
    end();
}

void Evening::start() {
    if (guest.hasUsedPhone)
        engine::UserDefault::sharedUserDefault()->setBoolForKey("kLaunchFirstTimeKey", false);
    auto* director = Director::sharedDirector();
    // Screen and logger are set before the application is made. This is needed at each start,
    // since end() takes the logger away.
    director->setFrameSize(guest.screen.pixels);
    director->setDeviceDPI(guest.screen.dotsPerInch);
    director->setAssertLogger(this);
    application = std::make_unique<AppDelegate>();
    application->run();
}

void Evening::end() {
    Director::sharedDirector()->setAssertLogger(nullptr);  // a program that is closed has nothing to say
    // The library is closed while the application object still exists; only then is that
    // destroyed.
    endLibrary();
    application = nullptr;
}

void Evening::startAgain() {
    // In half of the cases he is back at once, else after anything up to half a day: part() is
    // drawn anew for the length.
    const double seconds = part() < 0.5 ? 86400 * part() : 0;
    note(engine::format("starts again after %.0f seconds", seconds));
    end();
    // The clock jumps between end() and start(), when no program is there to see it. Adding the
    // jump to the time away keeps it out of getSecond(), so the evening doesn't get shorter by it.
    engine::Clock::advance(seconds);
    away += seconds;
    start();
}

void Evening::wait(double seconds) {
    // The frames are added up in floating point and can end a hair before the goal. Without the
    // allowance, half a second in frames of a thirtieth could take 16 of them instead of 15.
    const double end = engine::Clock::uptime() + seconds - engine::Clock::rounding;
    while (engine::Clock::uptime() < end)
        passFrame();
}

void Evening::passFrame() {
    // What is autoreleased during the frame goes at its end, and doesn't pile up in the pool of
    // the evening.
    const engine::AutoreleasePool frame;
    outside.update();
    // With no slow frames nothing is drawn here, so the random numbers don't depend on how many
    // frames have passed.
    const bool isSlow = mood.slowFrames > 0 && part() < mood.slowFrames;
    Director::sharedDirector()->stepFrame(isSlow ? 0.5f : static_cast<float>(mood.frame));
    listen();
}

// ---- Acts

EveningReport Evening::play(double seconds) {
    constexpr double secondsBetweenChecks = 180;
    double nextCheck = secondsBetweenChecks;
    while (!find && getSecond() < seconds) {
        act();
        lookAround();
        checkTexts();
        // An act can close the program, by the back key for example. It has to run again before
        // check() looks for the lobby.
        if (Director::sharedDirector()->isEnded())
            startAgain();
        if (getSecond() < nextCheck)
            continue;
        check();
        // Counted from the end of the check, which takes a while itself. If one ends in second
        // 250, the next is due at 430.
        nextCheck = getSecond() + secondsBetweenChecks;
    }
    // The evening ends with a check, too, so one of 100 seconds gets its only one here.
    if (!find)
        check();
    return {guest.describe(), find, getSecond(), {acts.begin(), acts.end()}, met};
}

void Evening::act() {
    // One draw is held against rising limits, and the share of an act is the step between two of
    // them: 0.4 percent for leaving, 0.3 for a new start, 1.3 for another connection. With a good
    // connection this last share falls to the back key, which then has 1.8 percent. In a popup the
    // key's limit is 0.15, or 0.5 once that popup has come more than five times, so that he
    // doesn't get stuck in it.
    const double chosen = part();
    if (chosen < 0.004)
        leaveForAWhile();
    else if (chosen < 0.007)
        startAgain();
    else if (chosen < 0.02 && !guest.hasGoodConnection)
        changeConnection();
    else if (chosen < (isAPopupOpen() ? (met[popup] > 5 ? 0.5 : 0.15) : 0.025)) {
        note("presses the back key");
        player.pressBack();
    } else {
        touchSomething();
    }
    // Twice the patience times a draw between 0 and 1 makes the patience on average.
    wait(mood.patience * 2 * part());
}

/// What lies in the same place of the same screen is the same button.
int& Evening::countPresses(engine::Point place) {
    constexpr float sameButton = 20;
    // The parameter hides the member of the same name, hence this->. An open popup counts as a
    // screen of its own.
    const std::string where = popup.empty() ? this->place : popup;
    // Rounded to a grid of 20, so that small shifts don't matter: 104, 212 and 96, 218 both give
    // "5 11". Asking for a button that isn't there yet enters it with 0.
    return presses[where + engine::format(" %.0f %.0f", place.x / sameButton, place.y / sameButton)];
}

// Takes one at random and lets up to three others, drawn likewise, replace it if they have been
// pressed less. The list must not be empty, since size() - 1 would wrap around; what is returned
// lies in the caller's list.
const Player::Button& Evening::choose(const std::vector<Player::Button>& buttons) {
    const Player::Button* chosen = &buttons[upTo(buttons.size() - 1)];
    for (int looks = 0; looks < 3; ++looks)
        if (const auto& other = buttons[upTo(buttons.size() - 1)];
            countPresses(other.place) < countPresses(chosen->place))
            chosen = &other;
    return *chosen;
}

void Evening::openNewGame() {
    auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    std::vector<GameZone*> games;
    // lookAround() counts under the same kind of key, so a game drops out once he has been seen in
    // it.
    for (auto* zone : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
        if (!met.contains("game " + zone->getName()->getText()))
            games.push_back(zone);
    // While a game is being launched already, no second one is asked for.
    if (games.empty() || launcher->getLaunchingGameZone())
        return;
    const engine::AutoreleasePool frame;
    GameZone* game = games[upTo(games.size() - 1)];
    note("looks for " + game->getName()->getText());
    launcher->launch(game, false);
}

bool Evening::knowsGame() const {
    constexpr double secondsToPlayOn = 60;
    return knowsGameFrom > 0 && getSecond() > knowsGameFrom + secondsToPlayOn;
}

void Evening::touchSomething() {
    // Comes before the choice and doesn't use up the turn: a wish is followed by an ordinary
    // touch.
    tryHisLuck();
    if (!isAPopupOpen() && player.find<LobbySceneLayer>() && part() < 0.15)
        return openNewGame();
    if (!isAPopupOpen() && knowsGame() && part() < 0.3) {
        note("has seen the game");
        return player.pressBack();
    }
    const auto size = Director::sharedDirector()->getWinSize();
    // Within braces x is drawn before y by the rules of the language. As arguments of a function
    // they could be drawn in either order, and the seed would no longer settle the evening.
    const engine::Point anywhere{static_cast<float>(part()) * size.width, static_cast<float>(part()) * size.height};
    // Below 0.05 he drags or swipes, half and half, and up to 0.1 he touches just anywhere. The
    // rest goes to buttons.
    const double chosen = part();
    if (chosen < 0.05) {
        const engine::Point to{static_cast<float>(part()) * size.width, static_cast<float>(part()) * size.height};
        if (part() < 0.5)
            return dragSomething();
        note("swipes" + at(anywhere));
        return player.swipe(anywhere, to);
    }
    if (chosen < 0.1)
        return touch(anywhere, nameOf(player.getTouched(anywhere)));
    // The habit wears off with the presses: 0.2 is down to 0.1 after ten of them, as 1 + 0.1 * 10
    // is 2. If nobody takes a touch there any more, he goes on to choose something else.
    if (lastButton && part() < mood.habit / (1 + 0.1 * countPresses(*lastButton)))
        if (const auto* touched = player.getTouched(*lastButton))
            return touch(*lastButton, nameOf(touched) + " again");
    // A favourite that is missing or out of reach costs nothing, he then chooses among all
    // buttons.
    if (part() < mood.devotion)
        if (const Node* favourite = findFavourite())
            if (const auto place = player.reach(favourite)) {
                lastButton = place;
                return touch(*place, "the favourite " + nameOf(favourite));
            }
    const auto buttons = player.getButtons();
    if (buttons.empty())
        return;
    const auto& button = choose(buttons);
    lastButton = button.place;
    touch(button.place, nameOf(button.node));
}

const Node* Evening::findLargestButton() const {
    const auto area = [](const Player::Button& button) {
        // The size is taken in the world, so that scaled buttons are compared as they appear. Of
        // equally large ones the first wins, which lies furthest behind.
        const auto& size =
            button.node->getNodeToWorldTransform().apply(Rect({0, 0}, button.node->getContentSize())).size;
        return size.width * size.height;
    };
    const auto buttons = player.getButtons();
    const auto largest = std::ranges::max_element(buttons, {}, area);
    return largest == buttons.end() ? nullptr : largest->node;
}

const Node* Evening::findFavourite() {
    if (isAPopupOpen()) {
        const Node* largest = part() < 0.4 ? findLargestButton() : nullptr;
        const auto place = player.reach(largest);
        // The chance falls with each press, from 1 to a half, a third and so on. A large button
        // that leads nowhere so leaves the way to the others. Without a button there is no place,
        // and the result is null.
        return place && part() < 1 / (1.0 + countPresses(*place)) ? largest : nullptr;
    }
    if (const auto* game = player.find<QuellarGameSceneLayer>())
        return game->getControlBar() ? game->getControlBar()->getPlayButton() : nullptr;
    const auto* pages = player.find<GameSelectorLayer>();
    // Half of the time he turns the page, else he takes one of the games that are on the screen.
    if (pages && part() < 0.5)
        return pages->getRightArrowButton();
    std::vector<const Node*> games;
    for (const auto& sight : player.look())
        if (const auto* game = dynamic_cast<const GameSelectorItemLayer*>(sight.node))
            games.push_back(game->getGameBtn());
    return games.empty() ? nullptr : games[upTo(games.size() - 1)];
}

/// The next round brings one of the game's features.
void Evening::tryHisLuck() {
    const auto* game = player.find<QuellarGameSceneLayer>();
    auto* wishing = locator()->getControllers()->getDebugInfoController();
    // The draw comes last, so it is made only where a wish is possible; then one in five is made.
    // A wish that is still open isn't replaced.
    if (!game || isAPopupOpen() || wishing->getActiveCheat() || part() > 0.2)
        return;
    auto& wished = wishes[game->getZoneName()];
    auto features = machines[game->getZoneName()].getFeatures();
    // Each feature is wished for once an evening, also when he comes back to the game later.
    std::erase_if(features, [&](const std::string& feature) { return wished.contains(feature); });
    if (features.empty()) {
        // Only the first time counts, otherwise the minute in knowsGame() would begin anew with
        // each call.
        if (knowsGameFrom == 0)
            knowsGameFrom = getSecond();
        return;
    }
    const std::string feature = features[upTo(features.size() - 1)];
    wished.insert(feature);
    note("will have " + feature);
    wishing->setActiveCheat(engine::String::create(feature));
}

/// One thing to another.
void Evening::dragSomething() {
    constexpr float smallest = 20, largest = 300;
    std::vector<engine::Point> things;
    // Something must be more than 20 in both directions and less than 300 in both: 24 by 200 will
    // do, 15 by 200 won't. Start and goal are drawn one by one and can be the same thing.
    for (const auto& [node, place] : player.look())
        if (dynamic_cast<const engine::Sprite*>(node) && std::min(place.size.width, place.size.height) > smallest &&
            std::max(place.size.width, place.size.height) < largest && !isInTheBar(place.origin))
            things.push_back({place.midX(), place.midY()});
    if (things.empty())
        return;
    const engine::Point from = things[upTo(things.size() - 1)], to = things[upTo(things.size() - 1)];
    note("drags what is" + at(from) + " to what is" + at(to));
    player.swipe(from, to);
}

void Evening::touch(engine::Point place, const std::string& what) {
    ++countPresses(place);
    constexpr float longTouch = 1.5f;
    // Both are drawn each time. A touch that is both is noted as held, and the second tap still
    // follows.
    const bool isNervous = part() < mood.nervousness, isHeld = part() < 0.03;
    note((isHeld ? "holds " : isNervous ? "touches twice " : "touches ") + what + at(place));
    player.hold(place, isHeld ? longTouch : Player::frameSeconds);
    if (isNervous)
        player.tap(place);
}

void Evening::changeConnection() {
    const engine::AutoreleasePool frame;
    const double chosen = part();
    // What a case doesn't name keeps its default, and the good connection is the default
    // throughout.
    World::Connection connection;
    if (chosen < 0.3) {
        connection = {.quickest = 0.5, .slowest = 5, .late = 0.1, .doubled = 0.1};
        note("has a slow connection");
    } else if (chosen < 0.6) {
        connection = {.late = 0.1, .doubled = 0.1, .cut = 0.1, .refused = 0.1, .unheard = 0.05};
        note("has a bad connection");
    } else if (chosen < 0.7) {
        connection = {.refused = 1};
        note("has no connection");
    } else {
        note("has a good connection");
    }
    world.setConnection(connection);
    // Without a connection the phone admits it only half of the time. Otherwise it speaks of wifi
    // while each request is refused.
    phone.tell("getNetworkStatus", {{"status", connection.refused == 1 && part() < 0.5 ? "none" : "wifi"}});
}

void Evening::leaveForAWhile() {
    const engine::AutoreleasePool frame;
    const double seconds = part() < 0.7 ? 60 : 1800;
    note(engine::format("leaves for %.0f seconds", seconds));
    application->applicationDidEnterBackground();
    // No frame passes between the two calls, so the program sees the whole time as one jump on its
    // return.
    engine::Clock::advance(seconds);
    away += seconds;
    application->applicationWillEnterForeground();
}

// ---- Checks

void Evening::lookAround() {
    const auto* game = player.find<QuellarGameSceneLayer>();
    const auto* scene = player.find<BaseSceneLayer>();
    const std::string placeNow = game ? std::string("game ") + game->getZoneName() : "scene " + nameOf(scene);
    // Arrivals are counted, not looks: ten looks at the same game make one.
    if (placeNow != place) {
        ++met[place = placeNow];
        knowsGameFrom = 0;
    }
    const auto* popups = Director::sharedDirector()->getPopupsQueue();
    const std::string popupNow = popups->isEmpty() ? "" : "popup " + nameOf(popups->at<Node>(0));
    // Closing a popup changes the name as well, but isn't counted. The same kind counts again only
    // if a look in between saw it gone or another in front.
    if (popupNow != popup && !popupNow.empty())
        ++met[popupNow];
    popup = popupNow;
}

void Evening::listen() {
    // Frames can still pass after the program has ended, until play() or returnToLobby() starts it
    // again. There is no scene to ask then.
    if (!application || Director::sharedDirector()->isEnded())
        return;
    const auto* game = player.find<QuellarGameSceneLayer>();
    const auto wrong = ears.listen({
        .place = game ? std::string("game ") + game->getZoneName() : "the rest",
        .hasMusic = game && !isAPopupOpen(),
        .isRoundRunning = game && game->isRoundRunning(),
    });
    if (wrong)
        report(*wrong);
}

void Evening::note(const std::string& act) {
    constexpr std::size_t remembered = 25;
    acts.push_back(engine::format("%.1f: ", getSecond()) + act);
    if (acts.size() > remembered)
        acts.pop_front();
}

void Evening::report(const std::string& what) {
    // The first find stays, since later ones may only follow from it. Nothing is broken off here:
    // the caller goes on until a loop looks at the field.
    if (!find)
        find = what;
}

// Comes from the director, possibly in the midst of a frame, and so only writes down.
void Evening::logAssertionFailure(const char* message, const char* function, int line) {
    report(engine::format("A failure was reported: %s (%s, %d)", message, function, line));
}

/// A key, a format or the text of nothing.
static bool isRaw(std::string_view text) {
    if (text.find("(null)") != text.npos || text.find('_') != text.npos)
        return true;
    // A percent sign counts only with a format's letter right behind it: "%d" and "%.2f" are
    // caught, "50%" and "50% more" are not.
    for (auto sign = text.find('%'); sign != text.npos; sign = text.find('%', sign + 1))
        if (sign + 1 < text.size() && std::string_view("sdif@.").find(text[sign + 1]) != std::string_view::npos)
            return true;
    return false;
}

/// At rest: what comes or goes may cover it for a moment.
void Evening::checkButtons() {
    std::set<const Node*> dead;
    for (const Node* button : player.findDeadButtons()) {
        dead.insert(button);
        const auto& size = button->getContentSize();
        const auto middle = button->convertToWorldSpace({size.width / 2, size.height / 2});
        // One look isn't enough: the button must have been dead at the look before as well.
        if (deadButtons.contains(button))
            report("A button doesn't react in its middle: " + nameOf(button) + at(middle) + ", before it lies " +
                   nameOf(player.getTouched(middle)));
    }
    deadButtons = dead;
}

void Evening::checkTexts() {
    for (const std::string& text : player.read())
        if (isRaw(text))
            report("The screen says \"" + text + "\"");
}

bool Evening::isAtRest() const {
    return player.find<LobbySceneLayer>() && !isAPopupOpen() && !player.getButtons().empty();
}

bool Evening::waitForCoins(double seconds) {
    const auto* scene = player.find<TopInformationBarSceneLayer>();
    const auto* balance = scene ? scene->getHUDController()->getBalanceNodeController() : nullptr;
    // Where no bar shows the coins there is nothing to compare, which counts as agreement.
    if (!balance || !player.sees(balance->getBalanceLabel()))
        return true;
    const engine::Retained label = balance->getBalanceLabel();  // the scene may change meanwhile
    // The server's number is written the way the bar writes it and compared as text, since the bar
    // may shorten it.
    const auto written = [](double coins) {
        return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(coins,
                                                                             engine::String::create("Balance-NE"))
            ->getText();
    };
    std::string truth;
    // The server is asked anew every half second, as a round that ends meanwhile changes the truth
    // too. If a popup opens or the label goes out of sight, the comparison is given up without a
    // find.
    for (const double end = getSecond() + seconds; getSecond() < end; wait(0.5f)) {
        const engine::AutoreleasePool pool;
        truth = written(server.ask("PullGamePlayer", GameServer::Json::array())["Credits"]);
        if (truth == label->getString() || isAPopupOpen() || !player.sees(label))
            return true;
    }
    report("The server has " + truth + " coins, the bar shows " + label->getString());
    return false;
}

/// Whoever does nothing for a while sees in a game, too, what he has. Free rounds count at their end.
void Evening::checkGame() {
    constexpr double longestRound = 70;  // with requests that wait for their end
    const auto* game = player.find<QuellarGameSceneLayer>();
    if (game && game->getGameplayEngine() && !isAPopupOpen() &&
        !game->getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound()) {
        note("looks at his coins");
        // The answer isn't needed, a difference has been reported by then.
        waitForCoins(longestRound);
    }
}

/// With a good connection and some patience everybody finds the way back.
void Evening::check() {
    // Stays good after the check, until changeConnection() draws another.
    world.setConnection({});
    phone.tell("getNetworkStatus", {{"status", "wifi"}});
    checkGame();
    note("wants to go back to the lobby");
    // Even frames and no double touches while he looks for the way, so that a failure isn't put
    // down to these. The usual mood comes back below.
    const Mood usual = std::exchange(mood, Mood{.frame = 1.0 / 20});
    if (returnToLobby())
        checkLobby();
    else if (!find)
        report("There is no way on: " + nameOf(Director::sharedDirector()->getPopupsQueue()->at<Node>(0)) + " before " +
               nameOf(player.find<BaseSceneLayer>()));
    mood = usual;
}

/// Whoever wants to go back doesn't press what would bring him somewhere else.
std::vector<Player::Button> Evening::findWaysOn() const {
    auto buttons = player.getButtons();
    if (!isAPopupOpen())
        std::erase_if(buttons, [](const Player::Button& button) { return isInTheBar(button.place); });
    return buttons;
}

bool Evening::returnToLobby() {
    constexpr int mostTries = 400;  // some bonus games have two dozen buttons, and one leads on
    // Each try waits three seconds, so all 400 take at least 1200 seconds before he gives up.
    for (int tries = 0, rest = 0; tries < mostTries && !find; ++tries) {
        wait(3);
        if (Director::sharedDirector()->isEnded())
            startAgain();  // the way back can lead out of the program
        checkTexts();
        rest = isAtRest() ? rest + 1 : 0;
        // Dead buttons of a restless screen are forgotten, so that they don't count as the look
        // before.
        if (rest == 0)
            deadButtons.clear();
        else
            checkButtons();
        // The lobby must be at rest for three looks in a row, nine seconds at the least; a popup
        // that comes late starts the count again.
        if (rest == 3)
            return true;
        if (rest > 0)
            continue;
        if (part() < 0.5) {  // which also closes questions that want an answer
            note("presses the back key");
            player.pressBack();
        } else if (const auto buttons = findWaysOn(); !buttons.empty()) {
            const auto& button = buttons[upTo(buttons.size() - 1)];
            touch(button.place, nameOf(button.node));
        } else {
            note("touches or drags something");
            // The number of the try makes him drag something else each time.
            player.dragSomething(static_cast<unsigned>(tries));
        }
    }
    return false;
}

void Evening::checkLobby() {
    const auto getTruth = [this] {
        return server.ask("PullGamePlayer", GameServer::Json::array())["Credits"].get<double>();
    };
    const auto getShown = [] { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); };
    // An answer can be lost, so that it is asked for again after half a minute, or coins wait to be collected.
    for (int looks = 0; looks < 5 && getTruth() != getShown(); ++looks)
        returnToLobby();
    if (getTruth() != getShown())
        report(engine::format("The server has %.0f coins, the player %.0f", getTruth(), getShown()));
    // Above it was the number that the program holds, here it is the one that the bar shows.
    waitForCoins(10);
    if (nodesOfTheFirstLobby == 0)
        nodesOfTheFirstLobby = engine::countNodes();
    else if (engine::countNodes() > 2 * nodesOfTheFirstLobby)
        report(engine::format("%d nodes live in the lobby, at first it were %d", engine::countNodes(),
                              nodesOfTheFirstLobby));
}

/// Nothing is written meanwhile: an evening has a lot to log.
class Silence {
public:
    // Setting a sink returns the one before, which is kept here and put back at the end.
    Silence() : before(engine::setLogSink(nullptr)) {}
    ~Silence() { engine::setLogSink(std::move(before)); }

private:
    engine::LogSink before;
};

}  // namespace

EveningReport playEvening(std::uint32_t seed, double seconds, const std::string& serverFolder) {
    // Has a name, so it lives until the function returns. The Evening is a temporary and goes
    // before it, so its closing is silent as well.
    const Silence silence;
    return Evening(seed, serverFolder).play(seconds);
}

static void tell(std::uint32_t seed, const EveningReport& report) {
    std::printf("Evening %u, %s: %s\n", seed, report.guest.c_str(), report.find.value_or("nothing").c_str());
    if (!report.find)
        return;
    std::printf("  in second %.1f, after\n", report.seconds);
    for (const auto& act : report.acts)
        std::printf("    %s\n", act.c_str());
}

/// In a process of its own: nothing is left of the evenings before, and a crash is told like any other find. False
/// after a find.
static bool playApart(std::uint32_t seed, const std::string& serverFolder, std::map<std::string, int>& met) {
    constexpr double twentyMinutes = 1200;
    int ends[2];
    if (pipe(ends) != 0)
        return false;
    const pid_t child = fork();
    if (child == 0) {
        // The names met are written only after the evening, so one that crashes while playing adds
        // nothing to the sums.
        const EveningReport report = playEvening(seed, twentyMinutes, serverFolder);
        tell(seed, report);
        // _exit() below doesn't flush what is buffered, and leaves out the exit handlers that were
        // inherited from the parent.
        std::fflush(stdout);
        std::FILE* names = fdopen(ends[1], "w");
        for (const auto& [name, times] : report.met)
            std::fprintf(names, "%d %s\n", times, name.c_str());
        std::fclose(names);
        _exit(report.find ? 1 : 0);
    }
    // As long as the parent held this end open itself, reading would never come to an end, not
    // even after the child is gone.
    close(ends[1]);
    std::FILE* names = fdopen(ends[0], "r");
    int times = 0;
    // The name is all up to the end of the line, blanks included: "3 game X" adds 3 to "game X".
    for (char name[200]; std::fscanf(names, "%d %199[^\n]", &times, name) == 2;)
        met[name] += times;
    std::fclose(names);
    int status = 0;
    // Only after reading: a child with more to write than the pipe holds would wait for a reader,
    // and the parent for the child.
    waitpid(child, &status, 0);
    if (WIFSIGNALED(status))
        std::printf("Evening %u: the program ended with signal %d\n", seed, WTERMSIG(status));
    // The next fork() copies whatever is still buffered, and that child would print it a second
    // time.
    std::fflush(stdout);
    // Zero means a normal end without a find. A find gives the exit code 1, a signal is in the
    // status as well.
    return status == 0;
}

bool playEvenings(int count, std::uint32_t seed, const std::string& serverFolder) {
    int finds = 0;
    std::map<std::string, int> met;
    for (int i = 0; i < count; ++i)
        finds += !playApart(seed + i, serverFolder, met);
    for (const auto& [name, times] : met)
        std::printf("%6d %s\n", times, name.c_str());
    std::printf("%d of %d evenings had a find\n", finds, count);
    return finds == 0;
}

}  // namespace host
