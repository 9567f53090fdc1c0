#pragma once

#include <vector>

#include "device/rating/DeviceQualityProfile.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

// Components that switch visual extras by the quality profile. In a scene without a rating system all extras are on.
namespace Tevo::Common::DeviceRating {

/// Asks the system provider's rating system.
bool IsFeatureAvailable(Features feature);

/// Checks its feature when it wakes and whenever it is enabled.
class DeviceQualityFeatureController : public Component {
 public:
  static void Describe(TypeBuilder<DeviceQualityFeatureController>& type);

 protected:
  void HandleWake() override { Check(); }
  void HandleEnable() override { Check(); }
  virtual void EnableFeature() = 0;
  virtual void DisableFeature() = 0;

 private:
  void Check() { IsFeatureAvailable(_toCheck) ? EnableFeature() : DisableFeature(); }

  Features _toCheck{};
};

/// Switches its own object.
class QualitySceneObjectToggler : public DeviceQualityFeatureController {
  void EnableFeature() override { Owner()->SetActive(true); }
  void DisableFeature() override { Owner()->SetActive(false); }
};

/// Shows one set of objects with the feature, and another without it.
class AdvancedQualitySceneObjectToggler : public DeviceQualityFeatureController {
 public:
  static void Describe(TypeBuilder<AdvancedQualitySceneObjectToggler>& type);

 private:
  void EnableFeature() override;
  void DisableFeature() override;

  std::vector<Handle<SceneObject>> _activeObjectsWhenEnabled;
  std::vector<Handle<SceneObject>> _activeObjectsWhenDisabled;
};

/// Sorts several features, when it wakes, into those that are there and those that are not.
class DeviceQualityMultiFeatureController : public Component {
 public:
  static void Describe(TypeBuilder<DeviceQualityMultiFeatureController>& type);

 protected:
  void HandleWake() override;
  // Neither is called with an empty list.
  virtual void EnableFeatures(const std::vector<Features>& features) = 0;
  virtual void DisableFeatures(const std::vector<Features>& features) = 0;

 private:
  std::vector<Features> _toCheck;
};

/// Puts a simpler mesh in place, for good, on a device without `Environment_High_Poly`.
class DeviceQualityLowPolySwapper : public Component {
 public:
  static void Describe(TypeBuilder<DeviceQualityLowPolySwapper>& type);

 private:
  void HandleWake() override;

  /// That of its own object when not set.
  Handle<MeshRenderer> _meshRenderer;
  Handle<Mesh> _replacementMesh;
  std::vector<Handle<Material>> _replaceMaterials;
};

}  // namespace Tevo::Common::DeviceRating
