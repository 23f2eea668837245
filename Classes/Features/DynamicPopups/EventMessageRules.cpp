/*
 * Decides whether a message may reach the current player through a chain of early returns. Missing
 * data or an invalid campaign refuses first, then some kinds are admitted outright, so a Test
 * message passes even when it is marked as sandbox.
 */
#include "Classes/Features/DynamicPopups/EventMessageRules.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::String;

static bool isEmpty(const String* text) {
    return !text || text->getText().empty();
}

bool EventMessageRules::isForThisPlayer(const EventMessage* message) {
    static constexpr long long secondsOfDay = 86400;
    const auto* data = message ? message->getData() : nullptr;
    if (!data || CampaignUtils::isInvalidCampaignMessage(data))
        return false;
    if (textOf(data->getType()) == "Test" || message->isPunchProgramProgressReminders() ||
        message->isPunchProgramStandardPeriodExpirationReminder() || message->isBonusDistribution())
        return true;
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const int days = data->getDaysFromPlayerCreation(), interval = data->getVisitInterval();
    // Only whole days count: with a limit of 7, a player aged 7 days and 23 hours still passes and
    // one aged 8 days does not. Zero means no limit.
    if (days != 0 && player && player->getSecondsFromCreation() / secondsOfDay > days)
        return false;
    if (data->getSandbox() && !(player && player->getIsDeveloper()))
        return false;
    // Testing for zero first also keeps the remainder from dividing by zero. An interval of 3
    // admits visits 3 and 6, but not 4.
    if (interval != 0 && player && player->getVisits() % interval != 0)
        return false;
    if (message->isInterstitial())
        return TargetAppUtils::shouldEnableAdMob;
    return !isEmpty(message->getTemplatePath()) ||
           (data->getBanner() && !isEmpty(data->getBanner()->getTemplatePath()));
}
