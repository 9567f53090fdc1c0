/*
 * Makes the banners, their common base and the panel that queues them known to the type registry
 * in one call, ready for use in templates.
 */
#include "screens/common/banners/BannerTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/common/banners/DropdownPanel.h"
#include "screens/common/banners/UnsavedGameWarning.h"

namespace Tevo::Vaskor {

void RegisterBannerTypes() {
  RegisterAll<Dropdown, GenericDropdown, UserWarningDropdown, CurrencyDropdown, RewardDropdown>();
  RegisterAll<MissionCompleteDropdown, MissionSetCompleteDropdown, AchievementCompleteDropdown>();
  RegisterAll<WordHuntProgressDropdown, DropdownPanel, UnsavedGameWarning>();
}

}  // namespace Tevo::Vaskor
