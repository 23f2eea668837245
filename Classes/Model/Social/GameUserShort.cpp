/*
 * Compares players by platform key; one without a key equals nothing but the same object.
 */
#include "Classes/Model/Social/GameUserShort.h"

bool GameUserShort::isEqual(const engine::Object* other) const {
    if (other == this)
        return true;
    const auto* user = dynamic_cast<const GameUserShort*>(other);
    return user && getSCNMemberKey() && getSCNMemberKey()->isEqual(user->getSCNMemberKey());
}
