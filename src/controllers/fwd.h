#pragma once

#include "account/fwd.h"
