#pragma once

#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

struct TabbedSliceStateInfo : UI::StateInfo {
  int SelectedIndex = 0;
};

/// A view's default tab.
class TabbedNavigationContext : public UI::DefaultNavigationContextBase {
 public:
  static void Describe(TypeBuilder<TabbedNavigationContext>& type);
  std::shared_ptr<UI::StateInfo> GetStateInfo() const override;

 private:
  int _tabIndex = 0;
};

/// What a button is bound to that opens a view on one of its tabs.
class TabbedNavigation : public Component {
 public:
  static void Describe(TypeBuilder<TabbedNavigation>& type);
  void ExecuteNavigation();

 private:
  Handle<UI::ViewConfig> _navigationTarget;
  int _targetTab = 0;
};

/// A panel that shows one of several tabs. The choice is kept in its context, so going back to it finds the same tab.
class TabbedSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<TabbedSlice>& type);

  void PrepareShow() override;
  void UpdateContext() override;

 protected:
  void HandleWake() override;
  virtual void HandleTabSelected(int index);

 private:
  /// Shows the tab that the context asks for; without a wish the one that is shown already.
  void ShowAskedTab();

  Handle<UI::RadioGroup> _radioGroup;
  /// In the order of the buttons.
  std::vector<Handle<SceneObject>> _tabs;
  bool _forceSingleActiveTabOnAwake = false;
  /// Raised for the player's own choices only; may be missing.
  Handle<Common::EventChannel> _tabSelectedAudioEvent;

  bool _isOpening = false;
  std::shared_ptr<TabbedSliceStateInfo> _stateInfo;
};

}  // namespace Tevo::Vaskor
