#pragma once

#include <gtest/gtest.h>

#include <string>

#include "platform/rendering/Pixels.h"

namespace Harness {

/// Graphics drivers differ in rounding everywhere, and in coverage along edges.
struct PictureTolerance {
  /// A pixel is wrong when one of its channels is off by more than this, out of 255.
  int Channel = 12;
  float ShareOfWrongPixels = .005f;
};

testing::AssertionResult LookAlike(const Platform::Pixels& actual, const Platform::Pixels& expected,
                                   PictureTolerance tolerance = {});

/// Compares with the PNG file at this path of the checkout. A picture that differs is left in `pictures/` of the build
/// folder. With UPDATE_PICTURES=1 in the environment the stored file is replaced instead.
testing::AssertionResult MatchesStoredPicture(const Platform::Pixels& actual, const std::string& path,
                                              PictureTolerance tolerance = {});

}  // namespace Harness
