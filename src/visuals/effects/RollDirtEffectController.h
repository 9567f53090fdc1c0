#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Gives the dirt of a roll the colours of the city.
class RollDirtEffectController : public Component {
 public:
  static void Describe(TypeBuilder<RollDirtEffectController>& type);

  void ApplyTheme(const ThemeConfig& theme);

 private:
  Handle<ParticleEffect> _rockEffect;
  Handle<ParticleEffect> _dustEffect;
};

}  // namespace Tevo::Vaskor
