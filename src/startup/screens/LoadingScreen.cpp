/*
 * Draws the start-up's progress or failure from a state object found in the navigation context,
 * and redraws whenever that object signals a change. Texts follow a separate path: they are filled
 * in once the localization item is done, which may be before or after the screen opens. Two small
 * components follow, one that shows the version and one that loads a scene.
 */
#include "startup/screens/LoadingScreen.h"

#include "core/text/GameVersion.h"
#include "platform/content/Scenes.h"
#include "platform/loop/Hurry.h"
#include "platform/maths/Random.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "startup/items/LocalizationBootstrapItemAsync.h"
#include "startup/runner/BootstrapsLoader.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationContext.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

void LoadingScreen::Describe(TypeBuilder<LoadingScreen>& type) {
  type.Base<Slice>();
  type.Field("_localizedItems", &LoadingScreen::_localizedItems);
  type.Field("_playerTipText", &LoadingScreen::_playerTipText, UI::Required());
  type.Field("_playerTipName", &LoadingScreen::_playerTipName, UI::Required());
  type.Field("_loadingText", &LoadingScreen::_loadingText, UI::Required());
  type.Field("_progressBar", &LoadingScreen::_progressBar, UI::Required());
  type.Field("_localizationBootstrapItem", &LoadingScreen::_localizationBootstrapItem, UI::Required());
  type.Field("_debugStepText", &LoadingScreen::_debugStepText, UI::Required());
  type.Field("_progressPanel", &LoadingScreen::_progressPanel, UI::Required());
  type.Field("_failurePanel", &LoadingScreen::_failurePanel, UI::Required());
  type.Field("_failureTitle", &LoadingScreen::_failureTitle, UI::Required());
  type.Field("_failureReason", &LoadingScreen::_failureReason, UI::Required());
  type.Field("_retryText", &LoadingScreen::_retryText, UI::Required());
  type.Operation("HandleRetryClicked", &LoadingScreen::HandleRetryClicked);
}

void LoadingScreen::PrepareShow() {
  Slice::PrepareShow();
  _debugStepText->SetEnabled(false);
  // The context may hold no such state. The screen then still shows its texts, but neither follows
  // progress nor reacts to the retry button.
  _bootstrapItemStateInfo = NavigationContext()->TryGet<BootstrapItemStateInfoAsync>();
  if (_bootstrapItemStateInfo) {
    _bootstrapItemStateInfo->OnBootstrapItemChanged.Add(WhileShown(), this,
                                                        &LoadingScreen::HandleOnBootstrapItemChanged);
    // Changes raised before the subscription were missed, so the present state is drawn once by
    // hand.
    HandleOnBootstrapItemChanged();
  }
  // If the item is done already, waiting for `Done` could leave the labels empty, so the texts are
  // filled in at once.
  if (_localizationBootstrapItem->IsDone())
    OnLocalizationLoaded();
  else
    _localizationBootstrapItem->Done.Add(WhileShown(), this, &LoadingScreen::OnLocalizationLoaded);
}

void LoadingScreen::UpdateSlice() {
  Slice::UpdateSlice();
  // Not while the player has a question or a failure to answer.
  if (_bootstrapItemStateInfo && !_bootstrapItemStateInfo->Failure && UI::IsInFront(*this)) HurryNextFrame();
}

void LoadingScreen::HandleRetryClicked() {
  if (_bootstrapItemStateInfo) _bootstrapItemStateInfo->Retry();
}

void LoadingScreen::HandleOnBootstrapItemChanged() {
  // The pointer is not checked here: both ways into this method lie behind the check in
  // `PrepareShow`.
  const BootstrapItemStateInfoAsync& state = *_bootstrapItemStateInfo;
  _progressPanel->SetActive(!state.Failure);
  _failurePanel->SetActive(state.Failure.has_value());
  // Without a failure the text is emptied, so an old reason does not linger after another try.
  _failureReason->SetText(state.Failure.value_or(""));
  // There may be no current item yet; the label then keeps its text.
  if (state.BootstrapItem()) _debugStepText->SetText(Format("Loading {0}...", state.BootstrapItem()->Name()));
  _progressBar->SetValue(state.Progress);
}

void LoadingScreen::OnLocalizationLoaded() {
  // One call is enough. Without the removal, another `Done` while the screen is open would draw a
  // new tip under the reader's eyes. When `PrepareShow` calls this directly, there is no
  // subscription to remove.
  _localizationBootstrapItem->Done.Remove(this, &LoadingScreen::OnLocalizationLoaded);
  for (const Handle<SceneObject>& item : _localizedItems) item->SetActive(true);
  const Localization& texts = Localization::Instance();
  _loadingText->SetText(texts.GetString(LoadingKey));
  _failureTitle->SetText(texts.GetString("ui.startup.failed"));
  _retryText->SetText(texts.GetString("ui.startup.retry"));

  const LocalizationHelper::LoadingTip tip = FindValidTip();
  _playerTipText->SetText(tip.Tip);
  // A tip without a user hides the whole object of the name label, so the bare dashes set below
  // are not seen.
  _playerTipName->Owner()->SetActive(!tip.User.empty());
  _playerTipName->SetText("- " + tip.User + " -");
}

// Counts the translation keys that are loading tips and draws one tip by its number. When there
// are no translations, or no tips among them, a default tip is returned and no number is drawn.
LocalizationHelper::LoadingTip LoadingScreen::FindValidTip() {
  int count = 0;
  if (const auto translations = Localization::Instance().GetRawTranslations())
    for (const auto& [key, text] : *translations) count += LocalizationHelper::IsLoadingTip(key);
  // The draw starts at 0 and tips are asked for from 1, so a draw of 0 asks for tip 1.
  return count == 0 ? LocalizationHelper::LoadingTip() : LocalizationHelper::GetLoadingTip(Random::Range(0, count) + 1);
}

void GameVersionLabel::Describe(TypeBuilder<GameVersionLabel>& type) {
  type.Base<Component>();
  type.Field("_versionText", &GameVersionLabel::_versionText);
  type.Field("_gameVersion", &GameVersionLabel::_gameVersion);
}

void GameVersionLabel::HandleStart() {
  // Neither field is marked as required; if one is missing, the label keeps the text it has.
  if (_versionText && _gameVersion) _versionText->SetText(_gameVersion->GetGameVersion());
}

void LoadScene::Describe(TypeBuilder<LoadScene>& type) {
  type.Base<Component>();
  type.Field("_sceneName", &LoadScene::_sceneName);
  type.Operation("Load", &LoadScene::Load);
}

// The copy keeps the name alive once `_sceneName` has gone with the component.
void LoadScene::Load() { Scenes::Load(std::string(_sceneName)); }  // The load destroys this component.

}  // namespace Tevo::Vaskor
