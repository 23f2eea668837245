/*
 * Checks the texts of the cashback warnings, the answers their buttons give and the popup that
 * explains the cashback. The fake controller supplies the progress from which Settings::create()
 * picks title and description. Popups are opened through the GUI manager and need a few steps of
 * the stage to appear and to go away, so tests step after opening and after closing.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/SocialCashback/SocialCashbackControllerImpl.h"
#include "Classes/Features/SocialCashback/SocialCashbackInfoPopupLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::String;
using Settings = SocialCashbackWarningPopupLayerSettings;
using Type = Settings::Type;
using Title = Settings::Title;

namespace {

struct Cashback : SocialCashbackControllerImpl {
    float getMaxSocialPointsProgress() const override { return progress; }
    // With the threshold at one half, a test chooses between question and warning through the
    // progress alone.
    double getWarningLevelThreshold() const override { return 0.5; }
    float progress = 0;
};

struct SocialCashbackPopups : Stage, SampleContent {
    SocialCashbackPopups() {
        // The service and the texts must be in place before settings or popups are created, as
        // these use both.
        LazyService<SocialCashbackController>::make([this] { return cashback; });
        IocContainer::sharedInstance()->getLocalizer()->initialize();
    }
    ~SocialCashbackPopups() override {
        // Popups go while the container still has the services they use; the step lets their
        // removal finish.
        director->popAllPopups(0);
        step();
        IocContainer::reset();
    }
    // Reads the front of the queue. Step the stage after presenting a popup, before asking for it.
    template <class Popup>
    Popup* top() const {
        return director->getPopupsQueue()->at<Popup>(0);
    }

    Cashback* cashback = new Cashback;
    GUIManager* manager = IocContainer::sharedInstance()->getGUIManager();
};

struct Listener : engine::Object, SocialCashbackWarningPopupLayerDelegate {
    // One letter for each closing, so the string shows both the answers and that none came twice.
    void socialCashbackPopupClosed(bool confirmed) override { told += confirmed ? 'y' : 'n'; }
    std::string told;
};

}  // namespace

TEST_F(SocialCashbackPopups, warnsByProgress) {
    // Without progress the text names no percentage. 0.5 is already a warning, as the threshold
    // itself counts, and 0.756 reads 75% because the rest is cut off, not rounded. Notifications
    // keep their own title even above the threshold.
    const struct {
        Type type;
        float progress;
        Title title;
        const char *description, *right;
    } cases[] = {{Type::CloseApp, 0, Title::AreYouSure, "miss you", "Leave"},
                 {Type::CloseApp, 0.3f, Title::AreYouSure, "30% full", "Leave"},
                 {Type::CloseApp, 0.5f, Title::Warning, "50% full", "Leave"},
                 {Type::SignOut, 0, Title::AreYouSure, "as a guest", "Disconnect"},
                 {Type::SignOut, 0.756f, Title::Warning, "75% full", "Disconnect"},
                 {Type::Notifications, 0.7f, Title::Notifications, "remind", "No, thanks"}};
    for (const auto& [type, progress, title, description, right] : cases) {
        // Set before create(), which reads the progress while it picks the texts.
        cashback->progress = progress;
        const auto* settings = Settings::create(type);
        EXPECT_EQ(settings->getType(), type);
        EXPECT_EQ(settings->getTitleType(), title) << description;
        EXPECT_NE(settings->getDescriptionText()->getText().find(description), std::string::npos)
            << settings->getDescriptionText()->getText();
        EXPECT_EQ(settings->getRightButtonText()->getText(), right);
    }
}

TEST_F(SocialCashbackPopups, tellsOnlyOneButtonAsYes) {
    const StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    const String text("text");
    // Opens a popup, lets it appear, closes it in the given way and checks that it has gone. The
    // popup is passed on for its buttons; the back key has no use for it.
    const auto answer = [&](const auto& press) {
        // The right button is the one that confirms. The left one, the close button and the back
        // key must all answer no, which makes "nnyn" in the order below.
        manager->presentSocialCashbackWarningPopupLayer(Settings::create(listener.getObject(), Title::Warning,
                                                                         Settings::IconType::Triangle, &text, &text,
                                                                         &text, Settings::ConfirmationOption::Right));
        step(0.5f, 2);
        auto* popup = top<SocialCashbackWarningPopupLayer>();
        EXPECT_TRUE(popup->getTitleSprite_Warning()->isVisible());
        EXPECT_FALSE(popup->getTitleSprite_AreYouSure()->isVisible());
        press(popup);
        step(0.5f, 2);
        EXPECT_TRUE(director->getPopupsQueue()->isEmpty());
    };
    answer([](auto* popup) { popup->getLeftSelectionButton()->activate(); });
    answer([](auto* popup) { popup->getClosePopupButton()->activate(); });
    answer([](auto* popup) { popup->getRightSelectionButton()->activate(); });
    answer([this](auto*) { director->getKeypadDispatcher()->backClicked(); });
    EXPECT_EQ(listener->told, "nnyn");
}

TEST_F(SocialCashbackPopups, explainsTheCashback) {
    manager->presentSocialCashbackInfoPopup();
    step(0.5f, 3);
    auto* popup = top<SocialCashbackInfoPopupLayer>();
    // Stops here if the popup is missing, since the next lines use it.
    ASSERT_TRUE(popup);
    EXPECT_STREQ(popup->getInfoPopupNameLabel3()->getString(), "STEP 3");
    popup->getCloseButton()->activate();
    step(0.5f, 2);
    EXPECT_TRUE(director->getPopupsQueue()->isEmpty());
}
