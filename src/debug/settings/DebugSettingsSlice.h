#pragma once

#include "core/text/GameVersion.h"
#include "net/gamedata/ClientManifestOverrideHandler.h"
#include "platform/ui/widgets/DropDown.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {
class GamedataReferenceDebugItem;
class RewardViewSystem;
}  // namespace Tevo::Vaskor

namespace Tevo::Vaskor::Debugging {

/// The developers' screen. It grants things, resets the player and chooses game data; the items on it do the rest.
class DebugSettingsSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<DebugSettingsSlice>& type);

  void PrepareShow() override;

  void Give10kCoins();
  void Give10kKeys();
  /// Of the chosen kind. What they pay for is unlocked.
  void Give10Tokens();

  // These three ask first.
  void ClearProfile();
  void OverrideGameData();
  void SkipTutorial();

  void NavigateToSpawnSettings();

 private:
  enum class GamedataReferenceStatus { Loading, Available, NonAvailable };

  Task<> SetUpGamedataDropDowns();
  void OnGameDataBranchChanged(int index);
  void ListVersions(const std::string& branch, const std::string& wanted);
  void ShowStatus(GamedataReferenceStatus status);
  void Confirm(const char* header, const char* content, Action<> onConfirmed);

  Handle<DropDown> _tokensDropdown, _branchDropdown, _versionDropdown;
  Handle<SceneObject> _loadingGroup, _availableGroup, _notAvailableGroup;
  Handle<Common::GameVersion> _gameVersion;
  Handle<GamedataReferenceDebugItem> _gamedataReferenceDebugItem;
  Handle<UI::ToggleButton> _unlockCharactersToggle, _unlockBoardsToggle, _noCollisionToggle;
  Handle<UI::ViewConfig> _confirmView, _homeView, _spawnSettingsView;
  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<Common::BoolVariable> _isInPlayState, _reloadThemeVariable;
  Handle<Common::EventChannel> _playerQuitRun;

  ClientManifestOverrideHandler _overrideHandler;
  MutableClientManifestOverride _override;
};

}  // namespace Tevo::Vaskor::Debugging
