#pragma once

#include "Host/Phone/Phone.h"

namespace host {

/// What a phone says that is on Wi-Fi, was just installed and shares nothing with the social network.
std::map<std::string, Phone::Answer> standardAnswers();

}  // namespace host
