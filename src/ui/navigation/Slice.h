#pragma once

#include <optional>
#include <vector>

#include "core/channels/Subscriptions.h"
#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Components::UI {

/// Base of every panel. An override calls the base operation first, which raises the event of its name.
///
/// A showing is: `Initialize` (a new instance only), `PrepareShow`, the transition, `Show`. `ViewFullyShown` comes when
/// all panels of the view are there, so for the slowest one before its `Show`. A hiding is: `PrepareHide`, the
/// transition, `Hide`, `Cleanup` (an uncached instance only). What throws is reported, and the navigation goes on.
class Slice : public Component {
 public:
  /// What becomes of an instance that has been hidden.
  enum class CacheType { Uncached, Cached };
  static void Describe(TypeBuilder<Slice>& type);

  Event<> OnInitialize, OnPrepareShow, OnShow, OnUpdateContext, OnViewFullyShown, OnUpdateSlice, OnPrepareHide, OnHide,
      OnCleanup;

  virtual void Initialize() { OnInitialize.Raise(); }
  /// The place to read the payload.
  virtual void PrepareShow();
  virtual void Show() { OnShow.Raise(); }
  /// It stays active for another view, and has got that one's context.
  virtual void UpdateContext() { OnUpdateContext.Raise(); }
  virtual void ViewFullyShown() { OnViewFullyShown.Raise(); }
  /// In every frame while it is active.
  virtual void UpdateSlice() { OnUpdateSlice.Raise(); }
  virtual void PrepareHide();
  virtual void Hide() { OnHide.Raise(); }
  virtual void Cleanup() { OnCleanup.Raise(); }

  /// For what it listens to only while it is shown: `event.Add(WhileShown(), this, &GiftPanel::HandleGift)`. These
  /// subscriptions end with `PrepareHide`.
  Common::Subscriptions* WhileShown() { return &_whileShown.value(); }

  /// Never null from the first `PrepareShow` on.
  const SharedContext& NavigationContext() const { return _navigationContext; }
  /// Its kind: panels of one name are the same panel. A template that sets none goes by its own name.
  const std::string& SliceName() const { return _sliceName.empty() ? Name() : _sliceName; }
  CacheType Cache() const { return _cacheType; }
  int Identifier() const { return _identifier; }
  int CameraCount() const { return static_cast<int>(_cameraList.size()); }
  Handle<AnimationTargets> GetAnimationTargets() const { return _animationTargets; }
  std::string ToString() const override;

  // For the slice manager.
  /// What its template leaves unset is taken from the base templates' layout: the cameras among its children, and the
  /// animation targets beside it.
  void CompleteReferences();
  void SetIdentifier(int identifier) { _identifier = identifier; }
  void SetNavigationContext(SharedContext context);
  void SetRenderingDepth(int firstCameraDepth);

 protected:
  void ReleaseOnDestroy() override { _whileShown.reset(); }

 private:
  std::string _sliceName;
  CacheType _cacheType = CacheType::Uncached;
  std::vector<Handle<Camera>> _cameraList;
  Handle<AnimationTargets> _animationTargets;
  int _identifier = 0;
  SharedContext _navigationContext;
  std::optional<Common::Subscriptions> _whileShown;
};

/// Marks a part of a panel for those who author its animations.
class SlicePanel : public Component {
 public:
  static void Describe(TypeBuilder<SlicePanel>& type);
  const std::string& GetPanelAnimationAssociationType() const { return _panelAnimationAssociation; }

 private:
  std::string _panelAnimationAssociation;
};

}  // namespace Tevo::Components::UI
