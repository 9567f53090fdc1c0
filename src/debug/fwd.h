#pragma once

#include "screens/fwd.h"
