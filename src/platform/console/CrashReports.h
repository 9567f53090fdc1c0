#pragma once

#include <exception>
#include <memory>
#include <string_view>

namespace Platform {

/// Where crash reports go. Called on any thread, one call at a time.
class ICrashSink {
 public:
  virtual ~ICrashSink() = default;
  virtual void SetUserId(std::string_view userId) = 0;
  virtual void LogLine(std::string_view line) = 0;
  virtual void LogException(std::string_view type, std::string_view message, std::string_view stackTrace) = 0;
};

/// Reports of handled errors, for the makers of the game. Never hand over save data, tokens or keys.
/// Any thread may report; without a sink, reports are dropped.
namespace CrashReports {

void SetSink(std::shared_ptr<ICrashSink> sink);
void SetUserId(std::string_view userId);
void LogLine(std::string_view line);
void LogException(const std::exception& error);

}  // namespace CrashReports

}  // namespace Platform
