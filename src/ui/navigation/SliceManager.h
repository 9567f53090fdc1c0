#pragma once

#include <functional>

#include "ui/navigation/Slice.h"

namespace Tevo::Components::UI {

/// Owns the panel instances: makes them or takes them from its cache, keeps the active ones in order from back to
/// front, and runs their transitions. Whatever a panel or a transition does, each completion step runs.
class SliceManager : public Component {
 public:
  using Completion = std::function<void()>;
  /// A transition that has not reported after so many real seconds is finished by force.
  static constexpr double LongestTransitionSeconds = 5;

  static void Describe(TypeBuilder<SliceManager>& type);

  /// Transition and completion may be null. With an instant transition all of it happens inside the call.
  void ShowSlice(Slice& panelTemplate, std::shared_ptr<Transition> transition, const SharedContext& context,
                 Completion onTransitionDone = {});
  void HideSlice(Slice* panel, std::shared_ptr<Transition> transition, Completion onClosed = {});
  void UpdateSliceNavigationContext(Slice& panel, const SharedContext& context);
  void ViewFullyShown(std::string_view sliceName, const SharedContext& context);

  /// The hindmost of that name; missing when there is none.
  Handle<Slice> GetActiveSlice(std::string_view sliceName) const;
  /// From back to front.
  const std::vector<Handle<Slice>>& ActiveSlices() const { return _activeSlices; }
  void AddAllActiveSlices(std::vector<Handle<Slice>>& list) const {
    list.insert(list.end(), _activeSlices.begin(), _activeSlices.end());
  }

  void SendToFront(Slice& panel);
  void SendToBack(Slice& panel);
  void PutInSpot(Slice& panel, int spot);
  void PutBehindOf(Slice& panel, Slice& other);
  void PutInFrontOf(Slice& panel, Slice& other);

  /// Destroys the cached panels, without `Cleanup`.
  void ClearSliceCache();

 private:
  struct RunningTransition {
    Handle<Slice> Panel;
    std::shared_ptr<UI::Transition> Transition;
    Completion OnDone;
    double Deadline;
  };

  void HandleFrame() override;
  Handle<Slice> TakeInstanceOf(Slice& panelTemplate);
  void Retire(const Handle<Slice>& panel);
  void RunTransition(Slice& panel, std::shared_ptr<Transition> transition, Completion onDone);
  void FinishTransition(const Transition* transition);
  /// -1 for one that is not active.
  int IndexOf(const Slice& panel) const;
  bool CheckIsActive(const Slice& panel, const Slice& named, const char* operation) const;
  void MoveTo(Slice& panel, int spot);

  Handle<SceneObject> _sliceRoot;
  int _renderingDepthStartAt = 10;
  /// Along x, so that what one panel's camera sees never overlaps another's.
  float _offsetBetweenSlices = 5000;

  int _sliceIdentifier = 0;
  std::vector<Handle<Slice>> _sliceCache;
  std::vector<Handle<Slice>> _activeSlices;
  std::vector<Handle<Slice>> _slicesToUpdate;
  std::vector<RunningTransition> _activeTransitions;
};

}  // namespace Tevo::Components::UI
