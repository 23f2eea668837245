#pragma once

#include <string>

/// Reads the text as every answer that the server gives, and offers its players as the current one. Whatever the text
/// holds, nothing may crash, hang or replace the player by one without an id.
void readAsEveryAnswer(const std::string& text);
