/*
 * Registers the types of the core library with the type system through one entry point,
 * RegisterCoreTypes. It runs the platform's registration first, then three local helpers for
 * singletons, variables and channels, then lists the remaining types itself. Types go through
 * RegisterAll, or through RegisterDerived where the base is passed along with the type. A new core
 * type has to be added to one of these lists to be registered here.
 */
#include "core/CoreTypes.h"

#include "core/channels/AnimationEventChannel.h"
#include "core/channels/EventChannelHandler.h"
#include "core/maths/MathUtils.h"
#include "core/random/TevoRandomContainer.h"
#include "core/reflection/SerializableSystemType.h"
#include "core/scene/CameraFovScreenAspectAdjuster.h"
#include "core/scene/SetActiveComponent.h"
#include "core/scene/SmoothFollow.h"
#include "core/singletons/SingletonComponentAsync.h"
#include "core/singletons/SingletonComponentManager.h"
#include "core/systems/NamedAsset.h"
#include "core/systems/RuntimeSet.h"
#include "core/systems/SystemProvider.h"
#include "core/text/GameVersion.h"
#include "core/time/RoutineRunner.h"
#include "core/time/TevoTime.h"
#include "core/time/TickableScheduler.h"
#include "core/time/WorkerQueue.h"
#include "core/values/NumericToggle.h"
#include "core/values/Vector3i.h"
#include "core/variables/ChangeListeners.h"
#include "core/variables/Conditionals.h"
#include "core/variables/References.h"
#include "platform/PlatformTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

using namespace Common;
namespace Utilities = Components::Utilities;

void RegisterSingletons() {
  RegisterAll<Utilities::SingletonComponentManager, Utilities::Tickable::TickableScheduler, WorkerQueue, TevoTime,
              SystemProvider>();
  // The base is an instance of a template over RoutineRunner itself, so it is spelled out in full
  // as the second argument.
  RegisterDerived<Vaskor::RoutineRunner, Utilities::SingletonComponent<Vaskor::RoutineRunner>>();
  RegisterDerived<SingletonInScenes, Component>();
}

void RegisterVariables() {
  RegisterAll<BoolVariable, IntVariable, FloatVariable, StringVariable, Vector3Variable, LocalIntReference>();
  RegisterAll<BoolVariableChangeListener, IntVariableChangeListener, FloatVariableChangeListener,
              BoolConditionalExpression, ConditionalTrigger>();
}

void RegisterChannels() {
  RegisterAll<EventChannel, EventChannelReference, EventChannelHandler, AnimationEventChannel, AnimationClipPlayer>();
  // These channels are empty subclasses. The Describe they inherit takes a builder for
  // EventChannelOf, not for the subclass, so the base is named here. EventChannelInt, for example,
  // gets its Raise operation by way of EventChannelOf<int>.
  RegisterDerived<EventChannelBool, EventChannelOf<bool>>();
  RegisterDerived<EventChannelInt, EventChannelOf<int>>();
  RegisterDerived<EventChannelFloat, EventChannelOf<float>>();
  RegisterDerived<EventChannelString, EventChannelOf<std::string>>();
  RegisterDerived<EventChannelStringArray, EventChannelOf<std::vector<std::string>>>();
}

}  // namespace

void RegisterCoreTypes() {
  // Component and Asset, which types registered below name as their base, belong to the platform,
  // so its registration goes first.
  RegisterPlatformTypes();
  RegisterSingletons();
  RegisterVariables();
  RegisterChannels();
  RegisterAll<Vector3i, Waypoint, Utilities::SerializableSystemType, NumericFloatToggle, NumericIntToggle>();
  RegisterAll<SystemAsset, KeyAsset, GameVersion, SceneObjectRuntimeSetElement>();
  RegisterDerived<TevoRandomContainer, Asset>();
  RegisterAll<CameraFovScreenAspectAdjuster, SmoothFollow, Utilities::Components::SetActiveComponent>();
}

}  // namespace Tevo
