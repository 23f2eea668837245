#include "Classes/Services/RemoteEngine/WriteErrorToElmahService.h"

#include "Engine/Base/Unfinished.h"

void WriteErrorToElmahService::writeErrorMessage(engine::String*, engine::String*, engine::String*, Credentials*) {
    UNFINISHED("error reports");
}
