/*
 * Opens one face of a font file twice, in HarfBuzz to shape text and in FreeType to draw outlines.
 * Shape turns characters into glyph indexes with measures in ems, and Draw turns such an index
 * into a coverage picture in pixels. The const methods share a buffer, a result vector and
 * FreeType's glyph slot, so calls on one FontFile must not overlap.
 */
#include "platform/ui/fonts/FontFile.h"

#include <freetype/freetype.h>
#include <freetype/ftglyph.h>
#include <freetype/ftoutln.h>
#include <freetype/ftstroke.h>
#include <hb-ot.h>
#include <hb.h>

#include <algorithm>
#include <cmath>

#include "platform/base/Errors.h"
#include "platform/base/ScopeExit.h"

namespace Platform {
namespace {

// FreeType's 26.6 format counts in 64ths of a pixel: 1.5 becomes 96.
FT_Pos ToFixed(float pixels) { return std::lround(pixels * 64); }

/// Adds what `outline` covers to the picture.
void Cover(FT_Library library, FT_Outline& outline, GlyphPicture& picture) {
  std::vector<uint8_t> coverage(picture.Coverage.size());
  // The negative pitch makes the first row in memory the bottom one, which matches Corner being
  // the lowest point.
  FT_Bitmap target{.rows = static_cast<unsigned>(picture.Size.y),
                   .width = static_cast<unsigned>(picture.Size.x),
                   .pitch = -picture.Size.x,
                   .buffer = coverage.data(),
                   .num_grays = 256,
                   .pixel_mode = FT_PIXEL_MODE_GRAY};
  // Puts the picture's corner at the origin, where the bitmap starts. This moves the caller's
  // outline for good.
  FT_Outline_Translate(&outline, -picture.Corner.x * 64, -picture.Corner.y * 64);
  FT_Outline_Get_Bitmap(library, &outline, &target);
  // Taking the maximum lets the swelling and the glyph overlap without their coverage adding up.
  for (size_t i = 0; i < coverage.size(); ++i) picture.Coverage[i] = std::max(picture.Coverage[i], coverage[i]);
}

GlyphPicture BlankPictureAround(const FT_Outline& outline, float margin) {
  FT_BBox box;
  // The control box also encloses the curves' control points, so it may be larger than the shape
  // but does not cut it. With margin 1, an xMin of 70 and an xMax of 200 give 0.09 and 4.125
  // pixels, so the picture runs from 0 to 5.
  FT_Outline_Get_CBox(&outline, &box);
  const glm::ivec2 low(glm::floor(Vector2(box.xMin, box.yMin) / 64.f - margin));
  const glm::ivec2 size = glm::ivec2(glm::ceil(Vector2(box.xMax, box.yMax) / 64.f + margin)) - low;
  return {size, low, std::vector<uint8_t>(static_cast<size_t>(size.x) * size.y)};
}

/// Adds the glyph in `slot`, grown by `radius` pixels.
void CoverSwelling(FT_Library library, FT_GlyphSlot slot, float radius, GlyphPicture& picture) {
  FT_Stroker stroker = nullptr;
  FT_Glyph swollen = nullptr;
  // Runs on every return; both calls accept null, as when creating the stroker fails.
  const ScopeExit release([&] {
    FT_Done_Glyph(swollen);
    FT_Stroker_Done(stroker);
  });
  // FreeType returns nonzero on failure. The picture then goes without its swelling, and Draw
  // still adds the plain glyph.
  if (FT_Stroker_New(library, &stroker) || FT_Get_Glyph(slot, &swollen)) return;
  FT_Stroker_Set(stroker, ToFixed(radius), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  // Keeps the outer border only. On success the unstroked glyph is freed and `swollen` points at
  // the new one, so there is still one glyph to release.
  if (FT_Glyph_StrokeBorder(&swollen, stroker, false, true)) return;
  Cover(library, reinterpret_cast<FT_OutlineGlyph>(swollen)->outline, picture);
}

}  // namespace

struct FontFile::Faces {
  FT_Library Library = nullptr;
  FT_Face Outlines = nullptr;
  hb_font_t* Shaper = nullptr;
  hb_buffer_t* Buffer = hb_buffer_create();
  std::vector<FontGlyph> Shaped;

  ~Faces() {
    hb_buffer_destroy(Buffer);
    hb_font_destroy(Shaper);
    // Also closes the faces opened from the library, so Outlines needs no call of its own.
    FT_Done_FreeType(Library);
  }
};

FontFile::FontFile(const std::string& path, int faceIndex) : _faces(std::make_unique<Faces>()) {
  // If this throws, _faces is already built and its destructor releases whatever was opened.
  if (FT_Init_FreeType(&_faces->Library) || FT_New_Face(_faces->Library, path.c_str(), faceIndex, &_faces->Outlines) ||
      !FT_IS_SCALABLE(_faces->Outlines)) {
    throw IoError("The font file " + path + " cannot be read.");
  }
  hb_blob_t* bytes = hb_blob_create_from_file(path.c_str());
  hb_face_t* face = hb_face_create(bytes, faceIndex);
  _faces->Shaper = hb_font_create(face);
  // The font holds its own reference to the face, and the face to the bytes, so only the local
  // references end here.
  hb_face_destroy(face);
  hb_blob_destroy(bytes);
}

FontFile::~FontFile() = default;

bool FontFile::Has(char32_t character) const {
  hb_codepoint_t glyph = 0;
  return hb_font_get_nominal_glyph(_faces->Shaper, character, &glyph);
}

float FontFile::CapitalHeight() const {
  constexpr float Usual = 0.72f;
  hb_codepoint_t glyph = 0;
  hb_glyph_extents_t extents;
  if (!hb_font_get_nominal_glyph(_faces->Shaper, 'H', &glyph) ||
      !hb_font_get_glyph_extents(_faces->Shaper, glyph, &extents)) {
    return Usual;
  }
  // HarfBuzz measures in font units by default, and y_bearing is the top of the H above the
  // baseline: 1400 of 2000 units gives 0.7.
  return static_cast<float>(extents.y_bearing) / _faces->Outlines->units_per_EM;
}

// The span views the shared vector, so it is valid only until the next call.
std::span<const FontGlyph> FontFile::Shape(std::span<const char32_t> characters) const {
  hb_buffer_t* buffer = _faces->Buffer;
  hb_buffer_clear_contents(buffer);
  hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
  // The index is passed as the cluster, which lets each resulting glyph be traced back to its
  // character.
  for (size_t i = 0; i < characters.size(); ++i) hb_buffer_add(buffer, characters[i], i);
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_buffer_set_language(buffer, hb_language_from_string("und", -1));  // Not the machine's own.
  // Fills in only what is still unset, here the script. Direction and language must be set before
  // it, and on every call, because clearing the buffer resets them.
  hb_buffer_guess_segment_properties(buffer);
  // A ligature would be one glyph where the text can have two colours, or a caret between its letters.
  const hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
  hb_shape(_faces->Shaper, buffer, &noLigatures, 1);

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  const float em = _faces->Outlines->units_per_EM;
  std::vector<FontGlyph>& glyphs = _faces->Shaped;
  glyphs.resize(count);
  for (unsigned i = 0; i < count; ++i) {
    glyphs[i] = {infos[i].codepoint, static_cast<int>(infos[i].cluster), places[i].x_advance / em,
                 Vector2(places[i].x_offset, places[i].y_offset) / em};
  }
  return glyphs;
}

// Gives an empty picture when loading fails and for glyphs without an outline, such as a space. At
// 72 dpi a point is a pixel, so `size` is in pixels per em.
GlyphPicture FontFile::Draw(uint32_t glyph, float size, float swell, float shift) const {
  FT_Face face = _faces->Outlines;
  if (FT_Set_Char_Size(face, 0, ToFixed(size), 72, 72) ||
      FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) || face->glyph->outline.n_points == 0) {
    return {};
  }
  FT_Outline& outline = face->glyph->outline;
  // Shifting before measuring makes the blank picture fit the shifted glyph.
  FT_Outline_Translate(&outline, ToFixed(shift), 0);
  GlyphPicture picture = BlankPictureAround(outline, swell);
  // Has to come before the plain glyph: it copies the slot's outline, which Cover then moves. A
  // swell that rounds to zero 64ths, such as 0.005, is skipped.
  if (ToFixed(swell) > 0) CoverSwelling(_faces->Library, face->glyph, swell, picture);
  Cover(_faces->Library, outline, picture);
  return picture;
}

}  // namespace Platform
