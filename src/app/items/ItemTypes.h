#pragma once

namespace Tevo {

/// The start-up items that need the run, and those of the frame-stepped runner.
void RegisterItemTypes();

}  // namespace Tevo
