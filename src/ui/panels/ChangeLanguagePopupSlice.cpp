/*
 * Fills the language dialog from its navigation payload, with the language's name shown as a
 * picture. The sprite is looked up by culture, and the common dialog content follows.
 */
#include "ui/panels/ChangeLanguagePopupSlice.h"

#include "log/Log.h"
#include "platform/console/Console.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void LanguageNameSpritesCache::Describe(TypeBuilder<LanguageNameSpritesCache>& type) {
  type.Base<Asset>();
  type.Field("_sprites", &LanguageNameSpritesCache::_sprites);
}

// The culture name must begin at index 5: in "Lang_pt-BR", the search for "pt-BR" from 5 returns
// 5. A name shorter than the prefix simply does not match.
Handle<Sprite> LanguageNameSpritesCache::GetLanguageSprite(const Culture& culture) const {
  constexpr std::size_t PrefixLength = 5;
  for (const Handle<Sprite>& sprite : _sprites)
    if (sprite && sprite->Name().find(culture.Name(), PrefixLength) == PrefixLength) return sprite;
  Log::Localization.LogErrorFormat(
      _sprites.empty() ? "Cache list is empty!" : "Language image not baked for language: {0}", culture);
  return nullptr;
}

void ChangeLanguagePopupSlice::Describe(TypeBuilder<ChangeLanguagePopupSlice>& type) {
  type.Base<UIDialogWindow>();
  type.Field("_spritesCache", &ChangeLanguagePopupSlice::_spritesCache, UI::Required());
  type.Field("_languageImage", &ChangeLanguagePopupSlice::_languageImage, UI::Required());
}

void ChangeLanguagePopupSlice::SetDialogContentFromContext() {
  const auto info = NavigationContext()->TryGet<ChangeLanguagePopupStateInfo>();
  // The language is a plain pointer that is null by default, so it is tested before it is
  // dereferenced below.
  if (!info || !info->language) {
    Console::WriteWarning("No state info given to ChangeLanguagePopup. Closing immediately");
    return Close();
  }
  _languageImage->SetSprite(_spritesCache->GetLanguageSprite(*info->language));
  // Without a picture only the image is switched off; the rest of the dialog is still filled in.
  _languageImage->SetEnabled(static_cast<bool>(_languageImage->Sprite()));
  SetDialogContentFromStateInfo(*info);
}

}  // namespace Tevo::Vaskor
