/*
 * Turns the fields of the account events into keyed parameters. The sender fills the fields first,
 * and each method reads them as they stand at the call.
 */
#include "reporting/events/AccountEvents.h"

#include "account/records/MailRecords.h"
#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsParameter.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::Analytics {

Parameters AccountCreatedEvent::GetEventParameters() { return {{Key::UserID, UserID}}; }

Parameters AgeGateEvent::GetEventParameters() { return {{Key::Age, Age}}; }

Parameters DataConsentEvent::GetEventParameters() { return {{Key::Outcome, Outcome}}; }

Parameters DataHandlingEvent::GetEventParameters() { return {{Key::Action, Action}}; }

Parameters CloudSaveEvent::GetEventParameters() {
  // The action is the index into this table, so the order has to follow CloudSaveAction:
  // AutoRestore is 2 and gives "automatic_restore". A new action needs its text at the same
  // position.
  constexpr const char* descriptions[] = {"no_description", "first_cloud_save", "automatic_restore",
                                          "keep_current_progress", "restore_saved_game"};
  return {{Key::Action, descriptions[static_cast<int>(Action)]}, {Key::Outcome, int{Outcome}}};
}

Parameters SaveGameTransferEvent::GetEventParameters() {
  return {{Key::Transfer, IsCloudTransfer ? "Cloud" : "Local"}, {Key::Status, TextOf(Status)}};
}

Parameters SocialProviderLinkEvent::GetEventParameters() {
  return {{Key::SocialProvider, TextOf(SocialProvider)}, {Key::Status, Status}};
}

// `Mail` must be set, as it is followed without a check. HasAttachment is 1 or 0.
Parameters MailReadEvent::GetEventParameters() {
  return {{Key::MailID, Mail->ID}, {Key::Header, Mail->Header}, {Key::HasAttachment, int{!Mail->Attachments.empty()}}};
}

Parameters PromoCodeRedeemedEvent::GetEventParameters() { return {{Key::PromoCode, PromoCode}}; }

}  // namespace Tevo::Vaskor::Analytics
