/*
 * Defines the one member that the class declares without a body.
 */
#include "Classes/Features/PunchProgram/PunchProgram.h"

#include "Engine/Base/Unfinished.h"

void PunchProgram::readFromJson(const engine::Dictionary*) {
    UNFINISHED("reading the punch-card programme");
}
