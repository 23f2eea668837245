/*
 * Answers each request within the call by making up a player: it picks a random entry of the
 * configured named icons, joins the frame name from prefix, entry and suffix, and takes the sprite
 * from the frame cache. init() retains the configured atlases and uninitialize() releases them, so
 * icons are to be asked for between the two.
 */
#include "Classes/Features/SocialCashback/SocialCashbackIconsFakingQueue.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Random.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::String;

bool SocialCashbackIconsFakingQueue::init() {
    if (const auto* tags = getAtlasDescriptorTags())
        locator()->getAtlasManager()->retainAtlases(tags);
    return true;
}

void SocialCashbackIconsFakingQueue::uninitialize() {
    // The tags are read anew, so the configuration must still give those that init() retained, or
    // the two don't balance.
    if (const auto* tags = getAtlasDescriptorTags())
        locator()->getAtlasManager()->releaseAtlasesByTags(tags);
}

AppConfiguration* SocialCashbackIconsFakingQueue::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Game", "SocialCashbackBar", "BotIcons");
}

String* SocialCashbackIconsFakingQueue::getSpriteNamePrefix() const {
    return getConfiguration()->findString("SpriteNamePrefix");
}

String* SocialCashbackIconsFakingQueue::getSpriteNameSuffix() const {
    return getConfiguration()->findString("SpriteNameSuffix");
}

engine::Dictionary* SocialCashbackIconsFakingQueue::getNamedIcons() const {
    return getConfiguration()->findDictionary("NamedIcons");
}

engine::Array* SocialCashbackIconsFakingQueue::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

bool SocialCashbackIconsFakingQueue::hasAvailableIcons() {
    const auto* icons = getNamedIcons();
    return icons && !icons->isEmpty();
}

void SocialCashbackIconsFakingQueue::getNewIcon(IconDelegate* delegate) {
    // The delegate runs before this returns and gets null when no icon could be made.
    if (delegate)
        delegate->execute(makeFakeIcon());
}

SocialCashbackIcon* SocialCashbackIconsFakingQueue::makeFakeIcon() {
    if (!hasAvailableIcons())
        return nullptr;
    const auto* names = getNamedIcons()->allKeys();
    // The check above has ruled out an empty dictionary, so the remainder never divides by zero
    // and the index stays below the count.
    auto* name = names->at<String>(static_cast<std::size_t>(engine::lrand48()) % names->count());
    const auto* part = name ? getNamedIcons()->get<String>(name->getText()) : nullptr;
    if (!part || part->isEmpty())
        return nullptr;
    // With "bot_", "cat" and ".png" the frame is "bot_cat.png".
    const std::string frameName = textOf(getSpriteNamePrefix()) + part->getText() + textOf(getSpriteNameSuffix());
    auto* frame = engine::SpriteFrameCache::shared().getFrame(frameName);
    if (!frame)
        return nullptr;
    auto* icon = SocialCashbackIcon::create();
    icon->setName(name);
    icon->setIcon(String::create(frameName));
    icon->setSprite(engine::Sprite::createWithFrame(frame));
    return icon;
}
