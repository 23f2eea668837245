#pragma once

#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"

/// Picks the provider for a layout file.
class InterfaceProviderFactory {
public:
    /// `type` is "ccb" or "json"; null takes it from the name. Null for another type and when the layout can't be read.
    static AbstractInterfaceProvider* create(engine::String* fileName, const engine::String* type = nullptr,
                                             engine::Array* tags = nullptr);
};
