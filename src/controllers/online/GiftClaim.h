#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "account/records/ServiceResponse.h"
#include "meta/storage/YelkoLocalStorage.h"

namespace Tevo::Vaskor {

class BaseProfileMetaController;

/// The request for a mail's or a code's rewards, which stays open across lost answers and restarts. The backend pays
/// one claim only, but answers that one as often as it is sent.
class GiftClaim {
 public:
  static GiftClaim OfMail(YelkoLocalStorage& storage, const std::string& mailId);
  static GiftClaim OfCode(YelkoLocalStorage& storage, std::string_view code);
  /// There is no such gift, or another claim has had it.
  static bool IsRefusal(const ServiceResponse& response);

  bool IsOpen() const;
  /// The one to send; empty unless the claim is open.
  std::string Id() const;
  /// The player may have to choose between two saves. He does so first, and the gift goes into the one that he keeps.
  /// Gives the id, which is on the disk by then; empty when the disk refuses it. Then nothing may be sent, as the
  /// rewards could not be kept either.
  Task<std::string> Open(BaseProfileMetaController& profiles);
  /// Saves nothing: the claim must leave the disk with the same save that brings the rewards there.
  void Close();

 private:
  GiftClaim(YelkoLocalStorage& storage, std::string gift) : _storage(storage), _gift(std::move(gift)) {}

  YelkoLocalStorage& _storage;
  std::string _gift;
};

}  // namespace Tevo::Vaskor
