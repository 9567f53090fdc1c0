#pragma once

#include <string>
#include <string_view>

#include "startup/runner/StepTimer.h"
#include "startup/stepped/BootstrapItem.h"

namespace Tevo::Vaskor {

/// Base of the game's items for the frame-stepped runner. It runs an item's work, times it, and reports how it ended:
/// what the work throws is the item's error.
class VaskorBootstrapItem : public Components::Bootstraps::BootstrapItem {
 public:
  static void Describe(TypeBuilder<VaskorBootstrapItem>& type);

  void Initialize(Components::Bootstraps::Bootstrap& bootstrap) override;
  void Refresh(bool isHardRefresh) final;

 protected:
  virtual std::string_view AnalyticsName() const = 0;
  virtual Task<> Work(bool isHardRefresh) = 0;

  StepTimer StopWatch;

 private:
  Task<> WorkAndReport(bool isHardRefresh);
  void NotifyItemFinished(bool success, const std::string& error);

  Handle<Analytics::AnalyticsHelper> _helper;
  Handle<Analytics::BootstrapStepEvent> _bootstrapStepEvent;
  bool _sendBootstrapStepEvent = true;
};

}  // namespace Tevo::Vaskor
