/*
 * Looks up a tier's display name by a text key built from its name, and falls back when the
 * localizer or the text is missing.
 */
#include "Classes/Model/Player/LoyaltyStatus.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"

using engine::String;

namespace {

String* localized(const std::string& key) {
    auto* localizer = locator()->getLocalizer();
    return localizer ? localizer->getString(key.c_str()) : nullptr;
}

}  // namespace

String* LoyaltyStatus::getLocalizedName() const {
    // A tier named Gold is looked up as StatusLevel_Gold, a nameless one under the bare prefix.
    auto* name = localized("StatusLevel_" + (getName() ? getName()->getText() : std::string()));
    return name ? name : String::create();
}

String* LoyaltyStatus::getGenericLocalizedName() const {
    if (!getName())
        return String::create();
    auto* name = localized("StatusLevel_Generic_" + getName()->getText());
    return name ? name : getName();
}
