#pragma once

#include "platform/objects/Handle.h"
#include "startup/fwd.h"

namespace Tevo::Vaskor::AdvertStart {

inline constexpr const char* AccountLifetimeUserKey = "accountLifetime";
inline constexpr const char* DummyUserId = "dummy-id";
inline constexpr int DummyAge = 20;

/// Tells the advert manager of the player, and from then on mutes the game while an advert shows. It does nothing when
/// the manager is running already, or the player has not been through the age gate.
void InitializeAdverts(const DebugGameSettings& gameSettings, Handle<Common::BoolVariable> isMusicMuted,
                       Handle<Common::BoolVariable> isSoundEffectMuted);

}  // namespace Tevo::Vaskor::AdvertStart
