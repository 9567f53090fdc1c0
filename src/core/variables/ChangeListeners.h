/*
 * Ties a subscription on a variable's OnChanged to the time a component is enabled. Enabling
 * subscribes, disabling unsubscribes, and a change runs through the virtual HandleChanged, which a
 * subclass can extend. _variable is the one wanted and _followed the one subscribed to; the two
 * can differ between SetVariable and the next enable.
 */
#pragma once

#include "core/variables/Variables.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

/// While enabled, passes the changes of a variable on to a designer event.
template <class T, class V>
class VariableChangeListener : public Component {
 public:
  static void Describe(TypeBuilder<VariableChangeListener>& type) {
    type.template Base<Component>();
    type.Field("_variable", &VariableChangeListener::_variable);
    type.Field("_triggerOnEnable", &VariableChangeListener::_triggerOnEnable);
    type.Field("_onChanged", &VariableChangeListener::_onChanged);
  }

  const Handle<V>& Variable() const { return _variable; }
  /// Takes effect at the next enable.
  void SetVariable(Handle<V> variable) { _variable = variable; }
  /// Also moves a subscription that is running.
  void FollowAtOnce(Handle<V> variable) {
    _variable = variable;
    // Raises nothing for the value that the new variable already holds; only its next change is
    // passed on.
    if (IsRunning()) Follow(variable);
  }

 protected:
  virtual void HandleChanged(T value) { _onChanged.Raise(value); }

 private:
  void HandleEnable() override {
    Follow(_variable);
    // Passes the present value on as if it had just changed, so that receivers start in step with
    // the variable.
    if (_variable && _triggerOnEnable) HandleChanged(_variable->Value());
  }
  void HandleDisable() override { Follow(nullptr); }

  void Follow(Handle<V> variable) {
    // Unsubscribes from _followed, not _variable, which SetVariable may have replaced since the
    // subscription was made.
    if (_followed) _followed->OnChanged.Remove(this, &VariableChangeListener::HandleChanged);
    _followed = variable;
    // The method is virtual, so an override in a subclass gets the call.
    if (_followed) _followed->OnChanged.Add(this, &VariableChangeListener::HandleChanged);
  }

  Handle<V> _variable;
  bool _triggerOnEnable = true;
  DesignerEvent<T> _onChanged;
  Handle<V> _followed;
};

class IntVariableChangeListener : public VariableChangeListener<int, IntVariable> {
 public:
  static void Describe(TypeBuilder<IntVariableChangeListener>& type);
};

class FloatVariableChangeListener : public VariableChangeListener<float, FloatVariable> {
 public:
  static void Describe(TypeBuilder<FloatVariableChangeListener>& type);
};

class BoolVariableChangeListener : public VariableChangeListener<bool, BoolVariable> {
 public:
  static void Describe(TypeBuilder<BoolVariableChangeListener>& type);

 private:
  void HandleChanged(bool value) override;

  DesignerEvent<> _onTrue;
  DesignerEvent<> _onFalse;
};

}  // namespace Tevo::Common
