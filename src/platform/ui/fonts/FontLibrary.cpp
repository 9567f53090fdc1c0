/*
 * Turns a font into the ordered list of faces that a text asks for its characters, opening font
 * files on demand. ListFaces gathers the font itself, then fallbacks by need and by language, and
 * passes them through AddFace to Open. Open keeps its files in a map from which nothing is taken
 * out, so the bare pointers in a Typeface hold as long as the library does. A change of fallbacks
 * or language raises the revision, which tells holders of an older list to ask again.
 */
#include "platform/ui/fonts/FontLibrary.h"

#include "platform/base/Errors.h"
#include "platform/console/Console.h"
#include "platform/storage/Files.h"
#include "platform/storage/Path.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr const char* FontFolder = "/usr/share/fonts/";
constexpr const char* LastResort = "truetype/noto/NotoSans-Bold.ttf";

// A prefix is enough: "zh" serves "zh-Hans", but "zh-Hans" does not serve plain "zh". A font that
// lists no languages serves none.
bool Serves(const Font& font, std::string_view language) {
  return std::any_of(font.Languages.begin(), font.Languages.end(),
                     [&](const std::string& served) { return language.starts_with(served); });
}

}  // namespace

void Font::Describe(TypeBuilder<Font>& type) {
  type.Base<Asset>();
  type.Field("File", &Font::File);
  type.Field("FaceIndex", &Font::FaceIndex);
  type.Field("IsOptional", &Font::IsOptional);
  type.Field("Scale", &Font::Scale);
  type.Field("Swell", &Font::Swell);
  type.Field("LetterSpacing", &Font::LetterSpacing);
  type.Field("Languages", &Font::Languages);
  type.Field("Fallbacks", &Font::Fallbacks);
}

std::vector<Typeface> FontLibrary::FacesOf(const Font* font) {
  std::vector<Typeface> faces;
  ListFaces(font, faces);
  return faces;
}

void FontLibrary::ListFaces(const Font* font, std::vector<Typeface>& faces) {
  const auto addFallbacks = [&](bool areOptional) {
    // Language comes before ownership: a global fallback that serves the language precedes the
    // font's own fallback that does not.
    for (const bool serveTheLanguage : {true, false}) {
      const auto addFrom = [&](const std::vector<Handle<Font>>& fallbacks) {
        for (const Font* each : fallbacks)
          if (each && each->IsOptional == areOptional && Serves(*each, _language) == serveTheLanguage)
            AddFace(*each, faces);
      };
      if (font) addFrom(font->Fallbacks);
      addFrom(_fallbacks);
    }
  };
  faces.clear();
  if (font) AddFace(*font, faces);
  addFallbacks(false);
  if (const FontFile* file = Open(LastResort, 0, false)) faces.push_back({file});
  addFallbacks(true);
}

void FontLibrary::AddFallback(Handle<Font> font) {
  // Keeps the list free of duplicates, moves a known font to the end, and raises the revision for
  // the addition too.
  RemoveFallback(font);
  _fallbacks.push_back(font);
}

void FontLibrary::RemoveFallback(Handle<Font> font) {
  std::erase(_fallbacks, font);
  ++_revision;
}

void FontLibrary::SetLanguage(std::string language) {
  std::replace(language.begin(), language.end(), '_', '-');
  if (std::exchange(_language, language) != language) ++_revision;
}

void FontLibrary::AddFace(const Font& font, std::vector<Typeface>& faces) {
  if (const FontFile* file = Open(font.File, font.FaceIndex, font.IsOptional)) {
    faces.push_back({file, font.Scale, font.Swell, font.LetterSpacing});
  }
}

const FontFile* FontLibrary::Open(std::string_view name, int faceIndex, bool isOptional) {
  for (const auto& [key, file] : _files)  // They are few, and a key to look up would have to be allocated.
    if (std::get<0>(key) == name && std::get<1>(key) == faceIndex) return file.get();
  const std::string file(name);
  // The null entry goes in before the file is tried. If opening fails it stays, and later calls
  // find it in the loop above, with no second try or message.
  const auto entry = _files.try_emplace({file, faceIndex}).first;
  try {
    if (!Path::StaysInside(file)) throw IoError("The font file \"" + file + "\" lies outside the font folder.");
    if (isOptional && !Files::Exists(FontFolder + file)) return nullptr;
    entry->second = std::make_unique<FontFile>(FontFolder + file, faceIndex);
  } catch (const IoError& error) {
    Console::Write(MessageType::Error, error.what());
  }
  return entry->second.get();
}

}  // namespace Platform
