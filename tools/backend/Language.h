#pragma once

#include <array>
#include <string_view>

namespace Backend {

/// The game's languages.
enum Language { English, German, Portuguese, Arabic };

/// One text in each of them.
using Text = std::array<const char*, 4>;

/// The first language of a list such as "pt-BR,pt;q=0.9"; English when the game does not speak it.
constexpr Language LanguageOf(std::string_view list) {
  constexpr std::array<std::string_view, 4> names{"en", "de", "pt", "ar"};
  for (std::size_t index = 0; index < names.size(); ++index)
    if (list.starts_with(names[index])) return Language(index);
  return English;
}

}  // namespace Backend
