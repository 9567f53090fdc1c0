#pragma once

#include "art/figures/FigureLook.h"
#include "art/figures/HeadParts.h"

// The heads whose hair has a colour of its own, beside the two of what they wear.
namespace Tevo::Art {

HeadParts LighthouseHat(const FigureLook& look);
HeadParts PaperCrown(const FigureLook& look);
HeadParts Bunches(const FigureLook& look);
HeadParts FoxHood(const FigureLook& look);
HeadParts BeekeepersVeil(const FigureLook& look);
HeadParts SproutingPot(const FigureLook& look);
HeadParts MothFeelers(const FigureLook& look);
HeadParts CloudHair(const FigureLook& look);
HeadParts BobbleHat(const FigureLook& look);

}  // namespace Tevo::Art
