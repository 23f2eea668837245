#include "Classes/Utils/TargetAppUtils.h"

#include "Classes/Utils/StringUtils.h"
#include "Engine/Files/FileUtils.h"

engine::String* TargetAppUtils::getTargetAppSpecificPlistName(const engine::String* name) {
    const std::string ending = "_" + std::string(targetAppCode) + ".plist";
    auto* own = StringUtils::stringByReplacingOccurrencesOfString(name, ".plist", ending.c_str());
    return engine::FileUtils::sharedFileUtils()->isFileExist(own->getText()) ? own
                                                                             : engine::String::create(name->getText());
}
