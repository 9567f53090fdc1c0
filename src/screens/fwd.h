#pragma once

#include "run/fwd.h"
