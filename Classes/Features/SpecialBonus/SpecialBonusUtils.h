#pragma once

#include <string>

#include "Engine/Forward.h"

class EventMessage;
class LoyaltyStatus;
class Product;

/// What the prize wheel and the offers around it share.
namespace SpecialBonusUtils {

/// What the wheel's sectors pay; never null.
engine::Array* getLotteries();
/// The largest of them, in whole coins.
long long getMaxBonusValue();
/// By which the player's level multiplies the prize, at least 1.
long long getRankMultiplier();
/// The same in the second economy, where the player's rank decides; 1 when that isn't known.
double getRankStatusMultiplier();
/// Whichever counts, as the wheel shows it.
std::string describeLevelMultiplier();
/// What the player's status adds to a prize in the second economy, in whole per cent.
int getStatusPercentage();

/// In the player's currency when the store has told it, else in dollars.
std::string getPriceText(const Product* product);
/// The message that offered the product, or null.
EventMessage* getOffer(const Product* product);
/// A stamp as large as the node: so many punches come with the product. Nothing while the player has no punch card.
void addPunches(engine::Node* place, const Product* product);

/// The coins of a prize fly from the node to the balance, which may have them already.
void collectPrize(engine::Node* source, double coins);

}  // namespace SpecialBonusUtils
