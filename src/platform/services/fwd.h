/*
 * Declares service types by name, so that headers using only references or pointers avoid the full
 * definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Platform {

class IAdverts;
class IAnalytics;
class IBrowser;
class IClipboard;
class IFacebookSignIn;
class IGameCenterSignIn;
class IGoogleSignIn;
class INotifications;
class IPlayGamesSignIn;
struct AdRewardPlacement;
struct AdSegment;
struct LocalNotification;

}  // namespace Platform
