/*
 * Appends lines to a file that is opened on first use, and rolls it over before a line that would
 * exceed the limit.
 */
#include "services/analytics/RollingLines.h"

#include "platform/base/Errors.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor::StandIns {

void RollingLines::Append(std::string line) {
  line += '\n';
  if (!_file) Open();
  // The line break counts: with a limit of 100 and 95 bytes written, 4 characters still fit and 5
  // start a new file.
  if (_file->Length() + std::ssize(line) > _mostBytes) {
    _file.reset();
    Files::Move(_path, _path + ".1", true);
    Open();
  }
  const std::int64_t length = _file->Length();
  try {
    _file->Write(line);
  } catch (const IoError&) {
    _file->SetLength(length);  // A full disk takes half a line.
    throw;
  }
}

void RollingLines::Open() {
  Folders::Create(Path::Parent(_path));
  _file.emplace(_path, FileMode::Append, FileAccess::Write, FilePrivacy::OwnerOnly);
}

}  // namespace Tevo::Vaskor::StandIns
