#pragma once

#include <string>
#include <string_view>

#include "platform/base/Errors.h"

namespace Platform {
struct FolderInUseError : Error {
  using Error::Error;
};
}  // namespace Platform

/// The game's own folders. Any thread may ask; each is made when it is asked for.
namespace Platform::AppFolders {

/// Where saves and preferences last. Until one is set it lies inside the temporary folder, so that nothing but the
/// game itself ever touches the player's files.
std::string Persistent();
/// The path of something in it, such as "Screenshots/1.png". It need not exist. One that leads out is an ArgumentError.
std::string Persistent(std::string_view relativePath);
void SetPersistent(std::string path);
/// Sets it for a game that is played: keeps other programs out until the engine ends, and clears away what a killed one
/// has left. Throws an IoError when it cannot be written, and a FolderInUseError when another program has claimed it.
void ClaimPersistent(const std::string& path);
/// For the launcher to note that the claim has failed, so that the game can tell the player.
void MarkUnwritable();
bool IsUnwritable();
/// The usual place for this user's data of an application: "~/.local/share/<name>".
std::string ForUser(const std::string& applicationName);

/// This engine's own; deleted when it ends.
std::string Temporary();

}  // namespace Platform::AppFolders
