#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "startup/runner/BootstrapItemAsync.h"
#include "startup/runner/StepTimer.h"

namespace Tevo::Vaskor {

/// Base of the game's items: it times their work and reports it. An item's `Refresh` awaits this one's first, and ends
/// with `NotifyItemFinished`.
class VaskorBootstrapItemAsync : public BootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<VaskorBootstrapItemAsync>& type);

  void Initialize(BootstrapAsync* bootstrap) override;
  /// Lets one frame pass, so that the loading view is drawn between any two items.
  Task<> Refresh(bool isHardRefresh) override;

 protected:
  virtual std::string_view AnalyticsName() const = 0;
  /// Only a hard refresh sends the step's event.
  void NotifyItemFinished(bool success);

  StepTimer Stopwatch;

 private:
  Handle<Analytics::AnalyticsHelper> _analyticsHelper;
  Handle<Analytics::BootstrapStepEvent> _bootstrapStepAnalyticsEvent;
  bool _sendBootstrapStepAnalyticsEvent = true;

  bool _isInHardRefresh = false;
};

/// Refreshes its enabled children side by side, as one step.
class VaskorBootstrapItemAsyncComposite : public VaskorBootstrapItemAsync {
 public:
  static void Describe(TypeBuilder<VaskorBootstrapItemAsyncComposite>& type);

  void Initialize(BootstrapAsync* bootstrap) override;
  /// When a child fails, it waits for the others and then fails too.
  Task<> Refresh(bool isHardRefresh) override;
  std::vector<BootstrapItemAsync*> Parts() override;

 private:
  std::string_view AnalyticsName() const override { return _analyticsName; }

  std::string _analyticsName;
  std::vector<Handle<BootstrapItemAsync>> _bootstrapItems;
};

/// Lets the main scene wake. It reports no step.
class EndBootstrapAsync : public VaskorBootstrapItemAsync {
 public:
  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "EndBootstrap"; }
};

}  // namespace Tevo::Vaskor
