/*
 * Makes itself the target of the call, then executes it.
 */
#include "Classes/Utils/Objects/DeathReporter.h"

DeathReporter::~DeathReporter() {
    if (!callback)
        return;
    callback->startWithTarget(this);
    callback->execute();
}
