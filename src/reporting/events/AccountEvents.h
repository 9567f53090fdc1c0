/*
 * Each event pairs a fixed name with an override that lists its parameters, and its public fields
 * are the inputs. A sender sets those fields and then logs the event. The fields keep their values
 * between sends, so one that is not set again goes out with its earlier value.
 */
#pragma once

#include <memory>
#include <string>

#include "analytics/AnalyticsEvent.h"
#include "meta/SocialProviderID.h"
#include "reporting/fwd.h"

// The events of the player's account, saves and personal data.
namespace Tevo::Vaskor::Analytics {

class AccountCreatedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "account_created"; }
  Parameters GetEventParameters() override;

  std::string UserID;
};

class AgeGateEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "age_gate"; }
  Parameters GetEventParameters() override;

  int Age = 0;
};

class DataConsentEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "data_consent"; }
  Parameters GetEventParameters() override;

  /// "Given", "Refused" or "NotAsked".
  std::string Outcome;
};

class DataHandlingEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "data_handling"; }
  Parameters GetEventParameters() override;

  // Texts meant for `Action`, which is a plain string and accepts other values too.
  static constexpr const char* TermsOfUse = "TermsOfUse";
  static constexpr const char* PrivacyPolicy = "PrivacyPolicy";
  static constexpr const char* Confirm = "Confirm";

  std::string Action;
};

class CloudSaveEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "cloud_save"; }
  Parameters GetEventParameters() override;

  // The numeric values index the description table in GetEventParameters, so inserting or
  // reordering an action means changing that table as well.
  enum class CloudSaveAction { None, FirstSave, AutoRestore, KeepProgress, RestoreProgress };

  CloudSaveAction Action = CloudSaveAction::None;
  bool Outcome = false;
};

class SaveGameTransferEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "save_game_transfer"; }
  Parameters GetEventParameters() override;

  enum class TransferStatus { None, Requested, Failed, Successful };

  // Chooses between the texts "Cloud" and "Local"; left alone, the event says "Local".
  bool IsCloudTransfer = false;
  TransferStatus Status = TransferStatus::None;
};

class SocialProviderLinkEvent : public AnalyticsEvent {
 public:
  // The same name is used for linking, unlinking and a failed link; `Status` tells them apart.
  std::string_view EventName() const override { return "social_link_requested"; }
  Parameters GetEventParameters() override;

  static constexpr const char* AccountLinkedStatusDescription = "account_linked";
  static constexpr const char* AccountUnlinkedStatusDescription = "account_unlinked";
  static constexpr const char* LinkFailedStatusDescription = "linking_failed";

  SocialProviderID SocialProvider{};
  std::string Status;
};

class MailReadEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "mail_read"; }
  Parameters GetEventParameters() override;

  // Qualified with its namespace because the field has the same name as its type. It has to be set
  // before the parameters are asked for.
  std::shared_ptr<const Vaskor::Mail> Mail;
};

class PromoCodeRedeemedEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "promocode_redeemed"; }
  Parameters GetEventParameters() override;

  std::string PromoCode;
};

}  // namespace Tevo::Vaskor::Analytics
