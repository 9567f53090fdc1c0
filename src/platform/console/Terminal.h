#pragma once

namespace Platform::Console {

/// Whether the terminal shows infos too. They are for developers, so a player's does not.
void SetPrintsInfos(bool isWanted);

}  // namespace Platform::Console
