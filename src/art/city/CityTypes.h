#pragma once

namespace Tevo::Art {

void RegisterCityTypes();

}  // namespace Tevo::Art
