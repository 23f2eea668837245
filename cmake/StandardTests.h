// What most tests need, for their precompiled headers.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>
