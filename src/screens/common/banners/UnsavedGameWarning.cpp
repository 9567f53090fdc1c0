#include "screens/common/banners/UnsavedGameWarning.h"

#include "core/channels/EventChannel.h"
#include "platform/storage/AppFolders.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void UnsavedGameWarning::Describe(TypeBuilder<UnsavedGameWarning>& type) {
  type.Base<Component>();
  type.Field("_dropdownsAllowedEvent", &UnsavedGameWarning::_dropdownsAllowedEvent, UI::Required());
  type.Field("_userWarningEvent", &UnsavedGameWarning::_userWarningEvent, UI::Required());
}

void UnsavedGameWarning::HandleWake() {
  _dropdownsAllowedEvent->AddListener(this, &UnsavedGameWarning::HandleDropdownsAllowed);
}

void UnsavedGameWarning::HandleDropdownsAllowed(bool isAllowed) {
  if (!isAllowed || !AppFolders::IsUnwritable()) return;
  _dropdownsAllowedEvent->RemoveListener(this, &UnsavedGameWarning::HandleDropdownsAllowed);
  _userWarningEvent->Raise({.Header = LocalizationHelper::GetUIDropdownText("nothingIsSaved"),
                            .Description = LocalizationHelper::GetUIDropdownText("folderUnwritable")});
}

}  // namespace Tevo::Vaskor
