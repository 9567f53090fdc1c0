/*
 * Finds the theme that applies to a placer and puts one instance of the theme's template under it.
 * A placer asks its ThemeContext, which falls back on the scene's SimpleThemeManager; without a
 * context it asks the manager directly. The manager registers itself on waking, so it must have
 * woken before anyone falls back on it. Previews and markers use the type alone and need no placed
 * instance.
 */
#include "world/themes/ThemedAssetPlacer.h"

#include "platform/loop/Module.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAsset.h"
#include "world/themes/ThemedAssetType.h"

namespace Tevo {
namespace {

// Visible in this file only: HandleWake writes it and Instance reads it.
struct SceneTheme : Module {
  Handle<SimpleThemeManager> Manager;
};

}  // namespace

void SimpleThemeManager::Describe(TypeBuilder<SimpleThemeManager>& type) {
  type.Base<Component>();
  type.Field("CurrentTheme", &SimpleThemeManager::CurrentTheme);
}

Handle<SimpleThemeManager> SimpleThemeManager::Instance() { return ModuleOf<SceneTheme>().Manager; }

void SimpleThemeManager::HandleWake() { ModuleOf<SceneTheme>().Manager = this; }

void ThemeContext::Describe(TypeBuilder<ThemeContext>& type) {
  type.Base<Component>();
  type.Field("_theme", &ThemeContext::_theme);
}

// The manager is asked only when _theme is unset, so a context with its own theme works in a scene
// without a manager.
Theme* ThemeContext::Theme() const { return _theme ? _theme : SimpleThemeManager::Instance()->CurrentTheme; }

void ThemedAssetPlacer::Describe(TypeBuilder<ThemedAssetPlacer>& type) {
  type.Base<Component>();
  type.Field("AssetType", &ThemedAssetPlacer::AssetType);
  type.Field("Context", &ThemedAssetPlacer::Context);
  type.Field("_placeOnEnable", &ThemedAssetPlacer::_placeOnEnable);
  type.Field("_asset", &ThemedAssetPlacer::_asset);
  type.Operation("Place", &ThemedAssetPlacer::Place);
}

void ThemedAssetPlacer::HandleEnable() {
  if (_placeOnEnable) Place(Context ? Context->Theme() : SimpleThemeManager::Instance()->CurrentTheme.Get());
}

void ThemedAssetPlacer::Place(const Handle<Theme>& theme) {
  const ThemedAssets* templates = theme->RequestAssets(AssetType);
  // The earlier instance goes even when the theme has no template for the type, so switching to
  // such a theme leaves the placer empty.
  if (_asset) Destroy(_asset->Owner());
  if (templates && !templates->empty()) _asset = Instantiate(templates->front(), Owner());
}

void ThemedAssetPlacer::DrawPreview(const PreviewDrawProperties& properties) const {
  properties.DrawAsset(AssetType, *Owner());
}

void ThemedAssetPlacer::DrawMarkers(bool) const { DrawPlacerMarkers(AssetType, *Owner()); }

Bounds ThemedAssetPlacer::WorldBounds() const { return ThemedAssetType::GetDefaultWorldBounds(AssetType, *Owner()); }

}  // namespace Tevo
