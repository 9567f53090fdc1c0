#pragma once

namespace Platform {

/// Smooth noise in 0..1 with about one bump for each unit; 0.5 at whole coordinates. The same in every run.
float PerlinNoise(float x, float y);

}  // namespace Platform
