#pragma once

#include <memory>
#include <string>
#include <typeindex>

#include "platform/base/Dictionary.h"
#include "platform/events/Action.h"
#include "platform/objects/Asset.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Base of what is handed to a view. Its class is its key in a context.
struct StateInfo {
  virtual ~StateInfo() = default;
};

/// Makes a payload for a view that is opened with its defaults.
class DefaultNavigationContextBase : public Asset {
 public:
  static void Describe(TypeBuilder<DefaultNavigationContextBase>& type);

  virtual std::shared_ptr<StateInfo> GetStateInfo() const = 0;
};

/// A view and its payloads, one for each class. The history and the panels share it, so what a panel writes into a
/// payload is still there when the player comes back.
class NavigationContext {
 public:
  explicit NavigationContext(Handle<UI::ViewConfig> viewConfig, bool applyDefaults = false);

  Handle<UI::ViewConfig> ViewConfig() const { return _viewConfig; }
  std::string ViewName() const;

  /// Stores it under its run-time class.
  void SetByOwnClass(std::shared_ptr<StateInfo> value);
  /// Stores it under T.
  template <class T>
  void Set(std::shared_ptr<T> value) {
    _storage[typeid(T)] = std::move(value);
  }
  /// For what happens once in a visit, also when another screen has covered the panel meanwhile: stores an empty T, and
  /// gives false when there is one already.
  template <class T>
  bool SetOnce() {
    if (_storage.ContainsKey(typeid(T))) return false;
    Set(std::make_shared<T>());
    return true;
  }
  /// What is stored under exactly T, or null.
  template <class T>
  std::shared_ptr<T> TryGet() const {
    return std::static_pointer_cast<T>(_storage.ValueOr(typeid(T)));
  }
  /// Throws KeyNotFoundError when there is none.
  template <class T>
  std::shared_ptr<T> Get() const {
    return std::static_pointer_cast<T>(_storage.At(typeid(T)));
  }

 private:
  Handle<UI::ViewConfig> _viewConfig;
  Dictionary<std::type_index, std::shared_ptr<StateInfo>> _storage;
};

using SharedContext = std::shared_ptr<NavigationContext>;

}  // namespace Tevo::Components::UI

namespace Tevo::Common {

/// For a screen that calls back when its work is done.
struct SimpleCallbackStateInfo : UI::StateInfo {
  Action<> Callback;
};

}  // namespace Tevo::Common
