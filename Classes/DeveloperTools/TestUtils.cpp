/*
 * Builds a local notification with the special bonus's pictures and text key, then hands it to the
 * scheduler.
 */
#include "Classes/DeveloperTools/TestUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/LocalNotificationScheduler.h"

void TestUtils::testNotification(std::int64_t delay, int type) {
    constexpr int megaBonus = 4;
    // Type 4 selects the mega pictures and key. Other types share the ordinary ones, but setType
    // still gets the type as it was passed.
    const bool isMega = type == megaBonus;
    auto* info = LocalNotificationInfo::create();
    // Without a general configuration the picture addresses are left unset, and the notification
    // is scheduled all the same.
    if (const auto* configuration = IocContainer::findGeneralConfiguration()) {
        info->setSmallImageUrl(configuration->getSpecialBonusSmallImageUrl(isMega));
        info->setLargeImageUrl(configuration->getSpecialBonusLargeImageUrl(isMega));
    }
    const char* key =
        isMega ? TargetAppUtils::adref_notification_speedbonus4 : TargetAppUtils::adref_notification_speedbonus;
    info->setAdref(engine::String::create(locator()->getLocalizer()->getCString(key)));
    info->setDelay(static_cast<double>(delay));
    info->setType(type);
    locator()->getLocalNotificationScheduler()->schedule(info);
}
