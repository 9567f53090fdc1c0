/*
 * Fills the panel that tells which game data is in use. Setup does the work and pushes the state
 * into the labels and scene objects; nothing here follows later changes, so it has to be called
 * again for the panel to show them. It draws on two sources: the handler passed in tells whether
 * an override is configured, the running QuarnHelperAsync what is in force.
 */
#include "debug/settings/GamedataReferenceDebugItem.h"

#include "debug/items/FillIn.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "startup/data/QuarnHelperAsync.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void GamedataReferenceDebugItem::Describe(TypeBuilder<GamedataReferenceDebugItem>& type) {
  type.Base<Component>();
  type.Field("_labelCurrentGameDataBranch", &GamedataReferenceDebugItem::_labelCurrentGameDataBranch, UI::Required());
  type.Field("_labelCurrentGameDataVersion", &GamedataReferenceDebugItem::_labelCurrentGameDataVersion, UI::Required());
  type.Field("_labelUserDataWarning", &GamedataReferenceDebugItem::_labelUserDataWarning, UI::Required());
  type.Field("_labelAdditionalInfo", &GamedataReferenceDebugItem::_labelAdditionalInfo, UI::Required());
  type.Field("_signLeft", &GamedataReferenceDebugItem::_signLeft, UI::Required());
  type.Field("_signRight", &GamedataReferenceDebugItem::_signRight, UI::Required());
  type.Field("_overrideButtonEnabled", &GamedataReferenceDebugItem::_overrideButtonEnabled, UI::Required());
  type.Field("_overrideButtonDisabled", &GamedataReferenceDebugItem::_overrideButtonDisabled, UI::Required());
}

void GamedataReferenceDebugItem::Setup(const ClientManifestOverrideHandler& handler) {
  QuarnHelperAsync& gameData = QuarnHelperAsync::Instance();
  // Without a dataset there is no reference to show, so both labels get an error text instead. A
  // dataset whose branch or version is absent fills in an empty text.
  if (gameData.Dataset()) {
    const GamedataReferenceIdentifier current = gameData.GetGamedataReferenceIdentifier();
    FillIn(*_labelCurrentGameDataBranch, current.Branch().value_or(""));
    FillIn(*_labelCurrentGameDataVersion, current.Version().value_or(""));
  } else {
    FillIn(*_labelCurrentGameDataBranch, " Error retreiving the reference branch");
    FillIn(*_labelCurrentGameDataVersion, " Error retreiving the reference version");
  }

  // A missing override counts as not enabled. The parameter is generic so that one check serves
  // both sources.
  const auto isEnabled = [](const auto& values) { return values && values->IsEnabled(); };
  const bool isConfigured = isEnabled(handler.LoadOverride(false));
  const bool isOverridden = isEnabled(gameData.ClientManifestOverrideHandler().ClientManifestOverride());
  _labelUserDataWarning->SetColor(isOverridden ? Color(1, 0, 0, 1) : Color(0, 0, 0, 1));
  // The suffix needs both flags. An override that is configured but not in force gives the black
  // text, while the additional info still mentions the default override.
  _labelUserDataWarning->SetText(
      isOverridden ? Format("Currently your game dataset IS overriden!!{0}", isConfigured ? " (Default from Cfg)" : "")
                   : "Your gamedata is NOT overriden. The dataset in use is the latest");
  _signLeft->SetActive(isOverridden);
  _signRight->SetActive(isOverridden);
  _labelAdditionalInfo->SetText(isConfigured
                                    ? "Default override set from GameDebugSettings"
                                    : " Ensure the gamedata reference chosen is compatible with the current client");
  _overrideButtonEnabled->SetActive(true);
  _overrideButtonDisabled->SetActive(false);
}

}  // namespace Tevo::Vaskor
