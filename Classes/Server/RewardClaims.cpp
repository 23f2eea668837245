/*
 * Keeps a list of claims: begin() adds one as pending, and end() either marks it taken or erases
 * it, so that it can begin again. While a claim is listed, pending or taken, begin() refuses the
 * same one.
 */
#include "Classes/Server/RewardClaims.h"

#include <algorithm>

std::vector<RewardClaims::Claim>::const_iterator RewardClaims::find(const std::string& reward,
                                                                    const engine::Object* owner) const {
    // The hasOwner flag tells a claim without an owner from one whose owner is gone, since both
    // hold null.
    return std::ranges::find_if(claims, [&](const Claim& claim) {
        return claim.reward == reward && claim.owner.getObject() == owner && claim.hasOwner == (owner != nullptr) &&
               claim.player.isPresent();
    });
}

/// Whoever comes back has new messages, and the server knows what he has taken.
void RewardClaims::forgetOthers() {
    std::erase_if(claims, [](const Claim& claim) { return claim.player.hasLeft(); });
}

bool RewardClaims::begin(const std::string& reward, engine::Object* owner) {
    forgetOthers();
    std::erase_if(claims, [](const Claim& claim) { return claim.hasOwner && !claim.owner; });
    if (find(reward, owner) != claims.end())
        return false;
    claims.push_back({reward, owner, owner != nullptr});
    return true;
}

void RewardClaims::end(const std::string& reward, bool isGranted, const engine::Object* owner) {
    forgetOthers();
    const auto claim = find(reward, owner);
    if (claim == claims.end())
        return;
    // find() gives a read-only iterator, so the change goes through the index.
    if (isGranted)
        claims[static_cast<std::size_t>(claim - claims.begin())].isTaken = true;
    else
        claims.erase(claim);
}

bool RewardClaims::isTaken(const std::string& reward, const engine::Object* owner) const {
    const auto claim = find(reward, owner);
    return claim != claims.end() && claim->isTaken;
}
