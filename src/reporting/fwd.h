/*
 * Forward declarations of the reporting types, next to those of the modules included above, let a
 * header name these types by pointer or reference without their definitions.
 */
#pragma once

#include "ads/fwd.h"
#include "analytics/fwd.h"
#include "assets/fwd.h"
#include "core/fwd.h"
#include "device/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class EventChannelAchievement;
class EventChannelInterstitial;
class EventChannelRewardedAdSummary;
class EventChannelSocialProvider;
struct Mail;
class PlayerScoreContainer;

namespace Analytics {

class AnalyticsEventController;
class BootstrapStepEvent;
enum class RevivalType;
enum class RunEndedReason;
class UIClickedEvent;

}  // namespace Analytics
}  // namespace Tevo::Vaskor
