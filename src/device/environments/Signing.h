/*
 * Models how a build is signed as small values that are told apart by id alone. The lookups
 * inherited from `IdValue` search `All()` and return copies, and turn to `Fallback()` when nothing
 * fits, so an unknown id yields a default choice and not an error.
 */
#pragma once

#include "device/environments/IdValue.h"

namespace Tevo::Components::Build::Signing {

class AndroidSigning : public IdValue<AndroidSigning> {
 public:
  static void Describe(TypeBuilder<AndroidSigning>& type);
  // A further constant also needs an entry in `All()`, or `FromId` and `Index` will not find it.
  static const AndroidSigning Development, Upload;
  static std::span<const AndroidSigning> All();
  static AndroidSigning Fallback() { return Development; }

  AndroidSigning() = default;
  explicit AndroidSigning(std::string id) : IdValue(std::move(id)) {}
};

// Two values with the same id compare equal even if their team or profile differs.
class IOSSigning : public IdValue<IOSSigning> {
 public:
  static void Describe(TypeBuilder<IOSSigning>& type);
  static constexpr const char* AppleAccountTEVO = "TEVO";
  static constexpr const char* AppleAccountTEVO2 = "TEVO2";
  // Placeholders: no build of this game is signed.
  static constexpr const char* TeamIdTEVO = "TEVO000001";
  static constexpr const char* TeamIdTEVO2 = "TEVO000002";

  static const IOSSigning EnterpriseSigning, AdHocSigning, StoreSigning;
  static std::span<const IOSSigning> All();
  static IOSSigning Fallback() { return EnterpriseSigning; }

  IOSSigning() = default;
  IOSSigning(std::string id, std::string account, std::string teamId, std::string profile, std::string exportMethod);

  const std::string& Profile() const { return _profile; }
  const std::string& TeamId() const { return _teamId; }
  const std::string& Account() const { return _account; }
  const std::string& ExportMethod() const { return _exportMethod; }

 private:
  std::string _profile;
  std::string _teamId;
  std::string _account;
  std::string _exportMethod;
};

}  // namespace Tevo::Components::Build::Signing
