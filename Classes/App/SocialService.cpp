#include "Classes/App/SocialService.h"

#include "Engine/Base/Unfinished.h"

bool SocialService::isAuthorizedToPublish() const {
    UNFINISHED("the permission to publish");
    return false;
}
