#pragma once

namespace engine {
class Data;
class String;
}  // namespace engine

/// The file of that name out of a zip archive; null when there is none, or when it is damaged.
engine::Data* readFromZip(const engine::String* archivePath, const engine::String* name);
