/*
 * Reads the play state once, on waking, and switches the owning object off if a run is on. A later
 * change of that state has no effect here.
 */
#include "screens/menus/settings/DisableSettingItemDuringRun.h"

#include "core/variables/Variables.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void DisableSettingItemDuringRun::Describe(TypeBuilder<DisableSettingItemDuringRun>& type) {
  type.Base<Component>();
  type.Field("_isInPlayState", &DisableSettingItemDuringRun::_isInPlayState, UI::Required());
}

void DisableSettingItemDuringRun::HandleWake() {
  if (_isInPlayState->Value()) Owner()->SetActive(false);
}

}  // namespace Tevo::Vaskor
