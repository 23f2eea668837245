#pragma once

#include <vector>

#include "Classes/GUI/Screens/GUIManagerListener.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Node.h"

/// Shows the lobby's floating scroll bar, and what belongs to it, once the player has scrolled far enough, and hides it
/// when he has left it alone for a while or when a popup comes.
class LobbyScrollBarSwitcher : public engine::Object, public GUIManagerListener {
public:
    /// The distance is a part of all pages, the times are seconds. The nodes aren't held.
    static LobbyScrollBarSwitcher* create(float distance, float fadeDuration, float idleTime,
                                          const engine::Array* targets);

    /// Null is a failed assertion. A node that is added while the others are hidden is hidden too.
    void addTarget(engine::Node* node);
    void removeTarget(engine::Node* node);

    /// The offset runs from 0 to 1, and begins anew after the last page.
    void tableScrolled(float offset);
    void barDragStarted();
    void barDragEnded();

    void resetAndHideTargets();
    void popupPushedToScreen() override { resetAndHideTargets(); }

private:
    enum class State { Hidden, Dragged, Shown };

    bool init(float newDistance, float newFadeDuration, float newIdleTime, const engine::Array* newTargets);
    std::vector<engine::Node*> getTargets();
    void makeTargetFadeIn();
    void hideTargets();
    void startIdleTimer();
    void removeIdleTimer();
    void onIdleTimeFinished(float = 0);

    float distance = 0;
    float fadeDuration = 0;
    float idleTime = 0;
    std::vector<WeakPointer<engine::Node>> targets;
    State state = State::Hidden;
    float lastOffset = 0;
    float hiddenOffset = 0;  // where the targets were hidden last
};
