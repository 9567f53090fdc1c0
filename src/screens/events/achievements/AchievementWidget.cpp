/*
 * Fills one ticket of a recycled list from a copy of an achievement, and reports when its reward
 * is asked for. BuildAchievement stores the copy, runs UpdateInfo, which a derived ticket extends,
 * and then plays the glow if the tier has changed. The update methods read that copy without a
 * check, so they may run only while one is stored. CleanupElement drops it, and the next build
 * then has no earlier tier to compare with.
 */
#include "screens/events/achievements/AchievementWidget.h"

#include <algorithm>
#include <utility>

#include "platform/maths/Scalar.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/events/achievements/AchievementList.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

void AchievementWidget::Describe(TypeBuilder<AchievementWidget>& type) {
  type.Base<UIRecycleScrollingElement>();
  type.Field("_achievementTargetColor", &AchievementWidget::_achievementTargetColor);
  type.Field("_widgetColorFlatBlue", &AchievementWidget::_widgetColorFlatBlue);
  type.Field("_widgetColorLightBlue", &AchievementWidget::_widgetColorLightBlue);
  type.Field("_widgetColorGreen", &AchievementWidget::_widgetColorGreen);
  type.Field("_flatBlueColor", &AchievementWidget::_flatBlueColor);
  type.Field("_lightBlueColor", &AchievementWidget::_lightBlueColor);
  type.Field("_flatPurpleColor", &AchievementWidget::_flatPurpleColor);
  type.Field("_lightPurpleColor", &AchievementWidget::_lightPurpleColor);
  type.Field("_greenColor", &AchievementWidget::_greenColor);
  // These lists and the loot box group are not marked as required, and the updates cope with an
  // empty list or a missing group.
  type.Field("_currentTierSprite", &AchievementWidget::_currentTierSprite);
  type.Field("_tierCompletedMarkers", &AchievementWidget::_tierCompletedMarkers);
  type.Field("_tierMarkersBgGlow", &AchievementWidget::_tierMarkersBgGlow);
  type.Field("_lootboxTargetGrouping", &AchievementWidget::_lootboxTargetGrouping);
  type.Field("_widgetBg", &AchievementWidget::_widgetBg, UI::Required());
  type.Field("_currentTierColorImage", &AchievementWidget::_currentTierColorImage, UI::Required());
  type.Field("_currentTierIcon", &AchievementWidget::_currentTierIcon, UI::Required());
  type.Field("_iconAnimator", &AchievementWidget::_iconAnimator, UI::Required());
  type.Field("_sparkleAnimator", &AchievementWidget::_sparkleAnimator, UI::Required());
  type.Field("_canGlowFadeAnimator", &AchievementWidget::_canGlowFadeAnimator, UI::Required());
  type.Field("_title", &AchievementWidget::_title, UI::Required());
  type.Field("_description", &AchievementWidget::_description, UI::Required());
  type.Field("_progressBarText", &AchievementWidget::_progressBarText, UI::Required());
  type.Field("_keyRewardText", &AchievementWidget::_keyRewardText, UI::Required());
  type.Field("_currentTierBreadcrumb", &AchievementWidget::_currentTierBreadcrumb, UI::Required());
  type.Field("_currentTierCheckmark", &AchievementWidget::_currentTierCheckmark, UI::Required());
  type.Field("_currentTierSocialLock", &AchievementWidget::_currentTierSocialLock, UI::Required());
  type.Field("_progressbarGrouping", &AchievementWidget::_progressbarGrouping, UI::Required());
  type.Field("_progressBar", &AchievementWidget::_progressBar, UI::Required());
  type.Field("_collectRewardButtonObject", &AchievementWidget::_collectRewardButtonObject, UI::Required());
  type.Field("_connectToFacebookButtonObject", &AchievementWidget::_connectToFacebookButtonObject, UI::Required());
  type.Operation("HandleOnCollectButtonClicked", &AchievementWidget::HandleOnCollectButtonClicked);
}

void AchievementWidget::BuildAchievement(const Vaskor::Achievement& achievement) {
  // The exchange keeps the old copy for the comparison below, while UpdateInfo already reads the
  // new one.
  const std::optional<Vaskor::Achievement> before = std::exchange(_achievement, achievement);
  const bool isSame = before && before->Type == achievement.Type;
  // A reused ticket may still carry the glow of the achievement it showed before.
  if (!isSame) _canGlowFadeAnimator->Owner()->SetActive(false);
  UpdateInfo();
  // Going from tier 1 to tier 2 puts the glow on marker 1. UpdateInfo has to come first, because
  // it switches that marker on as completed.
  if (isSame && before->CurrentTier != achievement.CurrentTier) PlayGlowFade(before->CurrentTier);
}

void AchievementWidget::HandleOnCollectButtonClicked() {
  // The button is switched off before the handler runs, so a second press ends here. The next
  // build brings it back if the tier is still ready.
  if (!_achievement || !_collectRewardButtonObject->IsActiveSelf()) return;
  _collectRewardButtonObject->SetActive(false);
  // Hands out a copy, because the handler may rebuild this very ticket and so replace the stored
  // achievement while it still reads its argument.
  OnAchievementCollected(Vaskor::Achievement(*_achievement));
}

void AchievementWidget::UpdateInfo() {
  UpdateSharedInfo();
  UpdateDescription();
  UpdateStyle();
}

void AchievementWidget::UpdateSharedInfo() {
  const int tier = Achievement().CurrentTier;
  _title->SetText(LocalizationHelper::GetAchievementTitle(Achievement().Type));
  // Four sprites and a tier of 4 give index 3, the last one. The check for an empty list comes
  // first, as size() - 1 would wrap around to a huge number.
  if (!_currentTierSprite.empty())
    _currentTierIcon->SetSprite(_currentTierSprite[std::min<std::size_t>(tier, _currentTierSprite.size() - 1)]);
  // At tier 2 the glow lies behind marker 2, while markers 0 and 1 show as completed.
  for (int marker = 0; marker < std::ssize(_tierMarkersBgGlow); ++marker)
    _tierMarkersBgGlow[marker]->SetActive(marker == tier);
  for (int marker = 0; marker < std::ssize(_tierCompletedMarkers); ++marker)
    _tierCompletedMarkers[marker]->SetActive(marker < tier);

  const bool isLocked = AchievementList::IsLocked(Achievement()), isComplete = Achievement().IsAchievementCompleted();
  _currentTierSocialLock->SetActive(isLocked);
  _connectToFacebookButtonObject->SetActive(isLocked);
  _currentTierCheckmark->SetActive(isComplete);
  _progressbarGrouping->SetActive(!isLocked && !isComplete);
  // The progress group has just been hidden in both cases, so its contents are left as they were
  // until a later build needs them.
  if (isLocked || isComplete) return;

  // A reached tier hides the bar alone. The percentage and the reward are still written.
  _progressBar->Owner()->SetActive(!Achievement().IsTierCompleted());
  _progressBar->SetValue(Achievement().ProgressRatio());
  _progressBar->UpdateVisualsImmediate();
  // Rounding down turns a ratio of 0.996 into 99%, where rounding to the nearest would show 100%
  // too early.
  _progressBarText->SetText(Format("{0}%", FloorToInt(Achievement().ProgressRatio() * 100)));
  _keyRewardText->SetText(std::to_string(Achievement().NextReward.Value));
}

void AchievementWidget::UpdateDescription() {
  if (Achievement().IsAchievementCompleted())
    return _description->SetText(LocalizationHelper::GetCommonText("complete"));
  // Goals based on time are shown in a unit 60 times as large: 7200 becomes 120. The division
  // drops the remainder, so 150 becomes 2.
  const int target = IsTimeBased(Achievement().Type) ? Achievement().Goal / 60 : Achievement().Goal;
  _description->SetText(LocalizationHelper::GetAchievementDescription(
      Achievement().Type, target, UIHelper::ColorText(std::to_string(target), _achievementTargetColor)));
}

// Picks the colours from three cases, with separate disc colours for the last tier while it is in
// progress or ready. The collect button is also decided here, so a derived ticket that skips the
// base update would leave it unchanged.
void AchievementWidget::UpdateStyle() {
  const bool isComplete = Achievement().IsAchievementCompleted(), isLastTier = Achievement().IsLastTier();
  const bool isReady = AchievementList::IsReadyToCollect(Achievement());
  if (isComplete) {
    _currentTierColorImage->SetColor(_greenColor);
    _widgetBg->SetColor(_widgetColorGreen);
  } else if (isReady) {
    _currentTierColorImage->SetColor(isLastTier ? _lightPurpleColor : _lightBlueColor);
    _widgetBg->SetColor(_widgetColorLightBlue);
  } else {
    _currentTierColorImage->SetColor(isLastTier ? _flatPurpleColor : _flatBlueColor);
    _widgetBg->SetColor(_widgetColorFlatBlue);
  }
  // The last tier sparkles even while it is still in progress.
  _sparkleAnimator->Owner()->SetActive(isComplete || isReady || isLastTier);
  _currentTierBreadcrumb->SetActive(isReady);
  _collectRewardButtonObject->SetActive(isReady);
  _iconAnimator->SetEnabled(isReady);
  // A stopped animator may leave the icon at an angle. This is the identity rotation, with w
  // first, and sets it straight.
  if (!isReady) _iconAnimator->Owner()->SetLocalRotation({1, 0, 0, 0});
  if (_lootboxTargetGrouping) _lootboxTargetGrouping->SetActive(!isComplete);
}

void AchievementWidget::PlayGlowFade(int tier) {
  // A tier beyond the list has no marker to carry the glow.
  if (tier >= std::ssize(_tierCompletedMarkers)) return;
  SceneObject& glow = *_canGlowFadeAnimator->Owner();
  // There is one glow for all tiers, so it moves from marker to marker. Keeping its local values
  // gives it the same offset at each.
  glow.SetParent(_tierCompletedMarkers[tier], Keep::Local);
  // Comes before Play, because the animator sits on this object, which BuildAchievement may have
  // switched off.
  glow.SetActive(true);
  _canGlowFadeAnimator->Play("canGlowFadeOut");
}

}  // namespace Tevo::Vaskor
