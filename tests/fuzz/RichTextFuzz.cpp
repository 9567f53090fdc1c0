// Labels show what servers and other players have written.
#include <cstdlib>

#include "platform/ui/fonts/FontLibrary.h"
#include "platform/ui/fonts/TextLayout.h"

using namespace Platform;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  // Built at the first input and kept for the process, so later inputs skip the font setup.
  static FontLibrary fonts;
  const RichText text = RichText::Parse({reinterpret_cast<const char*>(data), size});
  const ShapedText shaped = ShapedText::Of(text, fonts.FacesOf(nullptr), {.EqualWidths = true, .Grouped = true});
  TextBox box{.Size = {200, 100}};
  box.FontSize = FittingFontSize(shaped, box, 20, 40);
  for (const TextLayout::Glyph& glyph : TextLayout::Of(shaped, box).Glyphs) {
    // A failed at() throws uncaught and so also ends the run. The cast keeps the comparison
    // signed, so a negative Link passes instead of becoming a huge number.
    const int link = text.MarksOfCharacters.at(shaped.Glyphs.at(glyph.Index).Character).Link;
    if (link >= static_cast<int>(text.Links.size())) std::abort();
  }
  return 0;
}
