/*
 * Drives the running program as a player would and takes pictures on the way. Waiting, pressing
 * and tapping play their frames through playFrame, which the constructor hands to Player; it
 * advances the director and, while a camera is set, also feeds the film strip. Pictures go through
 * take or takePopup to write, which draws one more frame and gives it to the camera or, without
 * one, to a PNG file. A check that fails throws a Stop out of expect. All of them share the
 * renderer's screen-seen flag: on for a frame that is read back, off otherwise.
 */
#include "Host/Pictures/Tour.h"

#include <algorithm>
#include <cstdio>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Resources/GameResourcesLoader.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/Picture.h"
#include "Engine/Render/Renderer.h"
#include "Host/GameChoice.h"

namespace host {

namespace {

// Callers take null to mean that no popup is there.
BasePopupLayer* popupOnStage() {
    return engine::Director::sharedDirector()->getPopupsQueue()->at<BasePopupLayer>(0);
}

engine::Renderer* renderer() {
    return engine::Director::sharedDirector()->getRenderer();
}

}  // namespace

GUIManager* gui() {
    return locator()->getGUIManager();
}

// The lambda is made before the members that playFrame uses. That works because Player's
// constructor only stores it and plays no frame.
Tour::Tour(std::filesystem::path newFolder, std::vector<std::string> wanted, GameServer* server)
    : Player([this](float seconds) { playFrame(seconds); }),
      folder(std::move(newFolder)),
      wanted(std::move(wanted)),
      server(server) {
    std::error_code error;  // shows when the first picture is written
    std::filesystem::create_directories(folder, error);
    renderer()->setScreenSeen(false);  // nearly all frames come between the pictures
}

Tour::~Tour() {
    // This also happens when a Stop unwinds the tour, so whoever draws next finds the screen on.
    renderer()->setScreenSeen(true);
}

// ---- Pictures

bool Tour::wants(const std::string& name) const {
    return wanted.empty() || std::find(wanted.begin(), wanted.end(), name) != wanted.end();
}

// Both checks come before the question whether the picture is wanted, so a tour with a short list
// still stops where the full one would.
void Tour::take(const std::string& name, const engine::Node* shown) const {
    expect(shown && sees(shown), name + " isn't there to be seen");
    expect(!isCovered(shown), "something stands in front of " + name);
    if (wants(name))
        write(name);
}

// With a camera one popup gives three pictures: for "gift" they are "gift-comes" 0.2 seconds after
// it is there, "gift" once it has arrived and stood, and "gift-moves" 0.4 seconds later.
void Tour::takePopup(const std::string& name, float seconds) const {
    if (camera) {
        constexpr float untilItIsSeen = 0.2f;
        waitFor("the popup", popupOnStage);
        wait(untilItIsSeen);
        write(name + "-comes");
    }
    take(name, waitForPopup("the popup", seconds));
    if (camera) {
        constexpr float untilSomethingHasMoved = 0.4f;
        wait(untilSomethingHasMoved);
        write(name + "-moves");
    }
}

void Tour::write(const std::string& name) const {
    renderer()->setScreenSeen(true);
    // The last frame was most likely played with the screen unseen, so there may be nothing to
    // read yet. A step of 0 seconds draws the present state without letting time go on.
    engine::Director::sharedDirector()->stepFrame(0);
    renderer()->setScreenSeen(false);
    if (camera)
        return camera(name, renderer()->readFrame());
    const auto file = folder / (name + ".png");
    expect(writePng(renderer()->readFrame(), file), "can't write " + file.string());
    std::printf("%s\n", file.c_str());
}

// ---- Films

void Tour::film(Camera newCamera) {
    // Has to come before the new camera is put in: what the strip still holds belongs to the old
    // one, under the old film's name.
    endFilm();
    camera = std::move(newCamera);
    beginFilm("film");
}

void Tour::beginFilm(const std::string& name) {
    endFilm();
    filmName = name;
    strips = 0;
}

// Hands over the strip, if it shows enough, and begins an empty one in any case. The first strip
// of "film" is called "film", the next ones "film-2" and "film-3". The count isn't reset here but
// in beginFilm, because playFrame also calls this in the middle of a film when a strip is full.
void Tour::endFilm() {
    if (camera && strip.showsTimePass())
        camera(filmName + (++strips > 1 ? "-" + std::to_string(strips) : ""), strip.develop());
    strip = {};
}

void Tour::playFrame(float seconds) {
    const engine::AutoreleasePool frame;
    // Asked before the step, since the screen has to be on while the frame is drawn. Without a
    // camera the strip isn't asked at all.
    const bool isFilmed = camera && strip.isDue(seconds);
    if (isFilmed)
        renderer()->setScreenSeen(true);
    engine::Director::sharedDirector()->stepFrame(seconds);
    if (!isFilmed)
        return;
    renderer()->setScreenSeen(false);
    strip.add(renderer()->readFrame());
    if (strip.isFull())
        endFilm();
}

// ---- The way

void Tour::expect(bool holds, const std::string& what) {
    if (!holds)
        throw Stop(what);
}

void Tour::expectNoFaults() const {
    const std::string reported = faults.describe();
    expect(reported.empty(), "the log tells of faults:\n" + reported);
}

// The node is held by a plain pointer while frames are played, for up to 10 seconds, so it has to
// outlive the wait. Null throws at once.
void Tour::press(const engine::Node* node, const std::string& what) const {
    expect(node, "there is no " + what);
    waitFor(
        "a finger's way to " + what, [&] { return reach(node); }, 10);
    tap(node);
}

void Tour::press(const std::string& text) const {
    float patience = 10;
    while (!tap(text) && patience > 0) {
        wait(frameSeconds);
        // Each try that finds no button costs one frame of the ten seconds. Patience that is left
        // over means a tap went through.
        patience -= frameSeconds;
    }
    expect(patience > 0, "no button says " + text);
}

void Tour::pressLargeButton() const {
    constexpr float wide = 100;
    waitForPopup("the popup", 0);
    const auto findButton = [&]() -> const engine::Node* {
        for (const auto& button : getButtons())
            if (button.node->getContentSize().width > wide)
                return button.node;
        return nullptr;
    };
    waitFor("a button to press", findButton, 10);
    // Looked for again, not kept from the wait, so that the tap goes to a button that is there
    // now.
    tap(findButton());
}

BasePopupLayer* Tour::waitForPopup(const std::string& what, float seconds) const {
    waitFor(what, [] { return popupOnStage() && !popupOnStage()->isArriving(); });
    wait(seconds);
    // It may have left by itself while time passed. The stage is looked at afresh, so a popup that
    // has taken its place is answered instead.
    expect(popupOnStage(), what + " has gone again");
    return popupOnStage();
}

// Heights grow upwards, so the greatest y is the uppermost. The place compared is the point where
// a finger reaches the button, not its corner. Null when no button can be reached.
const engine::Node* Tour::findUppermostButton() const {
    const auto buttons = getButtons();
    const auto found = std::max_element(buttons.begin(), buttons.end(),
                                        [](const Button& one, const Button& two) { return one.place.y < two.place.y; });
    return found == buttons.end() ? nullptr : found->node;
}

const engine::Node* Tour::findLowestButton() const {
    const auto buttons = getButtons();
    const auto found = std::ranges::min_element(buttons, {}, [](const Button& one) { return one.place.y; });
    return found == buttons.end() ? nullptr : found->node;
}

void Tour::closePopup() const {
    constexpr float untilTheNext = 2.5f;
    if (popupOnStage()) {
        // Held strongly, so that its address can't pass to a new popup while the back key is
        // handled. Otherwise the comparison below could take the new one for the old.
        const StrongPointer<BasePopupLayer> present = waitForPopup("the popup", 0);
        pressBack();
        if (popupOnStage() == present)
            tap(findUppermostButton());  // the one that closes it, or takes the gift
    }
    // Also waits when there was no popup, which gives the next one time to come.
    wait(untilTheNext);
}

// After 20 rounds of at least 2.5 seconds each, a popup that is still there ends the tour, so a
// popup that comes back each time can't hold it forever.
void Tour::closePopups() const {
    constexpr int most = 20;
    for (int popup = 0; popup < most && popupOnStage(); ++popup)
        closePopup();
    expect(!popupOnStage(), "popups stay or come again and again");
}

LobbySceneLayer* Tour::getLobby() const {
    auto* lobby = find<LobbySceneLayer>();
    expect(lobby, "this is not the lobby");
    return lobby;
}

void Tour::askForPrizes() {
    locator()->getControllers()->getTournamentsController()->showTournamentResultsIfAvailable(nullptr);
}

QuellarGameSceneLayer* Tour::openGame(const std::string& name) const {
    // Searched anew at each use, because many frames may pass in between. Icons without a game
    // zone are passed over.
    const auto findIcon = [&] {
        return find<GameSelectorItemLayer>(
            [&](const auto* icon) { return icon->getGameZone() && icon->getGameZone()->getName()->getText() == name; });
    };
    press(findIcon(), "icon of " + name);
    // Plays up to 59 seconds and at 10, 20, 30, 40 and 50 presses the icon again if the game has
    // been downloaded by then. After that waitForA plays up to 60 more before it throws.
    for (int second = 1; second < 60 && !find<QuellarGameSceneLayer>(); ++second) {
        wait(1);
        if (second % 10 == 0 && GameResourcesLoader::isGameDownloaded(name))
            tap(findIcon());  // it has come to the phone and waits there
    }
    auto* game = waitForA<QuellarGameSceneLayer>(name);
    finishRound(game);
    return game;
}

/// Some have nothing to press.
void Tour::playBonus() const {
    constexpr float upperBar = 0.85f;
    const auto* button = findLowestButton();
    const auto place = reach(button);
    // The lowest button counts only below 85% of the height: on a screen 1000 high, one reached at
    // 900 is left alone and something is dragged. The same happens when there is no button, since
    // reach answers nothing for null.
    if (place && place->y < upperBar * engine::Director::sharedDirector()->getWinSize().height)
        tap(button);
    else
        dragSomething(drags++);
}

// Takes at most one step per call and leaves the repeating to finishRound. An arriving popup is
// left alone until it stands, and the back key is tried only where the popup allows it.
void Tour::closeNotice(const QuellarGameSceneLayer* game) const {
    if (!popupOnStage() && gui()->isInGameBonus())
        playBonus();  // what a feature has brought is played, too
    else if (!popupOnStage())
        tap(findChoice(game));
    else if (popupOnStage()->isArriving())
        return;
    else if (popupOnStage()->isAllowedToDismissByAndroidHWBackButton())
        pressBack();
    else
        tap(findUppermostButton());  // he has to choose something
}

void Tour::finishRound(const QuellarGameSceneLayer* game) const {
    constexpr float seriesOfFreeRounds = 300;
    waitFor(
        "the end of the round",
        [&] {
            // The condition acts as well as asks, so each frame of the wait gets one step further.
            // waitFor asks once more after it first holds, which runs this step again. Frames that
            // the step itself plays don't count towards the 300 seconds.
            closeNotice(game);
            return !popupOnStage() && game->getGameplayEngine()->isUIEnabled();
        },
        seriesOfFreeRounds);
}

}  // namespace host
