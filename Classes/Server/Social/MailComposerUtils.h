#pragma once

#include "Engine/Forward.h"

/// Mails to the support, with what it needs to know about the player and the device.
class MailComposerUtils {
public:
    static constexpr const char* NOT_AVAILABLE = "not available";

    static void openEmailComposer(engine::String* to, engine::String* subject, const engine::String* body);
    /// Null for the usual texts.
    static void createEmailToCustomerSupport(engine::String* subject, engine::String* body);
};
