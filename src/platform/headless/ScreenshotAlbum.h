#pragma once

#include <string>
#include <vector>

#include "platform/rendering/Pixels.h"

namespace Platform {

/// The screenshots of one run, as PNG files in one folder. Failures are IoErrors.
class ScreenshotAlbum {
 public:
  explicit ScreenshotAlbum(std::string folder) : _folder(std::move(folder)) {}

  /// Stores the scene as it stands as "name.png". Without a folder it does nothing.
  void Take(const std::string& name);
  /// When there are several, stores them side by side at half size as "contact-sheet.png".
  void StoreContactSheet() const;

 private:
  void Store(const std::string& name, const Pixels& picture) const;

  std::string _folder;
  std::vector<Pixels> _thumbnails;
};

}  // namespace Platform
