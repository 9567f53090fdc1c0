#pragma once

#include "meta/fwd.h"
