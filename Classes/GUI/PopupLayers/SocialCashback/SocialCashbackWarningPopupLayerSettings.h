#pragma once

#include "Classes/Model/Properties.h"

/// What a warning before the social cashback is lost says, and what follows when the player goes on all the same.
class SocialCashbackWarningPopupLayerSettings : public engine::Object {
public:
    enum class Type { CloseApp = 1 };

    static SocialCashbackWarningPopupLayerSettings* create(Type type) {
        auto* settings = engine::autoreleased(new SocialCashbackWarningPopupLayerSettings);
        settings->setType(type);
        return settings;
    }

    PLAIN_VALUE(Type, Type, Type::CloseApp)
};
