#pragma once

#include <optional>
#include <vector>

#include "meta/Achievement.h"
#include "platform/animation/Animator.h"
#include "platform/events/Action.h"
#include "platform/maths/Color.h"
#include "platform/rendering/fwd.h"
#include "ui/lists/UIRecycleScrollingElement.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

/// One achievement as a ticket: its cup, its four tiers, how far the present one has come, and what that pays.
class AchievementWidget : public UI::UIRecycleScrollingElement {
 public:
  static void Describe(TypeBuilder<AchievementWidget>& type);

  Action<const Vaskor::Achievement&> OnAchievementCollected;

  /// When it shows that achievement already, at another tier, the marker of that tier glows.
  void BuildAchievement(const Vaskor::Achievement& achievement);
  void HandleOnCollectButtonClicked();
  void CleanupElement() override { _achievement.reset(); }

 protected:
  virtual void UpdateInfo();
  const Vaskor::Achievement& Achievement() const { return *_achievement; }

  Handle<SceneObject> _lootboxTargetGrouping;

 private:
  void UpdateSharedInfo();
  void UpdateDescription();
  void UpdateStyle();
  void PlayGlowFade(int tier);

  Color _achievementTargetColor{0, 0, 1, 1};
  // The ticket: in progress, ready to collect, complete.
  Color _widgetColorFlatBlue = Colors::White, _widgetColorLightBlue = Colors::White, _widgetColorGreen = Colors::White;
  // The disc behind the cup: in progress and ready, the same for the last tier, and complete.
  Color _flatBlueColor = Colors::White, _lightBlueColor = Colors::White;
  Color _flatPurpleColor = Colors::White, _lightPurpleColor = Colors::White, _greenColor = Colors::White;

  Handle<Image> _widgetBg, _currentTierColorImage, _currentTierIcon;
  std::vector<Handle<Sprite>> _currentTierSprite;
  Handle<Animator> _iconAnimator, _sparkleAnimator, _canGlowFadeAnimator;
  Handle<Label> _title, _description, _progressBarText, _keyRewardText;
  Handle<SceneObject> _currentTierBreadcrumb, _currentTierCheckmark, _currentTierSocialLock;
  /// One of each for every tier.
  std::vector<Handle<SceneObject>> _tierCompletedMarkers, _tierMarkersBgGlow;
  Handle<SceneObject> _progressbarGrouping;
  Handle<UI::ProgressBar> _progressBar;
  Handle<SceneObject> _collectRewardButtonObject, _connectToFacebookButtonObject;

  std::optional<Vaskor::Achievement> _achievement;
};

}  // namespace Tevo::Vaskor
