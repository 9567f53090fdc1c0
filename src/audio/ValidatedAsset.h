#pragma once

#include "audio/fwd.h"
#include "core/channels/AssetEvent.h"
#include "core/values/IChangeable.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Audio {

/// An asset that checks its values when it is loaded and after every edit. Whoever has written its fields while the
/// game runs calls `HandleFieldsChanged`; the check that follows counts as an edit, and raises `OnValidated`.
class ValidatedAsset : public Asset, public Common::IAsset, public Common::IChangeable {
 public:
  static void Describe(TypeBuilder<ValidatedAsset>& type);

  Common::AssetEvent& OnValidated() override { return _onValidated; }
  void HandleFieldsChanged() override;

 protected:
  void HandleLoad() override { OnChanged(); }
  /// Whether the running check follows an edit.
  bool IsGUIChanged() const { return _isGUIChanged; }
  void RaiseIfEdited();

 private:
  Common::AssetEvent _onValidated;
  bool _isGUIChanged = false;
};

}  // namespace Tevo::Components::Audio
