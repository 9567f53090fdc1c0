#pragma once

#include "ads/fwd.h"
