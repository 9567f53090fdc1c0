#pragma once

#include "reporting/fwd.h"

namespace Tevo::Vaskor {

class CurrencyConfig;

}  // namespace Tevo::Vaskor
