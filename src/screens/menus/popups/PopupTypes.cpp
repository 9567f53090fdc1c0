/*
 * Registers the popup types, so a new one has to be added to a list here along with its header.
 * Bases stand before the classes derived from them: StepReportingSlice, then FTUEPopupBase, then
 * FTUECharacterPopup with its three popups. Keep to that when adding.
 */
#include "screens/menus/popups/PopupTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/popups/FTUEPopupItem.h"
#include "screens/menus/popups/FTUEPopupNotification.h"
#include "screens/menus/popups/FTUEPopups.h"
#include "screens/menus/popups/PopupCharacter.h"
#include "screens/menus/popups/PromoCodesSlice.h"
#include "screens/menus/popups/RateVaskorDantrelSlice.h"
#include "screens/menus/popups/StoreSettings.h"
#include "screens/menus/popups/UpdateTheAppSlice.h"

namespace Tevo::Vaskor {

void RegisterPopupTypes() {
  RegisterAll<PopupCharacter, StepReportingSlice, FTUEPopupItem, FTUEPopupNotification>();
  RegisterAll<FTUEPopupBase, FTUECloudSave, FTUEConnectFBCollectRaptorio, FTUETokenBox>();
  RegisterAll<FTUECharacterPopup, FTUEFacebook, FTUEMissionsSlice, FTUEHoverboardSlice>();
  RegisterAll<StoreSettings, RateVaskorDantrelSlice, UpdateTheAppSlice, PromoCodesSlice>();
}

}  // namespace Tevo::Vaskor
