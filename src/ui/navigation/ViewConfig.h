#pragma once

#include <vector>

#include "ui/navigation/NavigationContext.h"

namespace Tevo::Components::UI {

/// One panel of a view.
class SliceConfig {
 public:
  static void Describe(TypeBuilder<SliceConfig>& type);

  /// The panel's template; missing, with an error line, when none is set.
  Handle<UI::Slice> Slice() const;
  std::string SliceName() const;
  // The panel's own transition where it overrides the view's.
  Handle<TransitionConfig> ShowTransitionIn(const ViewConfig& view) const;
  Handle<TransitionConfig> HideTransitionIn(const ViewConfig& view) const;

 private:
  Handle<UI::Slice> _slice;
  bool _overrideViewShowTransition = false;
  bool _overrideViewHideTransition = false;
  Handle<TransitionConfig> _showTransitionConfig;
  Handle<TransitionConfig> _hideTransitionConfig;
};

/// A screen or popup: its panels from back to front, and how they come and go. It is named like "810_EndRun".
class ViewConfig : public Asset {
 public:
  static void Describe(TypeBuilder<ViewConfig>& type);

  /// False for a popup, under which everything stays as it was.
  bool HidePrevious() const { return _hidePrevious; }
  bool BlockInteractionDuringTransition() const { return _blockInteractionDuringTransition; }
  Handle<TransitionConfig> ShowTransitionConfig() const { return _showTransitionConfig; }
  Handle<TransitionConfig> HideTransitionConfig() const { return _hideTransitionConfig; }
  const std::vector<SliceConfig>& SliceConfigList() const { return _sliceConfigList; }
  const std::vector<Handle<DefaultNavigationContextBase>>& DefaultContexts() const { return _defaultContexts; }

  /// Starts at once, and is refused while another navigation runs; see `NavigationManager::QueueNavigation`.
  void NavigateToHere(bool applyDefaults = false) {
    Navigate(std::make_shared<NavigationContext>(this, applyDefaults));
  }
  /// With the defaults, the payload is left out.
  template <class T>
  void NavigateToHere(std::shared_ptr<T> payload, bool applyDefaults = false) {
    const auto context = std::make_shared<NavigationContext>(this, applyDefaults);
    if (payload && !applyDefaults) context->Set(std::move(payload));
    Navigate(context);
  }

 private:
  static void Navigate(const SharedContext& context);
  void NavigateWithoutDefaults() { NavigateToHere(false); }
  void NavigateWithDefaults() { NavigateToHere(true); }

  bool _hidePrevious = true;
  bool _blockInteractionDuringTransition = true;
  Handle<TransitionConfig> _showTransitionConfig;
  Handle<TransitionConfig> _hideTransitionConfig;
  std::vector<SliceConfig> _sliceConfigList;
  std::vector<Handle<DefaultNavigationContextBase>> _defaultContexts;
};

}  // namespace Tevo::Components::UI
