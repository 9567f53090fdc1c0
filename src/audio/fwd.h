#pragma once

#include "core/fwd.h"
