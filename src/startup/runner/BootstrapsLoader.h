#pragma once

#include <memory>
#include <optional>
#include <string>

#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "startup/fwd.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

/// What the loading view is told of the start-up.
class BootstrapItemStateInfoAsync : public UI::StateInfo, public Listener {
 public:
  Event<> OnBootstrapItemChanged;
  /// From 0 to 1.
  float Progress = 0;
  /// Why the start-up has stopped, until it is tried again.
  std::optional<std::string> Failure;
  Action<> Retry;

  /// The one that has finished last.
  Handle<BootstrapItemAsync> BootstrapItem() const { return _bootstrapItem; }
  void UpdateCurrentItem(Handle<BootstrapItemAsync> item, float progress);
  void SetFailure(std::optional<std::string> failure);

 private:
  Handle<BootstrapItemAsync> _bootstrapItem;
};

/// The component of the first scene: it opens the loading view, and then makes the runner.
class BootstrapsLoader : public Component {
 public:
  static void Describe(TypeBuilder<BootstrapsLoader>& type);

 private:
  void HandleStart() override;
  Task<> Load();
  void StartLoadingSlice();
  void HandleFailure(const std::string& reason);
  void Retry();
  Task<> QuitUnlessRetried();

  Handle<BootstrapAsync> _bootstrapsTemplate;
  Handle<UI::ViewConfig> _loadingViewConfig;
  /// Fills the screen until the loading view does.
  Handle<SceneObject> _backdrop;

  std::shared_ptr<BootstrapItemStateInfoAsync> _loadingSliceContext;
  bool _hasFailed = false;
};

}  // namespace Tevo::Vaskor
