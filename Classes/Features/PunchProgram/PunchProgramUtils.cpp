/*
 * Answers questions about the punch programme from the model: which card is active, which prize or
 * expiry notice is due, how much is left to do, what a purchase brings and what the server has
 * set. Nothing here is stored or changed; each answer is worked out anew from the programme passed
 * in, or from the controller's where the function takes none. Small static helpers turn a missing
 * programme, collection or array into an empty list or null, so that the public functions can loop
 * and compare without checks of their own. The settings at the end come from the games bundle by
 * way of one lookup.
 */
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Product.h"
#include "Classes/Utils/Text/JsonFields.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

// A null array becomes an empty vector, which is what lets the loops and counts below accept a
// null programme or collection. The vector holds plain pointers to objects that the model owns.
template <class T>
static std::vector<T*> allOf(const Array* array) {
    return array ? array->all<T>() : std::vector<T*>();
}

static std::vector<PunchCollection*> collectionsOf(const PunchProgram* program) {
    return allOf<PunchCollection>(program ? program->getPunchCollections() : nullptr);
}

static std::vector<PunchCard*> cardsOf(const PunchCollection* collection) {
    return allOf<PunchCard>(collection ? collection->getPunchCards() : nullptr);
}

static const ActivePunchCard* activeCardOf(const PunchProgram* program) {
    return program ? program->getActivePunchCard() : nullptr;
}

static const PunchExpiration* expirationOf(const PunchProgram* program) {
    const auto* card = activeCardOf(program);
    return card ? card->getExpiration() : nullptr;
}

static PunchProgramController* controller() {
    return locator()->getControllers()->getPunchProgramController();
}

// ---- Collections and cards

static bool has(const Array* array, int index, const char* beyondEnd) {
    // The tests are ordered: the array has to exist before its size is read, and the index must be
    // known not to be negative before it is compared with that size. With three elements, 2
    // passes, 3 reports the caller's text and -1 the text about negatives.
    const char* fault = !array || array->isEmpty()                  ? "punchProgram must contains at least 1 collection"
                        : index < 0                                 ? "idx may not be negative"
                        : index >= static_cast<int>(array->count()) ? beyondEnd
                                                                    : nullptr;
    if (fault)
        REPORT_ASSERTION(fault);
    return !fault;
}

PunchCollection* PunchProgramUtils::getCollectionByIndex(const PunchProgram* program, int index) {
    if (!program) {
        REPORT_ASSERTION("punchProgram may not be NULL");
        return nullptr;
    }
    const auto* collections = program->getPunchCollections();
    return has(collections, index, "idx is less than collections count") ? collections->at<PunchCollection>(index)
                                                                         : nullptr;
}

PunchCard* PunchProgramUtils::getCardByIndex(const PunchCollection* collection, int index) {
    if (!collection) {
        REPORT_ASSERTION("punchProgram may not be NULL");
        return nullptr;
    }
    const auto* cards = collection->getPunchCards();
    return has(cards, index, "idx is less than cards count") ? cards->at<PunchCard>(index) : nullptr;
}

PunchCard* PunchProgramUtils::getCardByIndex(const PunchProgram* program, int collectionIndex, int cardIndex) {
    if (const auto* collection = getCollectionByIndex(program, collectionIndex))
        return getCardByIndex(collection, cardIndex);
    // By now getCollectionByIndex has reported its own reason, so a bad collection index gives two
    // assertions, while a bad card index gives one.
    REPORT_ASSERTION("Returned collection is NULL");
    return nullptr;
}

// Looks for the active card among the collection's own cards; a matching collection id is not
// enough when the card isn't in the list.
bool PunchProgramUtils::isActiveCollection(const PunchProgram* program, const PunchCollection* collection) {
    return std::ranges::any_of(cardsOf(collection),
                               [&](const auto* card) { return isActiveCard(program, collection, card); });
}

// Compares ids, because the active card is a separate ActivePunchCard object and not the PunchCard
// that stands in the collection. The collection isn't looked at; the overload with three arguments
// does that too.
bool PunchProgramUtils::isActiveCard(const PunchProgram* program, const PunchCard* card) {
    const auto* active = activeCardOf(program);
    return active && card && active->getCardId() == card->getCardId();
}

bool PunchProgramUtils::isActiveCard(const PunchProgram* program, const PunchCollection* collection,
                                     const PunchCard* card) {
    // The order matters: isActiveCard is true only with a programme and an active card, which is
    // why the next line may use both without a check.
    return collection && isActiveCard(program, card) &&
           program->getActivePunchCard()->getPunchCollectionId() == collection->getPunchCollectionId();
}

PunchCollection* PunchProgramUtils::getActiveCollection(const PunchProgram* program) {
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    // findActiveCard leaves its arguments alone when it finds nothing, so the null set above is
    // the answer in that case.
    findActiveCard(program, collection, card);
    return collection;
}

PunchCard* PunchProgramUtils::getActiveCard(const PunchProgram* program) {
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    findActiveCard(program, collection, card);
    return card;
}

void PunchProgramUtils::findActiveCard(const PunchProgram* program, PunchCollection*& foundCollection,
                                       PunchCard*& foundCard) {
    // The first match wins, and both results are set together, so a caller never gets a card
    // without its collection.
    for (auto* collection : collectionsOf(program))
        for (auto* card : cardsOf(collection))
            if (isActiveCard(program, collection, card)) {
                foundCollection = collection;
                foundCard = card;
                return;
            }
}

// ---- What is due

static PunchCollection* unsettledCollection(const PunchProgram* program) {
    for (auto* collection : collectionsOf(program))
        if (collection->isCompleted() && !collection->isSettled())
            return collection;
    return nullptr;
}

// Gives one prize at a time, in a fixed order: middle, final, combo, collection. If the last punch
// of a card has left both the middle and the final prize open, the answer is MiddlePunch until
// that one is settled in the model, then FinalPunch. Changing the order of the tests changes the
// order in which prizes come due.
PunchPrizeType PunchProgramUtils::getNextPrize(const PunchProgram* program) {
    if (!program) {
        REPORT_ASSERTION("program may not be NULL!");
        return PunchPrizeType::None;
    }
    const auto* card = program->getActivePunchCard();
    if (card && card->getIsMiddleCompleted() && !card->getIsMiddleSettled())
        return PunchPrizeType::MiddlePunch;
    if (card && card->getIsFinalCompleted() && !card->getIsFinalSettled())
        return PunchPrizeType::FinalPunch;
    if (program->isComboPrizeEligible() && !program->isComboPrizeSettled())
        return PunchPrizeType::XCardsCombo;
    // getCollectionRewards uses the same search, so the rewards it gives are those of the
    // collection meant here.
    return unsettledCollection(program) ? PunchPrizeType::Collection : PunchPrizeType::None;
}

PunchExpirationType PunchProgramUtils::getExpirationType(const PunchProgram* program) {
    const auto* expiration = expirationOf(program);
    if (!expiration)
        return PunchExpirationType::None;
    // Several notices can be flagged at once; the first in this order is the answer, and the
    // others show up once its flag is gone from the model.
    return expiration->getShowExtensionAcknowledgment()                     ? PunchExpirationType::Extension
           : expiration->getShowExtensionPurchaseLimitationAcknowledgment() ? PunchExpirationType::PurchaseLimitation
           : expiration->getShowFinalAcknowledgment()                       ? PunchExpirationType::Final
                                                                            : PunchExpirationType::None;
}

Array* PunchProgramUtils::getCollectionRewards(const PunchProgram* program) {
    const auto* collection = unsettledCollection(program);
    return collection ? Array::create({collection->getCollectionReward1(), collection->getCollectionReward2(),
                                       collection->getCollectionReward3()})
                      : nullptr;
}

// ---- Counts

static int countCards(const PunchCollection* collection, bool finished) {
    // The flag chooses which side is counted: true for the finished cards, false for those still
    // open. A null collection counts 0 either way.
    return static_cast<int>(std::ranges::count(cardsOf(collection), finished, &PunchCard::isCardFinished));
}

// Despite its name, this counts unfinished cards, and only in available collections. Two available
// collections with 4 and 2 open cards and an unavailable one with 6 give 6.
int PunchProgramUtils::availabelAllCompleted(const PunchProgram* program) {
    int count = 0;
    for (const auto* collection : collectionsOf(program))
        if (collection->isAvailable())
            count += countCards(collection, false);
    return count;
}

int PunchProgramUtils::getRafflePunchCardCount() {
    const int picked = controller()->getSelectedCollectionId();
    int count = 0;
    // A selected id of -1 means that no collection is picked, and all available ones count. A
    // picked collection that isn't available gives 0. The controller itself must exist, though its
    // programme may be null.
    for (const auto* collection : collectionsOf(controller()->getPunchProgram()))
        if (collection->isAvailable() && (picked == -1 || picked == collection->getPunchCollectionId()))
            count += countCards(collection, false);
    return count;
}

int PunchProgramUtils::getFinishedCardsCount(const PunchCollection* collection) {
    return countCards(collection, true);
}

int PunchProgramUtils::getFinishedCollectionCount(const PunchProgram* program) {
    // A collection that is completed but whose prize is still waiting doesn't count yet.
    return static_cast<int>(std::ranges::count(collectionsOf(program), true, &PunchCollection::isSettled));
}

int PunchProgramUtils::getPunchesToPrizeLeft(const PunchProgram* program) {
    const auto* card = activeCardOf(program);
    // Goes to 0 at the middle punch and below 0 after it: with the middle at 5 and 6 punches done
    // the result is -1, the same as without a card. Callers that need to tell these apart have to
    // check for the active card themselves.
    return card ? card->getMiddlePunch() - card->getPunchesCompleted() : -1;
}

int PunchProgramUtils::getPunchesToCompleteLeft(const PunchProgram* program) {
    const auto* card = activeCardOf(program);
    return card ? card->getFinalPunch() - card->getPunchesCompleted() : -1;
}

bool PunchProgramUtils::isPunchesStandardExpiration(const PunchProgram* program) {
    const auto* expiration = expirationOf(program);
    return expiration && expiration->getIsInStandard();
}

bool PunchProgramUtils::isPunchesBeforeMiddleCard(const PunchProgram* program) {
    const auto* card = activeCardOf(program);
    return card && card->getPunchesCompleted() < card->getMiddlePunch();
}

bool PunchProgramUtils::isPunchesToLastComboCard(const PunchProgram* program) {
    constexpr int comboCards = 5;
    // True for the last card of each group of five: with 4 or 9 cards completed the remainder is
    // 4, with 5 it is 0. The check for an active card also covers a null programme.
    return activeCardOf(program) && program->getTotalCardsCompleted() % comboCards == comboCards - 1;
}

bool PunchProgramUtils::isPunchesToLastMegaPrizeCard(const PunchProgram* program) {
    const auto* collection = getActiveCollection(program);
    // Counts the unfinished cards, among which the active one is expected to be; it doesn't check
    // that the one left is the active card.
    return collection && countCards(collection, false) == 1;
}

bool PunchProgramUtils::isAllCompletedOrExpired(const PunchProgram* program) {
    // Unavailable collections don't stand in the way, but an available one does until its prize is
    // settled, even if all its cards are finished. With no collections at all the answer is true.
    return !activeCardOf(program) && std::ranges::all_of(collectionsOf(program), [](const auto* collection) {
        return !collection->isAvailable() || collection->isSettled();
    });
}

// ---- Purchases and files

int PunchProgramUtils::getPunchAmount(const Product* product) {
    const auto* program = controller()->getPunchProgram();
    const auto* policy = program ? program->getPunchPolicy() : nullptr;
    if (!product || !policy)
        return 0;
    // The thresholds are compared in US dollars, so a price in another currency has to be
    // converted first.
    const double price = PriceUtils::convertPriceToUSD(product->getPremiumPrice());
    const auto& values = policy->getMultiMinPackValues();
    const auto& punches = policy->getMultiMinPackPunches();
    // Runs from the last threshold down and takes the first that the price reaches, which gives
    // the highest one only if the list is in ascending order. With thresholds 10, 20, 50 and
    // punches 2, 3, 5, a price of 25 fails 50, reaches 20 and gives 3. Starting from the shorter
    // size keeps the index inside both lists.
    for (auto place = std::min(values.size(), punches.size()); place-- > 0;)
        if (price >= values[place])
            return punches[place];
    // Below all the thresholds, a price that reaches the minimum pack value still earns a single
    // punch.
    return price >= policy->getMinPackValue() ? 1 : 0;
}

String* PunchProgramUtils::punchUrlPath(const String* path) {
    auto* url = IocContainer::currentGeneralConfiguration()->getMobileAssetUrl(path);
    // An address that starts with two slashes names no scheme, so one is put in front; any other
    // address is returned as it is.
    return url->getText().starts_with("//") ? String::create("https:" + url->getText()) : url;
}

// ---- The server's settings

static Dictionary* settings(const char* key) {
    // Any link in this chain may be missing, for instance before the games bundle is there, and
    // each gap ends in null.
    auto* model = locator()->getGamesModel();
    const auto* bundle = model ? model->getGamesBundle() : nullptr;
    const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
    return configurations ? configurations->getDictionary(key, nullptr) : nullptr;
}

Dictionary* PunchProgramUtils::punchConfigutation() {
    return settings("PunchProgramConfigurations");
}

Dictionary* PunchProgramUtils::punchConfigutationMobile() {
    return settings("PunchProgramConfigurationsMobile");
}

/// -1 where the server sent no such setting.
static float secondsFor(const char* key) {
    const auto* mobile = PunchProgramUtils::punchConfigutationMobile();
    // The 0 is for the case that there is no dictionary to look in, and so differs from a negative
    // value, which stands for never.
    return mobile ? static_cast<float>(JsonFields(mobile)[key]) : 0;
}

float PunchProgramUtils::punchAutostartDelay() {
    return secondsFor("PunchRaffleAutostartDelay");
}

float PunchProgramUtils::punchCongratulationAutoCloseDelay() {
    return secondsFor("PunchCongratulationAutoCloseDelay");
}

bool PunchProgramUtils::shouldShowPunchProgramRaffleBeforePromotions() {
    return JsonFields(punchConfigutationMobile())["ShowPunchProgramRaffleBeforePromotions"];
}

int PunchProgramUtils::punchXCardsCompletionBenefits() {
    const auto* all = punchConfigutation();
    // The general settings must be there even if the mobile ones hold a value of their own;
    // without them the answer is 0.
    if (!all)
        return 0;
    constexpr const char* key = "XCardsCompletionBenefits";
    const int mobile = JsonFields(punchConfigutationMobile())[key];
    // The mobile value wins when it is above 0: 3 there and 5 in the general settings give 3,
    // while 0 or less there gives 5.
    return mobile > 0 ? mobile : static_cast<int>(JsonFields(all)[key]);
}

String* PunchProgramUtils::getPunchNewCollectionIcon() {
    return JsonFields(punchConfigutationMobile()).text("PunchNewCollectionIcon");
}

Dictionary* PunchProgramUtils::getAutoStampConfig() {
    return JsonFields(punchConfigutationMobile()).object("AutoStampConfig");
}

bool PunchProgramUtils::isCollectionsYearDisabled() {
    return JsonFields(punchConfigutationMobile())["CollectionsYearDisabled"];
}

String* PunchProgramUtils::getPunchDisplayPolicy() {
    auto* name = JsonFields(punchConfigutationMobile()).text("PunchDisplayPolicy");
    // Callers get a usable policy name even when the settings don't hold one.
    return name ? name : String::create("TotalBet");
}
