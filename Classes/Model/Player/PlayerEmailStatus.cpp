/*
 * Fills the e-mail check status from a JSON reply, field by field, so that a partial reply
 * overwrites just what it names. create() goes through the same path, and an unreadable reply
 * gives an object with its defaults.
 */
#include "Classes/Model/Player/PlayerEmailStatus.h"

#include "Classes/Utils/Text/JsonFields.h"

PlayerEmailStatus* PlayerEmailStatus::create(const char* replyText) {
    auto* status = engine::autoreleased(new PlayerEmailStatus);
    status->updateWithData(replyText);
    return status;
}

void PlayerEmailStatus::updateWithData(const char* replyText) {
    const auto* reply = jsonObjectFrom(replyText);
    if (!reply)
        return;
    const JsonFields json(reply);
    if (auto* email = json.text("Email"))
        setEmail(email);
    if (auto* name = json.text("FirstName"))
        setFirstName(name);
    if (auto* name = json.text("LastName"))
        setLastName(name);
    if (json.has("IsVerified"))
        setVerified(json["IsVerified"]);
    if (json.has("IsVerificationSent"))
        setIsVerificationSent(json["IsVerificationSent"]);
    if (json.has("Status")) {
        // A code of 4 is kept, while 5 or -3 is stored as -1.
        const int status = json["Status"];
        setStatus(status >= 0 && status <= 4 ? status : -1);
    }
}
