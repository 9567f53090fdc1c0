/*
 * Holds the identity, signing and export settings of one build and links it to the client
 * environment it is made for. A value comes from a built-in factory, from the full constructor or
 * from default construction followed by deserialization, and is read through const getters
 * afterwards. Copies share one client object, since only the pointer is copied. The define methods
 * combine the build's own switch with those of its client.
 */
#pragma once

#include "device/environments/ClientEnvironment.h"
#include "device/environments/Signing.h"

namespace Tevo::Components::Build::Environment {

/// How this copy of the game is handed out, under which name and signature.
class BuildEnvironment : public BaseEnvironment {
 public:
  using Client = std::shared_ptr<Environment::ClientEnvironment>;

  static void Describe(TypeBuilder<BuildEnvironment>& type);
  static constexpr const char* DefaultProductName = "TEVO Game";
  static constexpr const char* DefaultApplicationIdentifier = "com.tevogames.test";
  // Also the id that CreateEnterpriseEnvironment gives its result, so changing it renames that
  // environment.
  static constexpr const char* BuildEnvironmentIdDefault = "enterprise";

  static BuildEnvironment CreateEnterpriseEnvironment(Client client);
  static BuildEnvironment CreateAdHocEnvironment(Client client);
  static BuildEnvironment CreateStoreEnvironment(Client client);

  // Leaves the client null and the id empty, while the product name and both identifiers take the
  // defaults below.
  BuildEnvironment() = default;
  BuildEnvironment(std::string id, Client client, Signing::AndroidSigning androidSigning,
                   Signing::IOSSigning iosSigning, std::string productName, std::string iosApplicationIdentifier,
                   std::string androidApplicationIdentifier, std::string provisioningProfileName, bool exportProject,
                   int priority, std::string define, bool builtIn);

  // Null unless a client was given or read, so check it before use. Inside this class the method
  // hides the type of the same name, hence the namespace in the alias above.
  const Client& ClientEnvironment() const { return _clientEnvironment; }
  const Signing::AndroidSigning& AndroidSigning() const { return _androidSigning; }
  const Signing::IOSSigning& IOSSigning() const { return _iosSigning; }
  bool ExportAndroidStudioProject() const { return _exportAndroidStudioProject; }
  const std::string& AndroidApplicationIdentifier() const { return _androidApplicationIdentifier; }
  const std::string& IOSApplicationIdentifier() const { return _iosApplicationIdentifier; }
  // Returns the Android identifier on every platform. For the built-in environments the iOS one is
  // equal, but other environments may set them apart.
  const std::string& ApplicationIdentifier() const { return _androidApplicationIdentifier; }
  const std::string& IOSProvisioningProfileName() const { return _iosProvisioningProfileName; }
  const std::string& ProductName() const { return _productName; }

  /// Its own define, then those of the client environment.
  std::vector<std::string> AllScriptingDefines() const;
  // Joined by commas without spaces, such as BUILD_ADHOC,CLIENT_PRERELEASE.
  std::string ScriptingDefineString() const { return Join(",", AllScriptingDefines()); }
  std::string ToString() const;

 private:
  Client _clientEnvironment;
  Signing::AndroidSigning _androidSigning;
  Signing::IOSSigning _iosSigning;
  bool _exportAndroidStudioProject = false;
  // Both identifiers start with the same default, which holds when the full constructor is not
  // used.
  std::string _androidApplicationIdentifier = DefaultApplicationIdentifier;
  std::string _iosApplicationIdentifier = DefaultApplicationIdentifier;
  std::string _iosProvisioningProfileName;
  std::string _productName = DefaultProductName;
};

}  // namespace Tevo::Components::Build::Environment
