#include "Classes/Utils/Delegates.h"

#include "Engine/Base/String.h"

std::string describeDelegate(const char* function, int line, const char* method) {
    return engine::format("%s @ line %d -> %s", function, line, method);
}
