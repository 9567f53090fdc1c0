/*
 * Serves as the start-up step that hands its settings and the two mute variables to AdvertStart.
 */
#include "app/items/AdManagerBootstrapItemAsync.h"

#include "app/items/AdvertStart.h"
#include "core/variables/Variables.h"
#include "device/DebugGameSettings.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AdManagerBootstrapItemAsync::Describe(TypeBuilder<AdManagerBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_gameSettings", &AdManagerBootstrapItemAsync::_gameSettings);
  type.Field("_isMusicMuted", &AdManagerBootstrapItemAsync::_isMusicMuted);
  type.Field("_isSoundEffectMuted", &AdManagerBootstrapItemAsync::_isSoundEffectMuted);
}

Task<> AdManagerBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  AdvertStart::InitializeAdverts(*_gameSettings, _isMusicMuted, _isSoundEffectMuted);
  // Reported as a success even when the adverts did not start, so the start-up goes on without
  // them. A later refresh can simply call InitializeAdverts again, as it returns at once when they
  // run.
  NotifyItemFinished(true);
}

}  // namespace Tevo::Vaskor
