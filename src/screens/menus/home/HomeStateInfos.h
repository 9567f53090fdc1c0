#pragma once

#include <string>

#include "ui/navigation/NavigationContext.h"

// What the home screen hands to the popups that it opens.

namespace Tevo::Vaskor {

struct UpdateAppViewInfo : UI::StateInfo {
  bool ShowCloseButton = false;
};

struct FeaturedCityStateInfo : UI::StateInfo {
  std::string cityId;
  /// Takes the place of going back when the player confirms.
  Action<> ButtonCallback;
};

}  // namespace Tevo::Vaskor
