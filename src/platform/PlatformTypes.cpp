/*
 * Runs the type registration of the platform's modules one after another, so that an engine needs
 * a single call for them.
 */
#include "platform/PlatformTypes.h"

#include "platform/animation/AnimationTypes.h"
#include "platform/audio/AudioTypes.h"
#include "platform/content/ContentTypes.h"
#include "platform/device/Device.h"
#include "platform/maths/MathsTypes.h"
#include "platform/network/Network.h"
#include "platform/objects/ObjectTypes.h"
#include "platform/physics/PhysicsTypes.h"
#include "platform/rendering/RenderingTypes.h"
#include "platform/text/TextTypes.h"
#include "platform/tween/Ease.h"
#include "platform/ui/InterfaceTypes.h"

namespace Platform {

// Keeps no flag of its own, so a second call runs through the list again and each function in it
// has to cope with being repeated.
void RegisterPlatformTypes() {
  // From low to high, one module a line.
  RegisterObjectTypes();
  RegisterContentTypes();
  RegisterMathsTypes();
  RegisterRenderingTypes();
  RegisterAnimationTypes();
  RegisterAudioTypes();
  RegisterTextTypes();
  RegisterPhysicsTypes();
  RegisterInterfaceTypes();
  RegisterNetworkTypes();
  RegisterDeviceTypes();
  RegisterTweenTypes();
}

}  // namespace Platform
