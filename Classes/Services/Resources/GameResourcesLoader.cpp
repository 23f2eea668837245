#include "Classes/Services/Resources/GameResourcesLoader.h"

#include "Engine/Base/Unfinished.h"

bool GameResourcesLoader::isGameDownloaded(const GameZone*) {
    UNFINISHED("the folders of the resource packs");
    return false;
}
