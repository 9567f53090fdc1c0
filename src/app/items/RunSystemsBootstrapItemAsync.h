#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/tasks/Future.h"
#include "startup/runner/VaskorBootstrapItemAsync.h"

namespace Tevo::Vaskor {

class UIViewController;

/// Initialises the run's systems, and opens the home screen when the first run has been prepared. That needs the main
/// scene, so its refresh ends before then and lets the runner go on.
class RunSystemsBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<RunSystemsBootstrapItemAsync>& type);

  void Initialize(BootstrapAsync* bootstrap) override;
  Task<> Refresh(bool isHardRefresh) override;
  /// The start-up is over.
  bool HasEnteredHome() const { return _hasEnteredHome; }

 private:
  std::string_view AnalyticsName() const override { return "RunSystems"; }
  void HandleOnPreparingRunChanged(bool preparing);
  Task<> FailUnlessPrepared();
  void NoteView();
  bool IsAtHome() const;
  bool HasPlayerMovedOn() const;

  std::vector<Handle<Common::SystemAsset>> _systems;
  Handle<UIViewController> _uiViewController;
  Handle<Common::EventChannelBool> _uiDropdownsAllowedEvent;
  Handle<Common::BoolVariable> _preparingRun;
  Handle<Common::BoolVariable> _isInRun;
  /// For the analytics.
  DesignerEvent<> _onBootstrapComplete;

  /// So that another try after a failure initialises none of them twice.
  std::size_t _initializedSystems = 0;
  bool _hasEnteredHome = false;
  Future<> _watch;
  Handle<UI::ViewConfig> _viewWhenRefreshBegan;
};

}  // namespace Tevo::Vaskor
