#pragma once

#include "platform/types/TypeInfo.h"

namespace Platform {

/// Copies registered fields deeply. Handles to an object that was paired with a copy point to that copy.
class FieldCopier {
 public:
  void Pair(const Object& original, Object& copy) { _copies[&original] = &copy; }
  /// The copy paired with an object, or else the object itself.
  Object* CopyOf(const Object* original) const { return _copies.ValueOr(original, const_cast<Object*>(original)); }

  /// Copies the fields of every paired object to its copy.
  void CopyPairs() const;
  /// Copies a record, with its calls before storing and after loading.
  void CopyRecord(const TypeInfo& type, const void* from, void* to) const;
  void CopyValue(const ValueType& type, const void* from, void* to) const;

 private:
  Dictionary<const Object*, Object*> _copies;
};

}  // namespace Platform
