#pragma once

#include "track/fwd.h"

namespace Tevo::Vaskor {
class MainCharacterSystem;
}
