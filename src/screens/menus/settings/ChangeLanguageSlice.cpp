/*
 * Lists the supported languages and switches to the one the player confirms. A tap stores the
 * wanted language and opens the question; a positive answer saves the preference, loads the fonts,
 * then loads the texts and marks the new row. The fonts may arrive later through a callback, so
 * the wanted language is kept in a field between the steps. Rows are built in PrepareShow and
 * destroyed in Hide.
 */
#include "screens/menus/settings/ChangeLanguageSlice.h"

#include <utility>

#include "platform/objects/Instantiate.h"
#include "platform/text/Culture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/settings/SettingsButtonWidget.h"
#include "startup/items/LocalizationBootstrapItemAsync.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/ChangeLanguagePopupSlice.h"
#include "ui/texts/ITranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {

namespace LocalizationPrefs = Components::Localization::LocalizationPrefs;

void ChangeLanguageSlice::Describe(TypeBuilder<ChangeLanguageSlice>& type) {
  type.Base<Slice>();
  type.Field("_currentLanguageLabel", &ChangeLanguageSlice::_currentLanguageLabel, UI::Required());
  type.Field("_settingsButtonTemplate", &ChangeLanguageSlice::_settingsButtonTemplate, UI::Required());
  type.Field("_settingsButtonRoot", &ChangeLanguageSlice::_settingsButtonRoot, UI::Required());
  type.Field("_confirmView", &ChangeLanguageSlice::_confirmView, UI::Required());
  type.Field("_spritesCache", &ChangeLanguageSlice::_spritesCache, UI::Required());
}

void ChangeLanguageSlice::PrepareShow() {
  Slice::PrepareShow();
  const auto payload = NavigationContext()->TryGet<Common::SimpleCallbackStateInfo>();
  // Set on every showing, so that a callback from an earlier visit does not linger.
  _onLanguageChanged = payload ? payload->Callback : nullptr;
  _currentLanguage = LocalizationPrefs::Language().Name();
  _currentLanguageLabel->SetText(LocalizationHelper::GetLanguage(_currentLanguage));

  for (const Culture* language : Localization::Instance().Loader().SupportedLanguages()) {
    SettingsButtonWidget* row = Instantiate(_settingsButtonTemplate, _settingsButtonRoot);
    row->Owner()->SetName(language->Name());
    row->InitializeButton(_spritesCache->GetLanguageSprite(*language), language->Name());
    row->OnClicked = {this, &ChangeLanguageSlice::HandleOnSelectLanguage};
    // Works because InitializeButton was given the culture's name, the same form that
    // _currentLanguage holds.
    row->SetSelected(row->Data == _currentLanguage);
    _buttons.emplace_back(row);
  }
}

void ChangeLanguageSlice::Hide() {
  Slice::Hide();
  // The list is emptied before the rows are destroyed, so it holds no handles to dead rows and the
  // next PrepareShow starts from nothing.
  for (const Handle<SettingsButtonWidget>& row : std::exchange(_buttons, {})) Destroy(row->Owner());
}

void ChangeLanguageSlice::HandleOnSelectLanguage(const std::string& language) {
  if (language == _currentLanguage) return;
  // The result callback carries only the answer, not the language, so the choice has to be
  // remembered here.
  _wantedLanguage = language;
  const auto question = std::make_shared<ChangeLanguagePopupStateInfo>();
  question->DialogWindowType = Common::UIDialogWindowType::Choice;
  question->ShowCornerCloseButton = true;
  // Closing by the corner counts as declining, so nothing changes.
  question->CornerCloseButtonResult = Common::UIDialogWindowResult::Negative;
  question->HeaderText = Localization::Instance().GetString("ui.settings.change");
  question->ContentText = LocalizationHelper::GetShortText("confirmLanguage");
  question->PositiveButtonText = Common::UIDialogWindowHelper::DefaultOKText();
  question->NegativeButtonText = Common::UIDialogWindowHelper::DefaultCancelText();
  question->OnResultCallback = {this, &ChangeLanguageSlice::HandleOnChangeLanguageResult};
  question->language = &Culture::Get(language);
  _confirmView->NavigateToHere(question);
}

void ChangeLanguageSlice::HandleOnChangeLanguageResult(Common::UIDialogWindowResult result) {
  // Only a negative answer stops here; any other result goes on to the change.
  if (result == Common::UIDialogWindowResult::Negative) return;
  // Saved before the fonts are requested, because HandleOnFontLoaded reads the language back from
  // the preferences.
  LocalizationPrefs::SetLanguage(Culture::Get(_wantedLanguage));
  const Handle<BootstrapAsync> startUp = BootstrapAsync::Instance();
  // Without the start-up object there is no item to load fonts, so the texts are switched at once.
  if (!startUp) return HandleOnFontLoaded();
  startUp->GetBootstrapItem<LocalizationBootstrapItemAsync>()->LoadFontsForSelectedLanguage(
      {this, &ChangeLanguageSlice::HandleOnFontLoaded});
}

void ChangeLanguageSlice::HandleOnFontLoaded() {
  Localization::Instance().Loader().LoadCultureLanguage(LocalizationPrefs::Language());
  _currentLanguage = _wantedLanguage;
  _currentLanguageLabel->SetText(LocalizationHelper::GetLanguage(_currentLanguage));
  for (const Handle<SettingsButtonWidget>& row : _buttons) row->SetSelected(row->Data == _currentLanguage);
  // Runs after the new texts are loaded, so the callback can already read them.
  _onLanguageChanged();

  // Every label is drawn again, with the fonts that have just come.
  if (!Owner()->IsActiveSelf()) return;
  // Reached only when the object is active; otherwise the second call would switch on a screen
  // that was off.
  Owner()->SetActive(false);
  Owner()->SetActive(true);
}

}  // namespace Tevo::Vaskor
