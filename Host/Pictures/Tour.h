#pragma once

#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "Engine/Forward.h"
#include "Engine/Render/Picture.h"
#include "Host/Pictures/FilmStrip.h"
#include "Host/Player.h"
#include "Host/ReportedFaults.h"

class BasePopupLayer;
class GUIManager;
class LobbySceneLayer;
class QuellarGameSceneLayer;

namespace host {

class GameServer;

/// A new player on his way through the program, with a camera in his hand.
///
/// Where the way doesn't go on, or a picture wouldn't show what it is to show, a Stop is thrown and the tour is over.
/// So it is when the log has told of something that is missing.
class Tour : public Player {
public:
    struct Stop : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    /// Gets each picture that is taken, in place of the folder.
    using Camera = std::function<void(const std::string& name, const engine::Picture& picture)>;

    /// Writes the pictures into the folder: the `wanted` ones, or all when there are none.
    explicit Tour(std::filesystem::path folder, std::vector<std::string> wanted = {}, GameServer* server = nullptr);
    ~Tour();
    /// From now on there are also some frames of how popups come, and of what moves in them, and a film of all that
    /// happens: a `FilmStrip`, several of a long one.
    void film(Camera newCamera);
    /// What follows is a film of its own.
    void beginFilm(const std::string& name);

    // ---- Pictures

    bool wants(const std::string& name) const;
    /// What is on the screen now. `shown` has to be seen, with nothing in front of it.
    void take(const std::string& name, const engine::Node* shown) const;
    /// The popup on the stage, once it has arrived and stood there for so long.
    void takePopup(const std::string& name, float seconds = 1) const;
    /// The screen as it is, for whoever looks for a mistake.
    void write(const std::string& name) const;

    // ---- The way

    static void expect(bool holds, const std::string& what);
    /// Plays until it holds.
    template <class Condition>
    void waitFor(const std::string& what, const Condition& holds, float seconds = 60) const {
        for (float passed = 0; !holds() && passed < seconds; passed += frameSeconds)
            wait(frameSeconds);
        expect(static_cast<bool>(holds()), what + " didn't come");
    }
    /// Plays until there is one on the screen, and answers it.
    template <class T>
    T* waitForA(const std::string& what, float seconds = 60) const {
        waitFor(
            what, [this] { return find<T>(); }, seconds);
        return find<T>();
    }
    /// Waits until a finger reaches it, and presses it.
    void press(const engine::Node* node, const std::string& what) const;
    void press(const std::string& text) const;
    /// The button that asks for it most: the first wide one of the popup on the stage.
    void pressLargeButton() const;

    /// The popup on the stage, once it has arrived and stood there for so long.
    BasePopupLayer* waitForPopup(const std::string& what, float seconds = 1) const;
    /// Closes the popup on the stage, as a player does, and sees what comes.
    void closePopup() const;
    /// The same until there is none.
    void closePopups() const;

    LobbySceneLayer* getLobby() const;
    /// What he has won in tournaments would come at any time.
    static void askForPrizes();
    /// Presses the game on the lobby's present page, and waits until it can be played.
    QuellarGameSceneLayer* openGame(const std::string& name) const;
    /// Closes the popup on the stage, if there is one: free rounds, a new level; the game waits for the player. So it
    /// does when he has to choose something in the game itself.
    void closeNotice(const QuellarGameSceneLayer* game = nullptr) const;
    /// Plays until the reels stand and the player can go on; popups that come are closed.
    void finishRound(const QuellarGameSceneLayer* game) const;

    /// Since the tour began.
    void expectNoFaults() const;

    GameServer& getServer() const { return *server; }

private:
    void playFrame(float seconds);
    void endFilm();
    const engine::Node* findUppermostButton() const;
    const engine::Node* findLowestButton() const;
    void playBonus() const;

    std::filesystem::path folder;
    std::vector<std::string> wanted;
    GameServer* server;
    ReportedFaults faults;
    Camera camera;
    std::string filmName;
    FilmStrip strip;
    int strips = 0;              // of this film, so far
    mutable unsigned drags = 0;  // by this number he drags something else each time
};

GUIManager* gui();

}  // namespace host
