#pragma once

#include "core/variables/Variables.h"

namespace Tevo::Common {

/// A field that is authored either as a fixed value or as a shared variable. While the variable is missing, the
/// constant is read and written.
template <class T, class V>
struct ValueReference {
  static void Describe(TypeBuilder<ValueReference>& type) {
    type.Field("Constant", &ValueReference::Constant);
    type.Field("Variable", &ValueReference::Variable);
  }

  T Value() const { return Variable ? Variable->Value() : Constant; }
  operator T() const { return Value(); }
  void SetValue(T value) {
    if (Variable)
      Variable->SetValue(value);
    else
      Constant = value;
  }

  T Constant{};
  Handle<V> Variable;
};

using BoolReference = ValueReference<bool, BoolVariable>;
using IntReference = ValueReference<int, IntVariable>;
using FloatReference = ValueReference<float, FloatVariable>;
using Vector3Reference = ValueReference<Vector3, Vector3Variable>;

/// Gives one tree of objects a private copy of an integer variable.
class LocalIntReference {
 public:
  static void Describe(TypeBuilder<LocalIntReference>& type);

  /// Makes a fresh variable that holds 0, and turns the tree's active listeners from the shared variable to it.
  void Initialize(SceneObject* root);
  // Before Initialize, these write an error and do nothing.
  int Value() const;
  void SetValue(int value);

 private:
  Handle<IntVariable> _variable;
  Handle<IntVariable> _instance;
};

}  // namespace Tevo::Common
