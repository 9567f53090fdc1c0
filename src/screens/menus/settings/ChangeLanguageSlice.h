#pragma once

#include "ui/panels/UIDialogWindow.h"

namespace Tevo::Vaskor {

class LanguageNameSpritesCache;
class SettingsButtonWidget;

/// Lists the languages by their own names, and changes to one after asking. The callback of a `SimpleCallbackStateInfo`
/// runs after each change.
class ChangeLanguageSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<ChangeLanguageSlice>& type);

  void PrepareShow() override;
  void Hide() override;

 private:
  void HandleOnSelectLanguage(const std::string& language);
  void HandleOnChangeLanguageResult(Common::UIDialogWindowResult result);
  void HandleOnFontLoaded();

  Handle<Label> _currentLanguageLabel;
  Handle<SettingsButtonWidget> _settingsButtonTemplate;
  Handle<SceneObject> _settingsButtonRoot;
  Handle<UI::ViewConfig> _confirmView;
  Handle<LanguageNameSpritesCache> _spritesCache;

  std::vector<Handle<SettingsButtonWidget>> _buttons;
  // Names of cultures.
  std::string _currentLanguage, _wantedLanguage;
  Action<> _onLanguageChanged;
};

}  // namespace Tevo::Vaskor
