#pragma once

#include "Classes/Model/GameEntity.h"

/// The server's description of a popup, a banner or another screen: a background with a tree of elements, or a layout
/// whose nodes describe their elements.
class DynamicPopupTemplate : public GameEntity {
public:
    SIMPLE_CREATE(DynamicPopupTemplate)

    /// The names of the pictures to download; some may repeat.
    engine::Array* collectImages() const;

    ENTITY_OBJECT(engine::String, Background)
    ENTITY_OBJECT(engine::Array, Elements)      // TemplateElement
    ENTITY_OBJECT(engine::String, DataFile)     // the description of the sprite sheet
    ENTITY_OBJECT(engine::String, TextureFile)  // its picture
    ENTITY_OBJECT(engine::String, SoundPath)
    ENTITY_VALUE(bool, AtlasBased, false)  // pictures are frames of the sprite sheet
    ENTITY_VALUE(bool, CloseOnHWBack, true)
    ENTITY_VALUE(int, BackgroundZIndex, 0)
    ENTITY_OBJECT(engine::String, CCBFileName)  // the layout in place of the elements
    ENTITY_VALUE(float, CCBBackgroundWidth, -1)
    ENTITY_VALUE(float, CCBBackgroundHeight, -1)
    ENTITY_OBJECT(engine::String, AppDialogType)      // the name under which the popup is reported
    ENTITY_OBJECT(engine::String, ConfigurationFile)  // for the template's own controller
    ENTITY_VALUE(float, AutoDismissDelay, 0)
    ENTITY_VALUE(bool, ReorderEachChild, false)
};
