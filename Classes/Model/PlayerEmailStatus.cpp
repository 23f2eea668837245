/*
 * Reads nothing from the reply; null is the only result.
 */
#include "Classes/Model/PlayerEmailStatus.h"

#include "Engine/Base/Unfinished.h"

PlayerEmailStatus* PlayerEmailStatus::create(const char*) {
    UNFINISHED("the state of the player's e-mail address");
    return nullptr;
}
