/*
 * Makes the components of the settings screens known to the type system, in one call. It registers
 * the visibility enum first and then the component classes in three groups.
 */
#include "screens/menus/settings/SettingsTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/settings/ChangeLanguageSlice.h"
#include "screens/menus/settings/ChangeTopRunCountrySlice.h"
#include "screens/menus/settings/DataConsentSensitiveUIElement.h"
#include "screens/menus/settings/DataHandlingPanel.h"
#include "screens/menus/settings/DisableSettingItemDuringRun.h"
#include "screens/menus/settings/MyDataPopup.h"
#include "screens/menus/settings/SettingsButtonWidget.h"
#include "screens/menus/settings/SettingsSlice.h"
#include "screens/menus/settings/TopRunCountryButtonWidget.h"

namespace Tevo::Vaskor {

void RegisterSettingsTypes() {
  using Visibility = DataConsentSensitiveUIElement::VisibilityType;
  // Each value is paired with its name by hand, so a new or renamed enumerator has to be changed
  // here as well.
  RegisterEnum<Visibility>({{"Default", Visibility::Default},
                            {"OnlyOnReduced", Visibility::OnlyOnReduced},
                            {"OnlyOnFull", Visibility::OnlyOnFull},
                            {"OnlyOnReducedAboveLegalAge", Visibility::OnlyOnReducedAboveLegalAge}});
  // Only the classes are named here. The fields and operations of these two are listed in their
  // own Describe methods.
  RegisterAll<SettingsSlice, DisableSettingItemDuringRun>();
  RegisterAll<SettingsButtonWidget, TopRunCountryButtonWidget, ChangeLanguageSlice, ChangeTopRunCountrySlice>();
  RegisterAll<MyDataPopup, DataHandlingPanel, DataConsentSensitiveUIElement>();
}

}  // namespace Tevo::Vaskor
