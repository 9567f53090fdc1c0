#pragma once

#include <string>
#include <string_view>

/// Small values by key that last from one start to the next, in a file of the persistent folder. Any thread may use
/// them. A key that is absent, or holds a value of another kind, reads as the fallback.
namespace Platform::Preferences {

int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);
std::string GetString(std::string_view key, std::string fallback = {});

void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetString(std::string_view key, std::string value);

bool HasKey(std::string_view key);
void DeleteKey(std::string_view key);
void DeleteAll();

/// Returns when the values are on the disk; quitting saves too. A failure writes an error and gives false, and the
/// next save tries again.
bool Save();

}  // namespace Platform::Preferences
