#pragma once

// What the popups of the punch-card programme and their flow talk about.

/// A kind for each popup class, and one more for each of the two prizes of a card.
enum class PunchProgramPopupType {
    None = -1,
    PunchAdded,
    Collection,
    HowToCollect,
    MegaPrize,
    MessageActivated,
    MessageExtended,
    MessageLastChance,
    MessageNotice,
    Raffle,
    StatusCard,
    MiddleCardCongratulation,
    FinalCardCongratulation,
    ComboWin,
    Ticker,
    CollectionWinExtra,
    ErrorCode
};

/// What a popup reports.
enum class PunchProgramPopupEvent {
    Dummy = -1,
    Appeared,
    CloseClicked,
    Destroyed,
    SetPunchIntended,
    CardResultsDisplayed,
    FinalCardResultsDisplayed,
    CollectionShows,
    StartRaffleClicked,
    ClaimCollectionClicked,
    ActiveCardClicked,
    GetPunchesClicked,
    HowToCollectClicked,
    PurchaseNowClicked,
    CollectMiddlePunchClicked,
    CollectFinalPunchClicked,
    CollectMegaPrizeClicked,
    CollectComboPrizeClicked,
    ExpirationFreeExtendClicked,
    NewCollectionUnlocked,
    NextCollectionPicked,
    Count
};

/// The prize that is due, by the server's numbers.
enum class PunchPrizeType { None, MiddlePunch, FinalPunch, Collection, XCardsCombo };

/// The notice about the active card's period that is due, by the server's numbers.
enum class PunchExpirationType { None, Extension, PurchaseLimitation, Final };
