#pragma once

#include "startup/runner/VaskorBootstrapItemAsync.h"

namespace Tevo::Vaskor {

/// Starts the adverts. When the manager refuses the player's data, the next refresh tries again.
class AdManagerBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<AdManagerBootstrapItemAsync>& type);

  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "AdManager"; }

  Handle<DebugGameSettings> _gameSettings;
  Handle<Common::BoolVariable> _isMusicMuted, _isSoundEffectMuted;
};

}  // namespace Tevo::Vaskor
