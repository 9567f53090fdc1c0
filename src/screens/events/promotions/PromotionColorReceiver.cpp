/*
 * Paints the graphics of a widget in a promotion's colours and notes the colour each one had, so
 * that the widget can serve for another promotion afterwards. Painting goes through Paint, which
 * adds to the list of replaced colours; RestoreColors empties that list again.
 */
#include "screens/events/promotions/PromotionColorReceiver.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Graphic.h"

namespace Tevo::Vaskor {

void AdditionalColorReceiver::Describe(TypeBuilder<AdditionalColorReceiver>& type) {
  type.Field("ColorIndex", &AdditionalColorReceiver::ColorIndex);
  type.Field("Graphics", &AdditionalColorReceiver::Graphics);
}

void PromotionColorReceiver::Describe(TypeBuilder<PromotionColorReceiver>& type) {
  type.Base<Component>();
  type.Field("_headlineText", &PromotionColorReceiver::_headlineText);
  type.Field("_bodyText", &PromotionColorReceiver::_bodyText);
  type.Field("_timerBackgroundGraphics", &PromotionColorReceiver::_timerBackgroundGraphics);
  type.Field("_timerForegroundGraphics", &PromotionColorReceiver::_timerForegroundGraphics);
  type.Field("_additionalColorReceivers", &PromotionColorReceiver::_additionalColorReceivers);
}

void PromotionColorReceiver::ApplyColors(const Meta::Data::PromotionDisplayData& display) {
  // Without this, a colour that the new display leaves out would remain from the display before.
  RestoreColors();
  Paint({_headlineText}, display.HeadlineTextColor);
  Paint({_bodyText}, display.BodyTextColor);
  Paint(_timerBackgroundGraphics, display.TimerBackgroundColor);
  Paint(_timerForegroundGraphics, display.TimerForegroundColor);
  // An index outside the display's list is skipped, so a template may have more receivers than a
  // promotion has colours.
  for (const AdditionalColorReceiver& receiver : _additionalColorReceivers)
    if (receiver.ColorIndex >= 0 && receiver.ColorIndex < std::ssize(display.AdditionalColors))
      Paint(receiver.Graphics, display.AdditionalColors[receiver.ColorIndex]);
}

// Goes from the newest entry to the oldest, as a graphic may be painted twice. Red painted blue
// and then green has left red and blue in the list; undoing blue first ends at red. A graphic that
// no longer exists is passed over.
void PromotionColorReceiver::RestoreColors() {
  for (; !_replacedColors.empty(); _replacedColors.pop_back())
    if (const auto& [graphic, color] = _replacedColors.back(); graphic) graphic->SetColor(color);
}

void PromotionColorReceiver::Paint(const std::vector<Handle<Graphic>>& graphics, const std::string& color) {
  if (color.empty()) return;
  for (const Handle<Graphic>& graphic : graphics) {
    if (!graphic) continue;
    // Must come before the new colour is set, or the template's own would be lost.
    _replacedColors.emplace_back(graphic, graphic->Color());
    graphic->SetColor(ParseColor(color).value_or(Color{1, 1, 1, 1}));
  }
}

}  // namespace Tevo::Vaskor
