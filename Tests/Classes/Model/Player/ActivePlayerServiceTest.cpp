/*
 * Feeds the service players stamped with request numbers and checks which balance it shows and
 * when it admits that this balance is in doubt. Numbers come from RequestNumbers::takeNext() in
 * the order of sending, so a smaller number means an earlier request, whenever its answer arrives.
 * updateActivePlayer() offers a player as the new active one, while after hearOf() the tests look
 * only at the doubt, through isConfirmed() and hasMissedAnswer().
 */
#include "Classes/Model/Player/ActivePlayerService.h"

#include <gtest/gtest.h>

#include "Classes/Model/Player/RequestNumbers.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct ActivePlayer : testing::Test, GameServer {
    /// As the answer to that request has brought him.
    static ZuvPlayer* makePlayer(std::int64_t request, double credits) {
        auto* player = ZuvPlayer::create();
        player->setUserId(7);
        player->setCredits(credits);
        player->setRequest(request);
        player->setBalanceRequest(request);
        return player;
    }
    double getCredits() const { return players->getActivePlayer()->getCredits(); }

    ActivePlayerService* players = locator()->getActivePlayerService();
};

}  // namespace

TEST_F(ActivePlayer, staysWhenAnEarlierRequestIsAnsweredLate) {
    const auto earlier = RequestNumbers::takeNext(), later = RequestNumbers::takeNext();
    players->updateActivePlayer(makePlayer(later, 200), false);
    EXPECT_TRUE(players->isConfirmed());
    // The call returns true although the player it offers is not shown: the 200 credits of the
    // later request stay.
    EXPECT_TRUE(players->updateActivePlayer(makePlayer(earlier, 100), false));
    EXPECT_EQ(getCredits(), 200);
    EXPECT_FALSE(players->isConfirmed()) << "the server may have done them the other way round";
    players->updateActivePlayer(makePlayer(RequestNumbers::takeNext(), 300), false);
    EXPECT_EQ(getCredits(), 300);
    EXPECT_TRUE(players->isConfirmed());
}

TEST_F(ActivePlayer, getsPaidCoinsOnce) {
    // The 50 coins paid by request 5 are added only to an answer that is older: request 4 gives
    // 100 + 50 = 150, while 5 and 6 hold them already and stay at 100. A paidBy of 0 means that
    // the request is unknown, and then the coins are added even to answer 6.
    const struct {
        const char* latest;
        std::int64_t request, paidBy;
        double credits;
    } cases[] = {{"the player before", 4, 5, 150},
                 {"the payment itself", 5, 5, 100},
                 {"a later answer", 6, 5, 100},
                 {"nobody knows", 6, 0, 150}};
    for (const auto& [latest, request, paidBy, credits] : cases) {
        players->updateActivePlayer(makePlayer(request, 100), false);
        players->showPaidCoins(50, paidBy);
        EXPECT_EQ(getCredits(), credits) << latest;
    }
}

TEST_F(ActivePlayer, isInDoubtWhenAnAnswerFromBeforeTakesPaidCoinsFromSight) {
    const auto spin = RequestNumbers::takeNext(), prize = RequestNumbers::takeNext();
    players->updateActivePlayer(makePlayer(spin, 100), false);
    players->showPaidCoins(50, prize);
    EXPECT_FALSE(players->hasMissedAnswer());
    // This answer bears the number of the spin, which was taken before that of the prize, so its
    // 110 credits may not include the 50 coins they replace.
    players->updateActivePlayer(makePlayer(spin, 110), true);  // the round ends
    EXPECT_TRUE(players->hasMissedAnswer());
}

TEST_F(ActivePlayer, isInDoubtWhileALaterAnswerHasBroughtAnother) {
    players->updateActivePlayer(makePlayer(RequestNumbers::takeNext(), 100), false);
    // Hearing of the player who is already active must not raise a doubt.
    players->hearOf(players->getActivePlayer());
    EXPECT_TRUE(players->isConfirmed());
    auto* later = makePlayer(RequestNumbers::takeNext(), 200);
    players->hearOf(later);
    EXPECT_FALSE(players->isConfirmed());
    players->updateActivePlayer(later, false);
    EXPECT_TRUE(players->isConfirmed());
}

TEST_F(ActivePlayer, isInDoubtWhenAnEarlierRequestIsAnsweredLastWithAnotherBalance) {
    auto* settlement = makePlayer(RequestNumbers::takeNext(), 300);
    players->updateActivePlayer(makePlayer(RequestNumbers::takeNext(), 100), false);
    // The settlement has the smaller number but is heard of last, and its 300 differs from the
    // active 100. Further down both say 500, and the same order of arrival leaves no doubt.
    players->hearOf(settlement);
    EXPECT_TRUE(players->hasMissedAnswer()) << "the server may have paid after it was asked";
    settlement->setCredits(500);
    players->updateActivePlayer(makePlayer(RequestNumbers::takeNext(), 500), false);
    players->hearOf(settlement);
    EXPECT_TRUE(players->isConfirmed());
}

TEST_F(ActivePlayer, isInDoubtWhenAnAnswerMayLackWhatHeHasWonSince) {
    players->updateActivePlayer(makePlayer(RequestNumbers::takeNext(), 100), false);
    const auto punch = RequestNumbers::takeNext();
    // Taking this number without answering it leaves a request open that is newer than the punch,
    // so the 40 credits won since may be absent from the 100 that the punch brings.
    RequestNumbers::takeNext();  // the settlement of the round
    players->increasePlayerBalance(40);
    players->updateActivePlayer(makePlayer(punch, 100), false);
    EXPECT_TRUE(players->hasMissedAnswer()) << "he would see too little until the next round";
}
