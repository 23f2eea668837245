#pragma once

#include "Classes/Model/Player/PunchProgram.h"
#include "Classes/Model/Player/PunchProgramVocabulary.h"

class Product;

/// What the punch-card programme means for the player. A program may be null unless its function says otherwise.
class PunchProgramUtils {
public:
    // ---- Collections and cards. A place that doesn't exist is a failed assertion and null.

    static PunchCollection* getCollectionByIndex(const PunchProgram* program, int index);
    static PunchCard* getCardByIndex(const PunchCollection* collection, int index);
    static PunchCard* getCardByIndex(const PunchProgram* program, int collectionIndex, int cardIndex);

    /// The active card is one of the collection's.
    static bool isActiveCollection(const PunchProgram* program, const PunchCollection* collection);
    static bool isActiveCard(const PunchProgram* program, const PunchCard* card);
    static bool isActiveCard(const PunchProgram* program, const PunchCollection* collection, const PunchCard* card);
    static PunchCollection* getActiveCollection(const PunchProgram* program);
    /// As it stands in its collection.
    static PunchCard* getActiveCard(const PunchProgram* program);
    /// Changes neither when there is no active card in any collection.
    static void findActiveCard(const PunchProgram* program, PunchCollection*& collection, PunchCard*& card);

    // ---- What is due

    static PunchPrizeType getNextPrize(const PunchProgram* program);
    /// The program isn't null.
    static PunchExpirationType getExpirationType(const PunchProgram* program);
    /// Up to three, of the first collection that is completed but not settled; null when there is none. The program
    /// isn't null.
    static engine::Array* getCollectionRewards(const PunchProgram* program);

    // ---- Counts

    /// The cards that can still be drawn. The program isn't null.
    static int availabelAllCompleted(const PunchProgram* program);
    /// The same for the player's programme and the collection that he has picked, if any.
    static int getRafflePunchCardCount();
    static int getFinishedCardsCount(const PunchCollection* collection);
    /// Those whose prize is collected.
    static int getFinishedCollectionCount(const PunchProgram* program);
    /// -1 without an active card.
    static int getPunchesToPrizeLeft(const PunchProgram* program);
    static int getPunchesToCompleteLeft(const PunchProgram* program);
    static bool isPunchesStandardExpiration(const PunchProgram* program);
    /// The middle prize of the active card is still to be won.
    static bool isPunchesBeforeMiddleCard(const PunchProgram* program);
    static bool isPunchesBeforeFinalCard(const PunchProgram* program) { return !isPunchesBeforeMiddleCard(program); }
    /// The active card completes five.
    static bool isPunchesToLastComboCard(const PunchProgram* program);
    /// The active card completes its collection.
    static bool isPunchesToLastMegaPrizeCard(const PunchProgram* program);
    /// Nothing is left to punch or to draw. The program isn't null.
    static bool isAllCompletedOrExpired(const PunchProgram* program);

    // ---- Purchases and files

    /// The punches that come with a product; 0 for null.
    static int getPunchAmount(const Product* product);
    /// The address of a collection's file.
    static engine::String* punchUrlPath(const engine::String* path);

    // ---- The server's settings

    /// Empty when the server sent none; null before any settings are there. The second is for this program alone.
    static engine::Dictionary* punchConfigutation();
    static engine::Dictionary* punchConfigutationMobile();
    /// Seconds until the draw starts by itself, and until a congratulation closes; below 0 for never.
    static float punchAutostartDelay();
    static float punchCongratulationAutoCloseDelay();
    /// Whether the draw of the next card comes before the server's messages.
    static bool shouldShowPunchProgramRaffleBeforePromotions();
    /// How many completed cards win the combo prize.
    static int punchXCardsCompletionBenefits();
    static engine::String* getPunchNewCollectionIcon();
    static engine::Dictionary* getAutoStampConfig();
    /// Collections show no year.
    static bool isCollectionsYearDisabled();
    static engine::String* getPunchDisplayPolicy();
};
