/*
 * Checks which products a sale offers to a player, given deposits and loyalty status. The
 * constructor gives the player status 2, a largest deposit of 20 and a last one of 5, and starts
 * with no products and no categories; addCategory() fills both. Results are compared as strings of
 * ids that carry category and price, so "104 205 312" means prices 4, 5 and 12 from categories 1,
 * 2 and 3.
 */
#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::CCNumber;
using engine::String;
using Strategy = DynamicPopupProductSelectionStrategy;
using Comparison = Strategy::Comparison;
using Boxes = Strategy::Boxes;

namespace {

struct ProductSelection : testing::Test, SampleContent, GameServer {
    ProductSelection() {
        auto* player = ZuvPlayer::create();
        player->setUserId(5);
        player->setLoyaltyStatusId(2);
        player->setDepositMax(20);
        player->setDepositLast(5);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        auto* status = LoyaltyStatus::create();
        status->setStatusId(2);
        auto* other = LoyaltyStatus::create();
        other->setStatusId(3);
        bundle->setLoyaltyStatuses(Array::create({status, other}));
        bundle->setProducts(Array::create());
        sale->setSaleCategories(Array::create());
    }

    void addCategory(int id, std::initializer_list<double> prices) {
        for (const double price : prices) {
            auto* product = Product::create();
            // The price loses its fraction: 4.99 in category 1 gives 104. Prices of one category
            // therefore need different whole parts below 100 to keep the ids unique.
            product->setId(id * 100 + static_cast<int>(price));
            product->setCategoryId(id);
            product->setPremiumPrice(price);
            product->setLoyaltyStatusId(2);
            product->setIsActive(true);
            bundle->getProducts()->addObject(product);
        }
        sale->getSaleCategories()->addObject(String::create(std::to_string(id)));
    }
    static std::string idsOf(const Array* products) {
        std::string ids;
        for (const auto* product : products->all<Product>())
            ids += std::to_string(product->getId()) + " ";
        return ids;
    }

    GamesBundle* bundle = locator()->getGamesModel()->getGamesBundle();
    StrongPointer<EventMessageSale> sale = EventMessageSale::create();
    StrongPointer<Strategy> strategy = Strategy::create();
};

}  // namespace

TEST_F(ProductSelection, findsWhatSuitsThePlayersPurchases) {
    addCategory(1, {9.99, 1.99, 4.99});
    const auto* products = strategy->selectProductsByCategoryIndex(sale, 0);
    // Greedy looks above the deposit and Sleazy strictly below it: at 4.99 Sleazy skips the
    // product of that very price and takes 101. With nothing on the wanted side the nearest end
    // serves, so Greedy at 50 still gives 109.
    struct {
        double deposit;
        Comparison type;
        int id;
    } cases[] = {
        {5, Comparison::Smart, 104},    {5, Comparison::Greedy, 109},    {5, Comparison::Sleazy, 104},
        {4.99, Comparison::Smart, 104}, {4.99, Comparison::Sleazy, 101}, {0.5, Comparison::Smart, 101},
        {50, Comparison::Greedy, 109},  {-1, Comparison::Greedy, 101},
    };
    for (auto [deposit, type, id] : cases)
        EXPECT_EQ(Strategy::getTargetProductBySmartComparison(products, deposit, type)->getId(), id) << deposit;
}

TEST_F(ProductSelection, offersSomethingSmallerAndSomethingLarger) {
    addCategory(1, {1, 4, 5});
    addCategory(2, {2, 5, 9});
    addCategory(3, {5, 12, 20});
    sale->setBaseComparisonDeposit(String::create("DepositLast"));
    sale->setSmartComparisonType(Comparison::Smart);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "104 205 312 ");
    sale->setBoxesType(Boxes::LeftDecoy);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "105 205 312 ");
    sale->setBoxesType(Boxes::RightDecoy);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "104 205 305 ");

    // The outer products are measured against the price of the middle one, not against the
    // deposit. With a limit of 6 the deposit of 5 lies below it and the middle goes up to 209, so
    // the left becomes 105, the largest below 9. With a limit of 5 the result is that of Smart
    // again.
    sale->setSmartComparisonType(Comparison::MaxGreedy);
    sale->setMaxGreedy(6);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "105 209 312 ");
    sale->setMaxGreedy(5);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "104 205 305 ");
}

TEST_F(ProductSelection, comparesWithTheRightPurchase) {
    EXPECT_EQ(strategy->findBaseComparisonDepositValue(sale), 20);
    sale->setBaseComparisonDeposit(String::create("DepositLast"));
    EXPECT_EQ(strategy->findBaseComparisonDepositValue(sale), 5);
    strategy->setMaxDepositPerSession(50);
    EXPECT_EQ(strategy->findBaseComparisonDepositValue(sale), 50);
}

TEST_F(ProductSelection, offersWhatTheSaleNames) {
    EXPECT_FALSE(strategy->selectProducts(sale));
    addCategory(1, {1, 2, 3});
    // Index 1 is product 102, which now needs status 3 while the player has 2. The category leaves
    // it out, but the list of ids below offers it all the same and skips the unknown 9.
    bundle->getProducts()->at<Product>(1)->setLoyaltyStatusId(3);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "103 101 ") << "the dearest first, none for other players";
    sale->setProductsIds(Array::create({CCNumber::create(103LL), CCNumber::create(9LL), CCNumber::create(102LL)}));
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "103 102 ");
    // A single product id outranks both the list of ids and the categories.
    sale->setProductId(101);
    EXPECT_EQ(idsOf(strategy->selectProducts(sale)), "101 ");
}
