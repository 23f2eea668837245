#include <gtest/gtest.h>

#include <fstream>

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/ApplicationBootstrapper.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/PopupLayers/PurchaseConfirmationPopupLayer.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Utils/SettingsManager.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Host/Phone/Store.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// A player in the lobby, with the phone's store and the casino's shop.
struct LocalPurchases : testing::Test, SampleContent, LocalWorld {
    LocalPurchases() {
        host::openCasino(server, "Content/Server");
        start();
    }
    static void start() {
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->bootstrap(nullptr, nullptr);
        ASSERT_TRUE(waitFor([&] { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
    }
    static double coins() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }
    static PurchaseTransactionManager* purchases() { return locator()->getPurchaseTransactionManager(); }
    static void buy(long long productId) {
        purchases()->add(locator()->getGamesModel()->getGamesBundle()->getProductById(productId));
    }
    static bool seesWhatHeBought() {
        return waitFor(
            [] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::PurchaseConfirmation); });
    }
    /// Closes whatever is shown until the purchase is over.
    static bool goesOn() {
        return waitFor([] {
            if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0)
                engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked();
            return !purchases()->isBusy();
        });
    }
    std::string file() const {
        std::ifstream stream(folder.path("incomplete_transactions.json"));
        return {std::istreambuf_iterator<char>(stream), {}};
    }
};

}  // namespace

TEST_F(LocalPurchases, bringCoinsToTheBalance) {
    const double before = coins();
    buy(2);
    EXPECT_TRUE(locator()->getGUIManager()->isOverlaySpinnerShown());
    ASSERT_TRUE(seesWhatHeBought());
    EXPECT_FALSE(locator()->getGUIManager()->isOverlaySpinnerShown());
    EXPECT_EQ(coins(), before) << "once he has seen it";
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(coins(), before + 300000);
    EXPECT_EQ(file(), R"({"TRANSACTIONS_LIST_KEY":[]})");
}

TEST_F(LocalPurchases, surviveASuddenEnd) {
    for (auto [message, answer] : host::Store::answers())
        phone.setAnswer(message, [this, answer = answer, isSale = message == "executePurchase"](const auto& order) {
            if (isSale)
                server.setTrouble({.status = 503});  // paid, but the server never hears of it
            return answer(order);
        });
    const double before = coins();
    buy(3);
    ASSERT_TRUE(
        waitFor([] { return purchases()->getActiveTransaction()->getState() == TransactionState::Validating; }));
    IocContainer::reset();
    engine::Director::reset();
    IocContainer::reset();  // the last screen has asked for services on its way out
    server.setTrouble({});
    start();
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(coins(), before + 1000000);
    EXPECT_EQ(file(), R"({"TRANSACTIONS_LIST_KEY":[]})");
}
