/*
 * Runs the age and consent question as three panels of one view, of which `ShowOnly` leaves one
 * active. A confirmed age goes to the data protection rules, whose answer decides the path: either
 * on through the data handling panel to the consent panel, or straight to closing with "NotAsked".
 * The outcome goes two ways, to the event channel as text and to the rules as a status, and the
 * view closes by going back in the navigation.
 */
#include "startup/screens/AgeGateSlice.h"

#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "startup/screens/AgeInputs.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

void AgeGateSlice::Describe(TypeBuilder<AgeGateSlice>& type) {
  type.Base<Slice>();
  type.Field("_ageSlider", &AgeGateSlice::_ageSlider, UI::Required());
  type.Field("_dataHandlingPanel", &AgeGateSlice::_dataHandlingPanel, UI::Required());
  type.Field("_consentPanel", &AgeGateSlice::_consentPanel, UI::Required());
  type.Field("_regionText", &AgeGateSlice::_regionText);
  type.Field("_dataConsentEvent", &AgeGateSlice::_dataConsentEvent, UI::Required());
  type.Operation("HandleAgeConfirmed", &AgeGateSlice::HandleAgeConfirmed);
  type.Operation("HandleDataHandlingDismissed", &AgeGateSlice::HandleDataHandlingDismissed);
  type.Operation("HandleConsentChosen", &AgeGateSlice::HandleConsentChosen);
  type.Operation("Close", &AgeGateSlice::Close);
}

void AgeGateSlice::PrepareShow() {
  Slice::PrepareShow();
  const auto gate = NavigationContext()->TryGet<AgeGateStateInfo>();
  // On this path the region label is not filled, since it is only set along with the age question.
  if (gate && gate->SkipAgeQuestion) return ShowOnly(_consentPanel);
  ShowOnly(_ageSlider->Owner());
  if (_regionText) _regionText->SetText(Hub::LocalStorage().Region.value_or(""));
}

void AgeGateSlice::HandleAgeConfirmed() {
  BaseDataProtectionMetaController& rules = Hub::DataProtection();
  // The age is stored before the rules are asked about it on the next line.
  rules.SetUserAge(_ageSlider->Age());
  if (rules.IsOfLegalAgeForConsent()) return ShowOnly(_dataHandlingPanel);
  rules.SetConsent(ConsentStatus::NotAsked);
  _dataConsentEvent->Raise("NotAsked");
  Close();
}

void AgeGateSlice::HandleConsentChosen(bool consentGiven) {
  _dataConsentEvent->Raise(consentGiven ? "Given" : "Refused");
  Close();
  Hub::DataProtection().SetConsent(consentGiven ? ConsentStatus::Given : ConsentStatus::Refused);
}

// Called on its own, this records no consent and raises no event.
void AgeGateSlice::Close() { UI::UIManager::Instance()->NavigationManager()->GoBack(); }

void AgeGateSlice::ShowOnly(const Handle<SceneObject>& panel) {
  // Panels are compared by address, so `panel` must be one of these three; any other would switch
  // them all off.
  for (SceneObject* each : {_ageSlider->Owner(), _dataHandlingPanel.Get(), _consentPanel.Get()})
    each->SetActive(each == panel.Get());
}

}  // namespace Tevo::Vaskor
