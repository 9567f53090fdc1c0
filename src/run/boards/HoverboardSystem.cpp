/*
 * Loads board variations from their bundles and turns the one for the run into a power. A valid
 * request takes a hold on its variation, then joins the load in flight for the same key or starts
 * one. DropVariation gives the hold back, and UnloadBoard leaves a bundle alone while one of its
 * loads is in flight. RefreshSelectedBoard fills SelectedRunHoverboard and SelectedHoverboard,
 * from which LoadSelectedBoard adds the power, so the refresh has to come first. The free ride
 * takes the same loading path but leaves those two fields untouched.
 */
#include "run/boards/HoverboardSystem.h"

#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "core/random/TevoRandomContainer.h"
#include "core/variables/Variables.h"
#include "meta/GameDataManager.h"
#include "meta/IGameState.h"
#include "meta/owned/AvailableBoard.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/powers/PowerSystem.h"

namespace Tevo::Vaskor {

namespace {

// Only the bundle's name is in lower case, so "Neon" gives "board/neon"; the asset's name keeps
// the case of the id.
std::string BoardBundleName(const std::string& bundleId) { return "board/" + ToLower(bundleId); }

// The request table and the holds share this key, so a hold is given back only with the same three
// values it was taken with.
std::string RequestKey(const std::string& bundleId, const std::string& variationId, BoardVisualMode mode) {
  return Format("{0}.{1}.{2}", bundleId, variationId, mode);
}

bool ListsBundle(const std::vector<std::string>& bundleIds, const std::string& bundleId) {
  return std::ranges::find(bundleIds, bundleId) != bundleIds.end();
}

}  // namespace

void HoverboardPowerMapping::Describe(TypeBuilder<HoverboardPowerMapping>& type) {
  type.Field("PowerType", &HoverboardPowerMapping::PowerType);
  type.Field("PowerEffect", &HoverboardPowerMapping::PowerEffect);
}

void CustomHoverboardPowerMapping::Describe(TypeBuilder<CustomHoverboardPowerMapping>& type) {
  type.Field("Id", &CustomHoverboardPowerMapping::Id);
  type.Field("PowerEffect", &CustomHoverboardPowerMapping::PowerEffect);
}

// The bookkeeping of loads, holds and the selection is left out here; it starts empty and is
// filled while the game runs.
void HoverboardSystem::Describe(TypeBuilder<HoverboardSystem>& type) {
  type.Base<AssetBundleSubSystem>();
  type.Field("_defaultSet", &HoverboardSystem::_defaultSet);
  type.Field("_powerSystem", &HoverboardSystem::_powerSystem);
  type.Field("_defaultHoverboardAnimations", &HoverboardSystem::_defaultHoverboardAnimations);
  type.Field("_defaultHoverboardPower", &HoverboardSystem::_defaultHoverboardPower);
  type.Field("_alternativeHoverboardPower", &HoverboardSystem::_alternativeHoverboardPower);
  type.Field("_defaultHoverboardPowerEffect", &HoverboardSystem::_defaultHoverboardPowerEffect);
  type.Field("_powerEffects", &HoverboardSystem::_powerEffects);
  type.Field("_customPowerEffects", &HoverboardSystem::_customPowerEffects);
  type.Field("_powerVisuals", &HoverboardSystem::_powerVisuals);
  type.Field("_randomContainer", &HoverboardSystem::_randomContainer);
  type.Field("_mainCharacterSystem", &HoverboardSystem::_mainCharacterSystem);
  type.Field("_randomHoverboardPowerEffect", &HoverboardSystem::_randomHoverboardPowerEffect);
  type.Field("_hoverboardDuration", &HoverboardSystem::_hoverboardDuration);
  type.Field("_debug", &HoverboardSystem::_debug);
}

void HoverboardSystem::RequestVariationConfig(const std::string& bundleId, const std::string& variationId,
                                              BoardVisualMode mode, OnSuccess<BaseHoverboardVariationConfig> success,
                                              Action<> error) {
  // Turned away before a hold is taken, so the caller's error is called directly and there is
  // nothing to give back.
  if (bundleId.empty() || variationId.empty()) {
    Console::WriteError("Requesting invalid board variation: {0}.{1}.{2}", bundleId, variationId, mode);
    return error();
  }
  const std::string key = RequestKey(bundleId, variationId, mode);
  // Held from now on: of several who share a load, the first may give it back before the others have their answer.
  _heldVariations.Hold(bundleId, key);
  // A failed request gives back its own hold before the caller hears of it, so callers must not
  // drop the variation again from their error action.
  const Action<> fail(this, [=, this] {
    DropVariation(bundleId, variationId, mode);
    error();
  });
  // Joining adds no entry to _bundlesBeingLoaded, because that list counts loads and not callers.
  if (const auto pending = _requests.ValueOr(key)) return HookToRequest(*pending, success, fail);

  // Recorded before the load starts, which may fail at once.
  const auto request = _requests[key] = std::make_shared<BoardRequest>(key);
  request->OnResolved.Add(this, [this, bundleId](const BoardRequest& resolved) {
    Forget(_requests, resolved);
    Report(AssetBundleRequestedPlacement::Hoverboard, bundleId, resolved);
  });
  _bundlesBeingLoaded.push_back(bundleId);
  HookToRequest(*request, success, fail);
  // Hooked by the caller that starts the load and not by those who join, so the entry pushed above
  // is taken out once. Only success lists the bundle for unloading.
  HookToRequest(*request, {this, [this, bundleId] { ScheduleUnload(bundleId); }},
                {this, [this, bundleId] { OnBundleLoadingDone(bundleId); }});
  LoadAsset(BoardBundleName(bundleId), Format("{0}_{1}_{2}", bundleId, variationId, mode), request);
}

// A bundle is listed once, however many of its variations have loaded, because it is unloaded as a
// whole.
void HoverboardSystem::ScheduleUnload(const std::string& bundleId) {
  if (!ListsBundle(_bundlesToUnload, bundleId)) _bundlesToUnload.push_back(bundleId);
  OnBundleLoadingDone(bundleId);
}

void HoverboardSystem::OnBundleLoadingDone(const std::string& bundleId) {
  // Takes out one entry, not all: with two variations of a bundle in flight, the first to finish
  // leaves one entry, and UnloadBoard still refuses until the second is done. The entry must
  // exist, since erasing at the end iterator is undefined.
  _bundlesBeingLoaded.erase(std::ranges::find(_bundlesBeingLoaded, bundleId));
  if (!_heldVariations.HoldsAnyOf(bundleId)) UnloadBoard(bundleId);  // It was given back while it was loading.
}

void HoverboardSystem::Cleanup() {
  // Walks over a copy, because UnloadBoard erases from _bundlesToUnload and would invalidate the
  // loop.
  for (const std::string& bundleId : std::vector(_bundlesToUnload)) UnloadBoard(bundleId);
  _bundlesToUnload.clear();
}

void HoverboardSystem::UnloadBoard(const std::string& bundleId) {
  // The loading check comes first, so that a bundle in flight keeps its place in the list. An
  // erase count of 0 means that the bundle was not listed as loaded.
  if (ListsBundle(_bundlesBeingLoaded, bundleId) || std::erase(_bundlesToUnload, bundleId) == 0) return;
  if (bundleId == SelectedHoverboardBundle) return;
  // Cleanup gets here whatever is still held, so the holds have to go together with the bundle.
  _heldVariations.ForgetBundle(bundleId);
  UnloadBundle(BoardBundleName(bundleId), true);
}

void HoverboardSystem::DropVariation(const std::string& bundleId, const std::string& variationId,
                                     BoardVisualMode mode) {
  if (_heldVariations.Drop(bundleId, RequestKey(bundleId, variationId, mode))) UnloadBoard(bundleId);
}

void HoverboardSystem::RefreshSelectedBoard(Action<> onRefreshed) {
  auto& boards = Hub::Boards();
  if (boards.SelectedBoard().empty()) Console::WriteError("No board is currently selected, this should never happen.");
  const auto state = boards.SelectedBoardState();
  // A missing state and an id without a board both end in the default board below.
  const auto board = state ? boards.GetBoard(state->ID) : nullptr;
  // SelectBoard raises the event that calls this function again.
  if (!board) return boards.SelectBoard(_defaultSet);

  // Set before the request, so that UnloadBoard already spares this bundle while its assets are on
  // their way.
  SelectedHoverboardBundle = board->Data->BundleID;
  // Answers need not come in the order asked; only that to the latest question counts.
  const unsigned refresh = ++_refreshNumber;
  // With refreshes 1 and 2 in flight, the answer to 1 finds _refreshNumber at 2 and leaves the
  // selection alone, but its onRefreshed still runs. A null config, from an asset of another kind,
  // clears both fields.
  const auto take = [this, refresh, onRefreshed](const Handle<IHoverboardRunVariationConfig>& config) {
    if (refresh == _refreshNumber) {
      SelectedRunHoverboard = config;
      SelectedHoverboard = config ? BuildBoard(*config) : nullptr;
    }
    onRefreshed();
  };
  // A board was found, so state is set here. The default board must not fall back to itself:
  // selecting it would refresh again, fail again and never end.
  const auto fallBack = [this, refresh, boardId = state->ID] {
    if (refresh == _refreshNumber && boardId != _defaultSet) Hub::Boards().SelectBoard(_defaultSet);
    Console::WriteError("Unable to load assets for board id {0}", boardId);
  };
  RequestBoardVariation<IHoverboardRunVariationConfig>(board->Data->BundleID, board->GetSelectedVariationID(),
                                                       BoardVisualMode::Run, {this, take}, {this, fallBack});
}

std::shared_ptr<Hoverboard> HoverboardSystem::BuildBoard(const IHoverboardRunVariationConfig& config) const {
  const auto board = std::make_shared<Hoverboard>(BuildHoverboardForRun(&config));
  // Fills the gap for configs that bring no animations of their own.
  if (!board->AnimationData) board->AnimationData = _defaultHoverboardAnimations;
  return board;
}

void HoverboardSystem::LoadSelectedBoard() {
  // Both fields are public, so the built board may be gone while its config is still there; it is
  // then built anew.
  if (!SelectedHoverboard && SelectedRunHoverboard) SelectedHoverboard = BuildBoard(*SelectedRunHoverboard);
  if (!SelectedHoverboard) return;
  AddBoardPower(_defaultHoverboardPower, _defaultHoverboardPowerEffect, SelectedHoverboard->Powers,
                SelectedHoverboard->CustomPowerEffectIds);
}

void HoverboardSystem::AddBoardPower(PowerConfig* power, PowerEffect* firstEffect,
                                     const std::vector<HoverboardPowerType>& powerTypes,
                                     const std::vector<std::string>& customEffectIds) {
  // The config is used again for each ride, so its list starts afresh; otherwise the effects of
  // the last board would stay in it.
  power->EffectTemplates = {firstEffect};
  const auto addMapped = [power](const auto& keys, const auto& mappings, auto keyOfMapping) {
    for (const auto& key : keys) {
      // The first mapping of a key wins, and a key without a mapping or effect is passed over.
      // With types A and B and a mapping for A alone, the power gets firstEffect and A's effect.
      const auto mapping = std::ranges::find(mappings, key, keyOfMapping);
      if (mapping != mappings.end() && mapping->PowerEffect) power->EffectTemplates.push_back(mapping->PowerEffect);
    }
  };
  // Custom effects replace those of the power types; the two are not combined.
  if (customEffectIds.empty())
    addMapped(powerTypes, _powerEffects, &HoverboardPowerMapping::PowerType);
  else
    addMapped(customEffectIds, _customPowerEffects, &CustomHoverboardPowerMapping::Id);
  _powerSystem->AddPower(power);
}

// The ride is judged by its duration variable and not by SelectedHoverboard, which may be set
// while nobody rides.
bool HoverboardSystem::HasActiveHoverboard() const { return _hoverboardDuration->Value() > 0; }

void HoverboardSystem::RequestRandomOwnedHoverboard() {
  const auto& owned = IGameState::CurrentProfile()->BoardInventoryInfo.OwnedBoards;
  // A random element can only be drawn from a list that has one.
  if (owned.empty()) return;
  const std::string id = _randomContainer->Random()->RandomElement(owned)->ID;
  if (_debug) Console::WriteInfo("Requesting random owned hoverboard: {0}", id);
  const auto board = Meta::GameDataManager::Instance().Boards()->GetBoard(id);
  if (!board) return;
  // Set before the request, because the callback ignores a board that is not wanted.
  _isRandomBoardWanted = true;
  RequestBoardVariation<IHoverboardRunVariationConfig>(board->BundleID, Meta::Data::BoardData::PlainVariation,
                                                       BoardVisualMode::Run,
                                                       {this, &HoverboardSystem::RandomHoverboardCallback});
}

void HoverboardSystem::RandomHoverboardCallback(const Handle<IHoverboardRunVariationConfig>& config) {
  // Taking the wish back as it is read lets one answer start a ride; if two loads were asked for,
  // the second finds false and stops.
  if (!std::exchange(_isRandomBoardWanted, false) || !config) return;
  if (_debug) Console::WriteInfo("Random hoverboard callback. Board {0}", config.AsObject()->ToString());
  const auto board = BuildBoard(*config);
  // The empty list makes AddBoardPower go by the power types, so custom effects of the board do
  // not count on a free ride.
  AddBoardPower(_alternativeHoverboardPower, _randomHoverboardPowerEffect, board->Powers, {});
  _mainCharacterSystem->MainCharacter()->Graphics()->ShowSpecificHoverboard(board);
}

// The result points into _powerVisuals and holds only as long as that list is not changed.
const HoverboardPowerUIVisuals* HoverboardSystem::GetDefaultVisualsForPower(HoverboardPowerType type) const {
  const auto found = std::ranges::find(_powerVisuals, type, &HoverboardPowerUIVisuals::PowerType);
  return found == _powerVisuals.end() ? nullptr : &*found;
}

void HoverboardSystem::TurnOnBoardUpgrade(const std::string& boardId, const std::string& upgradeId) {
  Hub::Boards().TurnOnUpgrade(BoardUpgradeIdentifier(boardId, upgradeId));
}

void HoverboardSystem::TurnOffBoardUpgrade(const std::string& boardId, const std::string& upgradeId) {
  Hub::Boards().TurnOffUpgrade(BoardUpgradeIdentifier(boardId, upgradeId));
}

}  // namespace Tevo::Vaskor
