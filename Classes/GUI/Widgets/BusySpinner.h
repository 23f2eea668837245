#pragma once

#include "Classes/Utils/Objects/Pointers.h"

class GUIManager;

/// The busy spinner above the whole screen, for one thing that the player waits for. A member of who waits: whatever
/// becomes of him, the spinner ends with him at the latest.
class BusySpinner {
public:
    BusySpinner() = default;
    BusySpinner(const BusySpinner&) = delete;
    BusySpinner& operator=(const BusySpinner&) = delete;
    ~BusySpinner();

    // The reasons are for the log.

    /// Once, however often it is asked for.
    void show(const char* reason);
    /// False when it isn't shown.
    bool hide(const char* reason = "who waited is gone");
    bool isShown() const;

private:
    WeakPointer<GUIManager> screen;
};
