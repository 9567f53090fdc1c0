/*
 * Sets up texts and fonts for a notice that stands alone. On waking it gives the localization a
 * loader, settles on a language, loads that language's texts and switches the font library to
 * match.
 */
#include "startup/screens/AlreadyOpenNotice.h"

#include "platform/loop/Application.h"
#include "platform/text/Culture.h"
#include "platform/text/DeviceLocale.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {

void AlreadyOpenNotice::Describe(TypeBuilder<AlreadyOpenNotice>& type) {
  type.Base<Component>();
  type.Operation("Quit", &AlreadyOpenNotice::Quit);
}

void AlreadyOpenNotice::HandleWake() {
  using namespace Components::Localization;
  Localization& texts = Localization::Instance();
  // The loader has to be in place first, because both the choice of language and the loading below
  // go through it.
  texts.SetLoader(std::make_shared<LatestTranslationLoader>(texts));
  // The loader has Arabic, though it does not list it.
  const bool isArabic = DeviceLocale::LanguageCode() == "ar";
  const Culture& language = isArabic ? Culture::Get("ar") : LocalizationPrefs::ChooseLanguage(texts.Loader());
  texts.Loader().LoadCultureLanguage(language);
  ModuleOf<FontLibrary>().SetLanguage(language.Name());
}

// The exit code is not zero, so whoever started the process can tell this from a normal end.
void AlreadyOpenNotice::Quit() { Application::Current().Quit(1); }

}  // namespace Tevo::Vaskor
