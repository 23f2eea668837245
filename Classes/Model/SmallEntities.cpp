/*
 * Builds a loading step from its name, percentage and rate in one call.
 */
#include "Classes/Model/SmallEntities.h"

AppLoaderMilestone* AppLoaderMilestone::create(engine::String* name, float percentage, float rate) {
    auto* milestone = create();
    milestone->setName(name);
    milestone->setProgressPercentage(percentage);
    milestone->setProgressRate(rate);
    return milestone;
}
