/*
 * Sets two global shader values that bend the drawn world, so shaders that read them change
 * together; initialising applies the default, which holds until a later ApplyBend.
 */
#include "track/themes/BendShaderSystem.h"

#include "platform/rendering/Shader.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore {

void BendShaderSystem::Describe(TypeBuilder<BendShaderSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_defaultBend", &BendShaderSystem::_defaultBend);
}

void BendShaderSystem::ApplyBend(float x, float y) {
  Shader::SetGlobalFloat("_BendX", x);
  Shader::SetGlobalFloat("_BendY", y);
}

void BendShaderSystem::Initialize() {
  SystemAsset::Initialize();
  ApplyBend(_defaultBend);
}

}  // namespace Tevo::RunnerCore
