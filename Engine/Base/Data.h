#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "Engine/Base/Object.h"

namespace engine {

/// Raw bytes. A zero byte follows them, so that any body also reads as a C text.
class Data final : public Object {
public:
    static Data* create(std::string bytes) { return autoreleased(new Data(std::move(bytes))); }
    static Data* create(const void* bytes, std::size_t size) {
        return create(std::string(static_cast<const char*>(bytes), size));
    }

    explicit Data(std::string bytes) : bytes(std::move(bytes)) {}

    const char* getBytes() const { return bytes.c_str(); }
    std::size_t getSize() const { return bytes.size(); }
    std::string_view getView() const { return bytes; }

    Object* copyWithZone() const override { return create(bytes); }

private:
    std::string bytes;
};

}  // namespace engine
