/*
 * Declares the popup that pays out the prize for several cards, with its two ways on after the
 * collect request.
 */
#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"

/// The prize for several completed cards.
class PunchComboWinPopupLayer : public FramedPunchPopupLayer {
public:
    static PunchComboWinPopupLayer* create(PunchProgramPopupDelegate* delegate);

    // The getters made by LAZY_NODE, such as getActionButton(), are tested for null before the
    // node is used directly.
    LAZY_NODE(engine::Label, PrizeLable)
    LAZY_NODE(engine::MenuItem, ActionButton)
    LAZY_NODE(engine::Node, ActionCCBFile)
    LAZY_NODE(engine::Label, ComboTitleLabel)
    LAZY_NODE(engine::Label, PrizeTitleShadowLabel)
    LAZY_NODE(engine::Label, PrizeTitleLabel)

    void createGUI() override;
    void onEnter() override;
    /// The coins fly, and the popup is over.
    void resumeFlow(PunchProgram* newProgram) override;
    void requestFailed(PunchProgram* newProgram) override;
    void startClicked(engine::Object* sender);
};
