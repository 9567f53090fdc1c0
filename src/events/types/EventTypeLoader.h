#pragma once

#include "core/collections/AssetCollection.h"
#include "events/types/EventType.h"

namespace Tevo::Components::Events {

/// The catalogue of event types; the game's is the resource "Events/EventTypeLoader".
class EventTypeLoader : public AssetCollections::AssetCollection<EventType> {
 public:
  Handle<EventType> OnAnimationPlay() const { return GetAsset("OnAnimationPlay"); }
  Handle<EventType> OnAnimationKeyframe() const { return GetAsset("OnAnimationKeyframe"); }
  Handle<EventType> OnAnimationEvent() const { return GetAsset("OnAnimationEvent"); }
  Handle<EventType> OnAnimationLoop() const { return GetAsset("OnAnimationLoop"); }
  Handle<EventType> OnAnimationStop() const { return GetAsset("OnAnimationStop"); }

  Handle<EventType> OnStarted() const { return GetAsset("OnStarted"); }
  Handle<EventType> OnEnabled() const { return GetAsset("OnEnabled"); }
  Handle<EventType> OnDisabled() const { return GetAsset("OnDisabled"); }
  Handle<EventType> OnDestroyed() const { return GetAsset("OnDestroyed"); }
  Handle<EventType> OnVolumeEnter() const { return GetAsset("OnVolumeEnter"); }
  Handle<EventType> OnVolumeExit() const { return GetAsset("OnVolumeExit"); }
  Handle<EventType> OnVolumeStay() const { return GetAsset("OnVolumeStay"); }
  Handle<EventType> OnContactEnter() const { return GetAsset("OnContactEnter"); }
  Handle<EventType> OnContactExit() const { return GetAsset("OnContactExit"); }
  Handle<EventType> OnContactStay() const { return GetAsset("OnContactStay"); }
  Handle<EventType> OnVolume2DEnter() const { return GetAsset("OnVolume2DEnter"); }
  Handle<EventType> OnVolume2DExit() const { return GetAsset("OnVolume2DExit"); }
  Handle<EventType> OnVolume2DStay() const { return GetAsset("OnVolume2DStay"); }
  Handle<EventType> OnContact2DEnter() const { return GetAsset("OnContact2DEnter"); }
  Handle<EventType> OnContact2DExit() const { return GetAsset("OnContact2DExit"); }
  Handle<EventType> OnContact2DStay() const { return GetAsset("OnContact2DStay"); }

  Handle<EventType> OnParticleSystemPlay() const { return GetAsset("OnParticleSystemPlay"); }
  Handle<EventType> OnParticleSystemEmissionEnabled() const { return GetAsset("OnParticleSystemEmissionEnabled"); }
  Handle<EventType> OnParticleSystemEmissionDisabled() const { return GetAsset("OnParticleSystemEmissionDisabled"); }
  Handle<EventType> OnParticleSystemStop() const { return GetAsset("OnParticleSystemStop"); }

  Handle<EventType> OnPointerDown() const { return GetAsset("OnPointerDown"); }
  Handle<EventType> OnPointerUp() const { return GetAsset("OnPointerUp"); }

  Handle<EventType> OnVisualEffectPlay() const { return GetAsset("OnVisualEffectPlay"); }
  Handle<EventType> OnVisualEffectLoop() const { return GetAsset("OnVisualEffectLoop"); }
  Handle<EventType> OnVisualEffectStop() const { return GetAsset("OnVisualEffectStop"); }

  Handle<EventType> Execute() const { return GetAsset("Execute"); }
};

}  // namespace Tevo::Components::Events
