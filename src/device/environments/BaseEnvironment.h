#pragma once

#include <string>

#include "device/fwd.h"

namespace Tevo::Components::Build::Environment {

/// What the build environment and the client environment share.
class BaseEnvironment {
 public:
  static void Describe(TypeBuilder<BaseEnvironment>& type);

  const std::string& Id() const { return _id; }
  /// Orders environments; the built-in ones have 10, 20 and 30.
  int Priority() const { return _priority; }
  bool BuiltInEnvironment() const { return _builtInEnvironment; }
  /// The build switch that marks this environment.
  const std::string& EnvironmentScriptingDefine() const { return _environmentScriptingDefine; }

 protected:
  BaseEnvironment() = default;
  BaseEnvironment(std::string id, int priority, std::string define, bool builtIn = false);

 private:
  std::string _id;
  int _priority = 0;
  bool _builtInEnvironment = false;
  std::string _environmentScriptingDefine;
};

}  // namespace Tevo::Components::Build::Environment
