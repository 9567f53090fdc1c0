/*
 * Watches whether the local storage can save and turns that into banners by raising events that
 * `DropdownPanel` shows. It does nothing until dropdowns are first allowed; then it reports the
 * present state once and follows later changes through the storage's own event.
 */
#include "screens/common/banners/UnsavedGameWarning.h"

#include "controllers/Hub.h"
#include "core/channels/EventChannel.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/storage/AppFolders.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void UnsavedGameWarning::Describe(TypeBuilder<UnsavedGameWarning>& type) {
  type.Base<Component>();
  type.Field("_dropdownsAllowedEvent", &UnsavedGameWarning::_dropdownsAllowedEvent, UI::Required());
  type.Field("_userWarningEvent", &UnsavedGameWarning::_userWarningEvent, UI::Required());
  type.Field("_genericDropdownShow", &UnsavedGameWarning::_genericDropdownShow, UI::Required());
}

void UnsavedGameWarning::HandleWake() {
  _dropdownsAllowedEvent->AddListener(this, &UnsavedGameWarning::HandleDropdownsAllowed);
}

void UnsavedGameWarning::HandleDropdownsAllowed(bool isAllowed) {
  // A refusal keeps the listener, so the wait goes on until the first `true`.
  if (!isAllowed) return;
  // The start happens once. Were the listener kept, each later permission would subscribe to the
  // storage again and repeat the warning.
  _dropdownsAllowedEvent->RemoveListener(this, &UnsavedGameWarning::HandleDropdownsAllowed);
  YelkoLocalStorage& storage = Hub::LocalStorage();
  storage.OnFailingChanged.Add(this, &UnsavedGameWarning::HandleFailingChanged);
  // The storage's event tells of changes, so a failure that already exists has to be read here.
  if (storage.IsFailing() || AppFolders::IsUnwritable())
    HandleFailingChanged(true);
  else if (storage.HasUnreadSave())
    Warn("newGame", "saveUnreadable");
}

// Recovery gets a plain text, failure a warning. An unread save is named as the cause before the
// folder is, even if both hold.
void UnsavedGameWarning::HandleFailingChanged(bool isFailing) {
  if (!isFailing) return _genericDropdownShow->Raise(LocalizationHelper::GetUIDropdownText("savedAgain"));
  const bool isUnread = Hub::LocalStorage().HasUnreadSave();
  Warn("nothingIsSaved", isUnread ? "saveUnreadable" : "folderUnwritable");
}

void UnsavedGameWarning::Warn(std::string_view header, std::string_view description) {
  _userWarningEvent->Raise({.Header = LocalizationHelper::GetUIDropdownText(header),
                            .Description = LocalizationHelper::GetUIDropdownText(description)});
}

}  // namespace Tevo::Vaskor
