/*
 * A settings button that also shows a country's flag and a separate mark for a pending change; the
 * two are set independently.
 */
#pragma once

#include "screens/menus/settings/SettingsButtonWidget.h"

namespace Tevo::Vaskor {

class TopRunCountryButtonWidget : public SettingsButtonWidget {
 public:
  static void Describe(TypeBuilder<TopRunCountryButtonWidget>& type);

  void SetCountrySprite(Handle<Sprite> flag);
  /// Marks the country of the next week.
  void SetPending(bool isPending) { _pendingImage->SetActive(isPending); }

 private:
  Handle<Image> _countryImage;
  Handle<SceneObject> _pendingImage;
};

}  // namespace Tevo::Vaskor
