#pragma once

namespace Tevo::Art {

void RegisterItemTypes();

}  // namespace Tevo::Art
