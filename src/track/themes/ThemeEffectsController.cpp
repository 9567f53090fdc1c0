/*
 * Rebuilds a set of effect objects each time the route announces a theme: waking subscribes to the
 * route's event, and each event replaces the old copies with new ones.
 */
#include "track/themes/ThemeEffectsController.h"

#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeEffect.h"

namespace Tevo::Vaskor {

void ThemeEffectsController::Describe(TypeBuilder<ThemeEffectsController>& type) {
  type.Base<Component>();
  type.Field("_routeGenerationSystem", &ThemeEffectsController::_routeGenerationSystem);
}

void ThemeEffectsController::HandleWake() {
  _routeGenerationSystem->OnThemeUpdate.Add(this, &ThemeEffectsController::OnThemeUpdate);
}

void ThemeEffectsController::OnThemeUpdate(const Handle<ThemeConfig>& theme) {
  // The whole owning object goes, not just the component. A handle may already be empty, so it is
  // tested first.
  for (const auto& effect : _effects)
    if (effect) Destroy(effect->Owner());
  _effects.clear();
  for (const auto& listed : theme->ThemeEffects) {
    _effects.emplace_back(Instantiate(listed));
    _effects.back()->Initialize(Owner());
  }
}

}  // namespace Tevo::Vaskor
