#include "Classes/Features/Loyalty/StatusUpgradePopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Label;
using engine::String;

namespace {

/// The star of a status: their numbers go in tens.
const char* starOf(int statusId) {
    static constexpr const char* stars[] = {"Bronze",  "Silver",      "Gold",   "Platinum",
                                            "Diamond", "Red_Diamond", "Jadeite"};
    const int place = statusId / 10 - 1;
    return place >= 0 && place < static_cast<int>(std::size(stars)) ? stars[place] : stars[0];
}

}  // namespace

AppConfiguration* StatusUpgradePopupLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "StatusUpgrade");
}

engine::Array* StatusUpgradePopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("status_level_popup"), String::create("congratulation_popup"),
                                  String::create("status_icons"), String::create("common_popup")});
}

std::string StatusUpgradePopupLayer::getClubIconSpriteFrameNameFormat() const {
    const auto* format = getConfiguration()->findString("ClubIconSpriteFrameNameFormat");
    return format ? format->getText() : "%s.png";
}

bool StatusUpgradePopupLayer::init(int statusId) {
    if (!FixedStatusPopupLayer::init("StatusUpgradePopup"))
        return false;
    if (auto* button = getCloseBtn())
        button->setTarget(this, &StatusUpgradePopupLayer::closeClicked);
    if (auto* button = getStatusBtn())
        button->setTarget(this, &StatusUpgradePopupLayer::benefitsButtonClicked);
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* status = statusId == -1 ? nullptr : bundle->getLoyaltyStatusById(statusId);
    if (!status)
        status = bundle->getLoyaltyStatusForActivePlayer();
    if (status)
        showStatus(*status);
    return true;
}

void StatusUpgradePopupLayer::showStatus(const LoyaltyStatus& status) {
    const auto* localizer = locator()->getLocalizer();
    const String name(status.getName() ? status.getName()->getText() : "");
    engine::log("StatusUpgradePopupLayer status %s", name.getCString());
    std::string title = StringUtils::uppercaseString(&name)->getText();
    StringUtils::replaceAll(title, "JADEITE", "EMERALD");
    const std::pair<Label*, std::string> texts[] = {
        {getStatusLabel(), localizer->format("StatusUpgrade_TitleFormat", title)},
        {getMultiplierLabel(), localizer->format("StatusUpgrade_MultiplierFormat", status.getDepositMultiplier())},
        {getPackageLabel(), localizer->format("StatusUpgrade_Multiplier")},
        {getStatusBtnLabel(), localizer->format("StatusLevel_Benefit")}};
    for (const auto& [label, text] : texts)
        if (label)
            label->setString(text.c_str());

    engine::log("StatusUpgradePopupLayer status star %s", name.getCString());
    auto* frame = engine::SpriteFrameCache::shared().getFrame(
        engine::format("status_icons/stars/%s.png", starOf(status.getStatusId())));
    if (auto* star = getStatusSprite(); star && frame)
        star->setDisplayFrame(frame);
}

void StatusUpgradePopupLayer::popupClosed() {
    FixedStatusPopupLayer::popupClosed();
    if (delegate)
        delegate->statusUpgradePopupLayerDidClose();
}
