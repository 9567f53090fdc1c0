#pragma once

#include <memory>
#include <vector>

#include "platform/objects/Asset.h"

namespace Tevo::RunnerCore::Powers {

/// Names a number that powers contribute to.
class PropertyType : public Asset {
 public:
  enum class ValueType { Float = 0 };

  static void Describe(TypeBuilder<PropertyType>& type);

  ValueType Type = ValueType::Float;
};

struct PropertyValue {
  static void Describe(TypeBuilder<PropertyValue>& type);

  Handle<Powers::PropertyType> PropertyType;
  float Value = 0;
};

/// Contributions to properties, each remembered with the list that it came from.
class PropertyValues {
 public:
  using Collection = std::vector<PropertyValue>;

  /// May be null.
  std::shared_ptr<const PropertyValues> Parent;

  /// A second value of one owner for one property is refused with an error.
  void AddValue(const Collection& owner, const PropertyValue& value);
  void RemoveAllFromOwner(const Collection& owner);

  /// Looks only here, not in the parent.
  bool HasProperty(const PropertyType* type) const;
  /// With the parent's sum, when that holds the property itself.
  float GetPropertySumOrDefault(const PropertyType* type, float defaultValue) const;
  float GetPropertySum(const PropertyType* type) const { return GetPropertySumOrDefault(type, 0); }

 private:
  struct ValueEntry {
    std::int32_t PropertyInstanceId;
    /// Only ever compared.
    const Collection* OwnerPropertyCollection;
    float Value;
  };

  std::vector<ValueEntry> _values;
};

}  // namespace Tevo::RunnerCore::Powers
