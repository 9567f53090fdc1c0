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

void RegisterEventsTypes() {
  using namespace Components::AnimationEvents;
  using namespace Components::Events;
  using Components::AssetCollections::AssetCollection;
  RegisterStateMachinesTypes();
  RegisterDerived<AnimationClipEventType, Asset>();
  RegisterDerived<AnimationClipEventTypeLoader, AssetCollection<AnimationClipEventType>>();
  RegisterAll<AnimationEventsHandler, AnimationEventBroadcaster, AnimatorEventRaiser, FinalizeBehaviour>();
  RegisterAll<AnimationEventInvoker, AnimatorEventInvoker, ComponentEventInvoker, ParticleSystemEventInvoker,
              UIEventInvoker, VisualEffectEventInvoker>();
  RegisterAll<BaseAnimationEventType, ComponentEventType, ParticleSystemEventType, UIEventType, VisualEffectEventType,
              ExecuteEventType, EventTrigger>();
  RegisterDerived<EventTypeLoader, AssetCollection<EventType>>();
}

}  // namespace Tevo
