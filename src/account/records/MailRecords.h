#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "account/records/ServiceResponse.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor {

struct MailActor {
  static void Describe(TypeBuilder<MailActor>& type);

  std::string UID;
  std::string Name;
};

struct Mail {
  bool IsRead() const { return Read != DateTime(); }
  /// By the bytes of the ids. Null sorts first.
  int CompareTo(const Mail* other) const { return other ? ID.compare(other->ID) : 1; }
  static void Describe(TypeBuilder<Mail>& type);

  std::string ID;
  DateTime Sent;
  DateTime Read;
  MailActor Sender;
  MailActor Receiver;
  std::string Header;
  std::string Body;
  std::vector<Meta::Data::RewardItemData> Attachments;
};

struct MailRequest {
  static void Describe(TypeBuilder<MailRequest>& type);

  std::string ID;
};

struct MailClaimRequest {
  static void Describe(TypeBuilder<MailClaimRequest>& type);

  std::string ID;
  /// The backend repeats its answer for the id that it has paid.
  std::string ClaimId;
};

struct MailResponse : ServiceResponse {
  void OnAfterDeserialize();
  static void Describe(TypeBuilder<MailResponse>& type);

  std::optional<std::vector<std::shared_ptr<Mail>>> Mailbox;
};

struct MailClaimResponse : ServiceResponse {
  static void Describe(TypeBuilder<MailClaimResponse>& type);

  /// An empty list is a claim that succeeded; a missing one is not.
  std::optional<std::vector<Meta::Data::RewardItemData>> Attachments;
};

}  // namespace Tevo::Vaskor
