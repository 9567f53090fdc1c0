/*
 * Gives the text tests their fixture: UI types registered, and Speak to put a small table into the
 * one shared Localization, ready to read at once.
 */
#pragma once

#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "platform/text/Culture.h"
#include "platform/text/DeviceLocale.h"
#include "ui/UITypes.h"
#include "ui/texts/Localization.h"

namespace Tevo::Components::Localization {

class TextsTest : public Harness::EngineTest {
 protected:
  TextsTest() { RegisterUITypes(); }

  static Localization& Texts() { return Localization::Instance(); }
  static void Speak(const char* language, Dictionary<std::string, std::string> texts) {
    Texts().SetTranslationProvider(TranslationProviderFactory::CreateProviderForCulture(
        Culture::Get(language), std::make_shared<Dictionary<std::string, std::string>>(std::move(texts))));
  }

 private:
  // Pins the device's locale, whatever machine runs the tests.
  ManualLocale _locale{"en_US"};
};

}  // namespace Tevo::Components::Localization
