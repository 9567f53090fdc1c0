#include "json/storage/StoredText.h"

#include "json/JsonApi.h"
#include "log/Log.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Json::Internal {
namespace {

std::string DescribeDecode() {
  if (JsonApi::LastDecodeSuccessful()) return "it holds no object";
  return Format("it is malformed at byte {0}", JsonApi::GetLastErrorIndex());
}

/// The message of a conversion quotes the value, which may be a token: only its type goes into the log.
std::string DescribeConversion(const std::exception& error) {
  return "a value does not fit its field (" + Types::ShortNameOf(typeid(error)) + ")";
}

}  // namespace

StoredText::StoredText(std::string localUrl, const JsonContext* context, std::shared_ptr<IStringStorage> storage)
    : _localUrl(Replace(localUrl, "\\", "/")),
      _jsonContext(context ? context->Duplicate() : JsonContext()),
      _stringStorage(storage ? std::move(storage) : std::make_shared<FileStringStorage>(_localUrl)) {}

Address StoredText::Read(const TypeInfo& type) {
  const std::string text = ReadText();
  if (text.empty()) return nullptr;
  const JsonValue json = JsonApi::DeserializeDom(text);
  if (json.IsNull()) {
    GiveUpOnText(DescribeDecode());
    throw Error(Format("obj.IsValid() = false. Stored file may be broken for obj={0} at url={1}.", nullptr, _localUrl));
  }
  const Address record = type.CreateShared();
  JsonContext context = _jsonContext.Duplicate();
  try {
    JsonApi::ReflectionDeserializeDom(*type.Value, json, record, &context);
  } catch (const Error& error) {
    GiveUpOnText(DescribeConversion(error));
    throw;
  }
  return record;
}

void StoredText::ReadOnto(const TypeInfo& type, void* target) {
  const std::string text = ReadText();
  if (text.empty()) return;
  const JsonValue json = JsonApi::DeserializeDom(text);
  if (!json.AsDict()) return GiveUpOnText(DescribeDecode());
  JsonContext context = _jsonContext.Duplicate();
  try {
    JsonApi::DeserializeOnto(type, target, *json.AsDict(), &context);
  } catch (const Error& error) {
    GiveUpOnText(DescribeConversion(error));
    throw;
  }
}

bool StoredText::Write(const ValueType& sharedType, const void* shared) {
  if (sharedType.Count(shared) == 0)
    throw Error(
        Format("_object is null. Do nullcheck before calling {0}.Write().", Types::NameOf(*sharedType.SlotType)));
  JsonContext context = _jsonContext.Duplicate();
  const std::string text = JsonApi::SerializeDom(JsonApi::ReflectionSerializeDom(sharedType, shared, &context));
  if (_isUnread) {
    Log::Json.LogErrorFormat("The stored file {0} could not be read, so it is not overwritten.", _localUrl);
    return false;
  }
  if (_holdsUnusedText) GiveUpOnText("it could not be set aside before");
  return _stringStorage->Overwrite(text);
}

bool StoredText::Clear() {
  if (!CanLoad()) return false;
  Files::Delete(_localUrl);
  Files::DeleteSetAside(_localUrl);
  _isUnread = _holdsUnusedText = false;
  return true;
}

std::string StoredText::ReadText() {
  _isUnread = true;  // Stays so when the reading throws, until a second try succeeds.
  std::string text = _stringStorage->Read();
  _isUnread = _holdsUnusedText = false;
  return text;
}

void StoredText::GiveUpOnText(std::string_view problem) {
  _holdsUnusedText = true;
  Log::Json.LogErrorFormat("The stored file {0} cannot be used, as {1}. It is set aside.", _localUrl, problem);
  _stringStorage->SetAside();
  _holdsUnusedText = false;
}

}  // namespace Tevo::Components::Json::Internal
