#pragma once

#include <optional>
#include <vector>

#include "platform/rendering/fwd.h"
#include "platform/tasks/Future.h"
#include "screens/common/background/DynamicBackgroundSettings.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class BackgroundCylinderParticles;

/// With `None` the background turns.
enum class StaticBackgroundKind { None, Awards, Lootbox, CharacterEvent, SeasonHuntPrize };

struct ModularBackgroundStateInfo : UI::StateInfo {
  bool IsStaticBackground() const { return StaticBackgroundKind != Vaskor::StaticBackgroundKind::None; }

  Vaskor::StaticBackgroundKind StaticBackgroundKind = Vaskor::StaticBackgroundKind::None;
  std::optional<Vaskor::DynamicBackgroundSettings> DynamicBackgroundSettings;
};

/// A view's default background.
class ModularBackgroundContext : public UI::DefaultNavigationContextBase {
 public:
  static void Describe(TypeBuilder<ModularBackgroundContext>& type);
  std::shared_ptr<UI::StateInfo> GetStateInfo() const override;

 private:
  StaticBackgroundKind _staticBackgroundType = StaticBackgroundKind::None;
  std::optional<DynamicBackgroundSettings> _dynamicBackgroundSettings;
};

/// The panel behind the pages: a still picture, or the turning cylinder with its ring of particles, as the view's
/// payload asks. A view that was opened without one gets its default; if it has none, nothing changes.
class ModularBackgroundSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<ModularBackgroundSlice>& type);

  void PrepareShow() override;
  void UpdateContext() override;

 private:
  void HandleFrame() override;
  void UpdateBackground();
  void ApplySettings();
  Task<> ChangeParticleSpeed();

  /// By kind; the first stands for `None`, and is never shown.
  std::vector<Handle<Sprite>> _staticBackgroundTextures;
  Handle<Image> _staticBackground;
  Handle<SceneObject> _cylinderRoot;
  Handle<BackgroundCylinderParticles> _cylinderParticles;

  std::optional<DynamicBackgroundSettings> _backgroundSettings;
  Future<void> _speedChange;
};

}  // namespace Tevo::Vaskor
