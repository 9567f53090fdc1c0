/*
 * Forward declarations, which let headers name these types in pointers and references without
 * including their definitions; creating one or using its members needs the full header.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo {
class TevoTime;
struct Vector3i;
}  // namespace Tevo

namespace Tevo::Common {
class BoolVariable;
class CameraFovScreenAspectAdjuster;
class EventChannel;
class EventChannelBool;
class EventChannelFloat;
class EventChannelInt;
class EventChannelString;
class FloatVariable;
class GameVersion;
class IntVariable;
class IRandomGen;
class KeyAsset;
class NamedAsset;
class SmoothFollow;
class StringVariable;
class SystemAsset;
class TevoRandom;
class TevoRandomContainer;
class Vector3Variable;
}  // namespace Tevo::Common
