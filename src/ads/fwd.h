#pragma once

#include "controllers/fwd.h"
