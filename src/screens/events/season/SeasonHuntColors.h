#pragma once

#include <vector>

#include "platform/maths/Color.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// The look of one state of the season's track: locked, unlocked or awarded.
class SeasonHuntColorConfiguration : public Asset {
 public:
  static void Describe(TypeBuilder<SeasonHuntColorConfiguration>& type);

  Color MainColor{1, 1, 1, 1};
  Color DarkColor{1, 1, 1, 1};
  Color LightColor{1, 1, 1, 1};
  Color BorderColor{1, 1, 1, 1};
};

/// The graphics of a piece of the track, by the colour that they take.
class SeasonHuntColorReceiver : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntColorReceiver>& type);

  void ApplyColors(const SeasonHuntColorConfiguration& colors);

 private:
  std::vector<Handle<Graphic>> _mainImages;
  std::vector<Handle<Graphic>> _darkImages;
  std::vector<Handle<Graphic>> _lightImages;
  std::vector<Handle<Graphic>> _borderImages;
};

}  // namespace Tevo::Vaskor
