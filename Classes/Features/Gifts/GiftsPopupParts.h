#pragma once

#include <string>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Sprite.h"

class CheckBoxControl;

/// What the popups of gifts and their rows build alike. Layouts have models: nodes that say where something goes.
namespace GiftsPopupParts {

void putInPlaceOf(engine::Node* node, const engine::Node* model);
/// Null when a frame is missing.
CheckBoxControl* createCheckBox(const std::string& checkedFrame, const std::string& uncheckedFrame);
/// A check box in place of the model, which disappears; null when something is missing.
CheckBoxControl* createCheckBox(const std::string& checkedFrame, const std::string& uncheckedFrame, engine::Node* model,
                                engine::Node* parent);
/// The avatar fills the frame, where the layout has cut its shape out; it replaces the shown one.
void showAvatar(engine::Node* frame, engine::Sprite* avatar, WeakPointer<engine::Sprite>& shown);

}  // namespace GiftsPopupParts
