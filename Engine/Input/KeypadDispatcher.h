#pragma once

#include <vector>

#include "Engine/Base/Object.h"

namespace engine {

class KeypadDelegate;

/// Hands the phone's keys to those who listen, the last one added first.
///
/// The back key goes no further than to the one who uses it up. While a popup is on the stage it alone hears it,
/// whether it closes or not.
class KeypadDispatcher : public Object {
public:
    void addDelegate(KeypadDelegate* delegate);
    void removeDelegate(KeypadDelegate* delegate);

    // What the window or the phone reports.
    void backClicked();
    void menuClicked();

private:
    /// Stops at the first one that answers true.
    template <class Tell>
    void tell(Tell tell);

    std::vector<KeypadDelegate*> delegates;  // the last added first
};

}  // namespace engine
