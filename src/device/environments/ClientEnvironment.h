/*
 * Holds the options that set one client audience apart from another, on top of the shared id,
 * priority and define. Objects come from the built-in factories, from one of two constructors or
 * from deserialization into a default-constructed one. The factories return shared pointers
 * because build environments refer to a client rather than contain it. The class has no setters,
 * so the options are read through const getters.
 */
#pragma once

#include <memory>
#include <vector>

#include "device/environments/BaseEnvironment.h"
#include "device/environments/BuildOptions.h"

namespace Tevo::Components::Build::Environment {

/// Whom this copy of the game is for: developers, testers or players. The game itself reads only `ShowDebugOptions`.
class ClientEnvironment : public BaseEnvironment {
 public:
  static void Describe(TypeBuilder<ClientEnvironment>& type);
  // The id of the development client, which CreateDevelopmentEnvironment passes on.
  static constexpr const char* ClientEnvironmentIdDefault = "development";

  static std::shared_ptr<ClientEnvironment> CreateDevelopmentEnvironment();
  static std::shared_ptr<ClientEnvironment> CreatePreReleaseEnvironment();
  static std::shared_ptr<ClientEnvironment> CreateReleaseEnvironment();

  ClientEnvironment() = default;
  // For environments that keep the default options: everything declared in this class takes its
  // initializer below. Built-in status must be asked for, as it is false by default.
  ClientEnvironment(std::string id, int priority, std::string define, bool builtIn = false)
      : BaseEnvironment(std::move(id), priority, std::move(define), builtIn) {}
  // Sets every option and has no default arguments, so the caller must also state the priority and
  // whether the environment is built in.
  ClientEnvironment(std::string id, iOSArchitecture architecture, ScriptingImplementationType scriptingImplementation,
                    bool showDebugOptions, bool scriptDebugging, bool developmentMode, CompressionType compression,
                    std::string define, std::vector<std::string> additionalDefines,
                    AndroidMinificationType androidMinification, int priority, bool builtIn);

  iOSArchitecture IOSArchitecture() const { return _iOSArchitecture; }
  const ScriptingImplementationType& ScriptingImplementation() const { return _scriptingImplementation; }
  // False unless the full constructor or the JSON data turns it on, whichever built-in client is
  // used.
  bool ShowDebugOptions() const { return _showDebugOptions; }
  bool ScriptDebugging() const { return _scriptDebugging; }
  bool DevelopmentModeEnabled() const { return _developmentModeEnabled; }
  const CompressionType& Compression() const { return _compression; }
  // Leaves out the environment's own define; use AllScriptingDefines for the complete list.
  const std::vector<std::string>& AdditionalScriptingDefines() const { return _additionalScriptingDefines; }
  const AndroidMinificationType& AndroidMinification() const { return _androidMinification; }

  /// Its own define, then the additional ones.
  std::vector<std::string> AllScriptingDefines() const;
  std::string ToString() const;

 private:
  iOSArchitecture _iOSArchitecture = iOSArchitecture::Universal;
  // This and the two other option defaults copy constants defined in another source file, so no
  // client environment should be constructed before those are initialized.
  ScriptingImplementationType _scriptingImplementation = ScriptingImplementationType::AheadOfTime;
  bool _showDebugOptions = false;
  bool _scriptDebugging = false;
  bool _developmentModeEnabled = false;
  CompressionType _compression = CompressionType::Default;
  std::vector<std::string> _additionalScriptingDefines;
  AndroidMinificationType _androidMinification = AndroidMinificationType::None;
};

}  // namespace Tevo::Components::Build::Environment
