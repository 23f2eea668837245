#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class StatusBenefitsPopupLayerDelegate {
public:
    virtual ~StatusBenefitsPopupLayerDelegate() = default;
    virtual void statusBenefitsPopupLayerDidClose() = 0;
};

/// A table of the loyalty statuses and what each one multiplies, with a mark at the player's own.
class StatusBenefitsPopupLayer : public FixedLayoutPopupLayer {
public:
    SIMPLE_CREATE(StatusBenefitsPopupLayer)
    StatusBenefitsPopupLayer() : FixedLayoutPopupLayer("StatusBenefitsPopup.ccbi", "StatusBenefits") {}
    void setDelegate(StatusBenefitsPopupLayerDelegate* newDelegate) { delegate = newDelegate; }

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void closeClicked(engine::Object* sender) override;
    void buyClicked(engine::Object* sender);
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    void popupClosed() override {
        delegate.answer(&StatusBenefitsPopupLayerDelegate::statusBenefitsPopupLayerDidClose);
    }

private:
    template <class Node, class... Tags>
    Node* find(Tags... tags) const;
    void writeTitles();
    void writeStatuses();

    WaitingListener<StatusBenefitsPopupLayerDelegate> delegate;
};
