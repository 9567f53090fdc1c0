/*
 * Creates, describes and prints the settings of the client side of a build. The built-in factories
 * use the short constructor, so they set just the id, priority, define and built-in flag, and
 * leave the other options at the defaults in the class. The full constructor sets every option.
 * AllScriptingDefines puts the environment's own define before the additional ones, and a build
 * environment later puts its define before these.
 */
#include "device/environments/ClientEnvironment.h"

#include "json/JsonAttributes.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Build::Environment {

void ClientEnvironment::Describe(TypeBuilder<ClientEnvironment>& type) {
  using Json::SerializedAs;
  // Brings in the id, priority, define and built-in flag, so they are not registered again below.
  type.Base<BaseEnvironment>();
  type.Field("_iOSArchitecture", &ClientEnvironment::_iOSArchitecture, SerializedAs{"iOSArchitecture"});
  type.Field("_scriptingImplementation", &ClientEnvironment::_scriptingImplementation,
             SerializedAs{"scriptingImplementation"});
  type.Field("_showDebugOptions", &ClientEnvironment::_showDebugOptions, SerializedAs{"showDebugOptions"});
  type.Field("_scriptDebugging", &ClientEnvironment::_scriptDebugging, SerializedAs{"scriptDebugging"});
  type.Field("_developmentModeEnabled", &ClientEnvironment::_developmentModeEnabled,
             SerializedAs{"developmentModeEnabled"});
  type.Field("_compression", &ClientEnvironment::_compression, SerializedAs{"compression"});
  // Holds just the extra defines; the environment's own one is stored under a separate name by the
  // base.
  type.Field("_additionalScriptingDefines", &ClientEnvironment::_additionalScriptingDefines,
             SerializedAs{"additionalScriptingDefines"});
  type.Field("_androidMinification", &ClientEnvironment::_androidMinification, SerializedAs{"androidMinification"});
}

// Even here the debug options, script debugging and development mode stay off, because the short
// constructor does not touch them. Whoever needs them on must use the full constructor or the JSON
// file.
std::shared_ptr<ClientEnvironment> ClientEnvironment::CreateDevelopmentEnvironment() {
  return std::make_shared<ClientEnvironment>(ClientEnvironmentIdDefault, 10, "CLIENT_DEVELOPMENT", true);
}

std::shared_ptr<ClientEnvironment> ClientEnvironment::CreatePreReleaseEnvironment() {
  // The priority of 20 places it between development with 10 and release with 30.
  return std::make_shared<ClientEnvironment>("prerelease", 20, "CLIENT_PRERELEASE", true);
}

std::shared_ptr<ClientEnvironment> ClientEnvironment::CreateReleaseEnvironment() {
  return std::make_shared<ClientEnvironment>("release", 30, "CLIENT_RELEASE", true);
}

// Takes the define and the additional defines apart: the first goes to the base, the second stays
// in this class. The three flags in a row are all bool, so mixing up their order would still
// compile.
ClientEnvironment::ClientEnvironment(std::string id, iOSArchitecture architecture,
                                     ScriptingImplementationType scriptingImplementation, bool showDebugOptions,
                                     bool scriptDebugging, bool developmentMode, CompressionType compression,
                                     std::string define, std::vector<std::string> additionalDefines,
                                     AndroidMinificationType androidMinification, int priority, bool builtIn)
    : BaseEnvironment(std::move(id), priority, std::move(define), builtIn),
      _iOSArchitecture(architecture),
      _scriptingImplementation(std::move(scriptingImplementation)),
      _showDebugOptions(showDebugOptions),
      _scriptDebugging(scriptDebugging),
      _developmentModeEnabled(developmentMode),
      _compression(std::move(compression)),
      _additionalScriptingDefines(std::move(additionalDefines)),
      _androidMinification(std::move(androidMinification)) {}

std::vector<std::string> ClientEnvironment::AllScriptingDefines() const {
  // Works on a copy, so the insertion below leaves the field as it was and repeated calls give the
  // same list.
  std::vector<std::string> defines = _additionalScriptingDefines;
  // Comes first even when there are no additional defines: with A and B added, a release client
  // gives CLIENT_RELEASE, A, B.
  defines.insert(defines.begin(), EnvironmentScriptingDefine());
  return defines;
}

std::string ClientEnvironment::ToString() const {
  std::string text = Format(
      "Id: {0}\nEnvironment Scripting Define: {1}\nPriority: {2}\niOS Architecture: {3}\n"
      "Scripting Implementation: {4}\nShow Debug Options: {5}\nScript Debugging: {6}\nCompression: {7}\n"
      "Development Mode Enabled: {8}\nAndroid Minification: {9}\nAdditional Scripting Defines:\n",
      Id(), EnvironmentScriptingDefine(), Priority(), _iOSArchitecture, _scriptingImplementation.Id(),
      _showDebugOptions, _scriptDebugging, _compression.Id(), _developmentModeEnabled, _androidMinification.Id());
  // One indented line for each additional define. An empty list leaves the heading with nothing
  // under it; the environment's own define has its line further up.
  for (const std::string& define : _additionalScriptingDefines) text += Format("\t{0}\n", define);
  return text;
}

}  // namespace Tevo::Components::Build::Environment
