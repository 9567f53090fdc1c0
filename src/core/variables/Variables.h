#pragma once

#include <optional>
#include <string>
#include <utility>

#include "platform/events/DesignerEvent.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Asset.h"

namespace Tevo::Common {

/// An asset that holds one value for systems that must not know each other. It starts with its authored value, stays
/// loaded, and is reset by nothing, not even by a new run.
class EventVariable : public Asset {
 public:
  static void Describe(TypeBuilder<EventVariable>& type);

 protected:
  EventVariable() { SetFlags(HideFlags::KeptWhenUnused); }
};

template <class T>
class ValueVariable : public EventVariable {
 public:
  static void Describe(TypeBuilder<ValueVariable>& type) {
    type.template Base<EventVariable>();
    type.Field("_value", &ValueVariable::_value);
    type.Field("OnChanged", &ValueVariable::OnChanged);
    type.Operation("SetValue", &ValueVariable::SetValue);
  }

  virtual T Value() const { return _value; }
  /// Stores the value, then raises OnChanged if it is another one.
  virtual void SetValue(T value) {
    if (std::exchange(_value, value) != value) OnChanged.Raise(value);
  }

  DesignerEvent<T> OnChanged;

 protected:
  T _value{};
};

/// The base of variables that hold a vector or a record.
template <class T>
class EventVariableOf : public ValueVariable<T> {
 public:
  static void Describe(TypeBuilder<EventVariableOf>& type) { type.template Base<ValueVariable<T>>(); }

  operator T() const { return this->Value(); }
  /// Setting the value leaves it alone.
  int Delta() const { return _delta; }
  void SetDelta(int delta) { _delta = delta; }

 private:
  int _delta = 0;
};

class IntVariable : public EventVariableOf<int> {
 public:
  static void Describe(TypeBuilder<IntVariable>& type);

  /// Also sets Delta to the new value minus the old, wrapping around.
  void SetValue(int value) override;
};

class BoolVariable : public ValueVariable<bool> {
 public:
  static void Describe(TypeBuilder<BoolVariable>& type);

  /// Stores the value and raises OnChanged, changed or not.
  void Raise(bool value);
};

class FloatVariable : public ValueVariable<float> {
 public:
  static void Describe(TypeBuilder<FloatVariable>& type);
};

/// No text and the empty text are different values.
class StringVariable : public ValueVariable<std::optional<std::string>> {
 public:
  static void Describe(TypeBuilder<StringVariable>& type);
};

class Vector3Variable : public EventVariableOf<Vector3> {
 public:
  static void Describe(TypeBuilder<Vector3Variable>& type);
};

}  // namespace Tevo::Common
