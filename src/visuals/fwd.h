#pragma once

#include "track/fwd.h"
