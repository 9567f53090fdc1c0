#pragma once

#include <memory>

#include "net/records/Dataset.h"
#include "startup/fwd.h"

// What the two generations of the game-data helper share.
namespace Tevo::Vaskor {

enum class QuarnConnectionMode { Online, Offline };

namespace GameDataClient {

inline constexpr const char* Game = "yelko";
inline constexpr const char* ClientPlatform = "android";
/// Stands for the hash of the catalogue that is built into the code.
inline constexpr const char* DummyHash = "dummy";

Quarn::ClientIdentifier Identity(const Common::GameVersion& version, const ServerSettings& settings);
/// The local server of the debug settings, else the manifest's production backend; empty when there is none.
std::string MetaServiceUrl(const DebugGameSettings& settings, const Quarn::ClientManifest* manifest);
/// Null when the dataset has no objects, one of them is malformed, or the game cannot run on them. Any thread may call.
std::shared_ptr<Meta::Data::VaskorGameData> Parse(const Quarn::Dataset& dataset);
/// Whether it may take the place of the present one. A client manifest that names no game data may.
Task<bool> IsPlayable(Quarn::SharedDataset dataset);
/// Tells analytics the version of the set, or of the client while there is none.
void ReportVersion(const Quarn::Dataset& dataset);

}  // namespace GameDataClient
}  // namespace Tevo::Vaskor
