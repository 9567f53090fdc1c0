/*
 * Passes the current startup item to the view that displays it. BootstrapItemStateInfo holds the
 * item and raises an event when it is set; BootstrapLoaderSlice then reads the item back from that
 * state, as the event carries no arguments.
 */
#pragma once

#include <memory>
#include <string>

#include "platform/maths/Color.h"
#include "startup/stepped/BootstrapItem.h"
#include "ui/navigation/NavigationContext.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Components::Bootstraps {

class BootstrapItemStateInfo : public UI::StateInfo {
 public:
  Event<> OnBootstrapItemChanged;

  /// The one that is being refreshed.
  Handle<Bootstraps::BootstrapItem> BootstrapItem() const { return _bootstrapItem; }
  void UpdateCurrentItem(Handle<Bootstraps::BootstrapItem> item) {
    _bootstrapItem = item;
    // Raised after the store, so that a handler calling BootstrapItem() gets the new item. Setting
    // the same item again raises it too.
    OnBootstrapItemChanged.Raise();
  }

 private:
  Handle<Bootstraps::BootstrapItem> _bootstrapItem;
};

/// The loading view of the frame-stepped runner: the current item's class, its progress, and its error.
class BootstrapLoaderSlice : public UI::Slice {
 public:
  static inline const Color ErrorColor{1, 0, 0, 1};

  static void Describe(TypeBuilder<BootstrapLoaderSlice>& type);

  void PrepareShow() override;

 private:
  void HandleItemChanged();
  void HandleError(const Handle<BootstrapItem>&, const std::string& error) { ShowText(error, ErrorColor); }
  void HandleProgress(const Handle<BootstrapItem>&, float progress, const std::string& message);
  void ShowText(const std::string& text, Color color);

  Handle<UI::ProgressBar> _progressBar;
  Handle<Label> _loadingText;

  // Stays null when the navigation context has no such state; the view then follows no item.
  std::shared_ptr<BootstrapItemStateInfo> _bootstrapItemStateInfo;
};

}  // namespace Tevo::Components::Bootstraps
