/*
 * Turns analytics calls into lines of JSON and appends them to a rolling file. Each logging call
 * is noted first and then takes the lock, under which Write adds the time, the kind and the user
 * and hands the line over. The same lock guards the user id, the user properties and the
 * collection switch, so calls may come from several threads. Answers to requests are posted to the
 * main thread.
 */
#include "services/analytics/JsonLinesAnalytics.h"

#include <cmath>

#include "json/text/JsonWriter.h"
#include "platform/console/Console.h"
#include "platform/crypto/Guid.h"
#include "platform/services/ServiceCalls.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/tasks/MainThread.h"
#include "platform/text/Clock.h"
#include "platform/text/Unicode.h"

namespace Tevo::Vaskor::StandIns {
namespace {

using namespace Components::Json;

JsonValue JsonOf(std::string_view text) { return Utf16Prefix(text, JsonLinesAnalytics::LongestText); }
JsonValue JsonOf(std::int64_t number) { return number; }
/// JSON has no number for "NaN" and "Infinity".
JsonValue JsonOf(double number) { return std::isfinite(number) ? JsonValue(number) : JsonValue(TextOf(number)); }

// The type held by each value picks the overload above, so long texts are cut and numbers stay
// numbers.
JsonDict JsonOf(const AnalyticsValues& parameters) {
  JsonDict json;
  for (const auto& [name, value] : parameters)
    json[name] = std::visit([](const auto& held) { return JsonOf(held); }, value);
  return json;
}

std::optional<std::string> ReadOrMakeInstanceId() {
  try {
    const std::string path = AppFolders::Persistent("services/instance-id");
    // The id is made once and then read back, so later calls and later runs get the same one. If
    // the file cannot be written or read, the answer is no id.
    if (!Files::Exists(path))
      Files::Write(path, Guid::NewRandom().ToString(), {.Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true});
    return Files::ReadText(path);
  } catch (const IoError&) {
    return std::nullopt;
  }
}

}  // namespace

void JsonLinesAnalytics::LogEvent(std::string_view name, const AnalyticsValues& parameters) {
  const JsonDict json = JsonOf(parameters);
  ServiceCalls::Note("Analytics.LogEvent({0}, {1})", name, Internal::WriteJson(json, Internal::Layout::Compact));
  const std::lock_guard lock(_mutex);
  // The switch holds back events alone; log lines and exceptions are written regardless. The
  // parameters sit in a dictionary of their own, so one named "time" does not replace the time of
  // the line.
  if (_isCollecting) Write("event", {{"name", JsonOf(name)}, {"parameters", json}, {"properties", _userProperties}});
}

void JsonLinesAnalytics::SetUserProperty(std::string_view name, std::string_view value) {
  ServiceCalls::Note("Analytics.SetUserProperty({0}, {1})", name, value);
  const std::lock_guard lock(_mutex);
  // Kept even while collection is off, so events written after it is switched on again carry the
  // property.
  _userProperties[name] = JsonOf(value);
}

void JsonLinesAnalytics::SetCollectionEnabled(bool isEnabled) {
  ServiceCalls::Note("Analytics.SetCollectionEnabled({0})", isEnabled);
  const std::lock_guard lock(_mutex);
  _isCollecting = isEnabled;
}

void JsonLinesAnalytics::RequestInstanceId(Action<std::optional<std::string>> receive) {
  MainThread::Post([receive] { receive(ReadOrMakeInstanceId()); });
}

void JsonLinesAnalytics::CheckDependencies(Action<bool> receive) {
  ServiceCalls::Note("Analytics.CheckDependencies()");
  MainThread::Post([receive] { receive(true); });
}

void JsonLinesAnalytics::SetUserId(std::string_view userId) {
  ServiceCalls::Note("Analytics.SetUserId({0})", userId);
  const std::lock_guard lock(_mutex);
  _userId = userId;
}

void JsonLinesAnalytics::LogLine(std::string_view line) {
  ServiceCalls::Note("Analytics.LogLine({0})", line);
  const std::lock_guard lock(_mutex);
  Write("log", {{"text", JsonOf(line)}});
}

void JsonLinesAnalytics::LogException(std::string_view type, std::string_view message, std::string_view stackTrace) {
  ServiceCalls::Note("Analytics.LogException({0}, {1})", type, message);
  const std::lock_guard lock(_mutex);
  Write("exception", {{"type", JsonOf(type)}, {"message", JsonOf(message)}, {"stackTrace", JsonOf(stackTrace)}});
}

void JsonLinesAnalytics::Write(const char* kind, const JsonDict& members) {
  JsonDict line{
      {"time", Clock::UtcNow().ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'")}, {"kind", kind}, {"user", JsonOf(_userId)}};
  // A member named "time", "kind" or "user" would overwrite the entry above, so callers must avoid
  // these three.
  for (const auto& [name, value] : members) line[name] = value;
  try {
    // Opened at the first line, and again after a failure has reset it.
    if (!_lines) _lines.emplace(AppFolders::Persistent("services/analytics.jsonl"), MostFileBytes);
    _lines->Append(Internal::WriteJson(line, Internal::Layout::Compact));
    _isFileFailing = false;
  } catch (const IoError& error) {
    // Dropping the file makes the next call try from the start, so logging resumes once the
    // trouble has passed.
    _lines.reset();
    // One warning for each spell of failures: of three failing lines in a row only the first
    // warns, and a success in between clears the flag, so the next failure warns again.
    if (std::exchange(_isFileFailing, true)) return;
    // Not from here: console lines may be on their way back to this sink.
    MainThread::Post([problem = std::string(error.what())] {
      // The caller still holds the mutex, which is not recursive, so a line that came back to
      // LogLine from here would lock it twice.
      Console::WriteWarning("Analytics and crash reports get lost. {0}", problem);
    });
  }
}

}  // namespace Tevo::Vaskor::StandIns
