#pragma once

#include "Classes/Features/Loyalty/FixedStatusPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusRoomPopupLayer.h"

class LoyaltyStatus;

/// The player's loyalty status, his progress to the next one, and a strip of all of them.
class StatusLevelPopupLayer : public FixedStatusPopupLayer {
public:
    SIMPLE_CREATE(StatusLevelPopupLayer)
    bool init() override { return FixedStatusPopupLayer::init("StatusLevelPopup"); }
    void setDelegate(StatusLevelPopupLayerDelegate* newDelegate) { delegate = newDelegate; }

    engine::Array* getAtlasDescriptorTags() const override;
    void onEnter() override;
    void popupClosed() override;
    void updateUI();

private:
    template <class Found, class... Tags>
    Found* find(Tags... tags) const;
    void write(const std::string& text, int group, int tag) const;
    void showImage(const LoyaltyStatus& status, engine::Sprite* sprite) const;
    void writeTitles() const;
    void showStatus(const LoyaltyStatus* status, int group, const char* titleKey) const;
    void showProgress() const;
    void showAllStatuses() const;

    WeakInterface<StatusLevelPopupLayerDelegate> delegate;
};
