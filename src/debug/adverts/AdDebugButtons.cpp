/*
 * Runs the advert testers' buttons: some show a text and pass it on, others flip switches kept by
 * AdManager's debug handler. The text buttons call Show when they start, and a click works on the
 * text stored there. The toggles keep no state: Clicked reads the switch, sets the opposite and
 * redraws, while subclasses supply the read and the write.
 */
#include "debug/adverts/AdDebugButtons.h"

#include "ads/AdManager.h"
#include "core/channels/EventChannel.h"
#include "device/ClipboardExtensions.h"
#include "net/ServerSettings.h"
#include "platform/console/Console.h"
#include "platform/device/Device.h"
#include "platform/network/HttpClient.h"
#include "platform/rendering/Sprite.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

using Components::Ads::Data::AdAdapter;

void DeveloperEchoButton::Describe(TypeBuilder<DeveloperEchoButton>& type) {
  type.Base<TevoButton>();
  type.Field("_label", &DeveloperEchoButton::_label, UI::Required());
  type.Field("_showDropdownEvent", &DeveloperEchoButton::_showDropdownEvent, UI::Required());
}

void DeveloperEchoButton::Show(const std::string& caption, const std::string& text) {
  // Kept without the caption, so that a click passes on the bare text. With the caption
  // "GAID/IDFA: " and the text "abc", the label reads "GAID/IDFA: abc" and the clipboard gets
  // "abc".
  _text = text;
  _label->SetText(caption + text);
}

void DeveloperEchoButton::Clicked() {
  TevoButton::Clicked();
  Components::Ads::Utility::ClipboardExtensions::CopyToClipboard(_text);
  _showDropdownEvent->Raise(Format("Copied {0} to clipboard.", _subject));
  const std::string address = ServerSettings::Read().DeveloperEchoUrl;
  if (!address.empty()) Start(this, DeveloperEchoRequest(address));
}

// The address is taken by value so that the coroutine owns it. A reference to the local in Clicked
// would dangle once that method had returned.
Task<> DeveloperEchoButton::DeveloperEchoRequest(std::string address) {
  Dictionary<std::string, std::string> fields;
  fields["content"] = _text;
  const HttpCall call = HttpClient().Send(HttpRequest::Post(address, HttpBody::Form(fields)));
  const HttpResponse response = co_await call;
  // Only success is announced in the dropdown; a failure goes to the console. If HasFailed() is
  // false, the status is logged instead, for example "HTTP 404 Not Found".
  if (response.IsSuccess())
    _showDropdownEvent->Raise(Format("{0} sent to the developers.", _subject));
  else
    Console::WriteError(
        "{0}", response.HasFailed() ? response.FailureText : Format("HTTP {0} {1}", response.Status, response.Reason));
}

void AdIdentifierButton::HandleStart() {
  // Stays on the label until the callback brings the ID. A click before that copies this
  // placeholder.
  ShowId("<unknown>");
  Device::RequestAdvertisingId(Action<std::string>(this, &AdIdentifierButton::ShowId));
}

void AdUserDataButton::HandleStart() {
  // The user data can be null. The message then becomes the button's text, and is also what a
  // click copies.
  const auto* user = AdManager::Instance().Debug().GetUserData();
  Show("", user ? user->ToString() : "Adverts have not been started.");
}

void AdDebugToggle::Describe(TypeBuilder<AdDebugToggle>& type) {
  type.Base<TevoButton>();
  type.Field("_toggleImage", &AdDebugToggle::_toggleImage, UI::Required());
  type.Field("_enableSprite", &AdDebugToggle::_enableSprite, UI::Required());
  type.Field("_disableSprite", &AdDebugToggle::_disableSprite, UI::Required());
}

void AdDebugToggle::Clicked() {
  TevoButton::Clicked();
  SetIsToggleActive(!IsToggleActive());
  // Reads the switch again instead of using the value just set, so the sprite shows what the
  // handler really holds.
  Refresh();
}

void AdDebugToggle::Refresh() { _toggleImage->SetSprite(IsToggleActive() ? _enableSprite : _disableSprite); }

void AdAdapterToggle::Describe(TypeBuilder<AdAdapterToggle>& type) {
  type.Base<AdDebugToggle>();
  type.Field("_adapter", &AdAdapterToggle::_adapter);
}

void AdAdapterToggle::HandleStart() {
  AdDebugToggle::HandleStart();
  // Needed because another toggle can change this one's state: forcing one network releases the
  // one forced before. The base call above has already drawn the first state.
  AdManager::Instance().Debug().SubToOnAdapterSegmentChanged({this, &AdAdapterToggle::Refresh});
}

bool AdAdapterToggle::IsToggleActive() const {
  return AdManager::Instance().Debug().IsAdapterSegmentEnabled(AdAdapter::AdapterWithUserKey(_adapter));
}

void AdAdapterToggle::SetIsToggleActive(bool isActive) {
  auto& switches = AdManager::Instance().Debug();
  // Only enabling names an adapter. Since one network at most is forced at a time, disabling has
  // just that one to release.
  if (isActive)
    switches.EnableAdapterSegment(AdAdapter::AdapterWithUserKey(_adapter));
  else
    switches.DisableAdapterSegment();
}

bool InterstitialEnableToggle::IsToggleActive() const { return AdManager::Instance().Debug().InterstitialsEnabled(); }

void InterstitialEnableToggle::SetIsToggleActive(bool isActive) {
  AdManager::Instance().Debug().SetInterstitialsEnabled(isActive);
}

bool PlainAdvertToggle::IsToggleActive() const { return AdManager::Instance().Debug().ShowsPlainAdverts(); }

void PlainAdvertToggle::SetIsToggleActive(bool isActive) {
  AdManager::Instance().Debug().SetShowsPlainAdverts(isActive);
}

}  // namespace Tevo::Vaskor
