#include "cardhunter/maps.h"
#include "engine/stage.h"
#include "tests/phone.h"

TEST(HuntGround, LooksGoodFromEverywhere) {
  Phone phone;
  phone.PlayAsDemo().Tap("Card Hunter").Wait(4);
  auto* orbit = FindBelow<TouchOrbit>(Stage::Get()->Canvas());
  const auto look = [&](const char* name, double turn, double pitch, double apart) {
    orbit->Turn({turn, pitch});
    orbit->pinch(apart);
    phone.Wait(2).Picture(name);
  };
  look("near", 0, 0, 0);
  look("nearest", 2000, 0, 5000);
  look("far", 0, 0, -2000);
  look("farther", 0, 0, -20000);
  look("low", 0, 10000, 20000);
  look("low", 0, 0, -400);
  look("high", 0, -10000, 0);
}
