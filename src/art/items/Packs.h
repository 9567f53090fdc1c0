#pragma once

#include "art/kit/Shape.h"

// What the shop sells by the heap. Each is what its product is called.
namespace Tevo::Art {

Shape PocketChange();
Shape Sockful();
Shape Hatful();
Shape SuitcaseOfCoins();
Shape LuggageTrolley();
Shape GoodsWagon();

Shape SpareKey();
Shape KeyRing();
Shape CaretakersKeys();

Shape SingleBoard();
Shape StackOfBoards();
Shape FanOfBoards();
/// A railway signal on green.
Shape Headstart();
Shape ScoreBooster();

Shape WelcomeBasket();
Shape DayTripSatchel();
Shape HarbourBoat();
Shape GrandTourBalloon();
Shape GuestTicket();

}  // namespace Tevo::Art
