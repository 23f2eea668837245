#include "Classes/App/GATracker.h"

#include "Engine/Base/Unfinished.h"

void GATracker::trackEvent(engine::String*, engine::String*, engine::String*, engine::Dictionary*, engine::String*) {
    UNFINISHED("general analytics");
}
