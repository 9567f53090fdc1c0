#pragma once

#include "account/records/AuthRecords.h"
#include "json/storage/SaveQueue.h"
#include "json/storage/StringStorage.h"

namespace Tevo::Vaskor {

/// What keeps the player signed in from one start to the next.
struct StoredAuth {
  static void Describe(TypeBuilder<StoredAuth>& type);

  Vaskor::User User;
  Vaskor::RefreshToken RefreshToken;
  Vaskor::IdentityToken IdentityToken;
  /// Of the identity token.
  DateTime Expiration;
};

/// The sign-in, bound to its file, which only its owner can read.
class PersistentAuthStorage : public StoredAuth {
 public:
  PersistentAuthStorage();

  /// A file that cannot be used is kept aside, and nobody is signed in.
  void Initialize();
  /// On a worker.
  Future<> Save();
  /// Deletes the file and keeps the values. False when there was none.
  bool Clear();
  const std::string& FilePath() const { return _file.Path(); }

 private:
  Components::Json::FileStringStorage _file;
  Components::Json::SaveQueue _queue;
};

}  // namespace Tevo::Vaskor
