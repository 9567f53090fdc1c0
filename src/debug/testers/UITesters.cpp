/*
 * Two helpers for test scenes. UITester sets up game data and texts if no data is loaded, then
 * initializes the hub and its profile, and opens the interface once the profile is ready.
 * UIViewTester stands apart from it and polls a key on each frame.
 */
#include "debug/testers/UITesters.h"

#include "controllers/GameStateManager.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "meta/GameDataManager.h"
#include "meta/offline/DummyData.h"
#include "platform/input/Input.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {

void UITester::Describe(TypeBuilder<UITester>& type) {
  type.Base<Component>();
  type.Field("_useDummyLayer", &UITester::_useDummyLayer);
  type.Field("_startView", &UITester::_startView, UI::Required());
}

void UITester::HandleStart() {
  using namespace Components::Localization;
  Meta::GameDataManager& data = Meta::GameDataManager::Instance();
  // Data that is already there is kept, and the texts are then left alone too.
  if (!data.HasData()) {
    data.SetDataObject(std::make_shared<Meta::Data::DummyData>(), std::nullopt, false, false);
    Localization& texts = Localization::Instance();
    texts.SetLoader(std::make_shared<LatestTranslationLoader>(texts));
    // Asks the loader set just above for the language, so the two lines cannot change places.
    texts.Loader().LoadCultureLanguage(LocalizationPrefs::ChooseLanguage(texts.Loader()));
  }
  GameStateManager& hub = GameStateManager::Instance();
  hub.Initialize(data, _useDummyLayer);
  // The interface waits for this callback; the start view is opened in HandleProfileReady.
  Start(hub.DoProfileInitialization({this, &UITester::HandleProfileReady}, true));
}

void UITester::HandleProfileReady() { UI::UIManager::Instance()->StartUISystemsWithView(_startView); }

void UIViewTester::Describe(TypeBuilder<UIViewTester>& type) {
  type.Base<Component>();
  type.Field("_view", &UIViewTester::_view, UI::Required());
}

void UIViewTester::HandleFrame() {
  if (Input::KeyWentDown(Key('0'))) _view->NavigateToHere();
}

}  // namespace Tevo::Vaskor
