#pragma once

#include "Host/Phone/Phone.h"

namespace host {

/// What a phone says that is on Wi-Fi, was just installed and shares nothing with the social network.
std::map<std::string, Phone::Answer> standardAnswers();
/// What is other where the player has an account there.
std::map<std::string, Phone::Answer> accountAnswers();

}  // namespace host
