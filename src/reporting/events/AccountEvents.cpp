#include "reporting/events/AccountEvents.h"

#include "account/records/MailRecords.h"
#include "analytics/AnalyticsHelper.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::Analytics {

Parameters AccountCreatedEvent::GetEventParameters() { return {{"user_id", UserID}}; }

Parameters AgeGateEvent::GetEventParameters() { return {{"age", Age}}; }

Parameters DataConsentEvent::GetEventParameters() { return {{"outcome", Outcome}}; }

Parameters DataHandlingEvent::GetEventParameters() { return {{"action", Action}}; }

Parameters CloudSaveEvent::GetEventParameters() {
  constexpr const char* descriptions[] = {"no_description", "first_cloud_save", "automatic_restore",
                                          "keep_current_progress", "restore_saved_game"};
  return {{"action", descriptions[static_cast<int>(Action)]}, {"outcome", int{Outcome}}};
}

Parameters SaveGameTransferEvent::GetEventParameters() {
  return {{"transfer", IsCloudTransfer ? "Cloud" : "Local"}, {"status", TextOf(Status)}};
}

Parameters SocialProviderLinkEvent::GetEventParameters() {
  return {{"social_provider", TextOf(SocialProvider)}, {"status", Status}};
}

Parameters MailReadEvent::GetEventParameters() {
  return {{"mail_id", Mail->ID}, {"header", Mail->Header}, {"has_attachment", int{!Mail->Attachments.empty()}}};
}

Parameters PromoCodeRedeemedEvent::GetEventParameters() { return {{"promocode", PromoCode}}; }

}  // namespace Tevo::Vaskor::Analytics
