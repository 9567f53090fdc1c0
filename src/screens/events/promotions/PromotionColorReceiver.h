#pragma once

#include <string>
#include <utility>
#include <vector>

#include "meta/data/PromotionData.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Graphics that take one of a display's additional colours.
struct AdditionalColorReceiver {
  static void Describe(TypeBuilder<AdditionalColorReceiver>& type);

  int ColorIndex = 0;
  std::vector<Handle<Graphic>> Graphics;
};

/// Gives a promotion's colours to the graphics of a widget. Any of them may be missing.
class PromotionColorReceiver : public Component {
 public:
  static void Describe(TypeBuilder<PromotionColorReceiver>& type);

  /// A colour that is not given changes nothing; one that cannot be read is white.
  void ApplyColors(const Meta::Data::PromotionDisplayData& display);
  /// Back to the template's own.
  void RestoreColors();

 private:
  void Paint(const std::vector<Handle<Graphic>>& graphics, const std::string& color);

  Handle<Graphic> _headlineText;
  Handle<Graphic> _bodyText;
  std::vector<Handle<Graphic>> _timerBackgroundGraphics;
  std::vector<Handle<Graphic>> _timerForegroundGraphics;
  std::vector<AdditionalColorReceiver> _additionalColorReceivers;

  /// What each painted graphic had before, oldest first.
  std::vector<std::pair<Handle<Graphic>, Color>> _replacedColors;
};

}  // namespace Tevo::Vaskor
