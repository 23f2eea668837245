#include "Classes/GUI/InterfaceProviders/JSONInterfaceProvider.h"

#include "Engine/Base/Unfinished.h"

bool JSONInterfaceProvider::init(engine::String*, engine::Array*) {
    UNFINISHED("JSON layouts");
    return false;
}

int JSONInterfaceProvider::getPagesNumber() const {
    return 0;
}

engine::Size JSONInterfaceProvider::getLayoutSize() const {
    return {};
}

void JSONInterfaceProvider::layoutPage(int, engine::Node*, float) {}

void JSONInterfaceProvider::layoutAsSinglePage(engine::Node*, float, InterfaceProviderLayoutHorizontalAlignment) {}
