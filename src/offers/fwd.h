#pragma once

#include "reporting/fwd.h"

namespace Tevo::Vaskor {

class CurrencyConfig;
class CurrencyVisuals;
class IconCollection;
class RewardViewSystem;
class UIItemVisualsSystem;

}  // namespace Tevo::Vaskor
