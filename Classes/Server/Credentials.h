#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/String.h"

/// Who logs in, and from where.
class Credentials : public engine::Object {
public:
    static constexpr int thisPlatform = 2;  // as a device type

    /// Without an account on the social network.
    bool isAnonymous() const { return !getSCNAccessToken() || !getSCNMemberKey(); }
    bool isDependsOnDeviceType() const { return getDeviceType() != 0; }

    PLAIN_OBJECT(engine::String, SCNAppUniqueKey)
    PLAIN_OBJECT(engine::String, DeviceId)
    PLAIN_OBJECT(engine::String, SCNMemberKey)
    PLAIN_OBJECT(engine::String, SCNAccessToken)
    PLAIN_OBJECT(engine::String, DeviceToken)  // for push notifications
    PLAIN_OBJECT(engine::String, Ref)          // escaped already
    PLAIN_VALUE(int, DeviceType, 0)
    PLAIN_OBJECT(engine::String, DictionaryBitMap)
    PLAIN_OBJECT(engine::String, MvGDeviceId)  // the stored device id
};
