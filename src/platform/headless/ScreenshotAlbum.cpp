/*
 * Writes each picture to its own file at once and keeps halved copies of the first 48, from which
 * the contact sheet is laid out later.
 */
#include "platform/headless/ScreenshotAlbum.h"

#include <algorithm>

#include "platform/rendering/Screen.h"
#include "platform/storage/Files.h"
#include "platform/storage/Path.h"

namespace Platform {

namespace {

constexpr int MostColumns = 6;
constexpr std::size_t MostOnASheet = 48;

}  // namespace

void ScreenshotAlbum::Take(const std::string& name) {
  if (_folder.empty()) return;
  const Pixels picture = Screen::Capture();
  Store(name, picture);
  if (_thumbnails.size() < MostOnASheet) _thumbnails.push_back(picture.Halved());
}

void ScreenshotAlbum::StoreContactSheet() const {
  const int count = static_cast<int>(_thumbnails.size());
  // Also keeps a count of zero from reaching the division by `rows`.
  if (count < 2) return;
  // Both divisions round up. Eight pictures need two rows and are then spread over four columns,
  // rather than six above two.
  const int rows = (count + MostColumns - 1) / MostColumns;
  const int columns = (count + rows - 1) / rows;
  const int width = std::ranges::max(_thumbnails, {}, &Pixels::Width).Width;
  const int height = std::ranges::max(_thumbnails, {}, &Pixels::Height).Height;
  Pixels sheet(columns * width, rows * height);
  for (int index = 0; index < count; ++index) {
    const Pixels& thumbnail = _thumbnails[index];
    const int left = index % columns * width;
    // Pictures run from the top row down but pixels from the bottom up, so the first row gets the
    // greatest offset.
    const int bottom = (rows - 1 - index / columns) * height;
    for (int y = 0; y < thumbnail.Height; ++y)
      for (int x = 0; x < thumbnail.Width; ++x) sheet.Set(left + x, bottom + y, thumbnail.At(x, y));
  }
  Store("contact-sheet", sheet);
}

void ScreenshotAlbum::Store(const std::string& name, const Pixels& picture) const {
  Files::Write(Path::Join(_folder, Path::Name(name) + ".png"), picture.EncodePng(), {.CreateFolders = true});
}

}  // namespace Platform
