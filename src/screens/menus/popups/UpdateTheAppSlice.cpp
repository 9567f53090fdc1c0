/*
 * Prompts the player to update, with a store button and a close button that can each be hidden.
 * PrepareShow sets both up from the settings and the navigation context. The close button also
 * decides whether the back key works, because both ways out run through Close.
 */
#include "screens/menus/popups/UpdateTheAppSlice.h"

#include "controllers/Hub.h"
#include "core/channels/EventChannel.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/popups/PopupCharacter.h"
#include "screens/menus/popups/StoreSettings.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"

namespace Tevo::Vaskor {

void UpdateTheAppSlice::Describe(TypeBuilder<UpdateTheAppSlice>& type) {
  type.Base<Slice>();
  type.Field("_storeButton", &UpdateTheAppSlice::_storeButton, UI::Required());
  type.Field("_genericDropdownShow", &UpdateTheAppSlice::_genericDropdownShow, UI::Required());
  type.Field("_character", &UpdateTheAppSlice::_character, UI::Required());
  type.Field("_closeButton", &UpdateTheAppSlice::_closeButton, UI::Required());
  type.Field("_backButtonEvent", &UpdateTheAppSlice::_backButtonEvent, UI::Required());
  type.Operation("ButtonAction", &UpdateTheAppSlice::ButtonAction);
  type.Operation("RecordViewSeen", &UpdateTheAppSlice::RecordViewSeen);
  type.Operation("Close", &UpdateTheAppSlice::Close);
}

void UpdateTheAppSlice::PrepareShow() {
  Slice::PrepareShow();
  // Without this info the close button keeps the state it already has.
  if (const auto info = NavigationContext()->TryGet<UpdateAppViewInfo>())
    _closeButton->SetActive(info->ShowCloseButton);
  _storeButton->SetActive(!StoreSettings::Read().PageUrl().empty());
  _character->Request(DexlinId, WhileShown());
  _backButtonEvent->AddListener(WhileShown(), this, &UpdateTheAppSlice::Close);
}

// The temporary settings live until OpenPage returns, so the address stays valid during the call.
// The popup stays open whether or not the page opens.
void UpdateTheAppSlice::ButtonAction() { OpenPage(StoreSettings::Read().PageUrl(), *_genericDropdownShow); }

void UpdateTheAppSlice::RecordViewSeen() {
  Hub::Profile()->UpdateViewLastSeen = Clock::UtcNow();
  GameStateManager::Instance().SaveProfileLocally(false);
}

void UpdateTheAppSlice::Close() {
  // A hidden close button blocks the back key as well. The check for being in front keeps a back
  // press meant for a view above from closing this one.
  if (_closeButton->IsActiveSelf() && UI::IsInFront(*this)) UI::CloseWhenReady(*this);
}

}  // namespace Tevo::Vaskor
