/*
 * Draws one city's icon through either of two private material copies: a cutoff mask that wipes it
 * into view and a shine that passes over it. The sprite is requested by SetCity and arrives
 * separately, so the material may be set up before or after it. Progress setters only write into a
 * copy that already exists, which is why a hide, reveal or PrepareShine call has to come first.
 */
#include "screens/worldmap/reveal/MapCityIcon.h"

#include "assets/configs/CityIconAssetSystem.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/worldmap/config/MapConfig.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MapCityIcon::Describe(TypeBuilder<MapCityIcon>& type) {
  type.Base<Component>();
  type.Field("_cityIcon", &MapCityIcon::_cityIcon, UI::Required());
  type.Field("_mapConfig", &MapCityIcon::_mapConfig, UI::Required());
  type.Field("_uiCutoffMaskMaterial", &MapCityIcon::_uiCutoffMaskMaterial, UI::Required());
  type.Field("_uiShineMaterial", &MapCityIcon::_uiShineMaterial, UI::Required());
  type.Field("_cityIconAssetSystem", &MapCityIcon::_cityIconAssetSystem, UI::Required());
}

// Both copies are made on first use, so an icon that never shone has only one of them to destroy,
// or none.
void MapCityIcon::ReleaseOnDestroy() {
  for (const Handle<Material>& copy : {_uiCutoffMaskMaterialInstance, _uiShineMaterialInstance})
    if (copy) Destroy(copy);
}

// The id is remembered so that answers can be checked against it. If city A is requested and then
// B, a late answer for A finds B in `_cityId` and is dropped.
void MapCityIcon::SetCity(const std::string& id) {
  _cityId = id;
  _cityIconAssetSystem->RequestCityIcon(
      id, {this, [this, id](const Handle<CityIconConfiguration>& loaded) { ShowIcon(id, loaded); }},
      {this, [this, id] { ShowIcon(id, _cityIconAssetSystem->DefaultIconConfiguration()); }});
}

void MapCityIcon::ShowIcon(const std::string& id, const Handle<CityIconConfiguration>& configuration) {
  if (id == _cityId && configuration) _cityIcon->SetSprite(configuration->Icon);
}

// Routines of this component are stopped before the material changes, so an older one cannot go on
// writing progress over the new state.
void MapCityIcon::SetCutoff(float progress) {
  StopAllRoutines();
  // A copy keeps this icon's progress out of the shared material, which other icons may use as
  // well.
  if (!_uiCutoffMaskMaterialInstance) _uiCutoffMaskMaterialInstance = _uiCutoffMaskMaterial->Copy();
  SetRevealProgress(progress);
  _cityIcon->SetMaterial(_uiCutoffMaskMaterialInstance);
}

void MapCityIcon::SetRevealProgress(float progress) { _uiCutoffMaskMaterialInstance->SetFloat(MaskProgress, progress); }

void MapCityIcon::PrepareShine() {
  if (!_uiShineMaterialInstance) _uiShineMaterialInstance = _uiShineMaterial->Copy();
  SetShineProgress(0);
  _cityIcon->SetMaterial(_uiShineMaterialInstance);
}

void MapCityIcon::SetShineProgress(float progress) {
  _uiShineMaterialInstance->SetFloat(MaskProgress, progress);
  // The texture changes when the icon arrives late, or is painted again for another size.
  _uiShineMaterialInstance->SetTexture(ShineIcon, _cityIcon->MainTexture());
}

// Needs the mask copy, so SetHidden or SetRevealed must have run before. The lambdas capture
// locals by reference, which holds across the waits because the locals live in the coroutine's
// frame.
Task<> MapCityIcon::DoRevealAndShineAnimation() {
  const float wipeSeconds = _mapConfig->RevealWipeAnimation.LastKey().Time;
  const float shineSeconds = _mapConfig->ShineAnimation.LastKey().Time;
  const std::function<void(float)> wipe = [&](float elapsed) {
    // Only the curve's last key time is used, so the wipe is linear: with a last key at 2 seconds,
    // 0.5 seconds gives 0.25.
    SetRevealProgress(InverseLerp(0, wipeSeconds, elapsed));
  };
  const std::function<void(float)> shine = [&](float elapsed) {
    // The curve value is doubled because shine progress runs to 2; a value of 0.5 gives 1.
    SetShineProgress(2 * _mapConfig->ShineAnimation.Evaluate(InverseLerp(0, shineSeconds, elapsed)));
  };
  co_await AnimationCurveTweens::DoSteps(wipeSeconds, wipe);
  PrepareShine();
  co_await AnimationCurveTweens::DoSteps(shineSeconds, shine);
  SetRevealed();  // A slow last frame would leave the light standing on the icon.
}

}  // namespace Tevo::Vaskor
