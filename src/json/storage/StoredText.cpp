#include "json/storage/StoredText.h"

#include "json/JsonApi.h"
#include "log/Log.h"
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
  const std::string text = _stringStorage->Read();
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

bool StoredText::ReadOnto(const TypeInfo& type, void* target) {
  const std::string text = _stringStorage->Read();
  if (text.empty()) return false;
  const JsonValue json = JsonApi::DeserializeDom(text);
  if (!json.AsDict()) {
    GiveUpOnText(DescribeDecode());
    return false;
  }
  JsonContext context = _jsonContext.Duplicate();
  try {
    JsonApi::DeserializeOnto(type, target, *json.AsDict(), &context);
    return true;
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
  return _stringStorage->Overwrite(
      JsonApi::SerializeDom(JsonApi::ReflectionSerializeDom(sharedType, shared, &context)));
}

bool StoredText::Clear() { return CanLoad() && _stringStorage->Delete(); }

bool StoredText::TryReadOnto(const TypeInfo& type, void* target) try {
  return ReadOnto(type, target);
} catch (const IoError& error) {
  Log::Json.LogWarningFormat("{0} cannot be read. {1}", _localUrl, error);
  return false;
} catch (const Error&) {
  return false;  // The text has been reported and set aside.
}

bool StoredText::TryWrite(const ValueType& sharedType, const void* shared) try {
  return Write(sharedType, shared);
} catch (const IoError& error) {
  Log::Json.LogWarningFormat("{0} cannot be stored. {1}", _localUrl, error);
  return false;
}

void StoredText::GiveUpOnText(std::string_view problem) {
  Log::Json.LogErrorFormat("The stored file {0} cannot be used, as {1}. It is set aside.", _localUrl, problem);
  _stringStorage->SetAside();
}

}  // namespace Tevo::Components::Json::Internal
