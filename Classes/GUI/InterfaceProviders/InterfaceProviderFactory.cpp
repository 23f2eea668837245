/*
 * Chooses between the ccbi and the JSON provider and hands the file name and tags to its create.
 */
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"

#include "Classes/GUI/InterfaceProviders/CCBInterfaceProvider.h"
#include "Classes/GUI/InterfaceProviders/JSONInterfaceProvider.h"
#include "Engine/Base/String.h"

AbstractInterfaceProvider* InterfaceProviderFactory::create(engine::String* fileName, const engine::String* type,
                                                            engine::Array* tags) {
    const std::string name = fileName ? fileName->getText() : "";
    const auto isKind = [&](const char* kind, const char* ending) {
        // A given type overrules the name and must match exactly. Without one the ending may stand
        // anywhere in the name, and ".ccbi" is tried first.
        return type ? type->getText() == kind : name.find(ending) != std::string::npos;
    };
    if (isKind("ccb", ".ccbi"))
        return CCBInterfaceProvider::create(fileName, tags);
    if (isKind("json", ".json"))
        return JSONInterfaceProvider::create(fileName, tags);
    return nullptr;
}
