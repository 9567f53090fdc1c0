#pragma once

#include "analytics/AnalyticsEvent.h"
#include "platform/services/IAnalytics.h"

/// The one gateway through which analytics leave the game. Main thread only.
namespace Tevo::Vaskor::Analytics::AnalyticsWrapper {

void LogEvent(AnalyticsEvent& analyticsEvent);
/// For events and crash reports alike.
void SetUserID(std::string_view userId);
void SetGameDataVersion(std::string_view version);
void SetAnalyticsEnabled(bool isEnabled);

/// Widens the numbers; a missing value becomes an empty text.
AnalyticsValues ConvertToSdkParameters(const Parameters& parameters);

}  // namespace Tevo::Vaskor::Analytics::AnalyticsWrapper
