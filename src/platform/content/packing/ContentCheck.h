#pragma once

#include <functional>
#include <string>

#include "platform/base/FunctionRef.h"
#include "platform/fwd.h"

namespace Platform {

/// An asset, or the root of a template or scene, as the packer has built it: fields are filled, but no hook has run.
struct CheckedContent {
  const Object& Whole;
  /// Other templates use or extend it, so they may fill in what it leaves open.
  bool IsBase;
  /// Adds a mistake at the line of one of its objects; with null, at its first line.
  FunctionRef<void(const SceneObject* object, const std::string& message)> Report;
};

/// Rules that a game adds to those of the packer.
using ContentCheck = std::function<void(const CheckedContent& content)>;

}  // namespace Platform
