#pragma once

namespace Tevo {

/// The records of catalogue, profile and local save.
void RegisterMetaTypes();

}  // namespace Tevo
