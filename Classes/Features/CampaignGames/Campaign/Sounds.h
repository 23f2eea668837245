#pragma once

#include "Classes/Utils/Sound/BackgroundMusic.h"

class QuellarGameConfiguration;

/// What the games of campaigns play: files that their configurations name under "Sounds".
namespace DynamicTemplateControllers::Campaign::Sounds {

/// Null when there is none.
const char* find(const QuellarGameConfiguration* configuration, const char* key);
void play(const QuellarGameConfiguration* configuration, const char* key);
void playMusic(const QuellarGameConfiguration* configuration, const char* key, BackgroundMusic::Channel* channel);

}  // namespace DynamicTemplateControllers::Campaign::Sounds
