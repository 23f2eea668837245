#include "Classes/Features/VIPStatus/NPETicker.h"

using engine::String;

engine::Node* NPETicker::lazyCollectCCB() const {
    return NodeUtils::getLayoutNode("CollectCCB", getConfiguration(), getBuyLayer(), "BuyLayer");
}

engine::Array* NPETicker::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("vip_buy"), String::create("vip_common")});
}

void NPETicker::createGUI() {
    NPEPopupLayer::createGUI();
    connect(getDismissBtn(), &NPETicker::onCloseBtnClicked);
    connect(getCollectBtn(), &NPETicker::onBuyBtnClicked);
}

void NPETicker::dismissSelf() {
    retain();  // until the end of the frame, since it may be the ticker's own button that closes it
    autorelease();
    removeFromParent();
}
