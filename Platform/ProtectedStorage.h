#pragma once

#include <string>

/// Small secrets that outlive the program, where nobody else on the device can read them.
namespace platform::ProtectedStorage {

/// Empty when there is none.
std::string get(const std::string& name);
/// An empty text removes the secret. False when it can't be kept.
bool set(const std::string& name, const std::string& secret);

}  // namespace platform::ProtectedStorage
