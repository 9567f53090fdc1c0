#pragma once

#include "core/singletons/SingletonComponentAsync.h"
#include "platform/tasks/Future.h"
#include "startup/runner/BootstrapSequence.h"

namespace Tevo::Vaskor {

/// Runs the items that belong to the main scene, once the main start-up is done and with that scene active.
/// `_refreshAfterInit` says whether their one refresh is a hard one.
class BootstrapStartAsync : public Common::SingletonComponentAsync<BootstrapStartAsync>, public BootstrapSequence {
 public:
  static void Describe(TypeBuilder<BootstrapStartAsync>& type);

  Event<> BootstrapComplete;

  /// Fails with the error of an item.
  Task<> Refresh(bool isHardRefresh);

 private:
  void HandleStart() override;
  void HandleQuit() override { StopAllRoutines(); }
  Task<> RunStart();
};

}  // namespace Tevo::Vaskor
