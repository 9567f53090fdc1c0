#pragma once

#include "reporting/fwd.h"
