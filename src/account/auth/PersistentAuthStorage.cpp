/*
 * Keeps the sign-in as JSON in one file. Initialize fills the StoredAuth base from it, and Save
 * hands a text to the queue, whose callback writes it.
 */
#include "account/auth/PersistentAuthStorage.h"

#include "json/JsonApi.h"
#include "platform/storage/AppFolders.h"
#include "platform/tasks/Future.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {
namespace {

using Components::Json::JsonApi;

/// Throws with a message that never quotes the text, for it holds tokens.
StoredAuth ReadStoredAuth(std::string_view text) {
  if (IsBlank(text)) return {};
  try {
    // The JSON text null gives a null pointer and falls through to the same error as broken JSON.
    if (const auto stored = JsonApi::Deserialize<std::shared_ptr<StoredAuth>>(text)) return *stored;
  } catch (const Error&) {
    // The same as a text that is no JSON.
  }
  throw FormatError(Format("Its {0} bytes are no stored sign-in.", text.size()));
}

}  // namespace

void StoredAuth::Describe(TypeBuilder<StoredAuth>& type) {
  type.Field("User", &StoredAuth::User);
  type.Field("RefreshToken", &StoredAuth::RefreshToken);
  type.Field("IdentityToken", &StoredAuth::IdentityToken);
  type.Field("Expiration", &StoredAuth::Expiration);
}

PersistentAuthStorage::PersistentAuthStorage()
    : _file(AppFolders::Persistent("Yelko/auth_storage.json")),
      _queue([this](std::string_view text) { _file.Store(text); }) {}

void PersistentAuthStorage::Initialize() {
  // If reading throws, the assignment never happens and the values stay as they were.
  _file.Load([this](std::string_view text) { static_cast<StoredAuth&>(*this) = ReadStoredAuth(text); });
}

// The text is made before it is queued, so later changes to the fields do not reach this save.
Future<> PersistentAuthStorage::Save() { return _queue.Add(JsonApi::Serialize<StoredAuth>(*this)); }

bool PersistentAuthStorage::Clear() {
  // Flushed first, or a save still in the queue could bring the file back after the deletion.
  _queue.Flush();
  return _file.Delete();
}

}  // namespace Tevo::Vaskor
