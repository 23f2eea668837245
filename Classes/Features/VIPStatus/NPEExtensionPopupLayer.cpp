/*
 * Gives the popups for free and for paid VIP time their common texts, their common sheet and the
 * wording of a number of hours.
 */
#include "Classes/Features/VIPStatus/NPEExtensionPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/NPECommonUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"

engine::Array* NPEExtensionPopupLayer::getAtlasDescriptorTags() const {
    auto* tags = NPEStatusPopupLayer::getAtlasDescriptorTags();
    // Index 1 puts the common sheet right behind the first tag, so the inherited list must hold at
    // least one.
    tags->insertObject(engine::String::create("vip_extend_common"), 1);
    return tags;
}

void NPEExtensionPopupLayer::writeBenefits() {
    writeText(getFasterLevelLabel(), "VipExtendFree_FasterLevel");
    writeText(getUnlockLabel(), "VipExtendFree_Unlock");
    writeText(getHiddenLabel(), "VipExtendFree_Hidden");
    writeText(getSpecialLabel(), "VipExtendFree_Special");
    writeText(getExtraFreeLabel(), "VipExtendFree_ExtraFree");
    writeText(getEvery50Label(), "VipExtendFree_Every50");
    NPECommonUtils::writeFreeCoins(getEveryValueLabel());
}

std::string NPEExtensionPopupLayer::describeHours(int hours, const char* oneHour, const char* moreHours) {
    // 1 takes the singular text; 0 and 24 both take the other.
    return locator()->getLocalizer()->format(hours == 1 ? oneHour : moreHours, hours);
}
