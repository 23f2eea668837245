/*
 * Fetches one bulk of spins at a time, tries again after failures and gives the delegate the cards
 * with their timing figures. The arguments are stored so that a retry can repeat them, and they
 * are cleared once cards have arrived.
 */
#include "Classes/Server/CreateBulkSpinsService.h"

#include "Classes/Model/Parsers/SpinsQueueParser.h"
#include "Classes/Utils/Time/TimeUtils.h"

using engine::Dictionary;
using engine::String;
using Code = ServerAPIResultCode;

void CreateBulkSpinsService::fetchBulkSpins(int newGameZoneId, int newLines, PlayLotteryResult* newTailCard,
                                            Delegate* delegate) {
    gameZoneId = newGameZoneId;
    lines = newLines;
    tailCard = newTailCard;
    timing.start = TimeUtils::getCurrentEpochTimestamp();
    // Returns without calling the delegate.
    if (gameZoneId == 0 || lines == 0)
        return;
    if (!online) {
        if (delegate)
            delegate->execute(nullptr, nullptr);
        return;
    }
    if (std::exchange(running, true))
        return;
    executeSecuredRequest(SecuredMethods::CREATE_SPINS,
                          RemoteMessageFactory::createSpinsBody(gameZoneId, lines, tailCard), delegate);
}

ServerAPIResult* CreateBulkSpinsService::handleResponseData(ServerAPIResultInfo* info, String* text,
                                                            ServerAPIServiceRequest* request) {
    // Must come before the retry below, which would otherwise stop at the running check.
    running = false;
    auto* generic = engine::cast<GenericServerAPIServiceRequest<Delegate>>(request);
    const StrongPointer<Delegate> delegate = generic ? generic->getDelegate() : nullptr;
    auto* result = CreateBulkSpinsResult::create(info);
    if (text && info->getResultCode() == Code::Success && text->getText() != "null") {
        auto* cards = CreateBulkSpinsParser::parse(text);
        if (cards && !cards->isEmpty())
            result->setCardsArray(cards);
        else
            info->setResultCode(Code::NotParsed);
    }
    // With maxRetries 3, the first and second failure fetch again and the third doesn't; with 0
    // none does. The delegate hears of each failed attempt as well.
    if (info->getResultCode() != Code::Success && ++numberOfRetries < maxRetries)
        fetchBulkSpins(gameZoneId, lines, tailCard, delegate);

    auto* figures = Dictionary::create();
    // Without cards the figures stay empty. The retries are written before they are reset.
    if (result->getCardsArray()) {
        timing.sent = info->getRequestSentTimestamp();
        timing.writeTo(figures, tailCard ? request->getParameters() : nullptr, 0, 0, numberOfRetries);
        timing = {};
        gameZoneId = lines = numberOfRetries = 0;
        tailCard = nullptr;
    }
    if (delegate)
        delegate->execute(result, figures);
    return result;
}

void CreateBulkSpinsService::deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) {
    if (type == InternetConnectionTypeUnknown)
        return;
    numberOfRetries = 0;
    online = type != InternetConnectionTypeOffline;
    // Otherwise a request that never got its answer would block later fetches.
    if (online)
        running = false;
}
