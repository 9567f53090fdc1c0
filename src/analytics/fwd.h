/*
 * Lets headers name the analytics classes without including their definitions.
 */
#pragma once

#include "meta/fwd.h"

namespace Tevo::Vaskor::Analytics {

class AnalyticsEvent;
class AnalyticsHelper;

}  // namespace Tevo::Vaskor::Analytics
