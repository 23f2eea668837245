#pragma once

#include <string>

namespace engine {

/// What shows a text. Code that formats values writes into it without knowing what it is.
class LabelProtocol {
public:
    virtual ~LabelProtocol() = default;

    /// Null is an empty text.
    virtual void setString(const char* text) = 0;
    void setString(const std::string& text) { setString(text.c_str()); }
    virtual const char* getString() const = 0;
};

}  // namespace engine
