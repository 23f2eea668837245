#pragma once

#include <string>
#include <string_view>

#include "Engine/Base/Object.h"

namespace engine {

class Dictionary;

/// Reads a property list, XML or binary. Every scalar comes as a String ("1" and "0" for true and false), and
/// dictionaries keep the file's order. Null, and a line in the log, when the file can't be read or its root is
/// no dictionary.
Dictionary* readPropertyList(const std::string& fileName);
/// The same from memory, with any root; `name` stands in the log.
Object* parsePropertyList(std::string_view bytes, const std::string& name);

/// Writes the dictionary and all below it as XML, scalars as texts. False, and a line in the log, when the file
/// can't be written.
bool writePropertyList(const Dictionary* root, const std::string& path);

}  // namespace engine
