/*
 * Creates, describes and prints the settings under which a copy of the game is packaged. The three
 * factories go through BuiltInBuild, which supplies the shared names, and differ in id, priority,
 * define, signing and Android project export. The client environment is attached by shared pointer
 * and contributes its defines when there is one. In JSON it is stored as a key alone, so reading a
 * build environment back depends on the client being known already.
 */
#include "device/environments/BuildEnvironment.h"

#include "json/JsonAttributes.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Build::Environment {
namespace {

// Fills in what the built-in environments share: the default product name, one identifier for both
// platforms, an empty provisioning profile name and the built-in flag.
BuildEnvironment BuiltInBuild(const char* id, int priority, const char* define, BuildEnvironment::Client client,
                              const Signing::AndroidSigning& android, const Signing::IOSSigning& ios,
                              bool exportProject) {
  const char* identifier = BuildEnvironment::DefaultApplicationIdentifier;
  // The values are matched by position. Several neighbours are plain strings, so swapping two of
  // them still compiles; the iOS identifier comes before the Android one.
  return {id,
          std::move(client),
          android,
          ios,
          BuildEnvironment::DefaultProductName,
          identifier,
          identifier,
          "",
          exportProject,
          priority,
          define,
          true};
}

}  // namespace

void BuildEnvironment::Describe(TypeBuilder<BuildEnvironment>& type) {
  using Json::SerializedAs;
  type.Base<BaseEnvironment>();
  // Writes the id of the client, not its content. The reader must therefore use a JSON context in
  // which that client was already read.
  type.Field("_clientEnvironment", &BuildEnvironment::_clientEnvironment, Json::JsonSerializeKeyOnly{},
             SerializedAs{"clientEnvironment"});
  type.Field("_androidSigning", &BuildEnvironment::_androidSigning, SerializedAs{"androidSigning"});
  type.Field("_iosSigning", &BuildEnvironment::_iosSigning, SerializedAs{"iosSigning"});
  type.Field("_exportAndroidStudioProject", &BuildEnvironment::_exportAndroidStudioProject,
             SerializedAs{"exportAndroidStudioProject"});
  type.Field("_androidApplicationIdentifier", &BuildEnvironment::_androidApplicationIdentifier,
             SerializedAs{"androidApplicationIdentifier"});
  type.Field("_iosApplicationIdentifier", &BuildEnvironment::_iosApplicationIdentifier,
             SerializedAs{"iosApplicationIdentifier"});
  type.Field("_iosProvisioningProfileName", &BuildEnvironment::_iosProvisioningProfileName,
             SerializedAs{"iosProvisioningProfileName"});
  type.Field("_productName", &BuildEnvironment::_productName, SerializedAs{"productName"});
}

// Has the lowest built-in priority, 10, and carries the default build id. It shares the Android
// development signing with the ad hoc environment.
BuildEnvironment BuildEnvironment::CreateEnterpriseEnvironment(Client client) {
  return BuiltInBuild(BuildEnvironmentIdDefault, 10, "BUILD_ENTERPRISE", std::move(client),
                      Signing::AndroidSigning::Development, Signing::IOSSigning::EnterpriseSigning, false);
}

BuildEnvironment BuildEnvironment::CreateAdHocEnvironment(Client client) {
  return BuiltInBuild("adhoc", 20, "BUILD_ADHOC", std::move(client), Signing::AndroidSigning::Development,
                      Signing::IOSSigning::AdHocSigning, false);
}

// The one built-in environment that exports an Android Studio project and signs Android with the
// upload choice.
BuildEnvironment BuildEnvironment::CreateStoreEnvironment(Client client) {
  return BuiltInBuild("store", 30, "BUILD_STORE", std::move(client), Signing::AndroidSigning::Upload,
                      Signing::IOSSigning::StoreSigning, true);
}

// The identifiers arrive with iOS first, while the fields are declared with Android first; the
// names, not the order, tie them together here.
BuildEnvironment::BuildEnvironment(std::string id, Client client, Signing::AndroidSigning androidSigning,
                                   Signing::IOSSigning iosSigning, std::string productName,
                                   std::string iosApplicationIdentifier, std::string androidApplicationIdentifier,
                                   std::string provisioningProfileName, bool exportProject, int priority,
                                   std::string define, bool builtIn)
    : BaseEnvironment(std::move(id), priority, std::move(define), builtIn),
      _clientEnvironment(std::move(client)),
      _androidSigning(std::move(androidSigning)),
      _iosSigning(std::move(iosSigning)),
      _exportAndroidStudioProject(exportProject),
      _androidApplicationIdentifier(std::move(androidApplicationIdentifier)),
      _iosApplicationIdentifier(std::move(iosApplicationIdentifier)),
      _iosProvisioningProfileName(std::move(provisioningProfileName)),
      _productName(std::move(productName)) {}

std::vector<std::string> BuildEnvironment::AllScriptingDefines() const {
  std::vector<std::string> defines;
  // A default-constructed environment has no client; the result is then just its own define.
  if (_clientEnvironment) defines = _clientEnvironment->AllScriptingDefines();
  // Put in front of the client's defines: a store build with the release client gives BUILD_STORE,
  // CLIENT_RELEASE.
  defines.insert(defines.begin(), EnvironmentScriptingDefine());
  return defines;
}

// Lists the settings for people to read. The application id shown is the Android one, because
// ApplicationIdentifier returns that, and a missing client appears as an empty id. The arguments
// must stay in the order of the numbered placeholders.
std::string BuildEnvironment::ToString() const {
  return Format(
      "Id: {0}\nProduct Name: {1}\nApplication Id: {2}\nIOS Provisioning Profile Name: {3}\n"
      "Environment Scripting Define: {4}\nPriority: {5}\nClient Environment Id: {6}\nAndroid Distribution: {7}\n"
      "Export Android Studio Project: {8}\niOS Signing: {9}\n",
      Id(), _productName, ApplicationIdentifier(), _iosProvisioningProfileName, EnvironmentScriptingDefine(),
      Priority(), _clientEnvironment ? _clientEnvironment->Id() : std::string(), _androidSigning.Id(),
      _exportAndroidStudioProject, _iosSigning.Id());
}

}  // namespace Tevo::Components::Build::Environment
