#pragma once

#include <string>
#include <typeinfo>

#include "audio/AudioConstants.h"
#include "log/Log.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Audio {

using AudioConstants::LogLevelAlways;
using AudioConstants::LogLevelCommon;
using AudioConstants::LogLevelMedium;
using AudioConstants::LogLevelRare;
using AudioConstants::LogLevelStateConflict;

/// Names an object's class in a log line, and allocates nothing while that line is not written.
class ClassOf {
 public:
  explicit ClassOf(const auto& object) : _type(typeid(object)) {}
  std::string ToString() const { return Types::NameOf(_type); }

 private:
  const std::type_info& _type;
};

}  // namespace Tevo::Components::Audio
