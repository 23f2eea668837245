/*
 * Turns the JSON of the punch card programme into a tree of objects, and copies and compares that
 * tree. Reading starts at PunchProgram, which builds the active card, policy, tracking and
 * collections through readNew and readList; cards and collections build their rewards and other
 * parts the same way. Many flat fields go through tables that pair a JSON key with a setter, while
 * nested objects are handled by hand. Some nested objects are replaced only when the JSON has them
 * and others on each read, so reading into a used object can leave older parts in place.
 */
#include "Classes/Model/Player/PunchProgram.h"

#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Dictionary;
using engine::Object;

/// A new T from the object; null for none.
template <class T>
static T* readNew(const Dictionary* json) {
    // Callers pass the result of a lookup straight in, so a missing object has to give null here
    // and not an entity full of defaults.
    if (!json)
        return nullptr;
    auto* entity = T::create();
    entity->readFromJson(json);
    return entity;
}

/// The leading objects of a list that isn't empty; null for others.
template <class T>
static engine::Array* readList(const engine::Array* list) {
    // An empty list gives null as well, and the callers then keep the list they had: an empty
    // array in the JSON doesn't clear the cards or collections.
    return list && !list->isEmpty() ? listOf(leadingObjects(list), readNew<T>) : nullptr;
}

// ---- Cards and collections

void PunchProgramEntity::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    // The key in idKey wins where the object has it and "Id" is the fallback, so entities whose id
    // goes by another name can share this reader.
    setId(json[json.has(idKey) ? idKey : "Id"]);
    setName(json["Name"]);
    setPosition(json["Position"]);
}

// Subclasses call this first and then compare the fields they add.
bool PunchProgramEntity::isEqual(const Object* other) const {
    using Self = PunchProgramEntity;
    return sameIn(*this, other, &Self::getId, &Self::getName, &Self::getPosition);
}

void PunchCard::readFromJson(const Dictionary* dictionary) {
    // The base reader fills the id, name and position; without this call a card would keep its old
    // ones.
    PunchProgramEntity::readFromJson(dictionary);
    const JsonFields json(dictionary);
    setSpecial(json["IsSpecial"]);
    setCardFinished(json["IsCardFinished"]);
}

bool PunchCard::isEqual(const Object* other) const {
    return PunchProgramEntity::isEqual(other) &&
           sameIn(*this, other, &PunchCard::isSpecial, &PunchCard::isCardFinished);
}

// Each row ties a JSON key to the setter that takes its value, so a new plain field of the active
// card needs just a row here to be read. Rewards and the period are objects and are built in
// readFromJson().
static const JsonProperties<ActivePunchCard> activePunchCardProperties{
    {"Title", &ActivePunchCard::setTitle},
    {"PunchCollectionId", &ActivePunchCard::setPunchCollectionId},
    {"PunchesCompleted", &ActivePunchCard::setPunchesCompleted},
    {"MiddlePunch", &ActivePunchCard::setMiddlePunch},
    {"IsMiddleCompleted", &ActivePunchCard::setIsMiddleCompleted},
    {"IsMiddleSettled", &ActivePunchCard::setIsMiddleSettled},
    {"FinalPunch", &ActivePunchCard::setFinalPunch},
    {"IsFinalCompleted", &ActivePunchCard::setIsFinalCompleted},
    {"IsFinalSettled", &ActivePunchCard::setIsFinalSettled},
    {"SpecialCardExtraPercent", &ActivePunchCard::setSpecialCardExtraPercent}};

void ActivePunchCard::readFromJson(const Dictionary* dictionary) {
    PunchCard::readFromJson(dictionary);
    const JsonFields json(dictionary);
    activePunchCardProperties.fill(this, json);
    // A reward that the JSON leaves out stays as it was set before.
    if (const auto* reward = json.object("MiddleReward"))
        setMiddleReward(readNew<PunchReward>(reward));
    if (const auto* reward = json.object("FinalReward"))
        setFinalReward(readNew<PunchReward>(reward));
    // Unlike the rewards, the period is set on each read: without an Expiration object the card
    // has none afterwards.
    setExpiration(readNew<PunchExpiration>(json.object("Expiration")));
}

// The rewards and the period become objects of their own, so that a change to them in the copy
// doesn't reach this card.
Object* ActivePunchCard::copyWithZone() const {
    auto* copy = engine::autoreleased(new ActivePunchCard(*this));
    copy->setMiddleReward(copied(getMiddleReward()));
    copy->setFinalReward(copied(getFinalReward()));
    copy->setExpiration(copied(getExpiration()));
    return copy;
}

bool ActivePunchCard::isEqual(const Object* other) const {
    using Self = ActivePunchCard;
    return PunchCard::isEqual(other) &&
           sameIn(*this, other, &Self::getTitle, &Self::getPunchCollectionId, &Self::getPunchesCompleted,
                  &Self::getMiddlePunch, &Self::getIsMiddleCompleted, &Self::getIsMiddleSettled, &Self::getFinalPunch,
                  &Self::getIsFinalCompleted, &Self::getIsFinalSettled, &Self::getMiddleReward, &Self::getFinalReward,
                  &Self::getExpiration);
}

void PunchCollection::readFromJson(const Dictionary* dictionary) {
    PunchProgramEntity::readFromJson(dictionary);
    const JsonFields json(dictionary);
    setTitle(json["Title"]);
    setPath(json["Path"]);
    setCompleted(json["IsCompleted"]);
    setSettled(json["IsSettled"]);
    setAvailable(json["IsAvailable"]);
    if (const auto* reward = json.object("CollectionReward1"))
        setCollectionReward1(readNew<PunchReward>(reward));
    if (const auto* reward = json.object("CollectionReward2"))
        setCollectionReward2(readNew<PunchReward>(reward));
    if (const auto* reward = json.object("CollectionReward3"))
        setCollectionReward3(readNew<PunchReward>(reward));
    if (auto* cards = readList<PunchCard>(json.array("PunchCards")))
        setPunchCards(cards);
}

Object* PunchCollection::copyWithZone() const {
    auto* copy = engine::autoreleased(new PunchCollection(*this));
    copy->setCollectionReward1(copied(getCollectionReward1()));
    copy->setCollectionReward2(copied(getCollectionReward2()));
    copy->setCollectionReward3(copied(getCollectionReward3()));
    // The list is copied together with its cards; a copy of the array alone would still share the
    // card objects with this collection.
    copy->setPunchCards(copiedDeeply(getPunchCards()));
    return copy;
}

// The punch cards take no part: two collections that differ only in their cards are equal.
bool PunchCollection::isEqual(const Object* other) const {
    using Self = PunchCollection;
    return PunchProgramEntity::isEqual(other) &&
           sameIn(*this, other, &Self::getTitle, &Self::getPath, &Self::isCompleted, &Self::isSettled,
                  &Self::isAvailable, &Self::getCollectionReward1, &Self::getCollectionReward2,
                  &Self::getCollectionReward3);
}

// ---- Periods

static const JsonProperties<PunchExpiration> punchExpirationProperties{
    {"IsExpired", &PunchExpiration::setIsExpired},
    {"IsInStandard", &PunchExpiration::setIsInStandard},
    {"StandardSecondsLeft", &PunchExpiration::setStandardSecondsLeft},
    {"IsInExtension", &PunchExpiration::setIsInExtension},
    {"ExtensionSecondsLeft", &PunchExpiration::setExtensionSecondsLeft},
    {"ShowExtensionAcknowledgment", &PunchExpiration::setShowExtensionAcknowledgment},
    {"IsInExtensionPurchaseLimitation", &PunchExpiration::setIsInExtensionPurchaseLimitation},
    {"ExtensionPurchaseLimitationSecondsLeft", &PunchExpiration::setExtensionPurchaseLimitationSecondsLeft},
    {"ShowExtensionPurchaseLimitationAcknowledgment",
     &PunchExpiration::setShowExtensionPurchaseLimitationAcknowledgment},
    {"IsInFinal", &PunchExpiration::setIsInFinal},
    {"FinalSecondsLeft", &PunchExpiration::setFinalSecondsLeft},
    {"FinalPeriodDurationSeconds", &PunchExpiration::setFinalPeriodDurationSeconds},
    {"ShowFinalAcknowledgment", &PunchExpiration::setShowFinalAcknowledgment}};

void PunchExpiration::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    punchExpirationProperties.fill(this, json);
}

// The flags are tested in a fixed order and the first one set decides, so there is one section
// even when several flags are set: with both IsExpired and IsInFinal it is Expired. None remains
// when no flag is set.
PunchExpiration::Section PunchExpiration::getCuttentExpirationSection() const {
    return getIsExpired()                         ? Section::Expired
           : getIsInStandard()                    ? Section::Standard
           : getIsInExtension()                   ? Section::Extension
           : getIsInExtensionPurchaseLimitation() ? Section::ExtensionPurchaseLimitation
           : getIsInFinal()                       ? Section::Final
                                                  : Section::None;
}

// Picks the counter of the section found above, so that the two agree. Expired and None have no
// counter and give 0: with IsExpired set, a StandardSecondsLeft of 3600 is ignored.
double PunchExpiration::getCuttentExpirationSecondsLeft() const {
    switch (getCuttentExpirationSection()) {
        case Section::Standard:
            return getStandardSecondsLeft();
        case Section::Extension:
            return getExtensionSecondsLeft();
        case Section::ExtensionPurchaseLimitation:
            return getExtensionPurchaseLimitationSecondsLeft();
        case Section::Final:
            return getFinalSecondsLeft();
        default:
            return 0;
    }
}

// ---- Counters

static const JsonProperties<PunchTrackingLastPunch> punchTrackingLastPunchProperties{
    {"PunchId", &PunchTrackingLastPunch::setPunchId},
    {"PunchTime", &PunchTrackingLastPunch::setPunchTime},
    {"IsMiddle", &PunchTrackingLastPunch::setIsMiddle},
    {"IsFinal", &PunchTrackingLastPunch::setIsFinal},
    {"Coins", &PunchTrackingLastPunch::setCoins},
    {"PaidUSD", &PunchTrackingLastPunch::setPaidUSD},
    {"PlatformId", &PunchTrackingLastPunch::setPlatformId},
    {"InternalOrderId", &PunchTrackingLastPunch::setInternalOrderId},
    {"PunchTrigger", &PunchTrackingLastPunch::setPunchTrigger},
    {"IsSequenced", &PunchTrackingLastPunch::setIsSequenced}};

void PunchTrackingLastPunch::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    punchTrackingLastPunchProperties.fill(this, json);
}

// The id alone identifies a punch; two with the same id but different coins or times are equal.
bool PunchTrackingLastPunch::isEqual(const Object* other) const {
    return sameIn(*this, other, &PunchTrackingLastPunch::getPunchId);
}

// The dates and the last punch aren't in the table because they need parsing or an object of their
// own; readFromJson() sets them after it.
static const JsonProperties<PunchTracking> punchTrackingProperties{
    {"ActiveCardId", &PunchTracking::setActiveCardId},
    {"ActiveCardPolicyId", &PunchTracking::setActiveCardPolicyId},
    {"ActiveCollectionId", &PunchTracking::setActiveCollectionId},
    {"IsActiveCardSpecial", &PunchTracking::setIsActiveCardSpecial},
    {"ActiveCardCompletedPunches", &PunchTracking::setActiveCardCompletedPunches},
    {"TotalCardsCompletedPunches", &PunchTracking::setTotalCardsCompletedPunches},
    {"CompletedCollectionsCount", &PunchTracking::setCompletedCollectionsCount},
    {"CompletedCardsCount", &PunchTracking::setCompletedCardsCount},
    {"ExpiredCardsCount", &PunchTracking::setExpiredCardsCount},
    {"PeriodSecondsLeft", &PunchTracking::setPeriodSecondsLeft},
    {"Period", &PunchTracking::setPeriod},
    {"StandardPeriodDurationSeconds", &PunchTracking::setStandardPeriodDurationSeconds},
    {"GracePeriodDurationSeconds", &PunchTracking::setGracePeriodDurationSeconds},
    {"PurchaseLimitationPeriodDurationSeconds", &PunchTracking::setPurchaseLimitationPeriodDurationSeconds},
    {"FinalPeriodDurationSeconds", &PunchTracking::setFinalPeriodDurationSeconds},
    {"ActiveCardIsExpired", &PunchTracking::setActiveCardIsExpired},
    {"ActiveCardFreePunches", &PunchTracking::setActiveCardFreePunches},
    {"ActiveCardDepositPunches", &PunchTracking::setActiveCardDepositPunches},
    {"ActiveCardManualPunches", &PunchTracking::setActiveCardManualPunches}};

void PunchTracking::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    punchTrackingProperties.fill(this, json);
    // The dates come as text and share one parser. They are set on each read, whereas LastPunch
    // below stays when the JSON has none.
    const auto date = [&](const char* key) { return StringUtils::parseDate(json.text(key)); };
    setActiveCardStartDate(date("ActiveCardStartDate"));
    setActiveCardFirstPunchDate(date("ActiveCardFirstPunchDate"));
    setPeriodExpirationDate(date("PeriodExpirationDate"));
    if (const auto* punch = json.object("LastPunch"))
        setLastPunch(readNew<PunchTrackingLastPunch>(punch));
}

Object* PunchTracking::copyWithZone() const {
    auto* copy = engine::autoreleased(new PunchTracking(*this));
    // This duration isn't carried over: the copy starts at 0 whatever this object holds.
    copy->setExtensionPeriodDurationSeconds(0);
    copy->setLastPunch(copied(getLastPunch()));
    return copy;
}

// Equal means the same card, policy and collection. Counters, dates and the last punch may differ.
bool PunchTracking::isEqual(const Object* other) const {
    using Self = PunchTracking;
    return sameIn(*this, other, &Self::getActiveCardId, &Self::getActiveCardPolicyId, &Self::getActiveCollectionId);
}

// ---- The policy

void PunchProgramPolicy::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    setPunchPolicyId(json["PunchPolicyId"]);
    setMinPackValue(json["MinPackValue"]);
    // A key counts as given when it is there and isn't JSON null, so a null is treated like a
    // missing key.
    const auto isGiven = [&](const std::string& key) {
        const auto* value = AbstractJsonParser::getObject(dictionary, key.c_str());
        return value && !engine::cast<const engine::CCNull>(value);
    };
    std::vector<double> values;
    std::vector<int> punches;
    // The numbered keys come without a count, so the loop runs from 1 to the first place where
    // neither key is given. With both keys for 1 and only a value for 2, each list gets two
    // entries; keys for 4 after a gap at 3 aren't reached.
    for (int place = 1;; ++place) {
        const std::string value = "MultiMinPackValue" + std::to_string(place);
        const std::string count = "MultiMinPackPunches" + std::to_string(place);
        if (!isGiven(value) && !isGiven(count))
            break;
        // Both lists grow together, so that one index means the same place in each.
        values.push_back(json[value.c_str()]);
        punches.push_back(json[count.c_str()]);
    }
    // The new lists replace the old ones even when nothing was found, so a policy without these
    // keys ends up with two empty lists.
    setMultiMinPackValues(values);
    setMultiMinPackPunches(punches);
}

bool PunchProgramPolicy::isEqual(const Object* other) const {
    using Self = PunchProgramPolicy;
    return sameIn(*this, other, &Self::getPunchPolicyId, &Self::getMinPackValue, &Self::getMultiMinPackValues,
                  &Self::getMultiMinPackPunches);
}

// ---- The programme

void PunchProgram::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    // An empty object counts as no active card, and a card set earlier then stays.
    if (const auto* card = json.object("ActivePunchCard"); card && !card->isEmpty())
        setActivePunchCard(readNew<::ActivePunchCard>(card));
    setWelcome(json["IsWelcome"]);
    setTotalCardsCompleted(json["TotalCardsCompleted"]);
    setComboPrizeEligible(json["IsComboPrizeEligible"]);
    setComboPrizeSettled(json["IsComboPrizeSettled"]);
    if (const auto* reward = json.object("ComboReward"))
        setComboReward(readNew<PunchReward>(reward));
    setCardsToDrawExist(json["CardsToDrawExists"]);
    setDrawEligible(json["IsDrawEligible"]);
    setErrorCode(json["ErrorCode"]);
    // The policy is replaced on each read and becomes null when the JSON has none, whereas the
    // combo reward, the tracking and the collections keep their old objects.
    setPunchPolicy(readNew<PunchProgramPolicy>(json.object("PunchPolicy")));
    if (const auto* tracking = json.object("PunchTracking"))
        setPunchTracking(readNew<::PunchTracking>(tracking));
    if (auto* collections = readList<PunchCollection>(json.array("PunchCollections")))
        setPunchCollections(collections);
}

Object* PunchProgram::copyWithZone() const {
    auto* copy = engine::autoreleased(new PunchProgram(*this));
    copy->setActivePunchCard(copied(getActivePunchCard()));
    copy->setComboReward(copied(getComboReward()));
    // The copy carries neither policy nor tracking; code that needs them has to ask the original.
    copy->setPunchPolicy(nullptr);
    copy->setPunchTracking(nullptr);
    copy->setPunchCollections(copiedDeeply(getPunchCollections()));
    return copy;
}

// The policy, the tracking, the error code and the number of completed cards take no part. So a
// copy, which lacks the first two, can still equal its original.
bool PunchProgram::isEqual(const Object* other) const {
    using Self = PunchProgram;
    if (!sameIn(*this, other, &Self::getActivePunchCard, &Self::isWelcome, &Self::isComboPrizeEligible,
                &Self::isComboPrizeSettled, &Self::getComboReward, &Self::isCardsToDrawExist, &Self::isDrawEligible))
        return false;
    const auto* own = getPunchCollections();
    // The cast relies on sameIn() above having turned away an object of another type, so it must
    // stay behind that check.
    const auto* others = static_cast<const PunchProgram*>(other)->getPunchCollections();
    // The same list, or none on both sides, is equal without a look inside. The null check
    // protects the call on the own list.
    return own == others || (own && own->isEqualToArray(others));
}

void PunchAutoStampConfig::readFromJson(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    // The size has to be read first because the default of the horizontal offset is minus half of
    // it. Without any keys, 0.15 gives -0.075; with only a SizeFactor of 0.2, the offset is -0.1.
    sizeFactor = json("SizeFactor", 0.15);
    offsetFactor = {json("OffsetFactorX", -0.5 * sizeFactor), json("OffsetFactorY", 0)};
    refButtonAnchor = {json("RefButtonAnchorX", 0), json("RefButtonAnchorY", 0.5)};
    skinName = json.text("SkinName");
}
