/*
 * Forwards analytics calls to the installed IAnalytics service, turning an event's parameters into
 * the value types that the service takes. The service is looked up on each call, so it must be
 * installed before the first one; StartGame installs the services before it loads a scene.
 */
#include "analytics/AnalyticsWrapper.h"

#include "analytics/AnalyticsParameter.h"
#include "platform/services/Services.h"

namespace Tevo::Vaskor::Analytics::AnalyticsWrapper {
namespace {

struct ToSdkValue {
  AnalyticsValue operator()(std::monostate) const { return std::string(); }
  AnalyticsValue operator()(const std::string& text) const { return text; }
  // std::integral takes in bool as well, so a true would become 1.
  AnalyticsValue operator()(std::integral auto number) const { return std::int64_t(number); }
  AnalyticsValue operator()(float number) const { return double(number); }
};

}  // namespace

void LogEvent(AnalyticsEvent& analyticsEvent) {
  Services::Get<IAnalytics>().LogEvent(analyticsEvent.EventName(),
                                       ConvertToSdkParameters(analyticsEvent.GetParameters()));
}

void SetUserID(std::string_view userId) { Services::Get<IAnalytics>().SetUserId(userId); }

void SetGameDataVersion(std::string_view version) {
  Services::Get<IAnalytics>().SetUserProperty(AnalyticsParameter::GameDataVersion, version);
}

void SetAnalyticsEnabled(bool isEnabled) { Services::Get<IAnalytics>().SetCollectionEnabled(isEnabled); }

AnalyticsValues ConvertToSdkParameters(const Parameters& parameters) {
  AnalyticsValues values;
  for (const auto& [key, value] : parameters) values.Add(key, std::visit(ToSdkValue(), value));
  return values;
}

}  // namespace Tevo::Vaskor::Analytics::AnalyticsWrapper
