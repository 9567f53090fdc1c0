#pragma once

#include <string>

#include "core/values/IChangeable.h"
#include "platform/fwd.h"

namespace Tevo::Common {

/// An optional number that remembers how it began, and has a hint for authors to show while it is unchanged.
class NumericToggle : public IChangeable {
 public:
  static void Describe(TypeBuilder<NumericToggle>& type);

  static constexpr const char* DefaultMessage = "(Default)";
  static constexpr int UnsetInt = -1;

  /// Looks at the number alone.
  virtual bool IsOriginalValue() const = 0;
  void OnChanged() override { ShowInspectorMessage = IsOriginalValue(); }

  bool IsEnabled = false;
  bool IsEnabledOriginal = false;
  std::string InspectorMessage;
  std::string InspectorMessageOriginal;
  bool ShowInspectorMessage = false;
};

template <class T>
class NumericToggleOf : public NumericToggle {
 public:
  /// A plain number in the content is that value, switched on.
  static void Describe(TypeBuilder<NumericToggleOf>& type);

  NumericToggleOf() : NumericToggleOf(UnsetInt, false, DefaultMessage) {}
  NumericToggleOf(T value, bool isEnabled, const std::string& inspectorMessage) {
    Initialize(value, isEnabled, inspectorMessage);
  }

  /// Sets the current settings and the original ones.
  void Initialize(T value, bool isEnabled, const std::string& message) {
    _valueOriginal = value;
    IsEnabledOriginal = isEnabled;
    InspectorMessageOriginal = message;
    Reset();
  }

  T Value() const { return _value; }
  void SetValue(T value) {
    _value = value;
    OnChanged();
  }
  bool IsOriginalValue() const override { return _value == _valueOriginal; }

  /// Leaves ShowInspectorMessage as it is.
  void Reset() {
    _value = _valueOriginal;
    IsEnabled = IsEnabledOriginal;
    InspectorMessage = InspectorMessageOriginal;
  }
  void SoftReset() { Reset(); }

 private:
  T _value{};
  T _valueOriginal{};
};

using NumericFloatToggle = NumericToggleOf<float>;
using NumericIntToggle = NumericToggleOf<int>;

}  // namespace Tevo::Common
