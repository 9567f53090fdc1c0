#pragma once

#include <unordered_set>

#include "platform/base/FunctionRef.h"
#include "platform/types/TypeInfo.h"

namespace Platform {

/// Finds what objects refer to through their registered fields, also deep in records and designer events.
class ReferenceWalk {
 public:
  using Found = FunctionRef<void(const Object& target)>;

  /// A record that several objects share is looked into only for the first.
  void Visit(const Object& holder, Found found);

 private:
  void VisitRecord(const TypeInfo* type, const void* record, Found found);
  void VisitValue(const ValueType& type, const void* value, Found found);

  std::unordered_set<const void*> _visitedRecords;
};

}  // namespace Platform
