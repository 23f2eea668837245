/*
 * Declares an icon queue that doesn't load or wait: whether it has icons depends on its
 * configuration alone, and a request is answered at once.
 */
#pragma once

#include "Classes/Features/SocialCashback/SocialCashbackIconsQueue.h"
#include "Classes/GUI/Base/GUIConfigurable.h"

/// Makes up players, from the names and pictures of the GUI configuration.
class SocialCashbackIconsFakingQueue : public SocialCashbackIconsQueue, public GUIConfigurable {
public:
    SIMPLE_CREATE(SocialCashbackIconsFakingQueue)
    virtual bool init();
    void uninitialize() override;

    void getNewIcon(IconDelegate* delegate) override;
    bool hasAvailableIcons() override;

    engine::String* getSpriteNamePrefix() const;
    engine::Dictionary* getNamedIcons() const;
    engine::String* getSpriteNameSuffix() const;
    engine::Array* getAtlasDescriptorTags() const;
    // Narrows the GUI configuration to the section that the getters above read.
    AppConfiguration* lazyConfiguration() const override;

private:
    SocialCashbackIcon* makeFakeIcon();
};
