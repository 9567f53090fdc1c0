#pragma once

#include <memory>
#include <string>

#include "core/systems/Context.h"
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
    _payloads.Set(std::move(value));
  }
  /// For what happens once in a visit, also when another screen has covered the panel meanwhile: stores an empty T, and
  /// gives false when there is one already.
  template <class T>
  bool SetOnce() {
    if (std::shared_ptr<T> known; _payloads.TryGet(known)) return false;
    Set(std::make_shared<T>());
    return true;
  }
  /// What is stored under exactly T, or null.
  template <class T>
  std::shared_ptr<T> TryGet() const {
    return _payloads.Get<T>();
  }
  /// Throws KeyNotFoundError when there is none.
  template <class T>
  std::shared_ptr<T> Get() const {
    std::shared_ptr<T> payload;
    if (!_payloads.TryGet(payload)) throw KeyNotFoundError("The view was given no such payload.");
    return payload;
  }

 private:
  Handle<UI::ViewConfig> _viewConfig;
  Common::Context<StateInfo> _payloads;
};

using SharedContext = std::shared_ptr<NavigationContext>;

}  // namespace Tevo::Components::UI

namespace Tevo::Common {

/// For a screen that calls back when its work is done.
struct SimpleCallbackStateInfo : UI::StateInfo {
  Action<> Callback;
};

}  // namespace Tevo::Common
