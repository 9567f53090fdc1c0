#pragma once

#include <map>
#include <tuple>

#include "platform/loop/Module.h"
#include "platform/ui/fonts/Font.h"
#include "platform/ui/fonts/GlyphAtlas.h"

namespace Platform {

/// The open font files, the global fallbacks and the sheet that all text is drawn from.
class FontLibrary : public Module {
 public:
  /// The faces to ask for a character, in order. A file that cannot be read is reported once and left out; the
  /// machine's plain sans-serif follows the required ones, so a label without a font still shows its text.
  std::vector<Typeface> FacesOf(const Font* font);
  /// The same, in place of what the list held.
  void ListFaces(const Font* font, std::vector<Typeface>& faces);

  void AddFallback(Handle<Font> font);
  void RemoveFallback(Handle<Font> font);
  /// Chooses among fallbacks that draw the same characters differently, as the Chinese and the Japanese do.
  void SetLanguage(std::string language);
  /// Changes whenever `FacesOf` may answer differently.
  int Revision() const { return _revision; }

  GlyphAtlas& Atlas() { return _atlas; }

 private:
  void AddFace(const Font& font, std::vector<Typeface>& faces);
  const FontFile* Open(std::string_view name, int faceIndex, bool isOptional);

  std::map<std::tuple<std::string, int>, std::unique_ptr<FontFile>, std::less<>> _files;
  std::vector<Handle<Font>> _fallbacks;
  std::string _language;
  int _revision = 0;
  GlyphAtlas _atlas;
};

}  // namespace Platform
