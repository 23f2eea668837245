#include "Classes/App/SocialService.h"

#include "Engine/Base/Unfinished.h"

bool SocialService::isAuthorizedToPublish() const {
    UNFINISHED("the permission to publish");
    return false;
}

void SocialService::sendSCNGraphActions(engine::Array*) {
    UNFINISHED("posts on the social network");
}
