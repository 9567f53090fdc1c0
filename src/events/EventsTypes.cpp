/*
 * Makes the event classes and their subtype enums known to the type registry, so that they can be
 * found by name. RegisterEventsTypes is the one entry point: it registers the state machine types,
 * then the clip event types, the invokers, the subtype enums, the event types and last their
 * collection. Classes with a Describe function are handed over in lists, while plain subclasses
 * are registered together with their base. A new event class or subtype has to be added here as
 * well as declared.
 */
#include "events/EventsTypes.h"

#include "events/clips/AnimationEventsHandler.h"
#include "events/clips/AnimationSignals.h"
#include "events/invokers/AnimationEventInvokers.h"
#include "events/invokers/ComponentEventInvoker.h"
#include "events/invokers/ParticleSystemEventInvoker.h"
#include "events/invokers/UIEventInvoker.h"
#include "events/invokers/VisualEffectEventInvoker.h"
#include "events/types/EventTrigger.h"
#include "events/types/EventTypeLoader.h"
#include "events/types/EventTypes.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/StateMachinesTypes.h"

namespace Tevo {
namespace {

// The using enum lines bring six sets of enumerators into one scope, so a name may occur in only
// one of them; a second OnStarted in another enum would not compile. Each pair ties a text to an
// enumerator, and the compiler does not check that the two agree.
void RegisterSubtypes() {
  using namespace Components::Events;
  using enum AnimationSubtype;
  using enum ComponentSubtype;
  using enum ParticleSystemSubtype;
  using enum UISubtype;
  using enum VisualEffectSubtype;
  using enum ExecuteSubtype;
  // These texts are the event fields that BaseAnimationEventInvoker describes, without the leading
  // underscore: "OnAnimationPlay" goes with "_OnAnimationPlay".
  RegisterEnum<AnimationSubtype>({{"OnAnimationPlay", OnAnimationPlay},
                                  {"OnAnimationKeyframe", OnAnimationKeyframe},
                                  {"OnAnimationEvent", OnAnimationEvent},
                                  {"OnAnimationLoop", OnAnimationLoop},
                                  {"OnAnimationStop", OnAnimationStop}});
  // The same pattern holds for the fields of ComponentEventInvoker, so a new event there needs a
  // field, its description and an entry here.
  RegisterEnum<ComponentSubtype>({{"OnStarted", OnStarted},
                                  {"OnEnabled", OnEnabled},
                                  {"OnDisabled", OnDisabled},
                                  {"OnDestroyed", OnDestroyed},
                                  {"OnVolumeEnter", OnVolumeEnter},
                                  {"OnVolumeExit", OnVolumeExit},
                                  {"OnVolumeStay", OnVolumeStay},
                                  {"OnContactEnter", OnContactEnter},
                                  {"OnContactExit", OnContactExit},
                                  {"OnContactStay", OnContactStay},
                                  {"OnVolume2DEnter", OnVolume2DEnter},
                                  {"OnVolume2DExit", OnVolume2DExit},
                                  {"OnVolume2DStay", OnVolume2DStay},
                                  {"OnContact2DEnter", OnContact2DEnter},
                                  {"OnContact2DExit", OnContact2DExit},
                                  {"OnContact2DStay", OnContact2DStay}});
  RegisterEnum<ParticleSystemSubtype>({{"OnParticleSystemPlay", OnParticleSystemPlay},
                                       {"OnParticleSystemEmissionEnabled", OnParticleSystemEmissionEnabled},
                                       {"OnParticleSystemEmissionDisabled", OnParticleSystemEmissionDisabled},
                                       {"OnParticleSystemStop", OnParticleSystemStop}});
  RegisterEnum<UISubtype>({{"OnPointerDown", OnPointerDown}, {"OnPointerUp", OnPointerUp}});
  RegisterEnum<VisualEffectSubtype>({{"OnVisualEffectPlay", OnVisualEffectPlay},
                                     {"OnVisualEffectLoop", OnVisualEffectLoop},
                                     {"OnVisualEffectStop", OnVisualEffectStop}});
  RegisterEnum<ExecuteSubtype>({{"Execute", Execute}});
}

}  // namespace

void RegisterEventsTypes() {
  using namespace Components::AnimationEvents;
  using namespace Components::Events;
  using Components::AssetCollections::AssetCollection;
  // Called from here, so whoever registers the event types gets the state machine types too.
  RegisterStateMachinesTypes();
  // This class and the loader below declare no Describe of their own, so their bases are given
  // here.
  RegisterDerived<AnimationClipEventType, Asset>();
  RegisterDerived<AnimationClipEventTypeLoader, AssetCollection<AnimationClipEventType>>();
  RegisterAll<AnimationEventsHandler, AnimationEventBroadcaster, AnimatorEventRaiser, FinalizeBehaviour>();
  // The first two describe no fields themselves; they name BaseAnimationEventInvoker as their
  // base, and the shared fields are described there.
  RegisterAll<AnimationEventInvoker, AnimatorEventInvoker, ComponentEventInvoker, ParticleSystemEventInvoker,
              UIEventInvoker, VisualEffectEventInvoker>();
  RegisterSubtypes();
  RegisterAll<BaseAnimationEventType, ComponentEventType, ParticleSystemEventType, UIEventType, VisualEffectEventType,
              ExecuteEventType, EventTrigger>();
  RegisterDerived<EventTypeLoader, AssetCollection<EventType>>();
}

}  // namespace Tevo
