/*
 * Works out which file holds the older edition's save from the configured folder and the tag last
 * stored in the preferences.
 */
#include "migration/save/PelmoPlatform.h"

#include "migration/PelmoSettings.h"
#include "platform/base/Errors.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Path.h"
#include "platform/storage/Preferences.h"

namespace Tevo::Vaskor::PelmoPlatform {

std::string GetUserdataPath() {
  const std::string path = PelmoSettings::Read().UserdataPath;
  return path.empty() ? AppFolders::Persistent() : path;
}

std::string GetCloudsaveLastTag() { return Preferences::GetString(CloudsaveTagKey); }

std::string GetCloudsaveFilename() {
  const std::string tag = GetCloudsaveLastTag();
  // The explicit length 3 keeps the zero character in the set; without it the text would end
  // before it.
  if (tag.find_first_of(std::string_view("/\\\0", 3)) != std::string::npos)
    throw ArgumentError("The tag of the old save is no plain file name.");
  // A tag "ab12" gives the file "cloudab12" in the folder "Save"; an empty tag gives plain
  // "cloud".
  return Path::Join(Path::Join(GetUserdataPath(), CloudsaveFolder), CloudsavePrefix + tag);
}

}  // namespace Tevo::Vaskor::PelmoPlatform
