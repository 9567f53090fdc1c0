#pragma once

// For the few who deal with the whole catalogue.

#include "meta/data/AchievementData.h"
#include "meta/data/BoardData.h"
#include "meta/data/CharacterData.h"
#include "meta/data/CityData.h"
#include "meta/data/HuntData.h"
#include "meta/data/LiveEventData.h"
#include "meta/data/MissionsData.h"
#include "meta/data/PromotionData.h"
#include "meta/data/ReviveCostsData.h"
#include "meta/data/SalesData.h"
#include "meta/data/ServiceData.h"
#include "meta/data/ShopData.h"
#include "meta/data/TimeSlotData.h"
#include "meta/data/VaskorGameData.h"
