/*
 * Builds an HTML mail from a text and a block of technical information, and hands it to the
 * SocialService, which opens the device's mail composer. The support mail is the same with a fixed
 * recipient and default texts.
 */
#include "Classes/Server/Social/MailComposerUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"

using engine::String;

void MailComposerUtils::openEmailComposer(String* to, String* subject, const String* body) {
    // The three checks report one by one before the method gives up, so a call with several nulls
    // names them together.
    if (!to)
        REPORT_ASSERTION("to may not be NULL");
    if (!subject)
        REPORT_ASSERTION("subject may not be NULL");
    if (!body)
        REPORT_ASSERTION("body may not be NULL");
    if (!to || !subject || !body)
        return;
    const auto known = [](const String* text) { return text ? text->getText() : std::string(NOT_AVAILABLE); };
    // Without an active player the mail says UserID 0; device details that are missing read "not
    // available".
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* device = locator()->getDeviceManager();
    auto* social = locator()->getSocialService();
    // The body is put between the tags as it stands, so it is read as HTML: a line break has to be
    // written as <br />.
    auto* html =
        String::create("<html><body>" + body->getText() +
                       "<br />&nbsp;<br />&nbsp;<br />&nbsp;<br /><p>Technical information:<br />UserID: " +
                       std::to_string(player ? player->getUserId() : 0) +
                       "<br />Application Version: " + SettingsManager::getAppVersion()->getText() +
                       "<br />Device: " + known(social->getDeviceInfoString()) + " " + known(device->getDeviceModel()) +
                       "<br />OS Version: " + known(device->getOsVersion()) + "</p></body></html>");
    social->openMailComposer(engine::Array::create({to}), subject, html);
}

void MailComposerUtils::createEmailToCustomerSupport(String* subject, String* body) {
    openEmailComposer(String::create(TargetAppUtils::customerSupportEmail),
                      subject ? subject : String::create(TargetAppUtils::customerSupportSubject),
                      body ? body : String::create("Your application is bad, due to ..."));
}
