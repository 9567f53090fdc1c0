/*
 * Switches scene objects and meshes according to the features of the current quality profile.
 * `IsFeatureAvailable` answers for the components here, and the single-feature ones reach their
 * `EnableFeature` or `DisableFeature` through the base class's check. The multi-feature one and
 * the mesh swapper ask only when they wake, so a later change of rating does not reach them.
 */
#include "device/rating/FeatureControllers.h"

#include "core/systems/SystemProvider.h"
#include "device/rating/DeviceRatingSystem.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common::DeviceRating {
namespace {

void SetAllActive(const std::vector<Handle<SceneObject>>& objects, bool isActive) {
  for (const Handle<SceneObject>& object : objects)
    if (object) object->SetActive(isActive);
}

}  // namespace

bool IsFeatureAvailable(Features feature) {
  if (!SystemProvider::IsInstantiated()) return true;
  const Handle<DeviceRatingSystem> rating = SystemProvider::Instance()->GetSystem<DeviceRatingSystem>();
  // With a rating system, a `feature` of 0 is unavailable, since `HasFeature` finds no common bit;
  // a combination needs just one of its flags.
  return !rating || rating->HasFeature(feature);
}

void DeviceQualityFeatureController::Describe(TypeBuilder<DeviceQualityFeatureController>& type) {
  type.Base<Component>();
  type.Field("_toCheck", &DeviceQualityFeatureController::_toCheck);
}

void AdvancedQualitySceneObjectToggler::Describe(TypeBuilder<AdvancedQualitySceneObjectToggler>& type) {
  type.Base<DeviceQualityFeatureController>();
  type.Field("_activeObjectsWhenEnabled", &AdvancedQualitySceneObjectToggler::_activeObjectsWhenEnabled);
  type.Field("_activeObjectsWhenDisabled", &AdvancedQualitySceneObjectToggler::_activeObjectsWhenDisabled);
}

// An object in both lists ends up inactive, here as in `DisableFeature`, because switching off
// comes last.
void AdvancedQualitySceneObjectToggler::EnableFeature() {
  SetAllActive(_activeObjectsWhenEnabled, true);
  SetAllActive(_activeObjectsWhenDisabled, false);
}

void AdvancedQualitySceneObjectToggler::DisableFeature() {
  SetAllActive(_activeObjectsWhenDisabled, true);
  SetAllActive(_activeObjectsWhenEnabled, false);
}

void DeviceQualityMultiFeatureController::Describe(TypeBuilder<DeviceQualityMultiFeatureController>& type) {
  type.Base<Component>();
  type.Field("_toCheck", &DeviceQualityMultiFeatureController::_toCheck);
}

void DeviceQualityMultiFeatureController::HandleWake() {
  std::vector<Features> present, absent;
  // Keeps the order of `_toCheck`, and a repeated feature is passed on repeatedly.
  for (const Features feature : _toCheck) (IsFeatureAvailable(feature) ? present : absent).push_back(feature);
  if (!present.empty()) EnableFeatures(present);
  if (!absent.empty()) DisableFeatures(absent);
}

void DeviceQualityLowPolySwapper::Describe(TypeBuilder<DeviceQualityLowPolySwapper>& type) {
  type.Base<Component>();
  type.Field("_meshRenderer", &DeviceQualityLowPolySwapper::_meshRenderer);
  type.Field("_replacementMesh", &DeviceQualityLowPolySwapper::_replacementMesh);
  type.Field("_replaceMaterials", &DeviceQualityLowPolySwapper::_replaceMaterials);
}

void DeviceQualityLowPolySwapper::HandleWake() {
  if (!_meshRenderer) _meshRenderer = GetComponent<MeshRenderer>();
  // Mesh and materials are swapped together or not at all, so an empty material list also keeps
  // the original mesh.
  if (!_meshRenderer || !_replacementMesh || _replaceMaterials.empty()) return;
  if (IsFeatureAvailable(Features::Environment_High_Poly)) return;
  _meshRenderer->SetSharedMesh(_replacementMesh);
  _meshRenderer->SetSharedMaterials(_replaceMaterials);
}

}  // namespace Tevo::Common::DeviceRating
