/*
 * Turns the friend lists of the server's replies into model objects, one per element through
 * listOf. The parsers here only copy fields by key; totals too large for a 32-bit integer take a
 * detour through 64 bits on their way in.
 */
#include "Classes/Model/Parsers/FriendsParsers.h"

#include "Classes/Model/SmallEntities.h"

engine::Array* GetTodaySentRequestReceiversParser::parse(const engine::Array* receivers) {
    return listOf(receivers, [](const engine::Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* receiver = SCNMemberKeyWithUserId::create();
        receiver->setPlatformUserId(json["PlatformUserId"]);
        receiver->setSCNMemberKey(json["SCNMemberKey"]);
        return receiver;
    });
}

GameUserShort* GetFriendInGameParser::parseFriend(const engine::Dictionary* dictionary) {
    const JsonFields json(dictionary);
    // The value is read as a 64-bit integer before it becomes a double, so points have no
    // fraction. A double holds whole numbers exactly up to 2^53.
    const auto whole = [&](const char* key) { return static_cast<double>(static_cast<long long>(json[key])); };
    auto* user = GameUserShort::create();
    user->setUserId(json["UserId"]);
    user->setCredits(json["Credits"]);
    user->setFirstName(json["FirstName"]);
    user->setFullName(json["FullName"]);
    user->setLastName(json["LastName"]);
    user->setLastPointsCollected(json["LastPointsCollected"]);
    user->setRank(json["Rank"]);
    user->setSCNMemberKey(json["SCNMemberKey"]);
    user->setSquarePicURL(json["SquarePicURL"]);
    user->setPoints(whole("Points"));
    user->setPointsDaily(whole("PointsDaily"));
    user->setPointsWeekly(whole("PointsWeekly"));
    return user;
}
