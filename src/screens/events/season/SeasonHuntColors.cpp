/*
 * Tints groups of graphics from a shared set of four colours. The configuration is an asset that
 * holds the colours, white until they are set, and the receiver holds one list of graphics for
 * each of them. The receiver keeps no link to the asset, so a change to its colours shows only
 * after another ApplyColors.
 */
#include "screens/events/season/SeasonHuntColors.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Graphic.h"

namespace Tevo::Vaskor {

void SeasonHuntColorConfiguration::Describe(TypeBuilder<SeasonHuntColorConfiguration>& type) {
  type.Base<Asset>();
  type.Field("MainColor", &SeasonHuntColorConfiguration::MainColor);
  type.Field("DarkColor", &SeasonHuntColorConfiguration::DarkColor);
  type.Field("LightColor", &SeasonHuntColorConfiguration::LightColor);
  type.Field("BorderColor", &SeasonHuntColorConfiguration::BorderColor);
}

void SeasonHuntColorReceiver::Describe(TypeBuilder<SeasonHuntColorReceiver>& type) {
  type.Base<Component>();
  type.Field("_mainImages", &SeasonHuntColorReceiver::_mainImages);
  type.Field("_darkImages", &SeasonHuntColorReceiver::_darkImages);
  type.Field("_lightImages", &SeasonHuntColorReceiver::_lightImages);
  type.Field("_borderImages", &SeasonHuntColorReceiver::_borderImages);
}

// A graphic that stands in two lists ends up with the colour of the later one, in the order main,
// dark, light, border.
void SeasonHuntColorReceiver::ApplyColors(const SeasonHuntColorConfiguration& colors) {
  for (const Handle<Graphic>& image : _mainImages) image->SetColor(colors.MainColor);
  for (const Handle<Graphic>& image : _darkImages) image->SetColor(colors.DarkColor);
  for (const Handle<Graphic>& image : _lightImages) image->SetColor(colors.LightColor);
  for (const Handle<Graphic>& image : _borderImages) image->SetColor(colors.BorderColor);
}

}  // namespace Tevo::Vaskor
