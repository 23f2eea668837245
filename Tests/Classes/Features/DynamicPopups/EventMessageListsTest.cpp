/*
 * Checks which cached message the lists pick for the payment page and for the two icons of the
 * lobby. The fixture derives from EventMessageLists itself, so a test fills the lists through
 * add() and calls the searches directly. The icon searches pass over a message that is current or
 * pending, though it stays in the cached list.
 */
#include "Classes/Features/DynamicPopups/EventMessageLists.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

struct MessageLists : testing::Test, EventMessageLists {
    EventMessage* add(const char* name, const char* icon = "", long long priority = 1) {
        auto* message = EventMessage::create();
        message->setName(String::create(name));
        message->setPriority(priority);
        message->setData(EventMessageData::create());
        message->getData()->setSale(EventMessageSale::create());
        message->getData()->getSale()->setIconVisual(String::create(icon));
        message->getData()->getSale()->setIsPaymentPage(true);
        getCachedMessages()->addObject(message);
        return message;
    }
    static std::string nameOf(const EventMessage* message) { return message ? textOf(message->getName()) : "none"; }

    engine::AutoreleasePool pool;
};

}  // namespace

TEST_F(MessageLists, knowWhichSaleSellsCoins) {
    EXPECT_EQ(nameOf(searchSaleMessageForPaymentPage()), "none");
    add("cheap", "", 3);
    add("dear", "", 7);
    add("late", "", 7);
    EXPECT_EQ(nameOf(searchSaleMessageForPaymentPage()), "dear") << "of two alike the first";
    // This name wins with priority 1 against 7, so it counts for more than any comparison of
    // priorities.
    add("TestRegualrPaymentPage", "", 1);
    EXPECT_EQ(nameOf(searchSaleMessageForPaymentPage()), "TestRegualrPaymentPage") << "whatever its priority";
}

TEST_F(MessageLists, leaveOutIconsOfSalesThatAreShownOrAboutToBe) {
    auto* star = add("star", "OOCStar_1");
    auto* shown = add("shown", "Star");
    auto* timed = add("timed", "Star");
    timed->setHasTimer(1);
    timed->setSecondsLeftToExpiration(60);
    EXPECT_EQ(nameOf(getActiveCachedMessageWithRightLobbyIcon()), "star");
    EXPECT_EQ(nameOf(getActiveCachedMessageWithLeftLobbyIcon()), "shown");
    EXPECT_EQ(nameOf(getActiveCachedMessageWithLeftLobbyIconWithTimer()), "timed");
    // Once "shown" is current, the left icon passes to "timed": the plain left search accepts
    // messages with a timer too.
    setCurrentMessage(shown);
    getPendingMessages()->addObject(star);
    EXPECT_EQ(nameOf(getActiveCachedMessageWithRightLobbyIcon()), "none");
    EXPECT_EQ(nameOf(getActiveCachedMessageWithLeftLobbyIcon()), "timed");
}
