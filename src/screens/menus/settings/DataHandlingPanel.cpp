/*
 * Fills the age gate's notice with two links when the panel is enabled, and reports what the
 * player does with it. HandleEnable puts the links into the text and listens for clicks until
 * HandleDisable drops the subscription. A click and the confirm operation both end in
 * SendDataHandlingEvent, which reuses one event object. A click also opens the page.
 */
#include "screens/menus/settings/DataHandlingPanel.h"

#include "analytics/AnalyticsWrapper.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "reporting/events/SendFTUEStepEvent.h"
#include "screens/menus/settings/SitePages.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void DataHandlingPanel::Describe(TypeBuilder<DataHandlingPanel>& type) {
  type.Base<Component>();
  type.Field("_dataHandlingText", &DataHandlingPanel::_dataHandlingText, UI::Required());
  // Not marked as required, since the header gives it a starting value of {0, 0, 1, 1}.
  type.Field("_linkColor", &DataHandlingPanel::_linkColor);
  type.Field("_clickLink", &DataHandlingPanel::_clickLink, UI::Required());
  type.Field("_dataHandlingEvent", &DataHandlingPanel::_dataHandlingEvent, UI::Required());
  type.Operation("SendDataHandlingConfirmEvent", &DataHandlingPanel::SendDataHandlingConfirmEvent);
}

void DataHandlingPanel::HandleEnable() {
  const std::string terms = SitePages::Link(SitePages::TermsOfService(), "ui.settings.termsOfUse", _linkColor);
  const std::string policy = SitePages::Link(SitePages::PrivacyPolicy(), "ui.settings.privacyPolicy", _linkColor);
  _dataHandlingText->SetText(Localization::Instance().FormatString("ui.ageGate.dataHandling", terms, policy));
  // emplace destroys an earlier set of subscriptions before it makes the new one, so the panel
  // holds one set at a time.
  _clickLink->OnLinkClicked.Add(&_whileEnabled.emplace(), this, &DataHandlingPanel::HandleOnLinkClicked);
  // The step event is optional: a panel without that component on its object just skips it.
  if (const auto step = GetComponent<Analytics::SendFTUEStepEvent>()) step->SendAnalyticsEvent();
}

// The link carries the page's address, so comparing addresses tells which one was clicked.
// Whatever is not the terms page counts as the privacy policy, so a third link would need a case
// of its own.
void DataHandlingPanel::HandleOnLinkClicked(const std::string& url) {
  using Analytics::DataHandlingEvent;
  SendDataHandlingEvent(url == SitePages::TermsOfService() ? DataHandlingEvent::TermsOfUse
                                                           : DataHandlingEvent::PrivacyPolicy);
  SitePages::Open(url);
}

// Overwrites Action on the shared event, so it must be set before each LogEvent or the previous
// action would be reported again.
void DataHandlingPanel::SendDataHandlingEvent(const char* action) {
  _dataHandlingEvent->Action = action;
  Analytics::AnalyticsWrapper::LogEvent(*_dataHandlingEvent);
}

}  // namespace Tevo::Vaskor
