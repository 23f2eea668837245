/*
 * Holds the player's names, compares and copies players, and writes them out as text fields. A
 * copy starts from all the members, then gets names that are never null, its own punch programme
 * and fresh times from the active player service. Of the three dictionaries, the full one builds
 * on the basic one and adds the device's data, while the minified one is filled separately, so a
 * new field has to be added to both where both need it.
 */
#include "Classes/Model/Player/ZuvPlayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"

using engine::Dictionary;
using engine::String;

namespace {

String* orEmpty(String* text) {
    return text ? text : String::create();
}

const String* adReference() {
    auto* manager = locator()->getDeviceManager();
    return manager ? manager->getAdref() : nullptr;
}

const String* ipAddress() {
    auto* manager = locator()->getDeviceManager();
    return manager ? manager->getIpAddress() : nullptr;
}

}  // namespace

ZuvPlayer::ZuvPlayer() : timestamp(TimeUtils::getCurrentTime()) {
    // Gives the locale an empty text to start with, so that it isn't null before one is set.
    setLocale(String::create());
}

String* ZuvPlayer::getFullName() const {
    return orEmpty(fullName);
}

String* ZuvPlayer::getFirstName() const {
    return orEmpty(firstName);
}

String* ZuvPlayer::getLastName() const {
    return orEmpty(lastName);
}

void ZuvPlayer::setFullName(String* name) {
    fullName = name;
    setDirty(true);
}

void ZuvPlayer::setFirstName(String* name) {
    firstName = name;
    setDirty(true);
}

void ZuvPlayer::setLastName(String* name) {
    lastName = name;
    setDirty(true);
}

// The level is kept as text, so "12" gives 12; a missing text counts as 0.
int ZuvPlayer::getRankNumber() const {
    return getRank() ? getRank()->intValue() : 0;
}

// Null and objects of other classes are unequal, as the cast gives null for them. Other
// differences, such as in the balance, don't count.
bool ZuvPlayer::isEqual(const engine::Object* other) const {
    const auto* player = dynamic_cast<const ZuvPlayer*>(other);
    return player && player->getUserId() == getUserId();
}

// The balance and the number of its request go together: with the credits alone, an old balance
// could pass for a newer one. The player's own request number stays as it is.
void ZuvPlayer::takeBalanceOf(const ZuvPlayer& other) {
    setCredits(other.getCredits());
    setBalanceRequest(other.getBalanceRequest());
}

ZuvPlayer* ZuvPlayer::copy() const {
    return static_cast<ZuvPlayer*>(copyWithZone());
}

// The timestamp is copied too, so it still tells when the first player was created, not the copy.
engine::Object* ZuvPlayer::copyWithZone() const {
    auto* player = engine::autoreleased(new ZuvPlayer(*this));
    player->isCopy = true;
    // Set directly and not through the setters, which would mark the copy dirty.
    player->fullName = getFullName();
    player->firstName = getFirstName();
    player->lastName = getLastName();
    player->setPunchProgram(copied(getPunchProgram()));
    player->setFavouriteGames(nullptr);
    // The service's remaining times replace those copied from this player; without a service the
    // copied ones stay.
    if (auto* service = locator()->getActivePlayerService()) {
        player->setTurboBonusMembershipSecondsLeft(service->getPremiumTurboBonusDurationInSeconds());
        player->setPremiumXPRationSecondsLeft(service->getPremiumXPRationDurationInSeconds());
    }
    return player;
}

// ---- The player in texts

Dictionary* ZuvPlayer::getPlayerInfo() const {
    auto* info = Dictionary::create();
    TextFields fields(info);
    fields.add("UserId", getUserId());
    fields.add("FirstName", getFirstName());
    fields.add("LastName", getLastName());
    fields.add("Rank", getRank());
    fields.add("Visits", getVisits());
    // Two decimals, so 1234.5 becomes "1234.50"; the minified player hands over the bare number
    // instead.
    fields.add("Credits", engine::format("%.2f", getCredits()));
    fields.add("Locale", getLocale());
    fields.add("LoyaltyPoints", getLoyaltyPoints());
    fields.add("LoyaltyStatusId", getLoyaltyStatusId());
    fields.add("Points", getPoints());
    fields.add("XP", getXP());
    fields.add("PointsDaily", getPointsDaily());
    fields.add("PointsWeekly", getPointsWeekly());
    fields.add("PurchasedPremiumCount", getPurchasedPremiumCount());
    fields.add("SequencedVisitsCounter", getGameData() ? getGameData()->getSequencedVisitsCounter() : 0);
    fields.add("IsPayingCustomer", getDepositMax() != 0);
    fields.add("SCNMemberKey", getSCNMemberKey());
    return info;
}

Dictionary* ZuvPlayer::getVizidPlayer() const {
    auto* info = getPlayerInfo();
    TextFields fields(info);
    fields.add("RegistrationSerial", getRegistrationSerial());
    const auto* serial = adReference();
    // "app" stands in when there is no device manager or it has no reference.
    fields.add("Serial", serial ? serial->getText() : std::string("app"));
    fields.add("IP", ipAddress());
    fields.add("IsDailyBonusLateCollect", std::string("null"));
    fields.add("AllowAutoPublish", ActivePlayerService::mayPublish());
    return info;
}

Dictionary* ZuvPlayer::GetMinifiedPlayer() const {
    auto* info = Dictionary::create();
    TextFields fields(info);
    fields.add("Serial", adReference());
    fields.add("UserId", getUserId());
    fields.add("IP", ipAddress());
    fields.add("FirstName", getFirstName());
    fields.add("LastName", getLastName());
    fields.add("Rank", getRank());
    fields.add("Visits", getVisits());
    fields.add("Credits", getCredits());
    fields.add("Locale", getLocale());
    fields.add("LoyaltyPoints", getLoyaltyPoints());
    fields.add("LoyaltyStatusId", getLoyaltyStatusId());
    fields.add("Points", getPoints());
    fields.add("XP", getXP());
    fields.add("PointsDaily", getPointsDaily());
    fields.add("PointsWeekly", getPointsWeekly());
    fields.add("PurchasedPremiumCount", getPurchasedPremiumCount());
    fields.add("SCNMemberKey", getSCNMemberKey());
    fields.add("IsPayingCustomer", getDepositMax() != 0);
    return info;
}
