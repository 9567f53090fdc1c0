#pragma once

namespace Platform {

/// For loading, which takes many frames with little to do in each: in real time the next frame follows at once, and
/// is drawn only if a picture is due. Call it in every frame for as long as that is wanted. Stepped runs ignore it.
void HurryNextFrame();

}  // namespace Platform
