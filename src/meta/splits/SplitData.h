#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "json/schema/ValidationAttributes.h"
#include "meta/data/ServiceData.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Meta::Data {

/// A record that differs between segments of players: one for each split, by its name.
template <class T>
struct SplitData {
  /// An unknown name gives the default split's. Where that leads to nothing, the first split's counts.
  std::shared_ptr<T> GetData(std::string_view split) const {
    const std::shared_ptr<T> data = Splits.ValueOr(Splits.ContainsKey(split) ? split : DefaultSplit);
    return data || Splits.empty() ? data : Splits.begin()->second;
  }
  std::shared_ptr<T> GetData(const UserSegmentData& userSegment) const { return GetData(userSegment.Segment); }
  /// That of the first segment, by priority, that has a split. It leaves the list sorted so.
  std::shared_ptr<T> GetData(std::vector<UserSegmentData>& userSegments) const {
    std::ranges::stable_sort(userSegments, {}, &UserSegmentData::Priority);
    for (const UserSegmentData& segment : userSegments)
      if (const std::shared_ptr<T>* data = Splits.Find(segment.Segment)) return *data;
    return GetData(DefaultSplit);
  }

  static void Describe(TypeBuilder<SplitData>& type) {
    type.Field("defaultSplit", &SplitData::DefaultSplit);
    type.Field("splits", &SplitData::Splits, Components::JsonValidator::Required{},
               Components::JsonValidator::DictionaryMinItems{1});
  }

  std::string DefaultSplit;
  Dictionary<std::string, std::shared_ptr<T>> Splits;
};

}  // namespace Tevo::Vaskor::Meta::Data
