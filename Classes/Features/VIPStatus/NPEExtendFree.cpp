/*
 * Fills and shows the popup for VIP time that the player gets for free. Its two buttons do the
 * same thing and differ just in the source that analytics receives.
 */
#include "Classes/Features/VIPStatus/NPEExtendFree.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Product.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Text/TextFields.h"

// Defined here, where Product is a complete type; the header merely declares it, although a member
// holds a StrongPointer to it.
NPEExtendFree::~NPEExtendFree() = default;

bool NPEExtendFree::init(Product* newProduct, NPEExtendFreeDelegate* newDelegate) {
    product = newProduct;
    delegate = newDelegate;
    return NPEExtensionPopupLayer::init();
}

void NPEExtendFree::createGUI() {
    NPEExtensionPopupLayer::createGUI();
    connect(getCloseBtn(), &NPEExtendFree::extendFreeButtonCloseClicked);
    connect(getKeepBtn(), &NPEExtendFree::extendFreeButtonMainClicked);
    showAll();
    locator()->getVizidTracker()->trackVipEventName("vip_extenstion_free_show");
}

void NPEExtendFree::initGUI() {
    writeButtonText(getKeepPlayingLabel(), "VipExtendFree_KeepPlaying", getKeepBtn());
    writeText(getYouWonLabel(), "VipExtendFree_YouWon");
    writeText(getAnotherLabel(), "VipExtendFree_Another");
    writeText(getVipBenefitsLabel(), "VipExtendFree_VipBenefits");
    // Without a product there is no duration to tell, and the hours label keeps what the layout
    // gave it.
    if (product)
        setText(getHrsLabel(), describeHours(product->getProductBenefitsDefaultDuration(), "VipExtendFree_Hr_Format",
                                             "VipExtendFree_Hrs_Format"));
    writeBenefits();
}

void NPEExtendFree::extendFreeButtonCloseClicked(engine::Object* sender) {
    extendFreeClick(sender, "close_button");
}

void NPEExtendFree::extendFreeButtonMainClicked(engine::Object* sender) {
    extendFreeClick(sender, "main_button");
}

// The event goes out before the popup starts to leave. Source is "close_button" or "main_button",
// the one trace of which button was pressed.
void NPEExtendFree::extendFreeClick(engine::Object* sender, const char* source) {
    TextFields fields;
    fields.add("Source", source);
    locator()->getVizidTracker()->trackVipEventName("vip_extenstion_free_click", fields);
    leave(sender, "hide");
}
