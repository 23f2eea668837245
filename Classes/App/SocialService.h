#pragma once

#include "Classes/Utils/Pointers.h"
#include "Engine/Base/Selector.h"
#include "Engine/Forward.h"

enum class SocialServiceCompleteCode { Success = 1, Failure, Cancelled, Disconnected };

/// The player's account on the social network, through the Java layer.
///
/// One request waits for its answer; a newer one takes its place. Every answer reaches the caller: one that can't be
/// read is a failure.
class SocialService : public engine::Object {
public:
    /// Gets the access token and the user id; null unless it worked.
    using CompleteSelector = engine::Selector<SocialServiceCompleteCode, engine::String*, engine::String*>;

    /// Asks for the version of the application, which goes into the settings.
    SocialService();
    ~SocialService() override;

    bool isConnecting() const { return connecting; }
    /// Who hears of the login. It starts with connectToFacebookRequested(), or not at all with the other one.
    void connectToFacebook(engine::Object* target, CompleteSelector selector);
    void connectToFacebookRequested();
    void connectToFacebookCancelled();
    void disconnectFromFacebook();
    void updateFacebookToken(engine::Object* target, CompleteSelector selector);

    engine::String* getDeviceInfoString() const;

    bool isAuthorizedToPublish() const;
    /// Posts the feed actions of the server.
    void sendSCNGraphActions(engine::Array* actions);

private:
    void appVersionReceived(engine::Object* answer);
    void connectToNativeFacebook(engine::Object* answer);
    void disconnectedFromNativeFacebook(engine::Object* answer);
    void facebookTokenUpdateCallback(engine::Object* answer);
    void handleTokenAnswer(engine::Object* answer, bool keepsMemberKey);
    void complete(SocialServiceCompleteCode code, engine::String* accessToken, engine::String* userId);

    bool connecting = false;
    WeakPointer<engine::Object> completeTarget;
    CompleteSelector completeSelector;
};
