/*
 * Supplies the player's names, comparison and copies, and writes the player into dictionaries for
 * others to use. Name getters never return null, and name setters mark the player as dirty.
 * getVizidPlayer() extends the dictionary that getPlayerInfo() builds, while GetMinifiedPlayer()
 * fills its own; in all three the values pass through TextWriter and end up as texts. Device data
 * and services come from the shared container, and a missing one is tolerated.
 */
#include "Classes/Model/ZuvPlayer.h"

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/DeviceManager.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/SocialService.h"
#include "Classes/Utils/TimeUtils.h"

using engine::Dictionary;
using engine::String;

namespace {

// The empty string is made anew for each call and not stored, so the field itself stays null.
String* orEmpty(String* text) {
    return text ? text : String::create();
}

/// Puts texts under their keys, numbers in decimal.
class TextWriter {
public:
    // The writer keeps a bare pointer, so the dictionary must outlive it.
    explicit TextWriter(Dictionary* dictionary) : dictionary(dictionary) {}

    // A null text is written as an empty one, which keeps the key in the dictionary.
    void write(const char* key, const String* text) { write(key, text ? text->getText() : std::string()); }
    void write(const char* key, std::string text) { dictionary->setObject(String::create(std::move(text)), key); }
    // A bare string literal would choose this overload, because a pointer converts to bool before
    // it becomes a std::string: "app" would be written as "true". That is why callers wrap
    // literals in std::string.
    void write(const char* key, bool value) { write(key, std::string(value ? "true" : "false")); }
    // It has its own name because a number passed to write() would turn into a bool.
    // Floating-point values get six decimals: 12.5 becomes 12.500000.
    template <class Number>
    void writeNumber(const char* key, Number value) {
        write(key, std::to_string(value));
    }

private:
    Dictionary* dictionary;
};

const String* adReference() {
    auto* manager = IocContainer::sharedInstance()->getDeviceManager();
    return manager ? manager->getAdref() : nullptr;
}

const String* ipAddress() {
    auto* manager = IocContainer::sharedInstance()->getDeviceManager();
    return manager ? manager->getIpAddress() : nullptr;
}

}  // namespace

ZuvPlayer::ZuvPlayer() : timestamp(TimeUtils::getCurrentTime()) {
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

// Marks the player as dirty even when the name is the same as before.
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

// The rank is kept as text; a missing one counts as 0.
int ZuvPlayer::getRankNumber() const {
    return getRank() ? getRank()->intValue() : 0;
}

// Only the user id decides, so two states of one player with different credits are equal.
bool ZuvPlayer::isEqual(const engine::Object* other) const {
    const auto* player = dynamic_cast<const ZuvPlayer*>(other);
    return player && player->getUserId() == getUserId();
}

ZuvPlayer* ZuvPlayer::copy() const {
    return static_cast<ZuvPlayer*>(copyWithZone());
}

engine::Object* ZuvPlayer::copyWithZone() const {
    auto* player = engine::autoreleased(new ZuvPlayer(*this));
    player->isCopy = true;
    // The getters turn missing names into empty strings. Writing to the fields instead of calling
    // the name setters avoids their setDirty(true).
    player->fullName = getFullName();
    player->firstName = getFirstName();
    player->lastName = getLastName();
    player->setPunchProgram(copied(getPunchProgram()));
    // A copy goes without the favourite games.
    player->setFavouriteGames(nullptr);
    // The remaining seconds are asked for anew, since those in the source may have aged. Without
    // the service the copied values stay.
    if (auto* service = IocContainer::sharedInstance()->getActivePlayerService()) {
        player->setTurboBonusMembershipSecondsLeft(service->getPremiumTurboBonusDurationInSeconds());
        player->setPremiumXPRationSecondsLeft(service->getPremiumXPRationDurationInSeconds());
    }
    return player;
}

// ---- The player in texts

Dictionary* ZuvPlayer::getPlayerInfo() const {
    auto* info = Dictionary::create();
    TextWriter writer(info);
    writer.writeNumber("UserId", getUserId());
    writer.write("FirstName", getFirstName());
    writer.write("LastName", getLastName());
    writer.write("Rank", getRank());
    writer.writeNumber("Visits", getVisits());
    // Credits have two decimals here, 12.5 as 12.50, unlike in GetMinifiedPlayer(), where
    // writeNumber() formats them.
    writer.write("Credits", engine::format("%.2f", getCredits()));
    writer.write("Locale", getLocale());
    writer.writeNumber("LoyaltyPoints", getLoyaltyPoints());
    writer.writeNumber("LoyaltyStatusId", getLoyaltyStatusId());
    writer.writeNumber("Points", getPoints());
    writer.writeNumber("XP", getXP());
    writer.writeNumber("PointsDaily", getPointsDaily());
    writer.writeNumber("PointsWeekly", getPointsWeekly());
    writer.writeNumber("PurchasedPremiumCount", getPurchasedPremiumCount());
    writer.writeNumber("SequencedVisitsCounter", getGameData() ? getGameData()->getSequencedVisitsCounter() : 0);
    // Any highest deposit other than 0 makes a paying customer.
    writer.write("IsPayingCustomer", getDepositMax() != 0);
    writer.write("SCNMemberKey", getSCNMemberKey());
    return info;
}

Dictionary* ZuvPlayer::getVizidPlayer() const {
    auto* info = getPlayerInfo();
    TextWriter writer(info);
    writer.write("RegistrationSerial", getRegistrationSerial());
    const auto* serial = adReference();
    // The word app stands in when there is no device manager or no reference; GetMinifiedPlayer()
    // writes an empty text then.
    writer.write("Serial", serial ? serial->getText() : std::string("app"));
    writer.write("IP", ipAddress());
    // This is the four-letter text, not a null object.
    writer.write("IsDailyBonusLateCollect", std::string("null"));
    auto* social = IocContainer::sharedInstance()->getSocialService();
    writer.write("AllowAutoPublish", social && social->isAuthorizedForPublish());
    return info;
}

// Has the serial and the IP that getPlayerInfo() lacks, but not SequencedVisitsCounter. The lists
// are separate, so a key added to one doesn't appear in the other.
Dictionary* ZuvPlayer::GetMinifiedPlayer() const {
    auto* info = Dictionary::create();
    TextWriter writer(info);
    writer.write("Serial", adReference());
    writer.writeNumber("UserId", getUserId());
    writer.write("IP", ipAddress());
    writer.write("FirstName", getFirstName());
    writer.write("LastName", getLastName());
    writer.write("Rank", getRank());
    writer.writeNumber("Visits", getVisits());
    writer.writeNumber("Credits", getCredits());
    writer.write("Locale", getLocale());
    writer.writeNumber("LoyaltyPoints", getLoyaltyPoints());
    writer.writeNumber("LoyaltyStatusId", getLoyaltyStatusId());
    writer.writeNumber("Points", getPoints());
    writer.writeNumber("XP", getXP());
    writer.writeNumber("PointsDaily", getPointsDaily());
    writer.writeNumber("PointsWeekly", getPointsWeekly());
    writer.writeNumber("PurchasedPremiumCount", getPurchasedPremiumCount());
    writer.write("SCNMemberKey", getSCNMemberKey());
    writer.write("IsPayingCustomer", getDepositMax() != 0);
    return info;
}
