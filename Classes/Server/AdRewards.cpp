#include "Classes/Server/AdRewards.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/SecuredMethods/EncryptorAES.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Engine/Files/UserDefault.h"

using engine::Array;
using engine::Dictionary;
using engine::String;
using engine::UserDefault;
using Json = AbstractJsonParser;

static constexpr const char* storeKey = "STORED_AD_REWARDS_KEY";
static constexpr const char *playerKey = "Player", *channelKey = "Channel", *tokenKey = "Token";

static long long presentPlayer() {
    return locator()->getActivePlayerService()->getUserIdThreadSafe();
}

AdRewards* AdRewards::shared() {
    return LazyService<AdRewards>::construct();
}

AdRewards::AdRewards() : rewards(Array::create()) {
    const String enciphered(UserDefault::sharedUserDefault()->getStringForKey(storeKey));
    const auto* json = EncryptorAES::decryptAES(&enciphered);
    rewards->addObjectsFromArray(Json::getArray(json ? jsonObjectFrom(json->getCString()) : nullptr, storeKey));
}

void AdRewards::store() const {
    auto* root = Dictionary::create();
    root->setObject(rewards, storeKey);
    const String json(rewards->isEmpty() ? "" : JSONUtils::makeJSONValue(root));
    const auto* enciphered = EncryptorAES::encryptAES(&json);
    UserDefault::sharedUserDefault()->setStringForKey(storeKey, enciphered ? enciphered->getText() : "");
}

void AdRewards::settle(const EventMessageData* advert, Delegate* delegate) {
    auto* reward = Dictionary::create();
    reward->setObject(String::create(std::to_string(presentPlayer())), playerKey);
    reward->setObject(String::create(std::to_string(advert->getAdChannelId())), channelKey);
    reward->setObject(advert->getInternalToken(), tokenKey);
    rewards->addObject(reward);
    store();
    send(reward, delegate);
}

void AdRewards::send(Dictionary* reward, Delegate* delegate) {
    constexpr double secondsBetweenAttempts = 10;
    underWay.insert(reward);
    auto* callbacks = MulticastVoidDelegate1<SettleBonusResult*>::create();
    callbacks->add(ClosureDelegate<SettleBonusResult*>::create(
        [held = StrongPointer(this), reward = StrongPointer(reward)](const SettleBonusResult* result) {
            held->underWay.erase(reward);
            if (result->isFailedToReach())
                return held->nextAttempt.startOnce(secondsBetweenAttempts);
            held->rewards->removeObject(reward);
            held->store();
            if (!result->isSuccess())
                locator()->getLobbyEngine()->pullPlayer();  // he may have seen its coins
        }));
    callbacks->add(delegate);
    const String noExtra;
    locator()->getRemoteEngineServices()->getSettleAdService()->settleAdReward(
        Json::getInt(reward, channelKey, 0), reward->get<String>(tokenKey), &noExtra, callbacks);
}

/// Whatever the player has been told of his balance meanwhile was without the reward.
static void showBalance(const SettleBonusResult* result) {
    if (result->isSuccess())
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
}

void AdRewards::settleKept(float) {
    constexpr double untilNextLook = 5;
    auto own = rewards->all<Dictionary>();
    std::erase_if(own, [this, player = presentPlayer()](Dictionary* reward) {
        return Json::getLongLong(reward, playerKey) != player || underWay.contains(reward);
    });
    if (own.empty())
        return;
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return nextAttempt.startOnce(untilNextLook);
    for (auto* reward : own)
        send(reward, ClosureDelegate<SettleBonusResult*>::create(showBalance));
}
