#pragma once

#include <algorithm>
#include <optional>
#include <string>

#include "platform/device/Environment.h"
#include "platform/loop/Application.h"
#include "platform/tasks/MainThread.h"

namespace Tevo::Components::Utilities {

enum class ActiveTargetPlatform { Unknown, Android, iOS, Standalone };

/// What build machines set.
namespace EnvironmentVariables {
inline constexpr const char* BASE_XCODE_DEVELOPER_PATH = "BASE_XCODE_DEVELOPER_PATH";
inline constexpr const char* PATH = "PATH";
inline constexpr const char* BUILD_NUMBER = "BUILD_NUMBER";
inline constexpr const char* BUILD_ID = "BUILD_ID";
inline constexpr const char* BUILD_URL = "BUILD_URL";
inline constexpr const char* NODE_NAME = "NODE_NAME";
inline constexpr const char* JOB_NAME = "JOB_NAME";
inline constexpr const char* BUILD_TAG = "BUILD_TAG";
inline constexpr const char* JENKINS_URL = "JENKINS_URL";
inline constexpr const char* EXECUTOR_NUMBER = "EXECUTOR_NUMBER";
inline constexpr const char* JAVA_HOME = "JAVA_HOME";
inline constexpr const char* WORKSPACE = "WORKSPACE";
inline constexpr const char* SVN_REVISION = "SVN_REVISION";
inline constexpr const char* CVS_BRANCH = "CVS_BRANCH";
inline constexpr const char* GIT_COMMIT = "GIT_COMMIT";
inline constexpr const char* GIT_URL = "GIT_URL";
inline constexpr const char* GIT_BRANCH = "GIT_BRANCH";
}  // namespace EnvironmentVariables

namespace EnvironmentUtility {

/// The edition of the game that services take this one for.
inline constexpr auto ActiveTargetPlatform = Utilities::ActiveTargetPlatform::Android;
inline constexpr const char* ActiveTargetPlatformString = "android";

inline bool IsMainThread() { return MainThread::IsCurrent(); }
inline bool IsBatchMode() {
  const std::vector<std::string>& arguments = Application::Current().Arguments;
  return std::find(arguments.begin(), arguments.end(), "-batchmode") != arguments.end();
}
/// Tests run the game as players do, so this is never set.
constexpr bool IsRunningUnitTests() { return false; }

inline std::optional<std::string> GetEnvironmentVariable(const std::string& name) { return Environment::Get(name); }
inline void SetEnvironmentVariable(const std::string& name, const std::optional<std::string>& value) {
  Environment::Set(name, value);
}
/// An empty value counts as none.
inline bool HasEnvironmentVariable(const std::string& name) { return !Environment::Get(name).value_or("").empty(); }

inline std::optional<std::string> BuildNumber() { return Environment::Get(EnvironmentVariables::BUILD_NUMBER); }
inline std::optional<std::string> Workspace() { return Environment::Get(EnvironmentVariables::WORKSPACE); }
inline std::optional<std::string> Path() { return Environment::Get(EnvironmentVariables::PATH); }
inline std::optional<std::string> GitCommit() { return Environment::Get(EnvironmentVariables::GIT_COMMIT); }
inline std::optional<std::string> GitBranch() { return Environment::Get(EnvironmentVariables::GIT_BRANCH); }

}  // namespace EnvironmentUtility
}  // namespace Tevo::Components::Utilities
