#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Base/Retained.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Nodes/Node.h"

namespace host {

/// A person with the phone in his hand: he sees what is on the screen, and has fingers and the back key. What he does
/// goes the same way as from a real phone, and takes its time.
class Player {
public:
    /// Lets a frame of that length pass.
    using PlayFrame = std::function<void(float seconds)>;
    static constexpr float frameSeconds = 1.0f / 60;

    explicit Player(PlayFrame playFrame = nullptr);

    // ---- What he sees

    struct Sight {
        engine::Node* node;
        engine::Rect place;  // the part on the screen
    };
    /// All that is drawn on the screen, what lies behind comes first. Nothing hidden, transparent or cut off.
    std::vector<Sight> look() const;
    bool sees(const engine::Node* node) const;
    /// The frontmost of its class that he sees; null for none.
    template <class T = engine::Node, class Matches>
    T* find(const Matches& matches) const;
    template <class T>
    T* find() const {
        return find<T>([](const T*) { return true; });
    }

    /// Whether it is out of sight, or something that takes touches lies over its middle.
    bool isCovered(const engine::Node* node) const;

    /// What is written, and who shows it.
    std::vector<std::string> read() const;
    engine::Node* findText(std::string_view part) const;

    /// What has come, gone, moved or changed its look within the time.
    std::vector<engine::Retained<engine::Node>> watch(float seconds) const;

    // ---- What reacts to his finger

    struct Button {
        engine::Node* node;
        engine::Point place;  // where a finger reaches it
    };
    /// Buttons and rows of lists that a tap presses now, what lies behind comes first.
    std::vector<Button> getButtons() const;
    /// What is drawn as a button, and does nothing when it is pressed in its middle: something that isn't seen before
    /// it takes the tap. While a popup is open, only those on it.
    std::vector<engine::Node*> findDeadButtons() const;
    /// Who gets a tap there: a button, else whoever takes the touch first; null for nobody.
    engine::Node* getTouched(engine::Point place) const;
    /// Where a finger reaches the node; nowhere when there is none, or it is disabled,
    /// out of sight or behind something else.
    std::optional<engine::Point> reach(const engine::Node* node) const;

    // ---- What he does

    void tap(engine::Point place) const { hold(place, frameSeconds); }
    /// False when the finger can't reach it.
    bool tap(const engine::Node* node) const;
    /// Presses the button that has this on it.
    bool tap(std::string_view text) const;
    /// As nervous people do.
    bool doubleTap(const engine::Node* node) const;
    void hold(engine::Point place, float seconds) const;
    void swipe(engine::Point from, engine::Point to, float seconds = 0.2f) const;
    /// Takes something that he sees below the upper bar to something else, with a finger, or holds it for a moment;
    /// other things in another attempt. For games that have nothing to press.
    void dragSomething(unsigned attempt) const;
    void pressBack() const;
    void wait(float seconds) const;

private:
    PlayFrame playFrame;
};

template <class T, class Matches>
T* Player::find(const Matches& matches) const {
    const auto sights = look();
    for (auto sight = sights.rbegin(); sight != sights.rend(); ++sight)
        if (auto* found = dynamic_cast<T*>(sight->node); found && matches(found))
            return found;
    return nullptr;
}

}  // namespace host
