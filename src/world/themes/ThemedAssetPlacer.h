#pragma once

#include "platform/maths/Bounds.h"
#include "platform/objects/Component.h"
#include "platform/rendering/Markers.h"
#include "world/fwd.h"
#include "world/previews/Previews.h"

namespace Tevo {

/// Holds the theme of everything in the scene that names none of its own.
class SimpleThemeManager : public Component {
 public:
  static void Describe(TypeBuilder<SimpleThemeManager>& type);

  /// The one that woke last.
  static Handle<SimpleThemeManager> Instance();

  Handle<Theme> CurrentTheme;

 private:
  void HandleWake() override;
};

/// Gives the placers that refer to it a theme; without one of its own, the scene's.
class ThemeContext : public Component {
 public:
  static void Describe(TypeBuilder<ThemeContext>& type);

  Tevo::Theme* Theme() const;
  void SetTheme(const Handle<Tevo::Theme>& theme) { _theme = theme; }

 private:
  Handle<Tevo::Theme> _theme;
};

/// Shows one themed asset outside the track, without a pool.
class ThemedAssetPlacer : public Component, public IPreviewable, public IMarked {
 public:
  static void Describe(TypeBuilder<ThemedAssetPlacer>& type);

  Handle<ThemedAssetType> AssetType;
  Handle<ThemeContext> Context;

  /// Replaces what it placed before with the theme's first template of its type.
  void Place(const Handle<Theme>& theme);
  Bounds WorldBounds() const override;
  void DrawPreview(const PreviewDrawProperties& properties) const override;
  void DrawMarkers(bool isSelected) const override;

 private:
  void HandleEnable() override;

  bool _placeOnEnable = false;
  Handle<ThemedAsset> _asset;
};

}  // namespace Tevo
