#pragma once

#include "startup/fwd.h"
