#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "backend/Language.h"

/// The game's website: help, news, terms and privacy, as HTML.
namespace Backend::Pages {

/// The path with the language behind it.
std::string Address(std::string_view path, Language language);
std::optional<std::string> Find(std::string_view path, Language language);
/// What the servers keep about a player, given as JSON text.
std::string PersonalData(std::string_view data, Language language);

}  // namespace Backend::Pages
