#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "platform/tasks/Task.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// A city's icon, which can be a silhouette, be wiped into colour, and shine.
class MapCityIcon : public Component {
 public:
  static void Describe(TypeBuilder<MapCityIcon>& type);

  static constexpr const char* MaskProgress = "_MaskProgress";
  static constexpr const char* ShineIcon = "_IconMap";

  /// The icon arrives later; the default one, if the city's cannot be loaded.
  void SetCity(const std::string& id);

  void SetHidden() { SetCutoff(0); }
  void SetRevealed() { SetCutoff(1); }
  /// From 0 to 1, after one of the two above.
  void SetRevealProgress(float progress);
  void PrepareShine();
  /// From 0 to 2, after PrepareShine.
  void SetShineProgress(float progress);
  Task<> DoRevealAndShineAnimation();

 private:
  void ReleaseOnDestroy() override;
  void SetCutoff(float progress);
  void ShowIcon(const std::string& id, const Handle<CityIconConfiguration>& configuration);

  Handle<Image> _cityIcon;
  Handle<MapConfig> _mapConfig;
  Handle<Material> _uiCutoffMaskMaterial;
  Handle<Material> _uiShineMaterial;
  Handle<CityIconAssetSystem> _cityIconAssetSystem;

  Handle<Material> _uiCutoffMaskMaterialInstance;
  Handle<Material> _uiShineMaterialInstance;
  std::string _cityId;
};

}  // namespace Tevo::Vaskor
