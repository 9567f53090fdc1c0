#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Common {

/// Base of a component that becomes the instance by waking, and survives scene loads. A later one removes itself and
/// leaves its object; an override of HandleWake calls this one first, and stops when `IsMissing()`.
template <class T>
class SingletonComponentAsync : public Component {
 public:
  static void Describe(TypeBuilder<SingletonComponentAsync>& type) { type.template Base<Component>(); }

  /// Never creates anything.
  static Handle<T> Instance() { return _instance; }

 protected:
  void HandleWake() override {
    if (_instance) return Destroy(this);
    _instance = static_cast<T*>(this);
    Owner()->KeepAcrossScenes();
  }

 private:
  static inline Handle<T> _instance;
};

/// Keeps its object across scene loads. The whole object of a later one is destroyed.
class SingletonInScenes : public Component {
  void HandleWake() override {
    if (_instance) return Destroy(Owner());
    _instance = this;
    Owner()->KeepAcrossScenes();
  }

  static inline Handle<Component> _instance;
};

}  // namespace Tevo::Common
