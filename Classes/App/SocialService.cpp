/*
 * Passes login, logout and token requests to the Java layer and brings the answers back to one
 * recorded caller. A login takes two calls: connectToFacebook() records who hears of it, then
 * connectToFacebookRequested() sends the message or connectToFacebookCancelled() ends it. The
 * answers meet in complete(), which clears the record and calls the target. Token answers also
 * update the stored login in the settings.
 */
#include "Classes/App/SocialService.h"

#include "Classes/App/ApplicationBootstrapper.h"
#include "Classes/App/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/NDKHelper.h"
#include "Classes/Model/GeneralConfiguration.h"
#include "Classes/Services/RemoteEngine/Parsers/AbstractJsonParser.h"
#include "Classes/Utils/SettingsManager.h"
#include "Engine/Base/Unfinished.h"

using engine::Dictionary;
using engine::String;
using Code = SocialServiceCompleteCode;

// The messages of this class share this group, which lets the destructor drop them together.
static constexpr const char* selectorsGroup = "SocialSelectors";

SocialService::SocialService() {
    SendMessageForAnswer(selectorsGroup, "getApplicationVersion", &SocialService::appVersionReceived, this);
}

SocialService::~SocialService() {
    // The pending answers are bound to this object, so they must go before it does.
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

void SocialService::appVersionReceived(engine::Object* answer) {
    if (const auto* version = AbstractJsonParser::getString(engine::cast<Dictionary>(answer), "version"))
        SettingsManager::storeAppVersion(version);
}

void SocialService::connectToFacebook(engine::Object* target, CompleteSelector selector) {
    completeTarget = target;
    completeSelector = selector;
}

void SocialService::connectToFacebookRequested() {
    connecting = true;
    auto* parameters = Dictionary::create();
    parameters->setObject(ApplicationBootstrapper::currentGeneralConfiguration()->getFacebookLoginPermissions(),
                          "permissions");
    SendMessageForAnswer(selectorsGroup, "connectToNativeFacebook", &SocialService::connectToNativeFacebook, this,
                         parameters);
}

void SocialService::connectToFacebookCancelled() {
    complete(Code::Cancelled, nullptr, nullptr);
}

void SocialService::disconnectFromFacebook() {
    // The result goes to the target recorded last, as this method takes none of its own.
    connecting = true;
    SendMessageForAnswer(selectorsGroup, "disconnectFromNativeFacebook", &SocialService::disconnectedFromNativeFacebook,
                         this);
}

void SocialService::updateFacebookToken(engine::Object* target, CompleteSelector selector) {
    connectToFacebook(target, selector);
    SendMessageForAnswer(selectorsGroup, "updateFacebookToken", &SocialService::facebookTokenUpdateCallback, this);
}

void SocialService::complete(Code code, String* accessToken, String* userId) {
    connecting = false;
    // The strong pointer holds the target through the call. The fields are emptied before it, so
    // the callback may record itself for a new request without that record being wiped on return.
    const StrongPointer<engine::Object> target = completeTarget;
    completeTarget = nullptr;
    std::exchange(completeSelector, nullptr).call(target, code, accessToken, userId);
}

void SocialService::connectToNativeFacebook(engine::Object* answer) {
    handleTokenAnswer(answer, true);
}

void SocialService::facebookTokenUpdateCallback(engine::Object* answer) {
    handleTokenAnswer(answer, false);
}

void SocialService::disconnectedFromNativeFacebook(engine::Object*) {
    complete(Code::Disconnected, nullptr, nullptr);
}

// Serves login and token update alike; keepsMemberKey is true only for the login, which alone
// stores the member key and can end as Cancelled.
void SocialService::handleTokenAnswer(engine::Object* answer, bool keepsMemberKey) {
    using Parser = AbstractJsonParser;
    const auto* json = engine::cast<Dictionary>(answer);
    const auto* error = Parser::getString(json, "error");
    const auto* data = Parser::getDictionary(json, "data");
    // An empty error text beside data still counts as success. Without data the answer fails,
    // whatever the error says.
    if ((error && !error->isEmpty()) || !data) {
        // Only an answer that names an error forgets the stored login. One with neither error nor
        // data is a failure that leaves it as it was.
        if (error)
            SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr);
        // "cancelled" gives Cancelled after a login, but Failure after a token update.
        const bool isCancelled = keepsMemberKey && error && error->getText() == "cancelled";
        return complete(isCancelled ? Code::Cancelled : Code::Failure, nullptr, nullptr);
    }
    auto *accessToken = Parser::getString(data, "accessToken"), *userId = Parser::getString(data, "userId");
    // The settings are written before complete(), so the callback already finds the new login
    // there.
    SettingsManager::setUserConnectedToFacebook(true, userId, accessToken);
    if (keepsMemberKey)
        SettingsManager::setRestoredSCNMemberKey(userId);
    complete(Code::Success, accessToken, userId);
}

String* SocialService::getDeviceInfoString() const {
    return String::create(IocContainer::sharedInstance()->getDeviceTypeRulePolicy()->isTablet() ? "Android Tablet"
                                                                                                : "Android Phone");
}

bool SocialService::isAuthorizedToPublish() const {
    UNFINISHED("the permission to publish");
    return false;
}

void SocialService::sendSCNGraphActions(engine::Array*) {
    UNFINISHED("posts on the social network");
}
