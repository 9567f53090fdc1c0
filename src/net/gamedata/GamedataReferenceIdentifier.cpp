#include "net/gamedata/GamedataReferenceIdentifier.h"

#include "platform/console/Console.h"

namespace Tevo::Vaskor {

GamedataReferenceIdentifier::GamedataReferenceIdentifier(const std::string& reference, const std::string& version) {
  if (IsValidSHA1(reference)) {
    _branch = DefaultBranch;
    _version = version;
    _reference = reference;
    return;
  }
  const std::size_t slash = reference.rfind('/');
  if (slash != reference.npos) _version = reference.substr(slash + 1);
  if (slash != reference.npos && !version.empty())
    _branch = reference.substr(0, slash);
  else
    Console::WriteError(" The gamedata reference provided has a non-valid format {0}. Unable to get the branch name",
                        reference);
}

bool GamedataReferenceIdentifier::IsValidSHA1(std::string_view text) {
  return text.size() == 40 && text.find_first_not_of("0123456789abcdefABCDEF") == text.npos;
}

}  // namespace Tevo::Vaskor
