#pragma once

#include "platform/text/Culture.h"
#include "ui/panels/UIDialogWindow.h"

namespace Tevo::Vaskor {

/// Pictures of the languages' own names, for scripts whose font may not be loaded. Each is named by a prefix of five
/// characters and its culture: "Lang_pt-BR".
class LanguageNameSpritesCache : public Asset {
 public:
  static void Describe(TypeBuilder<LanguageNameSpritesCache>& type);
  /// Missing, with an error line, when there is none.
  Handle<Sprite> GetLanguageSprite(const Culture& culture) const;

 private:
  std::vector<Handle<Sprite>> _sprites;
};

struct ChangeLanguagePopupStateInfo : Common::UIDialogWindowStateInfo {
  const Culture* language = nullptr;
};

/// Asks whether the player wants the language that it shows.
class ChangeLanguagePopupSlice : public Common::UIDialogWindow {
 public:
  static void Describe(TypeBuilder<ChangeLanguagePopupSlice>& type);

 private:
  void SetDialogContentFromContext() override;

  Handle<LanguageNameSpritesCache> _spritesCache;
  Handle<Image> _languageImage;
};

}  // namespace Tevo::Vaskor
