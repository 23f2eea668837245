#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

/// A message that the player has got with his login; it comes once its pictures are here.
Walk message(const std::string& picture, const std::string& name) {
    return {{picture}, [=](Tour& tour) {
                auto* messages = locator()->getControllers()->getDynamicPopupsController();
                const engine::String wanted(name);
                tour.waitFor("the message", [&] { return messages->searchMessageWithName(&wanted); });
                messages->showMessage(messages->searchMessageWithName(&wanted));
                tour.takePopup(picture, 2.5f);
            }};
}

}  // namespace

Walks messageWalks() {
    return {
        message("golden-hour", "Golden Hour"),
        message("treasure-days", "Treasure Days"),
        message("star-chase", "Star Chase"),
    };
}

}  // namespace host
