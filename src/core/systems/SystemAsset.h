#pragma once

#include "platform/objects/Asset.h"

namespace Tevo::Common {

/// A game system that is configured as an asset. It stays loaded when no scene refers to it.
class SystemAsset : public Asset {
 public:
  static void Describe(TypeBuilder<SystemAsset>& type);

  SystemAsset() { SetFlags(HideFlags::KeptWhenUnused); }

  /// Called by whoever owns the system, once its scene has loaded.
  virtual void Initialize() {}
};

}  // namespace Tevo::Common
