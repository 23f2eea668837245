#include "Engine/Files/FileUtils.h"

namespace engine {

FileUtils* FileUtils::sharedFileUtils() {
    static FileUtils instance;
    return &instance;
}

}  // namespace engine
