/*
 * Runs the debug settings screen: it grants currency, clears the profile, skips the tutorial and
 * stores a choice of game data. PrepareShow brings the controls in line with the current state and
 * starts a coroutine that fills the branch and version lists, fetching the references if none are
 * held yet. The version list depends on the chosen branch and is rebuilt whenever that changes.
 * Steps that close the app or leave the tutorial go through Confirm, which runs them only on a
 * positive answer.
 */
#include "debug/settings/DebugSettingsSlice.h"

#include <set>

#include "account/auth/AuthenticationHelper.h"
#include "account/client/GamedataReferenceServiceHelper.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "debug/settings/GamedataReferenceDebugItem.h"
#include "meta/GameDataManager.h"
#include "meta/data/ServiceData.h"
#include "meta/profile/ProfileState.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/console/Console.h"
#include "platform/loop/Application.h"
#include "platform/storage/Preferences.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/ShowView.h"
#include "startup/data/QuarnHelperAsync.h"
#include "startup/items/BackendItems.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/UIDialogWindow.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor::Debugging {
namespace {

constexpr int GrantedCurrency = 10'000, GrantedTokens = 10;

void Grant(CurrencyType type, int amount) { Hub::Profile()->Wallet.AddCurrency(type, amount); }

// An empty list has no entry to index, so it gives an empty text.
std::string ChosenText(const DropDown& list) { return list.Options().empty() ? "" : list.Options()[list.Value()]; }

/// The first is chosen when the wanted one is not among them.
void Fill(DropDown& list, const std::set<std::string>& options, const std::string& wanted) {
  list.SetOptions({options.begin(), options.end()});
  // The list is filled in the set's order, so a position in the set is also the index in the list.
  // With "dev", "main" and "release", wanting "main" gives 1, and wanting "test" gives 0.
  list.SetValueSilently(
      options.contains(wanted) ? static_cast<int>(std::distance(options.begin(), options.find(wanted))) : 0);
}

}  // namespace

void DebugSettingsSlice::Describe(TypeBuilder<DebugSettingsSlice>& type) {
  type.Base<Slice>();
  type.Field("_tokensDropdown", &DebugSettingsSlice::_tokensDropdown, UI::Required());
  type.Field("_branchDropdown", &DebugSettingsSlice::_branchDropdown, UI::Required());
  type.Field("_versionDropdown", &DebugSettingsSlice::_versionDropdown, UI::Required());
  type.Field("_loadingGroup", &DebugSettingsSlice::_loadingGroup, UI::Required());
  type.Field("_availableGroup", &DebugSettingsSlice::_availableGroup, UI::Required());
  type.Field("_notAvailableGroup", &DebugSettingsSlice::_notAvailableGroup, UI::Required());
  type.Field("_gameVersion", &DebugSettingsSlice::_gameVersion, UI::Required());
  type.Field("_gamedataReferenceDebugItem", &DebugSettingsSlice::_gamedataReferenceDebugItem, UI::Required());
  type.Field("_unlockCharactersToggle", &DebugSettingsSlice::_unlockCharactersToggle, UI::Required());
  type.Field("_unlockBoardsToggle", &DebugSettingsSlice::_unlockBoardsToggle, UI::Required());
  type.Field("_noCollisionToggle", &DebugSettingsSlice::_noCollisionToggle, UI::Required());
  type.Field("_confirmView", &DebugSettingsSlice::_confirmView, UI::Required());
  type.Field("_homeView", &DebugSettingsSlice::_homeView, UI::Required());
  type.Field("_spawnSettingsView", &DebugSettingsSlice::_spawnSettingsView, UI::Required());
  type.Field("_rewardViewSystem", &DebugSettingsSlice::_rewardViewSystem, UI::Required());
  type.Field("_isInPlayState", &DebugSettingsSlice::_isInPlayState, UI::Required());
  type.Field("_reloadThemeVariable", &DebugSettingsSlice::_reloadThemeVariable, UI::Required());
  type.Field("_playerQuitRun", &DebugSettingsSlice::_playerQuitRun, UI::Required());
  type.Operation("Give10kCoins", &DebugSettingsSlice::Give10kCoins);
  type.Operation("Give10kKeys", &DebugSettingsSlice::Give10kKeys);
  type.Operation("Give10Tokens", &DebugSettingsSlice::Give10Tokens);
  type.Operation("ClearProfile", &DebugSettingsSlice::ClearProfile);
  type.Operation("OverrideGameData", &DebugSettingsSlice::OverrideGameData);
  type.Operation("SkipTutorial", &DebugSettingsSlice::SkipTutorial);
  type.Operation("NavigateToSpawnSettings", &DebugSettingsSlice::NavigateToSpawnSettings);
}

void DebugSettingsSlice::PrepareShow() {
  Slice::PrepareShow();
  // Starts from the stored override, if there is one, so that saving a new game data choice later
  // keeps its other values.
  _override = _overrideHandler.LoadOverride(false).value_or(Quarn::ClientManifestOverride()).ToMutable();
  _gamedataReferenceDebugItem->Setup(_overrideHandler);

  std::vector<std::string> tokens;
  using enum CurrencyType;
  // Give10Tokens turns the chosen text back into a currency, so each entry must be a text that
  // ToCurrency understands.
  for (const CurrencyType type : {SprayCan, Boombox, Hat, Guitar, UFO}) tokens.emplace_back(TextOf(type));
  _tokensDropdown->SetOptions(tokens);

  _branchDropdown->OnValueChanged.Add(WhileShown(), this, &DebugSettingsSlice::OnGameDataBranchChanged);
  // Not awaited: the switches below are set even while the references are still being fetched.
  Start(this, SetUpGamedataDropDowns());

  _unlockCharactersToggle->SilentToggle(Hub::Characters().DebugAllCharactersUnlocked);
  _unlockBoardsToggle->SilentToggle(Hub::Boards().DebugAllBoardsUnlocked);
  _noCollisionToggle->SilentToggle(Hub::ProfileController().DebugCharacterNoCollision);
}

// Game data

Task<> DebugSettingsSlice::SetUpGamedataDropDowns() {
  ShowStatus(GamedataReferenceStatus::Loading);
  GamedataReferenceServiceHelper& service = GamedataReferenceServiceHelper::Instance();
  // A reference to the manager's own field, so a fetched collection is kept there and the next
  // showing needs no request.
  auto& references = Meta::GameDataManager::Instance().GamedataReferences;
  if (!references && !service.Host.empty()) {
    const GamedataReferenceResponse response = co_await service.GetLatestGamedataReferences();
    if (response.IsSuccess) references = response.ReferenceCollection;
    // Nothing was stored in this case, so the next showing tries the fetch again.
    if (!references) {
      Console::WriteWarning("Error fetching the latest GameData references {0}", response.StatusCode);
      Console::WriteWarning(" Something wrong happened fetching the data!! Dropdown cannot be displayed properly");
    }
  }
  // Reached without references both after a failed fetch and when no host is set.
  if (!references) co_return ShowStatus(GamedataReferenceStatus::NonAvailable);

  const GamedataReferenceIdentifier current = QuarnHelperAsync::Instance().GetGamedataReferenceIdentifier();
  std::set<std::string> branches;
  for (const Meta::Data::GamedataReference& reference : *references) branches.insert(reference.Branch);
  Fill(*_branchDropdown, branches, current.Branch().value_or(""));
  // Uses the branch that was really chosen, which is the first one if the current branch is not
  // listed. The branch list must therefore be filled before this.
  ListVersions(ChosenText(*_branchDropdown), current.Version().value_or(""));
  ShowStatus(GamedataReferenceStatus::Available);
}

void DebugSettingsSlice::OnGameDataBranchChanged(int index) {
  // After a change of branch the game's own version is preferred, not that of the game data in
  // use. If the branch lacks it, Fill takes the first.
  ListVersions(_branchDropdown->Options().at(index), _gameVersion->GetCleanVersion());
}

// The references must be loaded before this is called, as value() throws without them. The set
// drops duplicates and sorts as text, so "1.10.0" comes before "1.9.0" and the first entry need
// not be the oldest or the newest.
void DebugSettingsSlice::ListVersions(const std::string& branch, const std::string& wanted) {
  std::set<std::string> versions;
  for (const Meta::Data::GamedataReference& reference : Meta::GameDataManager::Instance().GamedataReferences.value())
    if (reference.Branch == branch) versions.insert(reference.Version);
  Fill(*_versionDropdown, versions, wanted);
}

void DebugSettingsSlice::ShowStatus(GamedataReferenceStatus status) {
  // Each group is tied to one status, so moving to another of the three switches the previous
  // group off.
  _loadingGroup->SetActive(status == GamedataReferenceStatus::Loading);
  _availableGroup->SetActive(status == GamedataReferenceStatus::Available);
  _notAvailableGroup->SetActive(status == GamedataReferenceStatus::NonAvailable);
}

void DebugSettingsSlice::OverrideGameData() {
  const auto saveAndQuit = [this] {
    // Read when the player confirms, not when the question opens. Branch "main" and version
    // "1.2.0" give "main/1.2.0". It has to be saved before the app is closed.
    _override.GameData = ChosenText(*_branchDropdown) + '/' + ChosenText(*_versionDropdown);
    _overrideHandler.SaveOverride(_override);
    Application::Current().Close();
  };
  Confirm("Override Game Data",
          "This will override your current gamedata version and close the app.\nAre you sure?\n"
          "NOTE: The loading time may be longer than usual\n"
          "The choice is only stored: no start loads it.",
          {this, saveAndQuit});
}

// The player

void DebugSettingsSlice::Give10kCoins() { Grant(CurrencyType::Coins, GrantedCurrency); }

void DebugSettingsSlice::Give10kKeys() { Grant(CurrencyType::Keys, GrantedCurrency); }

void DebugSettingsSlice::Give10Tokens() {
  const CurrencyType token = Currency::ToCurrency(ChosenText(*_tokensDropdown));
  // Granted before the unlock is tried, so that the new tokens can count towards the character.
  Grant(token, GrantedTokens);
  const auto showUnlocked = [this](const CharacterOutfitIdentifier& unlocked) {
    // None means that no character was unlocked, and then there is no reward to show.
    if (unlocked != CharacterOutfitIdentifier::None)
      _rewardViewSystem->ShowRewardView({Meta::Data::RewardType::Character, unlocked.ToString()},
                                        RewardPlacement::Default);
  };
  Hub::Characters().TryUnlockTokenCharacter(token, {this, showUnlocked});
}

void DebugSettingsSlice::ClearProfile() {
  // Captures nothing of the slice, since it runs only when the app quits. The preferences are
  // saved after the key is deleted, so that the deletion is written too.
  const auto forgetPlayer = [] {
    GameStateManager::Instance().ClearLocalSave();
    AuthenticationHelper::Instance().SignOutCurrentUser();
    Preferences::DeleteKey(AuthenticationBootstrapItemAsync::HasUserPrefsKey);
    Preferences::Save();
  };
  // Last of all, as those who hear that the game ends still save the profile.
  Confirm("Clear Profile", "This will reset all progress and close the app.\nAre you sure?", [forgetPlayer] {
    // Added only after the player confirms, and before Close, so that it is in place when the quit
    // event comes.
    Application::Current().OnQuit.Add(forgetPlayer);
    Application::Current().Close();
  });
}

void DebugSettingsSlice::SkipTutorial() {
  // A finished tutorial leaves nothing to skip, so no question is asked.
  if (Hub::Profile()->TutorialState.RunTutorialCompleted) return;
  const auto skip = [this] {
    Hub::Profile()->TutorialState.SkipTutorialOverride();
    // Saved before the two ways out part, so the skip is kept whether a run is going on or not.
    GameStateManager::Instance().SaveProfileLocally(false);
    if (_isInPlayState->Value()) return _playerQuitRun->Raise();  // A run has to end by its own states.
    _reloadThemeVariable->SetValue(true);                         // The street was laid for the tutorial.
    ShowView(_homeView);
  };
  Confirm("Skip Tutorial", "Skipping tutorial will send you back to the home screen", {this, skip});
}

void DebugSettingsSlice::NavigateToSpawnSettings() { _spawnSettingsView->NavigateToHere(); }

void DebugSettingsSlice::Confirm(const char* header, const char* content, Action<> onConfirmed) {
  const auto question = std::make_shared<Common::UIDialogWindowStateInfo>();
  question->DialogWindowType = Common::UIDialogWindowType::Choice;
  question->HeaderText = header;
  question->ContentText = content;
  question->PositiveButtonText = Common::UIDialogWindowHelper::DefaultOKText();
  question->NegativeButtonText = Common::UIDialogWindowHelper::DefaultCancelText();
  // Holds its own copy of the action, because the answer comes after this method has returned. Any
  // result other than the positive one drops the action without running it.
  question->OnResultCallback = [onConfirmed](Common::UIDialogWindowResult result) {
    if (result == Common::UIDialogWindowResult::Positive) onConfirmed();
  };
  ShowView(_confirmView, question);
}

}  // namespace Tevo::Vaskor::Debugging
