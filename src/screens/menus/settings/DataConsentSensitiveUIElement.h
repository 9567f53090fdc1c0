#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows or hides an object by whether the player has consented to the use of personal data.
class DataConsentSensitiveUIElement : public Component {
 public:
  /// "Full" is with consent, "reduced" without.
  enum class VisibilityType { Default, OnlyOnReduced, OnlyOnFull, OnlyOnReducedAboveLegalAge };

  static void Describe(TypeBuilder<DataConsentSensitiveUIElement>& type);

  bool ShouldBeDisplayed() const;
  void UpdateVisibility() { _visibleRoot->SetActive(ShouldBeDisplayed()); }

 private:
  void HandleWake() override;

  Handle<SceneObject> _visibleRoot;
  VisibilityType _visibility = VisibilityType::Default;
};

}  // namespace Tevo::Vaskor
