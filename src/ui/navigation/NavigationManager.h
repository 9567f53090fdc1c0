#pragma once

#include <deque>
#include <functional>

#include "platform/objects/Component.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Components::UI {

/// Moves the player between views, and keeps their history. One navigation runs at a time, and at most one starts in a
/// frame. Every refusal is a line in the log "UI" and changes nothing.
class NavigationManager : public Component {
 public:
  static void Describe(TypeBuilder<NavigationManager>& type);

  Handle<UI::SliceManager> SliceManager() const { return _sliceManager; }
  bool IsReadyForNavigation() const;
  bool HasCurrentView() const { return !_historyStack.empty(); }
  bool HasNavigationQueued() const { return !_navigationQueue.empty(); }
  /// It is queued, or in sight: the current view, or one below popups.
  bool ShowsOrWillShow(const ViewConfig& view) const;
  /// The target, from the start of its navigation on. Missing, with a warning, before the first.
  Handle<ViewConfig> CurrentView() const;
  /// Newest first; all of them for 0.
  std::vector<Handle<ViewConfig>> GetLastVisitedScreens(int count) const;

  /// Now, or not at all.
  void NavigateTo(const SharedContext& context);
  void NavigateTo(Handle<ViewConfig> view) { NavigateTo(std::make_shared<NavigationContext>(view)); }
  /// Now, or as soon as the running navigation and those queued before have ended.
  void QueueNavigation(const SharedContext& context);
  void QueueNavigation(Handle<ViewConfig> view) { QueueNavigation(std::make_shared<NavigationContext>(view)); }
  /// Replaces the current view.
  void QueueAndGoBack(const SharedContext& context);
  void QueueAndGoBack(Handle<ViewConfig> view) { QueueAndGoBack(std::make_shared<NavigationContext>(view)); }
  /// Brings back what lay under the current view, without its transitions.
  void GoBack();

  /// The current view takes the place of the one before it, to which going back no longer leads. The first view stays.
  void ForgetPreviousView();
  /// Keeps only the current view.
  void ClearNavigationHistory();
  void ClearQueuedNavigations();
  void ClearSliceCache();
  void ClearAll();

 private:
  /// A showing or hiding that waits for the offset of its transition.
  struct OffsetSliceTransitionData {
    Handle<UI::TransitionConfig> TransitionConfig;
    std::function<void()> Start;
    float TimeWaited = 0;
  };

  /// The template of a panel that going back brings back, with the context of the highest view that lists it.
  struct SliceGoBackInfo {
    Handle<Slice> Template;
    SharedContext Context;
  };

  void HandleFrame() override;
  bool CheckIsReady() const;
  bool CanNavigateTo(const NavigationContext& context) const;
  void Begin(const ViewConfig& view);
  std::vector<SliceGoBackInfo> PanelsToRestore() const;
  void KeepShown(const Handle<Slice>& panel, const SharedContext& context);
  void Show(Handle<Slice> panelTemplate, Handle<TransitionConfig> config, const SharedContext& context);
  void Hide(Handle<Slice> panel, Handle<TransitionConfig> config);
  void StartAfterOffset(Handle<TransitionConfig> config, std::function<void()> start);
  void SendToFront(const ViewConfig& view);
  void HandlePanelFinished();

  Handle<UI::SliceManager> _sliceManager;
  Handle<InteractionBlocker> _interactionBlocker;

  /// Oldest first; each context names its view.
  std::vector<SharedContext> _historyStack;
  std::vector<Handle<Slice>> _slicesRegisteredForHiding;
  std::vector<OffsetSliceTransitionData> _delayedChanges;
  std::deque<SharedContext> _navigationQueue;
  int _expectedSliceAnimationCount = 0;
  std::int64_t _lastNavigationFrame = -1;
  bool _isReadyForNavigation = true;
  bool _didBlockInteractionInLatestNavigation = false;
};

}  // namespace Tevo::Components::UI
