/*
 * Answers false or null for each DeveloperTools function, so callers link without the tools and
 * must cope with null.
 */
#include "Classes/DeveloperTools/DeveloperTools.h"

// For the library that players get.

bool DeveloperTools::areIncluded() {
    return false;
}

BaseLayer* DeveloperTools::createDebugPanel() {
    return nullptr;
}

BaseSceneLayer* DeveloperTools::createCheatsBuilder(GameController*) {
    return nullptr;
}

ApplicationBootstrapper* DeveloperTools::createStart() {
    return nullptr;
}
