#pragma once

#include "ui/texts/ITranslationLoader.h"

namespace Tevo::Components::Localization::LocalizationPrefs {

inline constexpr const char* LanguageKey = "Tevo.Components.Localization.LocalizationPrefs.Language";

bool HasSavedLanguage();
/// English when none, or no usable one, is saved.
const Culture& Language();
void SetLanguage(const Culture& culture);

/// For start-up: the saved language, else the device's, and English where the loader has neither. It is saved.
const Culture& ChooseLanguage(const ITranslationLoader& loader);

}  // namespace Tevo::Components::Localization::LocalizationPrefs
