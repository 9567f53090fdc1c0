/*
 * Decides from the consent state whether an object is visible, once on waking and again on each
 * change of consent.
 */
#include "screens/menus/settings/DataConsentSensitiveUIElement.h"

#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void DataConsentSensitiveUIElement::Describe(TypeBuilder<DataConsentSensitiveUIElement>& type) {
  type.Base<Component>();
  type.Field("_visibleRoot", &DataConsentSensitiveUIElement::_visibleRoot, UI::Required());
  type.Field("_visibility", &DataConsentSensitiveUIElement::_visibility);
}

void DataConsentSensitiveUIElement::HandleWake() {
  Hub::DataProtection().OnConsentStatusChanged.Add(this, &DataConsentSensitiveUIElement::UpdateVisibility);
  // The event reports only later changes, so the first state has to be applied here.
  UpdateVisibility();
}

bool DataConsentSensitiveUIElement::ShouldBeDisplayed() const {
  const BaseDataProtectionMetaController& rules = Hub::DataProtection();
  // Until a consent state exists the object is shown, whatever its setting.
  if (_visibility == VisibilityType::Default || !rules.DataConsentState()) return true;
  const bool isGiven = rules.DataConsentState()->Consent == ConsentStatus::Given;
  if (_visibility == VisibilityType::OnlyOnFull) return isGiven;
  // OnlyOnReducedAboveLegalAge is the one setting that gets as far as the age check: without
  // consent it shows only to players old enough to give it.
  return !isGiven && (_visibility == VisibilityType::OnlyOnReduced || rules.IsOfLegalAgeForConsent());
}

}  // namespace Tevo::Vaskor
