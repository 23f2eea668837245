#include "Classes/Model/Rounds/RoundCompletionAction.h"

#include "Engine/Base/String.h"

using engine::String;
using Action = RoundCompletionAction;

String* const Action::Unknown = new String("Unknown");
String* const Action::FreeRoundsSummary = new String("FreeRoundsSummary");
String* const Action::FreeCreditsSummary = new String("FreeCreditsSummary");
String* const Action::ScatterCreditsSummary = new String("ScatterCreditsSummary");
String* const Action::MultipleInARowWin = new String("MultipleInARowWin");
String* const Action::EpicWin = new String("EpicWin");
String* const Action::MegaWin = new String("MegaWin");
String* const Action::BigWin = new String("BigWin");
String* const Action::SettleReward = new String("SettleReward");
String* const Action::UpdatePlayer = new String("UpdatePlayer");
String* const Action::SynchronizePlayer = new String("SynchronizePlayer");
String* const Action::BonusAnimation = new String("BonusAnimation");
String* const Action::ScatterAnimation = new String("ScatterAnimation");
String* const Action::Bonus = new String("Bonus");
String* const Action::WildCard = new String("WildCard");
String* const Action::ScatterWelcome = new String("ScatterWelcome");
String* const Action::Scatter = new String("Scatter");
String* const Action::ScatterInScatter = new String("ScatterInScatter");
String* const Action::LevelCleared = new String("LevelCleared");
String* const Action::LoyaltyStatusRaised = new String("LoyaltyStatusRaised");
String* const Action::ActivateUIBeforehand = new String("ActivateUIBeforehand");
String* const Action::ActivateUI = new String("ActivateUI");
String* const Action::CashBack = new String("CashBack");
String* const Action::CashBackSummary = new String("CashBackSummary");
String* const Action::JackpotWin = new String("JackpotWin");
String* const Action::RespinSummary = new String("RespinSummary");
String* const Action::WinningAnimation = new String("WinningAnimation");
