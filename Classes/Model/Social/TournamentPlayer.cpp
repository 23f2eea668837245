/*
 * Compares two list entries by content, so a new score or place makes the same player's entry
 * unequal.
 */
#include "Classes/Model/Social/TournamentPlayer.h"

bool TournamentPlayer::isEqual(const engine::Object* other) const {
    // Null or an object of another type gives a null pointer here and so counts as unequal.
    const auto* player = dynamic_cast<const TournamentPlayer*>(other);
    return player && getPlayerId() == player->getPlayerId() && getPrize() == player->getPrize() &&
           getPlatformId() == player->getPlatformId() && getTypeId() == player->getTypeId() &&
           getPlace() == player->getPlace() && getScore() == player->getScore() &&
           areEqual(getIconId(), player->getIconId()) && areEqual(getSCNMemberKey(), player->getSCNMemberKey()) &&
           areEqual(getFirstName(), player->getFirstName());
}
