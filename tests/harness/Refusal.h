#pragma once

#include <gtest/gtest.h>

#include <string>

namespace Harness {

/// An assertion's failure that gives its reason even where it is one part of a condition. For
/// `ASSERT_TRUE(Opens("200_Shop") && Player().Presses("Buy"))`, gtest alone would say no more than "Actual: false".
testing::AssertionResult Refusal(const std::string& reason);

}  // namespace Harness
