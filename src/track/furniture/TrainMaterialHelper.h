#pragma once

#include "platform/base/Dictionary.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Gives a train's model its own copies of its materials, so that it can be shifted alone.
class TrainMaterialHelper : public Component {
 public:
  static constexpr const char* MaterialProperty = "_Displacement";

  /// The copy of the material with that id, or null.
  Material* GetCachedMaterial(std::int32_t id) const { return _materialCache.ValueOr(id); }
  void Displace(float position);

 private:
  void HandleStart() override;
  void ReleaseOnDestroy() override;

  Handle<Material> CopyOf(const Material& source);

  Dictionary<std::int32_t, Handle<Material>> _materialCache;
};

}  // namespace Tevo::Vaskor
