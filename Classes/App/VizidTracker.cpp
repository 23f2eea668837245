#include "Classes/App/VizidTracker.h"

#include "Engine/Base/Unfinished.h"

void VizidTracker::generateSessionClientId(long long) {
    UNFINISHED("event analytics");
}
