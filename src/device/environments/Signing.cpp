/*
 * Defines the fixed signing choices for the two mobile platforms and the tables through which
 * `IdValue` looks them up. Each constant is built once at namespace scope, and `All()` copies them
 * into its own array on its first call, so that call must come after the constants here have been
 * constructed.
 */
#include "device/environments/Signing.h"

#include "json/JsonAttributes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Build::Signing {

using Json::SerializedAs;

const AndroidSigning AndroidSigning::Development("development");
const AndroidSigning AndroidSigning::Upload("upload");

void AndroidSigning::Describe(TypeBuilder<AndroidSigning>& type) {
  type.Field("_id", &AndroidSigning::_id, SerializedAs{"id"});
}

std::span<const AndroidSigning> AndroidSigning::All() {
  // The order is the index: `FromIndex(1)` gives `Upload`, and `Index()` of that value gives 1.
  static const AndroidSigning all[] = {Development, Upload};
  return all;
}

const IOSSigning IOSSigning::EnterpriseSigning("enterprise", AppleAccountTEVO2, TeamIdTEVO2, "enterprise",
                                               "enterprise");
const IOSSigning IOSSigning::AdHocSigning("adhoc", AppleAccountTEVO, TeamIdTEVO, "adhoc", "ad-hoc");
const IOSSigning IOSSigning::StoreSigning("store", AppleAccountTEVO, TeamIdTEVO, "store", "app-store");

// All five parameters are strings, so swapped arguments still compile; the order here, account
// before team and profile, is not that of the members.
IOSSigning::IOSSigning(std::string id, std::string account, std::string teamId, std::string profile,
                       std::string exportMethod)
    : IdValue(std::move(id)),
      _profile(std::move(profile)),
      _teamId(std::move(teamId)),
      _account(std::move(account)),
      _exportMethod(std::move(exportMethod)) {}

void IOSSigning::Describe(TypeBuilder<IOSSigning>& type) {
  type.Field("_id", &IOSSigning::_id, SerializedAs{"id"});
  type.Field("_profile", &IOSSigning::_profile, SerializedAs{"profile"});
  type.Field("_teamId", &IOSSigning::_teamId, SerializedAs{"teamId"});
  type.Field("_account", &IOSSigning::_account, SerializedAs{"account"});
  type.Field("_exportMethod", &IOSSigning::_exportMethod, SerializedAs{"exportMethod"});
}

std::span<const IOSSigning> IOSSigning::All() {
  static const IOSSigning all[] = {EnterpriseSigning, AdHocSigning, StoreSigning};
  return all;
}

}  // namespace Tevo::Components::Build::Signing
