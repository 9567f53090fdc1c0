#pragma once

#include <vector>

#include "platform/events/Event.h"
#include "startup/runner/BootstrapItemAsync.h"

namespace Tevo::Vaskor {

/// What the two runners share: a list of items, in which an entry may be empty, refreshed one after another.
class BootstrapSequence {
 public:
  /// With the item, and the share of the enabled ones that are done.
  Event<Handle<BootstrapItemAsync>, float> ItemComplete;

  bool IsRefreshing() const { return _isRefreshing; }

  /// The first of the list, enabled or not; missing when there is none.
  template <class T>
  Handle<T> GetBootstrapItem() const {
    for (const Handle<BootstrapItemAsync>& item : _bootstrapItems)
      if (const Handle<T> found = item ? item->GetAs<T>() : nullptr) return found;
    return nullptr;
  }

 protected:
  void InitializeItems(BootstrapAsync* bootstrap);
  /// False, with a warning, while a refresh runs.
  bool CanRefresh(const Object& runner) const;
  /// `onComplete` still counts as part of the refresh.
  Task<> RefreshItems(bool isHardRefresh, Action<> onComplete);

  std::vector<Handle<BootstrapItemAsync>> _bootstrapItems;
  bool _refreshAfterInit = true;

 private:
  bool _isRefreshing = false;
};

}  // namespace Tevo::Vaskor
