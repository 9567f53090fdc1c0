/*
 * Declares the start-up's classes by name only, so that headers which merely hold pointers or
 * references to them need not include the definitions; code that uses their members must.
 */
#pragma once

#include "analytics/fwd.h"
#include "controllers/fwd.h"
#include "core/fwd.h"
#include "device/fwd.h"
#include "net/fwd.h"
#include "platform/ui/fwd.h"
#include "reporting/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Components::Bootstraps {

class Bootstrap;
class BootstrapItem;

}  // namespace Tevo::Components::Bootstraps

namespace Tevo::Vaskor {

class BootstrapAsync;
class BootstrapItemAsync;
class BootstrapItemStateInfoAsync;
class CheckRegionBootstrapItemAsync;
class LocalizationBootstrapItemAsync;
class PushNotificationsSystem;
class QuarnHelper;
class QuarnHelperAsync;

}  // namespace Tevo::Vaskor
