/*
 * Builds the season page and rebuilds it when the season or its current part changes. HandleStart
 * fetches the slice and the pool that Populate relies on, and HandleFrame then polls for changes.
 * Populate fills the header, has AddElements lay out stops and dividers, and starts the scroll.
 * The anchor of the player's count ties the steps together: AddElements takes it from a stop,
 * HandleLateFrame moves the counter to it, and RemoveElements drops it.
 */
#include "screens/events/season/SeasonHuntStateWidget.h"

#include "assets/pooling/PoolManager.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "core/time/DateTimeCache.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/events/season/SeasonHuntDividers.h"
#include "screens/events/season/SeasonHuntRewardWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/RenderImage.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

void SeasonHuntStateWidget::Describe(TypeBuilder<SeasonHuntStateWidget>& type) {
  using Widget = SeasonHuntStateWidget;
  type.Base<Component>();
  type.Field("_seasonGroup", &Widget::_seasonGroup, UI::Required());
  type.Field("_noSeasonGroup", &Widget::_noSeasonGroup, UI::Required());
  type.Field("_timeIndicator", &Widget::_timeIndicator, UI::Required());
  type.Field("_currentCityText", &Widget::_currentCityText, UI::Required());
  type.Field("_tokensLeftHint", &Widget::_tokensLeftHint, UI::Required());
  type.Field("_noTokensLeftHint", &Widget::_noTokensLeftHint, UI::Required());
  type.Field("_uiPoolName", &Widget::_uiPoolName);
  type.Field("_rewardsRoot", &Widget::_rewardsRoot, UI::Required());
  type.Field("_rewardWidgetTemplate", &Widget::_rewardWidgetTemplate, UI::Required());
  type.Field("_narrowDividerTemplate", &Widget::_narrowDividerTemplate, UI::Required());
  type.Field("_timerDividerTemplate", &Widget::_timerDividerTemplate, UI::Required());
  type.Field("_newScrollListElementSiblingIndex", &Widget::_newScrollListElementSiblingIndex);
  type.Field("_listBottomElement", &Widget::_listBottomElement, UI::Required());
  type.Field("_scrollListSnapping", &Widget::_scrollListSnapping, UI::Required());
  type.Field("_lockedColors", &Widget::_lockedColors, UI::Required());
  type.Field("_unlockedColors", &Widget::_unlockedColors, UI::Required());
  type.Field("_awardedColors", &Widget::_awardedColors, UI::Required());
  type.Field("_currentTokensRoot", &Widget::_currentTokensRoot, UI::Required());
  type.Field("_currentTokensText", &Widget::_currentTokensText, UI::Required());
  type.Field("_seasonTokenAssetSystem", &Widget::_seasonTokenAssetSystem, UI::Required());
  type.Field("_tokenRenderImage", &Widget::_tokenRenderImage, UI::Required());
  type.Field("_tokenModelRoot", &Widget::_tokenModelRoot, UI::Required());
  type.Field("_renderCamera", &Widget::_renderCamera);
  type.Field("_renderModelRoot", &Widget::_renderModelRoot);
}

void SeasonHuntStateWidget::HandleStart() {
  // Kept because each Populate reads the navigation context from it.
  _slice = Owner()->GetComponentInParent<UI::Slice>();
  // The elements go back to their pool before the panel is destroyed.
  _slice->OnCleanup.Add(this, &SeasonHuntStateWidget::RemoveElements);
  _pool = Components::Pooling::PoolManager::Pools().GetOrCreate(_uiPoolName);
  _tokenRenderImage->SetCamera(_renderCamera);
  _tokenRenderImage->SetTarget(_tokenModelRoot);
  Populate();
}

void SeasonHuntStateWidget::HandleFrame() {
  BaseHuntsMetaController& hunts = Hub::Hunts();
  // Held in a variable because the answer is needed again after the refresh, which may change it.
  const bool hasChanged = hunts.HasSeasonChanged();
  if (hasChanged) hunts.RefreshSeasonHunt();
  // Seasons are compared by pointer, so a new object for the same season also leads to a rebuild.
  if (hasChanged || hunts.ActiveSeasonHunt() != _season) {
    Repopulate();
  } else if (_currentPart && DateTimeCache::Now() > EndOf(*_currentPart) && hunts.CurrentSeasonPart() != _currentPart) {
    // The clock alone isn't enough. Until the controller has moved on from the ended part, a
    // rebuild would find the same part and be repeated in every frame.
    Repopulate();
  }
}

void SeasonHuntStateWidget::HandleLateFrame() {
  // Copied each time, since scrolling or layout can move the stop while the counter sits under a
  // root of its own.
  if (_currentTokensAnchor) _currentTokensRoot->SetPosition(_currentTokensAnchor->Owner()->Position());
}

void SeasonHuntStateWidget::Repopulate() {
  // This has to come first, as it clears the root of all children but the bottom one and would
  // take the new elements too.
  RemoveElements();
  Populate();
}

void SeasonHuntStateWidget::Populate() {
  const BaseHuntsMetaController& hunts = Hub::Hunts();
  _season = hunts.ActiveSeasonHunt();
  _seasonGroup->SetActive(_season != nullptr);
  _noSeasonGroup->SetActive(!_season);
  if (!_season) return;

  if (const auto& city = Hub::Cities().FeaturedCity())
    _currentCityText->SetText(LocalizationHelper::GetCityName(city->ID()));
  // Removed before the request, so that the old token isn't on show if the answer takes a while.
  Destroy(_tokenModel);
  _seasonTokenAssetSystem->RequestSeasonTokenOrDefault(_season->SeasonTokenId,
                                                       {this, &SeasonHuntStateWidget::ShowToken});

  const TimeSlotStatus status = Hub::Scheduler().GetTimeSlotStatus(_season->TimeSlot);
  // The start and the current part must be set before AddElements: EndOf counts from the one, and
  // AddDivider compares with the other.
  _seasonStart = status.StartTime;
  _currentPart = hunts.CurrentSeasonPart();
  _timeIndicator->StartAutoUpdate(status.EndTime);
  _currentTokensText->SetText(std::to_string(hunts.SeasonHuntState().TokensPickedUpThisSeason));
  _tokensLeftHint->SetActive(hunts.HasTokensLeftInPool());
  _noTokensLeftHint->SetActive(!hunts.HasTokensLeftInPool());

  const auto payload = _slice->NavigationContext()->TryGet<SeasonHuntWidgetStateInfo>();
  const Handle<Rectangle> wanted = AddElements(payload ? payload->AutoScrollReward : std::nullopt);
  _currentTokensRoot->SetActive(_currentTokensAnchor != nullptr);
  // A reward named in the navigation payload wins. If there is none, or it isn't on the track, the
  // list goes to the player's count, and without that anchor it stays where it is.
  StartRoutine(ScrollTo(wanted ? wanted : _currentTokensAnchor));
}

void SeasonHuntStateWidget::ShowToken(const Handle<SeasonTokenConfiguration>& token) {
  // Two rebuilds can have two requests under way; the second answer would otherwise leave the
  // first model standing.
  Destroy(_tokenModel);
  _tokenModel = Instantiate(token->MenuToken, _tokenModelRoot);
  _tokenRenderImage->SetDirty();
}

Handle<Rectangle> SeasonHuntStateWidget::AddElements(const std::optional<RewardItemData>& wanted) {
  const int received = Hub::Hunts().SeasonHuntState().HighestRewardLevelsReceivedThisSeason;
  const auto track = _season->GetRewards();
  Handle<Rectangle> wantedAnchor;
  std::size_t place = 0;
  bool hasStarted = true;
  for (const auto& part : _season->SeasonParts) {
    for (const auto& reward : part->Rewards) {
      // A price equal to the highest level received already counts as awarded. In a part that
      // hasn't started, the locked colours replace either choice.
      const auto& openColors = received < reward->TokensRequired ? _unlockedColors : _awardedColors;
      const SeasonHuntColorConfiguration& colors = hasStarted ? *openColors : *_lockedColors;
      const SeasonHuntRewardData* previous = place > 0 ? track[place - 1].get() : nullptr;
      // The index runs on over all parts, and moves here, so `previous` has to be read first. With
      // parts of 3 and 2 rewards, the second part opens at place 3, between track[2] and track[4].
      // This relies on GetRewards keeping the order of the parts.
      const SeasonHuntRewardData* next = ++place < track.size() ? track[place].get() : nullptr;

      SeasonHuntRewardWidget& stop = AddElement(_rewardWidgetTemplate);
      stop.SetRenderElements(_renderCamera, _renderModelRoot);
      stop.Populate(*reward, colors, previous, next, hasStarted);
      // Most stops can return null here, and that must not overwrite an anchor already found.
      if (stop.ActiveCurrentTokensIndicator()) _currentTokensAnchor = stop.ActiveCurrentTokensIndicator();
      // The first match wins if a reward occurs twice, and an empty `wanted` matches nothing. The
      // regular reward is compared, even where the stop shows its fallback.
      if (!wantedAnchor && wanted == reward->Reward) wantedAnchor = stop.SnappingAnchor();
      AddDivider(*part, reward == part->Rewards.back(), colors);
      // Only the first stop has no predecessor, and the foot of the line takes its colours.
      if (!previous) _listBottomElement->ApplyColors(colors);
    }
    // Parts open one after another. With end days 10 and 20, on day 12 the first two are open and
    // the third is locked; once false, the flag stays false for the rest.
    hasStarted = hasStarted && DateTimeCache::Now() >= EndOf(*part);
  }
  return wantedAnchor;
}

void SeasonHuntStateWidget::AddDivider(const SeasonPartData& part, bool endsPart,
                                       const SeasonHuntColorConfiguration& colors) {
  const bool isLastPart = _season->IsLastPart(part);
  // Only the end of the current part gets the time display, and only if another part follows. The
  // test is by address, so the current part must be the same object as the one in the season's
  // list.
  if (endsPart && &part == _currentPart.get() && !isLastPart)
    AddElement(_timerDividerTemplate).Populate(colors, *_lockedColors, EndOf(part));
  else
    AddElement(_narrowDividerTemplate).Populate(colors, endsPart && isLastPart);
}

template <class Element>
Element& SeasonHuntStateWidget::AddElement(const Handle<Element>& original) {
  Element& element = *_pool->Spawn(original, _rewardsRoot);
  // The pool may return an element that was used before, so scale and position among the siblings
  // are set each time.
  element.Owner()->SetLocalScale({1, 1, 1});
  // The index is the same for each element, so new ones push the earlier ones back: with 0, adding
  // A and then B gives B, A, bottom element.
  element.Owner()->SetSiblingIndex(_newScrollListElementSiblingIndex);
  return element;
}

void SeasonHuntStateWidget::RemoveElements() {
  // The stop that owns this anchor goes back to the pool below, and could next stand for another
  // reward.
  _currentTokensAnchor = nullptr;
  // Whatever else hangs under this root is taken for a pooled element, so nothing but the bottom
  // element may be placed here by other means.
  for (const Handle<SceneObject>& element : _rewardsRoot->ChildHandles())
    if (element != _listBottomElement->Owner()) _pool->Despawn(element);
}

// The target is taken by value, so the coroutine still owns its handle after the wait.
Task<> SeasonHuntStateWidget::ScrollTo(Handle<Rectangle> target) {
  // The elements were spawned in this same frame; the wait lets the layout place them before the
  // list scrolls to one.
  co_await EndOfFrame();
  if (target) _scrollListSnapping->ScrollToElement(*target);
}

DateTime SeasonHuntStateWidget::EndOf(const SeasonPartData& part) const {
  // For a season that starts at noon, an EndDay of 7 means noon seven days later.
  return _seasonStart + TimeSpan::FromDays(part.EndDay);
}

}  // namespace Tevo::Vaskor
