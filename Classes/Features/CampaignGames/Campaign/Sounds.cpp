/*
 * Looks up sound files by key in a game's configuration and plays them as effects or on a music
 * channel. Both ways go through find(), so a missing configuration or key results in silence, not
 * in an error.
 */
#include "Classes/Features/CampaignGames/Campaign/Sounds.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Sound/AudioEngine.h"

namespace DynamicTemplateControllers::Campaign::Sounds {

const char* find(const QuellarGameConfiguration* configuration, const char* key) {
    const char* file = configuration ? configuration->getCString(nullptr, "Sounds", key) : nullptr;
    // An empty name counts as no sound, so callers need to test for null only.
    return file && *file ? file : nullptr;
}

void play(const QuellarGameConfiguration* configuration, const char* key) {
    if (const char* file = find(configuration, key))
        locator()->getAudioEngine()->playSoundEffectGroup(file);
}

void playMusic(const QuellarGameConfiguration* configuration, const char* key, BackgroundMusic::Channel* channel) {
    if (const char* file = find(configuration, key); file && channel)
        channel->play(file);
}

}  // namespace DynamicTemplateControllers::Campaign::Sounds
