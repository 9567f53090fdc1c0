#pragma once

#include "harness/Folders.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {

/// One of the saves that tools/scripts/write-old-saves has written.
inline std::string OldSave(const std::string& name) {
  return Platform::Files::ReadBytes(Harness::SourceFolder() / "tests/fuzz/cases/OldSaveFuzz" / name);
}

}  // namespace Tevo::Vaskor
