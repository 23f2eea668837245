#pragma once

#include "Classes/Model/Social/SocialCashback.h"
#include "Classes/Utils/Objects/Delegates.h"

/// Hands out pictures of players who send points.
class SocialCashbackIconsQueue : public engine::Object {
public:
    using IconDelegate = AbstractVoidDelegate1<SocialCashbackIcon*>;

    /// Now or later. The delegate may get null.
    virtual void getNewIcon(IconDelegate* delegate) = 0;
    virtual bool hasAvailableIcons() = 0;
    virtual void acceptNewIconsList(const engine::Array* /*icons*/) {}
};
