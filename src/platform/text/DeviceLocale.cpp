/*
 * Tells which language the device is set to, from the environment or from the ManualLocale built
 * last among those still alive. ManualLocale objects add and remove themselves in a list under a
 * mutex, and Identifier looks there first. LanguageCode cuts its answer down.
 */
#include "platform/text/DeviceLocale.h"

#include <cstdlib>
#include <mutex>
#include <vector>

namespace Platform {
namespace {

std::mutex manualLocalesMutex;
std::vector<const ManualLocale*> manualLocales;

std::string ReadEnvironment() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    // An empty variable counts as unset.
    if (!value || *value == '\0') continue;
    const std::string setting = value;  // Such as "de_AT.UTF-8@euro".
    const std::string identifier = setting.substr(0, setting.find_first_of(".@"));
    if (identifier != "C" && identifier != "POSIX") return identifier;
    // The first variable that is set decides: with LC_ALL at "C.UTF-8", LANG is not looked at and
    // the answer is "en".
    break;
  }
  return "en";  // What the locale C speaks.
}

}  // namespace

std::optional<std::string> DeviceLocale::Identifier() {
  const std::scoped_lock lock(manualLocalesMutex);
  // A ManualLocale without an identifier gives nullopt, not the environment's setting.
  return manualLocales.empty() ? std::optional(ReadEnvironment()) : manualLocales.back()->_identifier;
}

std::optional<std::string> DeviceLocale::LanguageCode() {
  const std::optional<std::string> identifier = Identifier();
  if (!identifier) return std::nullopt;
  return identifier->substr(0, identifier->find_first_of("_-"));
}

ManualLocale::ManualLocale(std::optional<std::string> identifier) : _identifier(std::move(identifier)) {
  const std::scoped_lock lock(manualLocalesMutex);
  manualLocales.push_back(this);
}

ManualLocale::~ManualLocale() {
  const std::scoped_lock lock(manualLocalesMutex);
  std::erase(manualLocales, this);
}

}  // namespace Platform
