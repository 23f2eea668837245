/*
 * Presents the application's popups on a stage, works their buttons, text fields and back key, and
 * compares what they show and report with what is expected. The fixture fills the shared container
 * with sample content, and tests put levels, players and configuration there before they create
 * the popup that reads them. Popups go through the GUI manager's queue, whose length tells whether
 * one has really gone. Delegates write a letter for each call they hear, so that one string shows
 * both the calls and their order.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/WelcomeBonusPopupLayer.h"
#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopup.h"
#include "Classes/Features/Gifts/DailyGiftsPopupLayer.h"
#include "Classes/Features/Loyalty/StatusBenefitsPopupLayer.h"
#include "Classes/Features/Purchases/InAppPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseConfirmationPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/Support/EmailVerificationFormPopup.h"
#include "Classes/Features/Support/SupportPopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/HUD/SettingsPopupLayer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Play/Popups/HintsPopupLayer.h"
#include "Classes/Play/Popups/LevelClearedPopupLayer.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Log.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

/// The application's popups in the sample's own layouts.
struct ApplicationPopups : Stage, SampleContent {
    // The sample content is a base and so is in place before this body runs; the localizer then
    // has the texts that the tests compare with.
    ApplicationPopups() { IocContainer::sharedInstance()->getLocalizer()->initialize(); }
    // The popups leave first and a frame passes before the container is reset, since they work
    // with its services. The reset keeps levels, players and configuration from reaching the next
    // test.
    ~ApplicationPopups() override {
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }

    template <class Popup>
    Popup* present(Popup* popup) {
        manager->presentPopupLayer(popup, true);
        // Two frames of half a second give the popup time to open before a test presses its
        // buttons.
        step(0.5f, 2);
        return popup;
    }
    /// A player of that level, among levels that bring 10 coins each.
    void setLevel(int level) const {
        // One rank more than the level is made, so that the player has a next level to show. The
        // bonus is ten times the rank and the highest bet rises from 100 to 200 at the player's
        // own rank: for level 5 the bonus is 50, the next one 60 and the bet 200.
        auto* ranks = Array::create();
        for (int i = 1; i <= level + 1; ++i) {
            auto* rank = GameRank::create();
            rank->setRank(String::create(std::to_string(i)));
            rank->setBonus(i * 10);
            rank->setMaxBet(i < level ? 100 : 200);
            ranks->addObject(rank);
        }
        // The ranks are set before the player's update, so that his level can already be found
        // among them when the update is heard.
        IocContainer::sharedInstance()->getGamesModel()->getGamesBundle()->setGameRanks(ranks);
        auto* player = ZuvPlayer::create();
        player->setUserId(1);
        player->setRank(String::create(std::to_string(level)));
        IocContainer::sharedInstance()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    /// The popup on the stage.
    template <class Popup>
    Popup* top() const {
        // The popup in front is the first in the queue. The cast gives null if it is of another
        // type, so check the result before using it.
        return dynamic_cast<Popup*>(director->getPopupsQueue()->objectAtIndex(0));
    }
    // Goes through the keypad dispatcher, as a press of the device's back key does, so the popup
    // in front has to be listening for it.
    void pressBack() const { director->getKeypadDispatcher()->backClicked(); }

    // Taken from the container before the constructor's body runs, and valid until the destructor
    // resets the container.
    GUIManager* manager = IocContainer::sharedInstance()->getGUIManager();
};

/// Notes what it hears.
struct Owner : Object, NotificationPopupLayerDelegate, FacebookConnectGetCoinsPopupDelegate {
    void notificationPopupLayerAcceptClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) override {
        notes += 'a';
    }
    void notificationPopupLayerCancelClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) override {
        notes += 'n';
    }
    void notificationPopupLayerCloseClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) override {
        notes += 'x';
    }
    void facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup*) override { notes += 'C'; }
    void facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) override { notes += 'X'; }
    void callBack() { notes += 'c'; }
    std::string notes;
};

// Either title may be empty; an empty cancel title gives a notification without its second button.
NotificationPopupLayerInfo* question(const char* accept, const char* cancel, bool acceptGreen) {
    auto* info = NotificationPopupLayerInfo::create();
    info->setMessage(String::create("Well?"));
    info->setAcceptButtonTitle(String::create(accept));
    info->setCancelButtonTitle(String::create(cancel));
    info->setAcceptButtonGreen(acceptGreen);
    return info;
}

}  // namespace

// Creates and opens the popups while listening to the log, where lines with the mark below count
// as complaints. One list covers them together, so a new popup of the factory should be added to
// it.
TEST_F(ApplicationPopups, findTheirNodes) {
    auto* zone = GameZone::create();
    zone->setName(String::create("wheel"));
    auto* factory = manager->getNodeFactory();
    std::string missing;
    // Setting a sink returns the earlier one, which is put back at the end. That has to happen
    // before the test returns, since the lambda refers to its local string.
    const auto sink = setLogSink([&](std::string_view line) {
        if (line.starts_with("&&&>>>"))
            missing.append(line) += '\n';
    });
    // The strong pointer holds the array, and through it the popups that still wait for their
    // turn, while frames pass.
    const StrongPointer<Array> popups =
        Array::create({factory->createNotificationPopupLayer(question("Yes", "No", true), nullptr),
                       factory->createChallengeTimeUpPopupLayer(nullptr),
                       factory->createLowBalancePopup(nullptr),
                       factory->createGameResourceRemovalPopup(zone),
                       factory->createAddRemovePopupLayer(zone),
                       factory->createHintsPopupLayer(),
                       factory->createDeviceMemoryPromptPopup(),
                       factory->createFacebookConnectGetCoinsPopup(nullptr),
                       factory->createConnectToFacebookPopup(nullptr),
                       factory->createAdvantagesOfConnectToFacebookPopup(),
                       factory->createDisconnectFromFacebookConfirmationPopup(),
                       factory->createFacebookWinnerBragPopup(nullptr),
                       factory->createWantFreeCoins(nullptr),
                       factory->createSettingsPopup(),
                       factory->createLevelClearedPopup(5, nullptr, false),
                       factory->createSupportPopupLayer(),
                       factory->createDailyGiftsPopupLayer(nullptr),
                       factory->createEmailVerificationFormPopup(nullptr),
                       factory->createEmailVerificationClaimCouponPopupLayer(GameCoupon::create(), nullptr),
                       factory->createClaimCouponNotification(String::create("No")),
                       factory->createInAppPopupPending(nullptr, 5),
                       factory->createPurchaseConfirmation(nullptr, nullptr),
                       StatusBenefitsPopupLayer::create()});
    for (auto* element : *popups) {
        auto* popup = static_cast<BasePopupLayer*>(element);
        present(popup);
        // Each popup has to leave at the back key before the next one comes, otherwise the queue
        // would not be empty.
        pressBack();
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0) << "for type " << static_cast<int>(popup->getPopupType());
    }
    setLogSink(sink);
    EXPECT_EQ(missing, "");
}

TEST_F(ApplicationPopups, notificationsHaveTheButtonsOfTheirInfo) {
    struct {
        const char *accept, *cancel;
        bool acceptGreen, underlined;
        // The green button carries the accept title if the info says so and the cancel title if
        // not: "Yes" for the first case, "No" for the second. Without a cancel title the
        // underlined button is hidden.
        const char* green;
    } cases[] = {{"Yes", "No", true, true, "Yes"}, {"Yes", "No", false, true, "No"}, {"Yes", "", true, false, "Yes"}};
    for (const auto& [accept, cancel, acceptGreen, underlined, green] : cases) {
        auto* popup = present(NotificationPopupLayer::create(question(accept, cancel, acceptGreen), nullptr));
        EXPECT_EQ(popup->getUnderlineBtn()->isVisible(), underlined);
        EXPECT_STREQ(popup->getGreenBtnLabel()->getString(), green);
        popup->getGreenBtn()->activate();
        EXPECT_TRUE(popup->isBeingDismissed());
    }
}

TEST_F(ApplicationPopups, notificationsTellHowTheyWereClosed) {
    const StrongPointer<Owner> owner = autoreleased(new Owner);
    const auto ask = [&] {
        auto* info = question("Yes", "No", true);
        // The info's own callback runs ahead of the delegate's method, so accepting notes "ca" and
        // not "ac".
        info->setAcceptCallback(CallFunction::create(owner, &Owner::callBack));
        // Cleared for each question, so that the expected strings hold one answer only.
        owner->notes.clear();
        return present(NotificationPopupLayer::create(info, owner.getObject()));
    };
    ask()->getAcceptBtn()->activate();
    EXPECT_EQ(owner->notes, "ca");
    ask()->getCancelBtn()->activate();
    EXPECT_EQ(owner->notes, "n");
    ask();
    // The back key counts as closing and not as cancelling: the delegate hears "x" where the
    // cancel button gave "n".
    pressBack();
    EXPECT_EQ(owner->notes, "x");
}

TEST_F(ApplicationPopups, offerToConnectNamesTheCoins) {
    auto* bundle = IocContainer::sharedInstance()->getGamesModel()->getGamesBundle();
    // The loop writes into this bundle's properties, so it has to be there first.
    bundle->setGameConfigurationsBundle(GameConfigurationsBundle::create());
    const StrongPointer<Owner> owner = autoreleased(new Owner);
    // A value that is a number gets its thousands separated, 50000 becoming 50,000; other text is
    // shown as it was sent.
    for (const auto& [sent, shown] : {std::pair("50000", "50,000"), {"many", "many"}}) {
        bundle->getGameConfigurationsBundle()->getProperties()->setObject(String::create(sent), "ConnectToSocialBonus");
        auto* popup = present(FacebookConnectGetCoinsPopup::create(owner.getObject()));
        EXPECT_EQ(popup->getMessageText()->getString(), "Connect and get " + std::string(shown) + " free coins!");
        pressBack();
    }
    // One close for each of the two rounds, and no call for connecting.
    EXPECT_EQ(owner->notes, "XX");
}

TEST_F(ApplicationPopups, hintsTurnTheirPages) {
    auto* hints = present(HintsPopupLayer::create());
    // With a single page the loop below would press nothing and the checks on the first and last
    // page would contradict each other.
    ASSERT_GT(hints->getPagesCount(), 1);
    EXPECT_FALSE(hints->getPrevPageBtn()->isEnabled());
    // Starts from 1, as the first page is already open: three pages take two presses.
    for (int page = 1; page < hints->getPagesCount(); ++page)
        hints->getNextPageBtn()->activate();
    EXPECT_FALSE(hints->getNextPageBtn()->isEnabled());
    const auto* pages = hints->getHintsNode()->getChildren();
    EXPECT_TRUE(static_cast<Node*>(pages->lastObject())->isVisible());
    EXPECT_FALSE(static_cast<Node*>(pages->objectAtIndex(0))->isVisible());
}

TEST_F(ApplicationPopups, settingsSwitchTheSound) {
    // The setting and the engine both start silent, so that one press has to change the two of
    // them.
    SettingsManager::setSoundsEnabled(false);
    auto* audio = IocContainer::sharedInstance()->getAudioEngine();
    audio->setMute(true);
    auto* settings = present(SettingsPopupLayer::create());
    settings->getSoundsButton()->activate();
    EXPECT_TRUE(SettingsManager::areSoundsEnabled());
    EXPECT_FALSE(audio->getMute());
}

// Turning notifications off changes the picture at once, but the setting waits for the answer.
// Until then the button takes no touches, and cancelling brings back both the picture and the
// touch.
TEST_F(ApplicationPopups, settingsKeepNotificationsUntilThePlayerIsSure) {
    auto* settings = present(SettingsPopupLayer::create());
    const auto picture = [&] {
        return static_cast<Sprite*>(settings->getNotificationButton()->getNormalImage())->getDisplayFrame();
    };
    // Held strongly, so that the frame's address can't be reused by another while the pictures are
    // compared by pointer.
    const StrongPointer<Object> on = picture();
    settings->getNotificationButton()->activate();
    EXPECT_NE(picture(), on);
    EXPECT_FALSE(settings->getNotificationButton()->isTouchEnabled());
    auto* question = top<NotificationPopupLayer>();
    ASSERT_TRUE(question);
    // The settings popup presented this question itself, without the helper, so its opening time
    // has to be given here.
    step(0.5f, 2);
    question->getCancelBtn()->activate();
    EXPECT_EQ(picture(), on);
    EXPECT_TRUE(settings->getNotificationButton()->isTouchEnabled());
    EXPECT_TRUE(SettingsManager::areNotificationsEnabled());
}

TEST_F(ApplicationPopups, aNewLevelHandsOverItsRewardOnce) {
    struct Game : Object, LevelClearedPopupLayerDelegate {
        void levelClearedPopupShareClicked() override { notes += 's'; }
        void levelClearedPopupCloseClicked() override { notes += 'x'; }
        void levelClearedPopupPresentCollectedCoinsAnimation(Node*) override { notes += 'c'; }
        std::string notes;
    };
    setLevel(5);
    const StrongPointer<Game> game = autoreleased(new Game);
    auto* popup = present(LevelClearedPopupLayer::create(5, game.getObject(), false));
    // These follow from the ranks made above: 5 * 10 is the bonus, 6 * 10 the next one, and the
    // bet rises to 200 at this level.
    EXPECT_STREQ(popup->getLevelUpBonusValueLabel()->getString(), "50");
    EXPECT_STREQ(popup->getNextLevelUpBonusValueLabel()->getString(), "60");
    EXPECT_STREQ(popup->getNewTotalMaxBetValueLabel()->getString(), "200");
    EXPECT_FALSE(popup->getTotalMaxBetNode()->isVisible());
    popup->getCollectButton()->activate();
    // The second press must add nothing. The delegate hears of the closing before the coins'
    // animation, hence one "x" and then one "c".
    popup->getCollectButton()->activate();
    EXPECT_EQ(game->notes, "xc");
    // Leaving takes a while after the press; four seconds let the popup get out of the queue.
    step(0.5f, 8);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);

    game->notes.clear();
    present(LevelClearedPopupLayer::create(5, game.getObject(), true));
    // The last argument makes the popup collect without a press. With the second spent in
    // presenting, it has 8.5 seconds to do so.
    step(0.5f, 15);
    EXPECT_EQ(game->notes, "xc") << "closed by itself";
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);

    // The support popup arrives while the first is still on its way out and is dismissed at once.
    // Both have to be out of the queue in the end, or a popup would be stuck behind the other.
    present(LevelClearedPopupLayer::create(5, game.getObject(), false))->getCollectButton()->activate();
    present(SupportPopupLayer::create())->dismissSelf();
    step(0.5f, 8);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0) << "another popup came before it had gone";
}

TEST_F(ApplicationPopups, theWelcomeBonusWritesACharacterAPlace) {
    // Ten times the level is the bonus, so level 100000 gives 1,000,000, a number long enough to
    // need two separators.
    setLevel(100000);
    auto* popup = present(WelcomeBonusPopupLayer::create(nullptr, false, 0.0f));
    std::string text;
    // Each label holds one character, so the text is put together in the order of the children.
    // The blanks at both ends are labels too.
    for (const auto* label : popup->getAwardLabelNode()->getChildren()->all<Label>())
        text += label->getString();
    EXPECT_EQ(text, " $1,000,000 ");
    pressBack();
    // The back key doesn't close this popup; its bonus has to be collected, which empties the
    // queue without a further frame.
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 1);
    popup->getCollectBnt()->activate();
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

TEST_F(ApplicationPopups, supportLeadsToTheMessageAndBack) {
    using Page = SupportPopupLayer::PageType;
    auto* support = present(SupportPopupLayer::create());
    const auto isShown = [&](Page page) { return support->getPage(page)->getContentNode()->isVisible(); };
    // The cast is unchecked, so this may be used just for pages that list issues, as the main and
    // the graphical one do. The index must be within that page's buttons.
    const auto choose = [&](Page page, std::size_t issue) {
        static_cast<SupportPopupPage::IssueSelection*>(support->getPage(page))
            ->getIssueButtons()[issue]
            ->getSelectBtn()
            ->activate();
    };
    EXPECT_FALSE(support->getBackBtn()->isVisible());
    choose(Page::Main, 1);
    EXPECT_TRUE(isShown(Page::Graphical));
    EXPECT_STREQ(support->getTitleLabel()->getString(), "CHOOSE SPECIFIC ISSUE");
    const auto* issues = static_cast<SupportPopupPage::IssueSelection*>(support->getPage(Page::Graphical));
    // The page shows as many of its issue nodes as the chosen subject needs and hides the others,
    // so visible ones are counted and not children.
    EXPECT_EQ(std::ranges::count_if(issues->getIssuesNode()->getChildren()->all<Node>(), &Node::isVisible), 2);
    choose(Page::Graphical, 0);
    EXPECT_TRUE(isShown(Page::SendingMessage));
    // Back goes one page at a time, in the reverse order of the choices, and its button disappears
    // again on the main page.
    support->getBackBtn()->activate();
    EXPECT_TRUE(isShown(Page::Graphical));
    support->getBackBtn()->activate();
    EXPECT_TRUE(isShown(Page::Main));
    EXPECT_FALSE(support->getBackBtn()->isVisible());
}

TEST_F(ApplicationPopups, theEmailFormTakesOnlyAddresses) {
    auto* form = present(EmailVerificationFormPopup::create<PlayerEmailStatus*>(nullptr));
    auto* field = form->getTextField();
    const std::pair<const char*, bool> cases[] = {{"ann", false}, {"a nn@example.com", true}, {"@example.com", false}};
    for (const auto& [typed, valid] : cases) {
        // Starting to edit hides the result of the round before; the address is judged when
        // editing ends. Setting the string alone would therefore leave the button and the error as
        // they were.
        form->onTextFieldAttachWithIME(field);
        EXPECT_FALSE(form->getAddressInputResultsNode()->isVisible());
        field->setString(typed);
        form->onTextFieldDetachWithIME(field);
        EXPECT_EQ(form->getSubscribeBtn()->isEnabled(), valid) << typed;
        EXPECT_EQ(form->getAddressInputErrorNode()->isVisible(), !valid) << typed;
    }
}

TEST_F(ApplicationPopups, theEmailFormShowsWhatTheServerSays) {
    using Page = EmailVerificationFormPopup::PageType;
    using Type = PlayerPersonalInfo::VerificationType;
    // The same form receives the answers one after another, so each has to undo the buttons and
    // the page left by the one before.
    auto* form = present(EmailVerificationFormPopup::create<PlayerEmailStatus*>(nullptr));
    const std::tuple<Type, Page, bool> cases[] = {{Type::Type5, Page::Status, false},
                                                  {Type::Type0, Page::Status, false},
                                                  {Type::Type3, Page::Status, true},
                                                  {Type::Type1, Page::Form, true}};
    for (const auto& [type, page, canTryAgain] : cases) {
        auto* info = PlayerPersonalInfo::create(String::create("{}"));
        info->setVerificationType(type);
        auto* result = UpdatePlayerPersonalInfoResult::create(ServerAPIResultInfo::create());
        result->setPlayerPersonalInfo(info);
        form->onPlayerPersonalInfoUpdated(result);
        EXPECT_EQ(form->getCurrentPage(), page) << static_cast<int>(type);
        EXPECT_EQ(form->getTryAgainBtn()->isVisible(), canTryAgain) << static_cast<int>(type);
        // Contacting support is offered exactly where trying again isn't, so one of the two
        // buttons is visible in each case.
        EXPECT_NE(form->getContactSupportBtn()->isVisible(), canTryAgain) << static_cast<int>(type);
    }
}

TEST_F(ApplicationPopups, noSpinnerStaysOfAPopupThatIsClosedWhileItWaits) {
    auto* form = present(EmailVerificationFormPopup::create<PlayerEmailStatus*>(nullptr));
    // A valid address has to be entered in full, with the end of editing, before the subscribe
    // button is enabled and can start the request.
    form->onTextFieldAttachWithIME(form->getTextField());
    form->getTextField()->setString("ann@example.com");
    form->onTextFieldDetachWithIME(form->getTextField());
    form->getSubscribeBtn()->activate();
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    // The popup is closed while its request is still open, and one frame later the spinner has to
    // be gone with it.
    pressBack();
    step();
    EXPECT_FALSE(manager->isOverlaySpinnerShown());

    // From the off state a press leads straight to the spinner, without the question that turning
    // off brings.
    SettingsManager::setNotificationsEnabled(false);
    present(SettingsPopupLayer::create())->getNotificationButton()->activate();
    EXPECT_TRUE(manager->isOverlaySpinnerShown());
    pressBack();
    // Here the spinner may stay for some time after the popup has closed, so frames pass until it
    // goes. The limit of 100 seconds on the stage makes a spinner that stays fail the check
    // instead of hanging the loop.
    for (int i = 0; i < 100 && manager->isOverlaySpinnerShown(); ++i)
        step(0.5f, 2);
    EXPECT_FALSE(manager->isOverlaySpinnerShown());
}

TEST_F(ApplicationPopups, theDailyGiftsFollowThePlayersGifts) {
    auto* popup = present(DailyGiftsPopupLayer::create<GiftsPopupDelegate*>(nullptr));
    EXPECT_TRUE(popup->getLongSendGiftsButton()->isVisible());
    auto* player = IocContainer::sharedInstance()->getActivePlayerService();
    // The request arrives while the popup is open; it has to change its buttons by listening to
    // the player, without being presented again.
    player->setPendingRequest(Array::create({PendingRequest::create()}));
    EXPECT_FALSE(popup->getLongSendGiftsButton()->isVisible());
    EXPECT_TRUE(popup->getLongCollectGiftsButton()->isVisible());
    EXPECT_TRUE(popup->getDisabledBestOfferNode()->isVisible());
}

TEST_F(ApplicationPopups, aPurchaseShowsWhatItHasBrought) {
    setLevel(1);
    // A popup has no label for a bonus that wasn't bought, so null is read as "none" and can stand
    // in the table.
    const auto read = [](const Label* label) { return label ? std::string(label->getString()) : "none"; };
    struct {
        int turboHours, experienceHours;
        // Hours are told in days, rounded up: 24 give 1 day, 25 give 2 and a single hour gives 1.
        // Zero hours leave the line out.
        const char *turbo, *experience;
    } cases[] = {{24, 0, "comes faster for 1 day", "none"},
                 {25, 1, "comes faster for 2 days", "with every spin for 1 day"},
                 {0, 48, "none", "with every spin for 2 days"},
                 {0, 0, "none", "none"}};
    for (const auto& [turboHours, experienceHours, turbo, experience] : cases) {
        auto* product = Product::create();
        product->setPremiumPrice(4.99);
        product->setTurboBonusDuration(turboHours);
        product->setPremiumXPRatioDuration(experienceHours);
        auto* transaction = PurchaseTransaction::create(PurchaseTransaction::Source::User, product);
        transaction->setGrantedCoins(1234567);
        // The popups of earlier rounds aren't closed here; they stay until the fixture's
        // destructor pops them.
        const auto* popup = present(PurchaseConfirmationPopupLayer::create(transaction, nullptr));
        EXPECT_EQ(read(popup->getCoinsTitle()), "1,234,567 coins");
        // The price of 4.99 matches ten points a unit with the fraction dropped: 49.9 becomes 49.
        EXPECT_EQ(read(popup->getLoyaltySubtitle()), "49 points towards your next status");
        EXPECT_EQ(read(popup->getTurboSubtitle()), turbo);
        EXPECT_EQ(read(popup->getXPSubtitle()), experience);
    }
}

TEST_F(ApplicationPopups, onlyARefusedPurchaseCanBeTriedAgain) {
    for (const auto type : {InAppPopupLayerType::Rejected, InAppPopupLayerType::Pending}) {
        // The cast gives the null a pointer type, so that create knows which delegate is meant.
        auto* popup = InAppPopupLayer::create(static_cast<InAppPopupDelegate*>(nullptr));
        // Type and coins are set before presenting, as the message and the buttons are made from
        // them.
        popup->setType(type);
        popup->setCoins(1234567);
        present(popup);
        EXPECT_NE(std::string(popup->getMessageText()->getString()).find("1,234,567"), std::string::npos);
        EXPECT_EQ(popup->getTryAgainButton()->isVisible(), type == InAppPopupLayerType::Rejected);
    }
}
