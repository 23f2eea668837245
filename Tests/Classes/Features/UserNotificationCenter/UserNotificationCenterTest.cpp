/*
 * Sends a rate-us message into the notification center and follows the questions that come of it
 * on the stage. The fixture configures the dialogues and writes one layout for them; a test then
 * lets a message arrive, asks for the next notification and presses buttons in the popup at the
 * front of the director's queue. The dialogues share their layout and differ in the sender name,
 * so that label tells which question is being asked. A message has to arrive before there is
 * something to present.
 */
#include "Classes/Features/UserNotificationCenter/ControllerImpl.h"
#include "Classes/GUI/Popups/GUIControllablePopupLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Tests/Classes/GUI/GUIStage.h"

using namespace engine;
using namespace UserNotificationCenter;

namespace {

struct RateUsFunnel : GUIStage {
    struct Ears : Object, Listener {
        void onUserNotificationsCountUpdated(int count) override { counts.push_back(count); }
        std::vector<int> counts;
    };

    RateUsFunnel() {
        configure(R"({"UserNotificationCenter": {
            "ConfirmationBubble": {"InterfaceFileName": "question.ccbi",
                "TagPaths": {"AcceptButton": "1,2,1", "RejectButton": "1,2,2", "SenderNameLabel": "1,1"},
                "Dialogues": {"RateUs_Funnel_Like": {"SenderName": "like"}, "RateUs_Funnel_Contact": {"SenderName": "contact"}}},
            "ConfirmationPopup": {"InterfaceFileName": "question.ccbi",
                "TagPaths": {"AcceptButton": "1,2,1", "RejectButton": "1,2,2", "SenderNameLabel": "1,1"},
                "Dialogues": {"RateUs_Funnel_Rate": {"SenderName": "rate"}}}}})");
        // The tags here have to match the TagPaths above: 1,2,1 leads from the root through Node 1
        // and Menu 2 to MenuItem 1.
        writeLayout("question.ccbi", R"(
Node
  size 960 640
  Node 1
    size 960 640
    Label 1
      text ?
    Menu 2
      MenuItem 1
      MenuItem 2
end
)");
        center->init();
        center->addListener(ears.getObject());
    }

    /// The server wants to know what the player thinks.
    void receive(const char* firstStep = nullptr) const {
        auto* message = EventMessage::create();
        message->setData(EventMessageData::create());
        message->getData()->setActionType(EventMessageDataActionType::RateUsIndicator);
        if (firstStep)
            message->getData()->setInitialStep(String::create(firstStep));
        // The first message carries no data, so the center also has to get past an entry that asks
        // for nothing.
        center->onEventMessagesArrived(nullptr, Array::create({EventMessage::create(), message}));
    }
    /// What the popup on the stage asks; empty without one.
    std::string question() const {
        const auto* popup = head();
        return popup ? static_cast<Label*>(popup->getRootNode()->getChildByTag(1)->getChildByTag(1))->getString() : "";
    }
    void answer(int button) {
        step(0.5f, 2);
        // Needs a popup on the stage, since head() is used without a check for null.
        static_cast<MenuItem*>(head()->getRootNode()->getChildByTag(1)->getChildByTag(2)->getChildByTag(button))
            ->activate();
    }
    GUIControllablePopupLayer* head() const {
        const auto* queue = director->getPopupsQueue();
        return queue->count() > 0 ? dynamic_cast<GUIControllablePopupLayer*>(queue->objectAtIndex(0)) : nullptr;
    }

    static constexpr int accept = 1;
    static constexpr int reject = 2;
    StrongPointer<Ears> ears = autoreleased(new Ears);
    StrongPointer<ControllerImpl> center = autoreleased(new ControllerImpl);
};

}  // namespace

TEST_F(RateUsFunnel, asksOnceForEachMessage) {
    center->presentNextNotification({});
    EXPECT_EQ(question(), "");
    receive();
    EXPECT_EQ(center->getNotificationsCount(), 1);
    center->presentNextNotification({});
    EXPECT_EQ(question(), "like");
    answer(accept);
    EXPECT_EQ(question(), "rate");
    answer(reject);
    EXPECT_EQ(question(), "");
    EXPECT_EQ(center->getNotificationsCount(), 0);
    receive();
    // Two reports are expected in the whole test, although the count was already 1 after the first
    // message.
    EXPECT_EQ(ears->counts, (std::vector{0, 1}));
}

TEST_F(RateUsFunnel, endsWhenThePlayerClosesADialogue) {
    receive();
    center->presentNextNotification({});
    // Closing without an answer uses up the message too, and no further question follows.
    head()->dismissSelf();
    EXPECT_EQ(question(), "");
    EXPECT_EQ(center->getNotificationsCount(), 0);
}

TEST_F(RateUsFunnel, canStartWithALaterQuestion) {
    receive("RateUs_Funnel_Contact");
    center->presentNextNotification({});
    EXPECT_EQ(question(), "contact");
    answer(reject);
    EXPECT_EQ(center->getNotificationsCount(), 0);
}
