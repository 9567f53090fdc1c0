#pragma once

#include "platform/services/fwd.h"

/// What serves behind the platform's seams while no live service does.
namespace Tevo::Vaskor::StandIns {

class JsonLinesAnalytics;
class LocalAccounts;
class ScriptedAdverts;
class StoredNotifications;

}  // namespace Tevo::Vaskor::StandIns
