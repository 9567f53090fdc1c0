#include "meta/storage/YelkoLocalStorage.h"

#include "json/JsonApi.h"
#include "meta/profile/ProfileState.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Path.h"
#include "platform/tasks/Future.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {
namespace {

using namespace Components::Json;

std::size_t CountKeysOf(const TypeInfo& type, const JsonDict& json) {
  return std::count_if(json.begin(), json.end(), [&](const auto& entry) { return type.FindField(entry.first); });
}

/// Unknown keys are ignored and missing ones have defaults, so any object at all would read as a new game.
bool IsLocalSave(const JsonDict* json) {
  if (!json || json->empty()) return false;
  if (const JsonDict* profile = json->ValueOr("Profile").AsDict())
    return CountKeysOf(TypeOf<ProfileState>(), *profile) > 0;
  // Made before there was a profile: then it has at least the switches, which are never left out.
  return CountKeysOf(TypeOf<LocalSave>(), *json) == json->size() && json->ContainsKey("MusicEnabled") &&
         json->ContainsKey("SoundEffectsEnabled");
}

}  // namespace

LocalSave LocalSave::FromText(std::string_view text) {
  const JsonValue json = JsonApi::DeserializeDom(text);
  if (!JsonApi::LastDecodeSuccessful())
    throw FormatError(Format("It is malformed at byte {0} of {1}.", JsonApi::GetLastErrorIndex(), text.size()));
  if (!IsLocalSave(json.AsDict())) throw FormatError(Format("Its {0} bytes are no save of this game.", text.size()));
  try {
    return JsonApi::ReflectionDeserializeDom<LocalSave>(json);
  } catch (const Error&) {
    throw FormatError(Format("A value among its {0} bytes does not fit its field.", text.size()));
  }
}

std::string LocalSave::ToText() const { return JsonApi::Serialize(*this); }

void LocalSave::Describe(TypeBuilder<LocalSave>& type) {
  type.Field("UserID", &LocalSave::UserID);
  type.Field("Profile", &LocalSave::Profile);
  type.Field("DataConsent", &LocalSave::DataConsent);
  type.Field("Region", &LocalSave::Region);
  type.Field("UnsavedLocalHash", &LocalSave::UnsavedLocalHash);
  type.Field("SavedRemoteHash", &LocalSave::SavedRemoteHash);
  type.Field("TempRemoteHash", &LocalSave::TempRemoteHash);
  type.Field("SelectedCityID", &LocalSave::SelectedCityID);
  type.Field("NewFeaturedCityPopupShownForID", &LocalSave::NewFeaturedCityPopupShownForID);
  type.Field("DidShowRestoreProgressOverlay", &LocalSave::DidShowRestoreProgressOverlay);
  type.Field("MusicEnabled", &LocalSave::MusicEnabled);
  type.Field("SoundEffectsEnabled", &LocalSave::SoundEffectsEnabled);
  type.Field("TopRunFriendsVisible", &LocalSave::TopRunFriendsVisible);
  type.Field("RemindersEnabled", &LocalSave::RemindersEnabled);
  type.Field("UnansweredHashes", &LocalSave::UnansweredHashes);
  type.Field("OpenClaimIds", &LocalSave::OpenClaimIds);
}

YelkoLocalStorage::YelkoLocalStorage()
    : _file(Path::Join(AppFolders::Persistent(), "Yelko/local_storage.json")),
      _spare(_file.Path() + ".spare"),
      _queue([this](std::string_view text) { Store(text); }) {}

void YelkoLocalStorage::Initialize() {
  _queue.Flush();
  const auto takeOver = [this](std::string_view text) { static_cast<LocalSave&>(*this) = FromText(text); };
  _spare = SaveFile(_spare.Path());
  if (!_file.Load(takeOver)) _spare.Load(takeOver);
}

bool YelkoLocalStorage::Save() {
  _queue.Flush();
  return Store(ToText());
}

Future<> YelkoLocalStorage::SaveInBackground() { return _queue.Add(ToText()); }

bool YelkoLocalStorage::Store(std::string_view text) {
  if (_spare.IsUnread()) return _spare.Store(text);  // Refused: it may hold the only progress there is.
  if (!_file.Store(text)) return false;
  _spare.Store(text);
  return true;
}

bool YelkoLocalStorage::Clear() {
  _queue.Flush();
  const bool hadSpare = _spare.Delete();
  return _file.Delete() || hadSpare;
}

}  // namespace Tevo::Vaskor
