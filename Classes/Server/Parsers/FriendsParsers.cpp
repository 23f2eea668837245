/*
 * Makes model objects of the people a player deals with: those who were sent a request today, and
 * friends in the game.
 */
#include "Classes/Server/Parsers/FriendsParsers.h"

#include "Classes/Model/SmallEntities.h"

engine::Array* GetTodaySentRequestReceiversParser::parse(const engine::Array* receivers) {
    return listOf(receivers, [](const engine::Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* receiver = SCNMemberKeyWithUserId::create();
        FILL(receiver, json, PlatformUserId, SCNMemberKey)
        return receiver;
    });
}

GameUserShort* GetFriendInGameParser::parseFriend(const engine::Dictionary* dictionary) {
    const JsonFields json(dictionary);
    // Read as whole numbers first, then widened to the double that the setters are given, so a
    // fraction is cut off: 12.7 becomes 12.
    const auto whole = [&](const char* key) { return static_cast<double>(static_cast<long long>(json[key])); };
    auto* user = GameUserShort::create();
    FILL(user, json, UserId, Credits, FirstName, FullName, LastName, LastPointsCollected, Rank, SCNMemberKey,
         SquarePicURL)
    user->setPoints(whole("Points"));
    user->setPointsDaily(whole("PointsDaily"));
    user->setPointsWeekly(whole("PointsWeekly"));
    return user;
}
