/*
 * Talks to the platform's native side, for Facebook, sharing, mail, links and the rating popup. A
 * request that expects an answer first notes its caller's target and selector, then sends a named
 * message with ask(); a member of this class receives the answer, turns it into a code or a list
 * and passes it on. There is one place for a waiting caller per kind of request, so a second
 * request of that kind replaces the first caller. Plain sharing and links are sent without waiting
 * for anything.
 */
#include "Classes/Server/Social/SocialService.h"

#include <climits>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/ScreensProtocol.h"
#include "Classes/Server/StartUpProtocol.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/NotificationCenter.h"

using engine::Array;
using engine::Dictionary;
using engine::String;
using Parser = AbstractJsonParser;

static constexpr const char* selectorsGroup = "SocialSelectors";

static void track(const char* category, const char* action, const char* label) {
    locator()->getGATracker()->trackEvent(category, action, label);
}

/// The parameters that there are.
static Dictionary* parametersOf(std::initializer_list<std::pair<const char*, engine::Object*>> entries) {
    auto* parameters = Dictionary::create();
    for (const auto& [key, value] : entries)
        parameters->setObject(value, key);
    return parameters;
}

// The version is known to the native side, so it is asked for at the start; appVersionReceived()
// puts it into the settings when the answer comes.
SocialService::SocialService() {
    ask("getApplicationVersion", &SocialService::appVersionReceived);
}

SocialService::~SocialService() {
    // The selectors point to this object. They share one group so that they can be removed
    // together, and no late answer reaches an object that is gone.
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

void SocialService::ask(const char* message, engine::ObjectSelector answer, Dictionary* parameters) {
    SendMessageForAnswer(selectorsGroup, message, answer, this, parameters);
}

// Returns null in two cases: the answer is no dictionary, or it has the key "reopen", whatever its
// value. In the second case the Facebook session is reopened, and the callers treat the request as
// one without a usable answer.
const Dictionary* SocialService::readAnswer(engine::Object* answer) {
    const auto* json = engine::cast<Dictionary>(answer);
    if (!Parser::hasKey(json, "reopen"))
        return json;
    locator()->getStartUp()->reopenFacebookSession();
    return nullptr;
}

// The answers to friends, gift and invitation requests may bring this along, so their handlers
// pass them through here.
void SocialService::noteNewPermissions(const Dictionary* answer) {
    if (Parser::getInt(answer, "newPermissions") == 1)
        engine::NotificationCenter::sharedNotificationCenter()->postNotification("FriendsPermissionGranted");
}

void SocialService::appVersionReceived(engine::Object* answer) {
    if (const auto* version = Parser::getString(engine::cast<Dictionary>(answer), "version"))
        SettingsManager::storeAppVersion(version);
}

// ---- Login

void SocialService::connectToFacebookRequested() {
    connecting = true;
    auto* permissions = IocContainer::currentGeneralConfiguration()->getFacebookLoginPermissions();
    ask("connectToNativeFacebook", &SocialService::connectToNativeFacebook,
        parametersOf({{"permissions", permissions}}));
}

void SocialService::disconnectFromFacebook() {
    connecting = true;
    ask("disconnectFromNativeFacebook", &SocialService::disconnectedFromNativeFacebook);
}

void SocialService::updateFacebookToken(engine::Object* target, CompleteSelector selector) {
    // The receiver is named before the message leaves, so that the answer finds it. Unlike a
    // login, a renewal doesn't set connecting.
    connectToFacebook(target, selector);
    ask("updateFacebookToken", &SocialService::facebookTokenUpdateCallback);
}

void SocialService::finishLogin(Code code, String* accessToken, String* userId) {
    // Reset before the receiver is called: if that one starts another login, its flag mustn't be
    // cleared afterwards.
    connecting = false;
    complete.answer(code, accessToken, userId);
}

// Serves the login and the renewal of a token. An error text that is empty counts as no error.
// "cancelled" is told apart only in a login: there it ends as Cancelled, while a renewal with the
// same text ends as Failure.
void SocialService::takeToken(engine::Object* answer, bool isLogin) {
    const auto* json = engine::cast<Dictionary>(answer);
    const auto* error = Parser::getString(json, "error");
    const auto* data = Parser::getDictionary(json, "data");
    if (error && !error->isEmpty()) {
        // A token can't be renewed without a network, but the player stays connected.
        if (isLogin || locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline)
            SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr);
        const bool isCancelled = isLogin && error->getText() == "cancelled";
        return finishLogin(isCancelled ? Code::Cancelled : Code::Failure, nullptr, nullptr);
    }
    // Neither an error nor data: the call has failed, but the stored connection isn't touched.
    if (!data)
        return finishLogin(Code::Failure, nullptr, nullptr);
    auto *accessToken = Parser::getString(data, "accessToken"), *userId = Parser::getString(data, "userId");
    // Stored before finishLogin(), so that the receiver already finds the new connection in the
    // settings.
    SettingsManager::setUserConnectedToFacebook(true, userId, accessToken);
    if (isLogin)
        SettingsManager::setRestoredSCNMemberKey(userId);
    finishLogin(Code::Success, accessToken, userId);
}

void SocialService::reloginToFacebook(bool interactive) {
    // A receiver is still waiting for a login or a token; a second one would take its place.
    if (complete)
        return;
    connectToFacebook(this, &SocialService::handleReloginCompletition);
    if (interactive)
        return connectToFacebookRequested();
    // The way without a dialog: the restored identity is forgotten first, then Facebook is
    // disconnected. The outcome comes back to handleReloginCompletition().
    SettingsManager::setRestoredSCNMemberKey(nullptr);
    SettingsManager::setRestoredUserId(nullptr);
    disconnectFromFacebook();
}

void SocialService::handleReloginCompletition(Code code, String* accessToken, String* userId) {
    switch (code) {
        case Code::Success:
            SettingsManager::setUserConnectedToFacebook(true, userId, accessToken);
            return locator()->getStartUp()->reloginToFacebook(false);
        case Code::Disconnected:
            // The highest count an int can hold, as if the last connect dialog were endlessly many
            // launches ago.
            SettingsManager::setLaunchesSinceLastFBConnectDialog(INT_MAX);
            SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr);
            locator()->getLobbyEngine()->resetFacebookFriendsInGame();
            return locator()->getStartUp()->reloginToFacebook(false);
        // The stored connection isn't changed here, and the game isn't started again; the player
        // just sees the popup.
        case Code::Failure:
            return locator()->getScreens()->presentConnectionIssuesPopup(nullptr);
        case Code::Cancelled:
            break;
    }
}

// More than a question: a player who isn't connected gets the connect popup, and the caller is
// expected to stop, as shareLink() does.
bool SocialService::handleIfUserIsConnectedToFacebook() {
    const bool isConnected = SettingsManager::isUserConnectedToFacebook();
    if (!isConnected)
        locator()->getScreens()->presentFacebookConnectGetCoinsPopup(nullptr);
    return isConnected;
}

// ---- Permissions and the fan page

/// Where the player shares by hand, or not at all, nothing needs a permission.
static bool needsNoPermission() {
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    return configuration->getFBAutoShareDeprecated() || configuration->getFBShareDisabled();
}

void SocialService::checkForPublishPermissions(engine::Object* target, CodeSelector selector) {
    // Then the selector is called before this method returns, without a message to the native
    // side.
    if (needsNoPermission())
        return selector.call(target, Code::Success);
    // simpleAction is shared by the check and the request for publish permissions and by
    // checkUserLike(). They have to run one after the other, or an answer reaches the wrong
    // caller.
    simpleAction = {target, selector};
    ask("verifyPublishPermissions", &SocialService::publishPermissionsVerified);
}

void SocialService::requestPublishPermissions(engine::Object* target, CodeSelector selector) {
    if (needsNoPermission())
        return selector.call(target, Code::Success);
    simpleAction = {target, selector};
    ask("requestPublishPermissions", &SocialService::publishPermissionsReceived);
}

void SocialService::publishPermissionsVerified(engine::Object* answer) {
    // A value other than 1 counts as not authorized. The check answers under "authorized", the
    // request for the permission under "success".
    authorizedForPublish = Parser::getInt(readAnswer(answer), "authorized") == 1;
    simpleAction.answer(authorizedForPublish ? Code::Success : Code::Failure);
}

void SocialService::publishPermissionsReceived(engine::Object* answer) {
    authorizedForPublish = Parser::getInt(readAnswer(answer), "success") == 1;
    simpleAction.answer(authorizedForPublish ? Code::Success : Code::Failure);
}

void SocialService::checkUserLike(engine::Object* target, CodeSelector selector) {
    simpleAction = {target, selector};
    ask("checkUserLike", &SocialService::userLikeChecked);
}

void SocialService::userLikeChecked(engine::Object* answer) {
    simpleAction.answer(Parser::getInt(readAnswer(answer), "result") == 1 ? Code::Success : Code::Failure);
}

// ---- Friends

void SocialService::getFacebookFriends(engine::Object* target, FriendsSelector selector) {
    friends = {target, selector};
    ask("getFacebookFriends", &SocialService::facebookFriendsReceived);
}

void SocialService::invitableFacebookFriends(engine::Object* target, FriendsSelector selector) {
    engine::log("invitableFacebookFriends called");
    invitableFriends = {target, selector};
    ask("invitableFacebookFriends", &SocialService::facebookInvitableFriendsReceived);
}

// Runs in two steps: first the invitable friends, then in restOfFullList() those who play already,
// and endOfFullList() hands over both. It takes the places of getFacebookFriends() and
// invitableFacebookFriends() for itself, so neither should be waiting for another caller
// meanwhile.
void SocialService::getFacebookFriendsFullList(engine::Object* target, FriendsSelector selector) {
    fullList = {target, selector};
    fullListBuffer = Array::create();
    invitableFacebookFriends(this, &SocialService::restOfFullList);
}

void SocialService::restOfFullList(Code, Array* list) {
    // The code is ignored and a missing list counts as empty. If one half fails, the caller still
    // gets the other, with Success.
    fullListBuffer->addObjectsFromArray(list ? list : Array::create());
    getFacebookFriends(this, &SocialService::endOfFullList);
}

void SocialService::endOfFullList(Code, Array* list) {
    fullListBuffer->addObjectsFromArray(list ? list : Array::create());
    // Taken out of the member first, so that the receiver may ask for a new full list while it is
    // being called.
    const auto everybody = std::exchange(fullListBuffer, nullptr);
    fullList.answer(Code::Success, everybody);
}

void SocialService::facebookFriendsReceived(engine::Object* answer) {
    // The code is Success even when the list couldn't be read. The list is null then, and that is
    // what a receiver has to check.
    friends.answer(Code::Success, handleFacebookFriendsReceived(answer));
}

void SocialService::facebookInvitableFriendsReceived(engine::Object* answer) {
    invitableFriends.answer(Code::Success, handleFacebookFriendsReceived(answer));
}

/// ".../123456_abc.jpg" belongs to the user 123456.
static long long userIdFromPicture(const String* url, long long otherwise) {
    if (!url)
        return otherwise;
    const auto slash = url->getText().rfind('/');
    // Without a slash the whole text is read. The fallback is for a missing address, not for one
    // without a number.
    return String(slash == std::string::npos ? url->getText() : url->getText().substr(slash + 1)).longLongValue();
}

Array* SocialService::handleFacebookFriendsReceived(engine::Object* answer) {
    // The answer may come as raw JSON text instead of a dictionary. Then the real answer lies one
    // level deeper and has to be unwrapped before readAnswer() looks for "reopen".
    if (const auto* raw = engine::cast<String>(answer))
        answer = Parser::getDictionary(jsonObjectFrom(raw->getCString()), "calling_method_params");
    const auto* json = readAnswer(answer);
    if (!json)
        return nullptr;
    if (Parser::getInt(json, "success") == 1) {
        track("Invite Friends", "Invite Friends Succeed", "Lobby");
        track("Facebook", "Request-Success", "Invite");
    } else if (Parser::getInt(json, "cancelled") == 1) {
        track("Facebook", "Request-Cancel", "Invite");
    }
    noteNewPermissions(json);

    // The list is expected at result.data. Without it the method returns null, which differs from
    // an empty list of friends.
    const auto* data = Parser::getArray(Parser::getDictionary(json, "result"), "data");
    if (!data)
        return nullptr;
    auto* list = Array::create();
    for (unsigned index = 0; index < data->count(); ++index) {
        const auto* person = data->at<Dictionary>(index);
        if (!person)
            continue;
        // A missing part becomes empty, but the blank between the two stays: a first name alone
        // gives "Ann " with a blank at its end.
        const auto part = [&](const char* key) {
            const auto* text = Parser::getString(person, key);
            return text ? text->getText() : std::string();
        };
        auto* picture =
            Parser::getString(Parser::getDictionary(Parser::getDictionary(person, "picture"), "data"), "url");
        auto* user = GameUserShort::create();
        user->setFullName(String::create(part("first_name") + " " + part("last_name")));
        user->setSCNMemberKey(Parser::getString(person, "id"));
        user->setSquarePicURL(picture);
        // Without a picture the position in the answer serves as the id, so that such friends
        // still differ from one another: the third entry gets 2.
        user->setUserId(userIdFromPicture(picture, index));
        list->addObject(user);
    }
    return list;
}

// ---- Gifts and invitations

void SocialService::sendGiftToFacebookFriends(Array* friendIds, Array* todaysGiftReceivers, engine::Object* target,
                                              GiftsSelector selector) {
    gifts = {target, selector};
    ask("sendGiftToFacebookFriends", &SocialService::sendGiftsCallbackReceived,
        parametersOf({{"friendsIds", friendIds}, {"todaysGiftReceivers", todaysGiftReceivers}}));
    track("Facebook", "Request-Send", "Gift");
}

void SocialService::sendGiftsCallbackReceived(engine::Object* answer) {
    const auto* json = readAnswer(answer);
    // The waiting receiver is released without being called.
    if (!json) {
        gifts = {};
        return;
    }
    noteNewPermissions(json);
    // The request id alone decides: with one the gifts count as sent, and "success" isn't looked
    // at.
    if (auto* requestId = Parser::getString(json, "requestId")) {
        track("Facebook", "Request-Success", "Gift");
        return gifts.answer(Code::Success, requestId, Parser::getArray(json, "friendIs"));
    }
    auto* error = Parser::getString(json, "error", String::create("undefined error"));
    engine::log("errString: %s", error->getCString());
    if (Parser::getInt(json, "cancelled") == 1)
        track("Facebook", "Request-Cancel", "Gift");
    // On failure the second argument carries the error text instead of the request id, and the
    // list is empty rather than null.
    gifts.answer(Code::Failure, error, Array::create());
}

void SocialService::inviteFacebookFriendsDialog(const Array* chosen, engine::Object* target, CodeSelector selector) {
    if (!chosen)
        REPORT_ASSERTION("friends may not be NULL! You should provide an empty array if necessary.");
    invite = {target, selector};
    auto* localizer = locator()->getLocalizer();
    ask("inviteFacebookFriendsDialog", &SocialService::inviteCallbackReceived,
        parametersOf({{"title", localizer->getString("InviteFriends_Title")},
                      {"message", localizer->getString("InviteFriends_Desc")},
                      {"to", chosen ? StringUtils::joinString(chosen, ",") : nullptr}}));
    track("Facebook", "Request-Send", "Invite");
    track("Invite Friends", "Invite Friends Open", "Lobby");
}

void SocialService::inviteCallbackReceived(engine::Object* answer) {
    const auto* json = readAnswer(answer);
    // Failure unless the answer says otherwise, so the receiver is also told when there is no
    // usable answer.
    Code code = Code::Failure;
    if (Parser::getInt(json, "success") == 1) {
        track("Invite Friends", "Invite Friends Succeed", "Lobby");
        track("Facebook", "Request-Success", "Invite");
        code = Code::Success;
    } else if (Parser::getInt(json, "cancelled") == 1) {
        track("Facebook", "Request-Cancel", "Invite");
        code = Code::Cancelled;
    }
    noteNewPermissions(json);
    invite.answer(code);
}

void SocialService::removeGiftRequests(Array* requestIds) {
    if (requestIds && !requestIds->isEmpty())
        SendMessageWithParams("removeGiftRequests", parametersOf({{"requestIds", requestIds}}));
}

// ---- Feed actions

void SocialService::sendSCNGraphActions(Array* actions) {
    // The actions leave one by one: sendSCNGraphAction() sends the first, and its callback removes
    // it and sends the next. An empty place at the front ends the chain.
    pendingActions = actions;
    if (actions)
        sendSCNGraphAction(actions->at<SCNAction>(0));
}

void SocialService::sendSCNGraphAction(const SCNAction* action) {
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    if (configuration->getFBShareDisabled() || !action)
        return;
    engine::log("Posting SCN action: %s", action->getUrl() ? action->getUrl()->getCString() : "");
    // With this setting the action goes through the share dialog, which needs a connected player.
    // Both ways lead to the same callback, so the chain goes on in either case.
    if (configuration->getFBAutoShareDeprecated())
        shareLink(action->getUrl(), nullptr, "sendSCNGraphAction", &SocialService::sendSCNGraphActionCallbackReceived);
    else
        ask("sendSCNGraphAction", &SocialService::sendSCNGraphActionCallbackReceived,
            parametersOf({{"url", action->getUrl()}}));
    if (action->getType())
        track("Facebook", "Feed-Publish", action->getType()->getCString());
}

void SocialService::sendSCNGraphActionCallbackReceived(engine::Object* answer) {
    const auto* json = readAnswer(answer);
    // The chain stops here, and what is still pending stays in the list.
    if (!json || !pendingActions || pendingActions->isEmpty())
        return;
    const int success = Parser::getInt(json, "success");
    // The answer belongs to the first in the list, since the next isn't sent before this one is
    // removed.
    const auto* sent = pendingActions->at<SCNAction>(0);
    const auto* type = sent ? sent->getType() : nullptr;
    if (success == 0 || success == 1)
        track("Facebook", success ? "Feed-Success" : "Feed-Cancel", type ? type->getCString() : nullptr);
    // Removed after its type has been used for tracking, because the action may be gone once the
    // list lets go of it. This happens after a cancelled share too, so one action doesn't hold up
    // the rest.
    pendingActions->removeObjectAtIndex(0);
    sendSCNGraphAction(pendingActions->at<SCNAction>(0));
}

// ---- Sharing and links

void SocialService::shareApplicationWithServiceType(SocialServiceShareServiceType type, const engine::Rect& rect) {
    auto* localizer = locator()->getLocalizer();
    auto* text = localizer->getString("share_service_msg");
    auto* link = IocContainer::currentGeneralConfiguration()->getCrossPlatformURL();
    const auto orBlank = [](const String* part) { return part ? part->getText() : std::string(" "); };
    // Facebook and Twitter get link and text apart; the other services get this one text. A
    // missing part is replaced by a blank.
    auto* message = String::create(orBlank(text) + " " + orBlank(link));
    switch (type) {
        case SocialServiceShareServiceType::Facebook:
            return shareWithFacebook(link, text);
        case SocialServiceShareServiceType::Twitter:
            return shareWithTwitter(link, text);
        case SocialServiceShareServiceType::Mail:
            return openMailComposer(Array::create(), localizer->getString("share_service_msg_mail_subject"), message);
        case SocialServiceShareServiceType::SMS:
            return openSmsComposer(message);
        case SocialServiceShareServiceType::WhatsApp:
            return shareWithWhatsApp(message);
        case SocialServiceShareServiceType::Native:
            return shareNative(message, rect);
    }
}

void SocialService::shareLink(String* link, String* body, const char* answerName, engine::ObjectSelector answer) {
    // Without a connection nothing is sent, and the selector isn't called either.
    if (!handleIfUserIsConnectedToFacebook())
        return;
    // The message has the same name for both callers, so the answer needs a name of its own,
    // passed as "to_be_called". It is registered before the message leaves, so that a quick answer
    // finds it.
    NDKHelper::AddSelector(selectorsGroup, answerName, answer, this);
    SendMessageWithParams("shareWithFacebook",
                          parametersOf({{"link", link}, {"body", body}, {"to_be_called", String::create(answerName)}}));
}

void SocialService::shareWithFacebook(String* link, String* body) {
    shareLink(link, body, "shareWithFacebook", &SocialService::shareWithFacebookCallbackReceived);
}

void SocialService::shareWithTwitter(String* link, String* body) {
    SendMessageWithParams("shareWithTwitter", parametersOf({{"link", link}, {"body", body}}));
}

void SocialService::openSmsComposer(String* body) {
    SendMessageWithParams("openNativeSmsComposer", parametersOf({{"body", body}}));
}

void SocialService::openMailComposer(Array* recipients, String* subject, String* body) {
    SendMessageWithParams("openNativeMailComposer",
                          parametersOf({{"to", recipients}, {"subject", subject}, {"body", body}}));
}

void SocialService::shareWithWhatsApp(String* body) {
    SendMessageWithParams("shareWithWhatsApp", parametersOf({{"body", body}}));
}

void SocialService::shareNative(String* body, const engine::Rect& rect) {
    // The numbers are sent as text with six decimals: 12.5 becomes "12.500000".
    const auto number = [](float value) { return String::createWithFormat("%f", double{value}); };
    SendMessageWithParams("shareNative", parametersOf({{"body", body},
                                                       {"x", number(rect.origin.x)},
                                                       {"y", number(rect.origin.y)},
                                                       {"w", number(rect.size.width)},
                                                       {"h", number(rect.size.height)}}));
}

void SocialService::openUrl(String* link) {
    SendMessageWithParams("openLinkNatively", parametersOf({{"link", link}}));
}

void SocialService::openFanPage() {
    openUrl(IocContainer::currentGeneralConfiguration()->getFBFanPage().URL);
}

void SocialService::rateApp() {
    if (auto* link = IocContainer::currentGeneralConfiguration()->getAndroidStoreLink())
        openUrl(link);
}

void SocialService::showRateUsPopup(const String* source) {
    locator()->getVizidTracker()->trackEvent("rateus_native_show");
    // Kept until the popup is answered, as the native side doesn't send it back.
    if (source)
        rateUsSource = String::create(source->getText());
    ask("showRateUsPopup", &SocialService::rateUsPopupClosed);
}

void SocialService::rateUsPopupClosed(engine::Object* answer) {
    const auto* result = Parser::getString(engine::cast<Dictionary>(answer), "result");
    const std::string choice = result ? result->getText() : "";
    const char* label = choice == "never"  ? "No, Thanks"
                        : choice == "rate" ? "Rate"
                        : choice == "skip" ? "Later"
                                           : nullptr;
    // With an unknown choice, or none, nothing is tracked and the settings stay as they are.
    if (!label)
        return;
    // "skip" leaves the popup free to come again. "rate" and "never" both deny it from now on, and
    // the flag tells which of them it was.
    if (choice != "skip")
        SettingsManager::denyRateUsPopup(choice == "rate");
    // The source is used up here, so that it isn't counted again for a later popup; without one
    // there is no event.
    if (const auto source = std::exchange(rateUsSource, nullptr))
        track("Promotions", label, source->getCString());
}

String* SocialService::getDeviceInfoString() const {
    return String::create(locator()->getDeviceTypeRulePolicy()->isTablet() ? "Android Tablet" : "Android Phone");
}
