/*
 * Declares a HUD that remembers its elements by weak pointers, with a setter, a getter and a field
 * expanded from HUD_ELEMENTS for each entry. The macro ends on "public:" so that the next entry's
 * accessors aren't private.
 */
#pragma once

#include "Classes/GUI/Base/HUDController.h"
#include "Classes/Utils/Objects/Properties.h"

class HUDControllerImpl : public HUDController {
public:
    SIMPLE_CREATE(HUDControllerImpl)

#define DECLARE_HUD_ELEMENT(Class, Name)     \
    void set##Name(Class* element) override; \
    Class* get##Name() const override;       \
                                             \
private:                                     \
    WeakPointer<Class> stored##Name;         \
                                             \
public:
    HUD_ELEMENTS(DECLARE_HUD_ELEMENT)
#undef DECLARE_HUD_ELEMENT
};
