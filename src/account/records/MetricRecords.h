/*
 * Holds the messages that post a player's metrics and fetch those of friends. Both directions keep
 * the values in a dictionary by Metric, so a player has at most one value for each.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "account/records/ServiceResponse.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

/// The numbers of a player that friends may see.
enum class Metric { Highscore = 0, NumOfRuns = 1 };

struct MetricData {
  static void Describe(TypeBuilder<MetricData>& type);

  Metric id = Metric::Highscore;
  std::int64_t value = 0;
};

struct PostMetricsRequest {
  // A second value for the same metric replaces the first, even if it is lower: Highscore 500 and
  // then 300 posts 300. The metric is written both as the key and as the entry's id, which keeps
  // the two equal.
  void AddMetric(Metric metric, std::int64_t value) { metrics[metric] = {metric, value}; }
  static void Describe(TypeBuilder<PostMetricsRequest>& type);

  Dictionary<Metric, MetricData> metrics;
};

struct GetFriendMetricsRequest {
  static void Describe(TypeBuilder<GetFriendMetricsRequest>& type);

  std::vector<std::string> uids;
};

struct FriendMetrics {
  /// 0 for one that the friend has not reported.
  std::int64_t TryGetMetric(Metric metric) const { return entries.ValueOr(metric).value; }
  static void Describe(TypeBuilder<FriendMetrics>& type);

  std::string uid;
  Dictionary<Metric, MetricData> entries;
};

struct GetFriendMetricsResponse : MetaResponse {
  static void Describe(TypeBuilder<GetFriendMetricsResponse>& type);

  std::vector<FriendMetrics> metrics;
};

}  // namespace Tevo::Vaskor
