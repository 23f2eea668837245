#pragma once

#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Objects/Pointers.h"

class AppConfiguration;

/// Has the GUI configuration, or the part of it that lazyConfiguration() picks.
class GUIConfigurable {
public:
    GUIConfigurable();
    virtual ~GUIConfigurable();

    AppConfiguration* getConfiguration() const;
    virtual AppConfiguration* lazyConfiguration() const;

private:
    LazyWrapper<StrongPointer<AppConfiguration>> configuration;
};
