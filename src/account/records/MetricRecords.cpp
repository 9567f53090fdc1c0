/*
 * Maps the metric messages to their serialized field names, for posting a player's own numbers and
 * for reading those of friends.
 */
#include "account/records/MetricRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MetricData::Describe(TypeBuilder<MetricData>& type) {
  type.Field("id", &MetricData::id);
  type.Field("value", &MetricData::value);
}

void PostMetricsRequest::Describe(TypeBuilder<PostMetricsRequest>& type) {
  type.Field("metrics", &PostMetricsRequest::metrics);
}

void GetFriendMetricsRequest::Describe(TypeBuilder<GetFriendMetricsRequest>& type) {
  type.Field("uids", &GetFriendMetricsRequest::uids);
}

void FriendMetrics::Describe(TypeBuilder<FriendMetrics>& type) {
  // Tells whose entries these are, since the answer is a plain list and not keyed by player.
  type.Field("uid", &FriendMetrics::uid);
  type.Field("entries", &FriendMetrics::entries);
}

void GetFriendMetricsResponse::Describe(TypeBuilder<GetFriendMetricsResponse>& type) {
  type.Base<MetaResponse>();
  type.Field("metrics", &GetFriendMetricsResponse::metrics);
}

}  // namespace Tevo::Vaskor
