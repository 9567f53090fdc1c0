#pragma once

#include "net/fwd.h"
