/*
 * Fills the panel on which the player connects Facebook. Initialize hooks the link handler, and
 * PrepareShow then brings the connect widget, the offline note and the terms text up to date
 * before the panel appears.
 */
#include "screens/menus/cloudsave/FacebookConnectSlice.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"
#include "screens/menus/settings/SitePages.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void FacebookConnectSlice::Describe(TypeBuilder<FacebookConnectSlice>& type) {
  type.Base<Slice>();
  type.Field("_connectFacebookWidget", &FacebookConnectSlice::_connectFacebookWidget, UI::Required());
  type.Field("_termsOfServiceText", &FacebookConnectSlice::_termsOfServiceText, UI::Required());
  type.Field("_linkColor", &FacebookConnectSlice::_linkColor);
  type.Field("_clickLink", &FacebookConnectSlice::_clickLink, UI::Required());
  type.Field("_offlineNote", &FacebookConnectSlice::_offlineNote, UI::Required());
  type.Operation("Close", &FacebookConnectSlice::Close);
}

void FacebookConnectSlice::Initialize() {
  Slice::Initialize();
  // Added here and not in PrepareShow, where each further showing would add the handler once more.
  _clickLink->OnLinkClicked.Add(&SitePages::Open);
}

void FacebookConnectSlice::PrepareShow() {
  Slice::PrepareShow();
  // Refreshed first, because the next line reads the widget's status to decide whether the offline
  // note shows.
  _connectFacebookWidget->RefreshState();
  _offlineNote->SetActive(_connectFacebookWidget->ConnectionStatus() == SocialConnectionStatus::NotAvailable);
  // Built at each showing, with the links in _linkColor.
  _termsOfServiceText->SetText(Localization::Instance().FormatString("ui.facebookPrompt.termsOfServicePrompt",
                                                                     SitePages::TermsOfServicePrompt(_linkColor)));
}

void FacebookConnectSlice::Close() { UI::CloseWhenReady(*this); }

}  // namespace Tevo::Vaskor
