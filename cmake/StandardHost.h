// What the stand-ins for phone and server need, for their precompiled headers.
#pragma once

#include <nlohmann/json.hpp>
