#pragma once

namespace Tevo {

/// The road through a run: its states, the runner's fate, chaser, revive, tutorial, score, camera and sounds.
void RegisterRunPlayTypes();

}  // namespace Tevo
