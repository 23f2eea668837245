/*
 * Picks the products that a sale puts before the player. A message leads to its sale, and the sale
 * is tried against four rules in a fixed order: a product id, a list of ids, a comparison with the
 * player's deposits, and whole categories. The comparison filters and sorts each category, works
 * out a reference deposit, picks a target product near it and then its neighbours from the
 * categories on either side. Its static steps rely on lists sorted by rising premium price, as
 * selectProductsByCategoryIndex returns them.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/SortProducts.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::log;
using engine::String;
using Strategy = DynamicPopupProductSelectionStrategy;
using Comparison = Strategy::Comparison;
using Boxes = Strategy::Boxes;

static constexpr double noDeposit = -1;

static GamesBundle* gamesBundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

static ZuvPlayer* player() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

// ---- Which rule finds the products

Array* Strategy::selectProducts(const EventMessage* message) const {
    const auto* data = message ? message->getData() : nullptr;
    return data ? selectProducts(data->getSale() ? data->getSale() : data->getGiftsZoneDialog()) : nullptr;
}

static Array* productsWithIds(const Array* ids) {
    auto* found = Array::create();
    // The products stay in the order of the ids. Unlike in the category rules, nothing filters
    // them by player, price or activity.
    for (const auto* id : ids->all<engine::CCNumber>())
        found->addObject(gamesBundle()->getProductById(id->getLongLongValue()));
    return found;
}

Array* Strategy::selectProducts(const Sale* sale) const {
    if (!sale)
        return nullptr;
    // The first rule that applies wins: a sale with product id 7 and a filled id list offers
    // product 7 alone.
    if (sale->getProductId() > 0)
        return selectProductsById(sale);
    if (sale->getProductsIds() && !sale->getProductsIds()->isEmpty())
        return productsWithIds(sale->getProductsIds());
    if (sale->getSmartComparisonType() != Comparison::None)
        return selectProductsBasedOnSmartComparison(sale);
    const auto* categories = sale->getSaleCategories();
    if (!categories || categories->isEmpty())
        return nullptr;
    auto* found = Array::create();
    for (unsigned index = 0; index < categories->count(); ++index)
        found->addObjectsFromArray(selectProductsByCategoryIndex(sale, index));
    // The categories arrive one after the other, each cheapest first, so the joined list needs a
    // sort of its own. Prices 5, 20 and 10, 15 become 20, 15, 10, 5.
    SortUtils::sort<Product>(found, SortProducts::byPremiumPriceDescending);
    return found;
}

Array* Strategy::selectProductsById(long long id) const {
    auto* product = gamesBundle()->getProductById(id);
    return product ? Array::create({product}) : nullptr;
}

// The price has to lie above the sale's minimum, not on it: with a minimum of 10, a product for 10
// is refused. A product whose loyalty status the bundle doesn't know is refused as well.
static bool isForPlayer(const Product* product, const EventMessageSale* sale) {
    const auto* buyer = player();
    const auto* status = gamesBundle()->getLoyaltyStatus(product);
    if (!status || !buyer || product->getPremiumPrice() <= sale->getMinPremium())
        return false;
    // Ranks are compared only when both sides have one; a negative id on either side skips the
    // test.
    const bool dependsOnRank = product->getRankStatusId() >= 0 && buyer->getRankStatusId() >= 0;
    return product->getLoyaltyStatusId() == buyer->getLoyaltyStatusId() && product->getIsActive() &&
           (!dependsOnRank || product->getRankStatusId() == buyer->getRankStatusId());
}

Array* Strategy::selectProductsByCategoryIndex(const Sale* sale, unsigned index) const {
    const auto* categories = sale ? sale->getSaleCategories() : nullptr;
    const auto* text = categories ? categories->at<String>(index) : nullptr;
    if (!text || text->getText().empty())
        return nullptr;
    const int category = StringUtils::getInt(text, 0);
    log("<IAP> Selected products by category: %d", category);
    log("<IAP> Player loyalty status: %d", player() ? player()->getLoyaltyStatusId() : 0);
    log("<IAP> Message min price: %lld", static_cast<long long>(sale->getMinPremium()));
    auto* found = Array::create();
    if (const auto* products = gamesBundle()->getProductsForCategory(category))
        for (auto* product : products->all<Product>())
            if (isForPlayer(product, sale))
                found->addObject(product);
    // The comparison's helpers take the first entry as the cheapest and the last as the dearest
    // without sorting again, so this order must stay.
    SortUtils::sort<Product>(found, SortProducts::byPremiumPriceAscending);
    for (const auto* product : found->all<Product>())
        log("<IAP> Product price: %lld, premium price: %f", product->getAppPrice(), product->getPremiumPrice());
    return found;
}

// ---- What the player usually pays

double Strategy::findDefaultComparisonDepositValue(const Sale* sale) {
    const auto* name = sale ? sale->getBaseComparisonDeposit() : nullptr;
    if (!name || !player())
        return noDeposit;
    if (name->getText() == "DepositLast")
        return player()->getDepositLast();
    if (name->getText() == "DepositPrev" || name->getText() == "DepositPrevious")
        return player()->getDepositPrevious();
    return noDeposit;
}

double Strategy::findBaseComparisonDepositValue(const Sale* sale) const {
    const double named = findDefaultComparisonDepositValue(sale);
    // A larger purchase in this session replaces the named deposit: a last deposit of 10 and a
    // session maximum of 25 give 25. Without a named deposit, the player's largest one is taken as
    // it is.
    if (named != noDeposit)
        return std::max(named, getMaxDepositPerSession());
    return player() ? player()->getDepositMax() : noDeposit;
}

// ---- The comparison

template <class Products, class Fits>
static Product* firstOf(const Products& products, Fits fits) {
    // The order of the list decides which match is meant: a falling list yields the dearest that
    // fits, a rising one the cheapest.
    const auto found = std::find_if(products.begin(), products.end(), fits);
    return found == products.end() ? nullptr : *found;
}

// Doesn't sort, but expects an array that is sorted already and copies it. Null becomes an empty
// vector, which spares the callers a check.
static std::vector<Product*> cheapestFirst(const Array* products) {
    return products ? products->all<Product>() : std::vector<Product*>();
}

static std::vector<Product*> dearestFirst(const Array* products) {
    auto reversed = cheapestFirst(products);
    std::reverse(reversed.begin(), reversed.end());
    return reversed;
}

/// The format gets both prices.
static Product* chosen(Product* product, const char* format) {
    log(format, product->getAppPrice(), product->getPremiumPrice());
    return product;
}

// With prices 5, 10 and 20 and a deposit of 10, Smart takes 10, Greedy 20 and Sleazy 5. MaxGreedy
// has no branch here and would end at the cheapest product, so the caller turns it into Greedy or
// Smart first.
Product* Strategy::getTargetProductBySmartComparison(const Array* products, double deposit, Comparison type) {
    const auto rising = cheapestFirst(products), falling = dearestFirst(products);
    if (rising.empty())
        return nullptr;
    if (deposit == noDeposit)
        return chosen(rising.front(),
                      "<IAP> MaxDeposit NotFound. Cheapest product: AppPrice = %lld, PremiumPrice = %f");
    if (type == Comparison::Smart) {
        if (auto* product = firstOf(falling, [&](auto* one) { return one->getPremiumPrice() <= deposit; }))
            return chosen(product, "<IAP> \"Smart\" product: AppPrice = %lld, PremiumPrice = %f");
        // No price is within the deposit, so Smart goes on as Greedy: a deposit of 3 with prices 5
        // and 10 gives 5.
        type = Comparison::Greedy;
    }
    if (type == Comparison::Greedy) {
        if (auto* product = firstOf(rising, [&](auto* one) { return one->getPremiumPrice() > deposit; }))
            return chosen(product, "<IAP> \"Greedy\" product: AppPrice = %lld, PremiumPrice = %f");
        return chosen(falling.front(),
                      "<IAP> \"Greedy\" product notFound, used product with greater Price. AppPrice = %lld, "
                      "PremiumPrice = %f");
    }
    if (type == Comparison::Sleazy)
        if (auto* product = firstOf(falling, [&](auto* one) { return one->getPremiumPrice() < deposit; }))
            return chosen(product, "<IAP> \"Sleazy\" product: AppPrice = %lld, PremiumPrice = %f");
    return chosen(rising.front(), "<IAP> Default selected min product with price: %lld, premium price: %f");
}

// If even the cheapest product on the left isn't below the target, no left neighbour can be. A
// LeftDecoy may cost the same, so 10 against a target of 10 shifts only for other types. With
// fewer than three categories there is no left side.
bool Strategy::shouldShiftTargetProductToBiggerProduct(const Array* leftProducts, const Array* categories,
                                                       const Product* target, Boxes type) {
    const auto left = cheapestFirst(leftProducts);
    if (!categories || categories->count() < 3 || left.empty())
        return false;
    const double price = left.front()->getPremiumPrice();
    return type == Boxes::LeftDecoy ? price > target->getPremiumPrice() : price >= target->getPremiumPrice();
}

Product* Strategy::shiftTargetProductToBiggerProduct(const Array* products, Product* target) {
    auto* bigger =
        firstOf(cheapestFirst(products), [&](auto* one) { return one->getPremiumPrice() > target->getPremiumPrice(); });
    return bigger ? bigger : target;
}

// Mirrors the left check with the dearest product on the right: 20 against a target of 20 asks for
// a smaller target, unless the type is RightDecoy. Two categories are enough, as the second is
// then the right side.
bool Strategy::shouldShiftTargetProductToSmallerProduct(const Array* rightProducts, const Array* categories,
                                                        const Product* target, Boxes type) {
    const auto right = dearestFirst(rightProducts);
    if (!categories || categories->count() < 2 || right.empty())
        return false;
    const double price = right.front()->getPremiumPrice();
    return type == Boxes::RightDecoy ? price < target->getPremiumPrice() : price <= target->getPremiumPrice();
}

Product* Strategy::shiftTargetProductToSmallerProduct(const Array* products, Product* target) {
    auto* smaller = firstOf(dearestFirst(products), [&](auto* one) {
        // Fractions are cut off, so the step down has to reach a lower whole amount: from 9.99 it
        // passes over 9.49 and takes 4.99.
        return std::trunc(one->getPremiumPrice()) < std::trunc(target->getPremiumPrice());
    });
    return smaller ? smaller : target;
}

Product* Strategy::getLeftProductByBoxesTypeComparison(const Product* target, const Array* products, Boxes type) {
    const auto falling = dearestFirst(products);
    auto* left = firstOf(falling, [&](auto* one) {
        return one->getPremiumPrice() < target->getPremiumPrice() ||
               (type == Boxes::LeftDecoy && one->getPremiumPrice() == target->getPremiumPrice());
    });
    // When nothing fits, the cheapest product stands in, even if it costs as much as the target or
    // more. The right side does the same with its dearest one.
    return left || falling.empty() ? left : falling.back();
}

Product* Strategy::getRightProductByBoxesTypeComparison(const Product* target, const Array* products, Boxes type) {
    const auto rising = cheapestFirst(products);
    auto* right = firstOf(rising, [&](auto* one) {
        return one->getPremiumPrice() > target->getPremiumPrice() ||
               (type == Boxes::RightDecoy && one->getPremiumPrice() == target->getPremiumPrice());
    });
    return right || rising.empty() ? right : rising.back();
}

Array* Strategy::combineProductsFromCategoriesAscending(const Array* categories) {
    auto* all = Array::create();
    for (const auto* products : categories->all<Array>())
        all->addObjectsFromArray(products);
    SortUtils::sort<Product>(all, SortProducts::byPremiumPriceAscending);
    return all;
}

static void logComparison(const EventMessageSale* sale, Comparison type, double deposit) {
    const auto* buyer = player();
    log("<IAP> smartComparison: %d", static_cast<int>(type));
    log("<IAP> depositLast %g, depositPrev %g, depositMax %g", buyer ? buyer->getDepositLast() : noDeposit,
        buyer ? buyer->getDepositPrevious() : noDeposit, buyer ? buyer->getDepositMax() : noDeposit);
    const auto* name = sale->getBaseComparisonDeposit();
    log("<IAP> %s: %g", name ? name->getCString() : "NULL", deposit);
}

/// The target and what lies around it, from the products of each category.
static Array* offerAround(const Array* categories, double deposit, Comparison type, Boxes boxes) {
    const bool hasLeft = categories->count() > 2;
    // Three categories stand for left, target and right. With two, the first holds the target and
    // the second the right neighbour. A fourth has no part in the offer.
    const unsigned place = hasLeft ? 1 : 0;
    const auto* own = categories->at<Array>(place);
    const auto* left = hasLeft ? categories->at<Array>(0) : nullptr;
    const auto* right = categories->at<Array>(place + 1);
    auto* offer = Array::create();
    auto* target = Strategy::getTargetProductBySmartComparison(own, deposit, type);
    if (!target)
        return offer;
    // Both shifts come before the neighbours are chosen, because those are measured against the
    // final target. The second check already sees the result of the first, so the right side has
    // the last word.
    if (Strategy::shouldShiftTargetProductToBiggerProduct(left, categories, target, boxes))
        target = Strategy::shiftTargetProductToBiggerProduct(own, target);
    if (Strategy::shouldShiftTargetProductToSmallerProduct(right, categories, target, boxes))
        target = Strategy::shiftTargetProductToSmallerProduct(own, target);
    offer->addObject(Strategy::getLeftProductByBoxesTypeComparison(target, left, boxes));
    offer->addObject(target);
    offer->addObject(Strategy::getRightProductByBoxesTypeComparison(target, right, boxes));
    return offer;
}

Array* Strategy::selectProductsBasedOnSmartComparison(const Sale* sale, Comparison type) const {
    const unsigned count = sale && sale->getSaleCategories() ? sale->getSaleCategories()->count() : 0;
    if (count == 0)
        return nullptr;
    const double deposit = findBaseComparisonDepositValue(sale);
    logComparison(sale, type, deposit);
    // With a threshold of 50, a deposit of 30 becomes Greedy and aims above itself, while 50
    // becomes Smart and aims at itself or below.
    if (type == Comparison::MaxGreedy)
        type = deposit < sale->getMaxGreedy() ? Comparison::Greedy : Comparison::Smart;
    auto* categories = Array::create();
    for (unsigned index = 0; index < count; ++index) {
        auto* products = selectProductsByCategoryIndex(sale, index);
        // An empty array keeps the place of an unusable category. Leaving it out would give the
        // next category a different role in offerAround.
        categories->addObject(products ? products : Array::create());
    }
    for (const auto* product : combineProductsFromCategoriesAscending(categories)->all<Product>())
        log("<IAP> category id: %d, product id: %lld, price: %lld, premium price: %f", product->getCategoryId(),
            product->getId(), product->getAppPrice(), product->getPremiumPrice());
    return offerAround(categories, deposit, type, sale->getBoxesType());
}
