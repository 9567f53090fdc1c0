/*
 * Marks the checks that follow an edit, so that they alone raise the event.
 */
#include "audio/ValidatedAsset.h"

#include <utility>

#include "platform/base/ScopeExit.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void ValidatedAsset::Describe(TypeBuilder<ValidatedAsset>& type) { type.Base<Asset>(); }

void ValidatedAsset::HandleFieldsChanged() {
  // Restores the former value rather than false, so a nested call does not end the outer edit.
  const ScopeExit restore([this, before = std::exchange(_isGUIChanged, true)] { _isGUIChanged = before; });
  OnChanged();
}

void ValidatedAsset::RaiseIfEdited() {
  if (_isGUIChanged) _onValidated.Raise(this);
}

}  // namespace Tevo::Components::Audio
