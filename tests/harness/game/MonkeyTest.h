#pragma once

#include <optional>
#include <random>
#include <set>
#include <vector>

#include "harness/LocalBackend.h"
#include "harness/game/Belongings.h"
#include "harness/game/RunTest.h"
#include "harness/game/SaveWatch.h"

namespace Harness {

/// A player without a plan. He taps whatever he can reach, and likes best what he has tapped least; he runs far or
/// badly, leaves for hours or months, and meets all that a phone, a network and a backend can do to a game. The seed
/// decides all of it, and also his save, language and weekday, and whether he plays against a backend (odd seeds).
class MonkeyTest : public RunTest {
 protected:
  /// Stops at the first error line, loss or screen without a way out, and tells his last deeds.
  /// In the environment, MONKEY_DIARY makes him print them all, and MONKEY_MAP=FILE appends the views that he has seen
  /// and the things that he has tapped there.
  [[nodiscard]] testing::AssertionResult BreaksNothing(int seed, int deeds);

 private:
  struct Deed {
    /// Among those that are possible now.
    int Weight;
    void (MonkeyTest::*Do)();
    /// Half the time it comes just after a tap, in the middle of what that has begun.
    bool Interrupts = false;
  };
  static const Deed Deeds[];
  struct Target {
    std::string Place;
    Platform::Vector2 Point;
  };

  void Begin(int seed);
  static void LiveALittle(std::mt19937 dice);
  void Act();

  // With his fingers.
  void Tap() { TapOn(ChooseTarget()); }
  void BuyInHaste();
  void Swipe();
  void UseTwoFingers();
  void PressAllAtOnce();
  void PressBack();
  void Type();
  void Run();
  Target ChooseTarget(bool (*likes)(const std::string& button) = nullptr);
  void TapOn(const Target& target);

  // With the phone.
  void LeaveAndReturn();
  void LookAway();
  void SetTheClock();
  void StayUpLate();
  void ChangeTheLanguage();
  void ResizeTheWindow();
  void FillTheDisk();
  void TroubleTheNetwork();
  void LoseAnAnswer();
  void ChangeTheAdverts();
  void QuitAndRestart();
  void KillAndRestart();
  void Kill();

  // Against a backend.
  void TroubleTheBackend();
  void PlayOnAnotherDevice();

  void Restart();
  void GoHome();
  void Check();
  void CheckBelongings(bool hasRestarted);
  void CheckSaves();
  /// Compares the next save with the one on the disk, and with none before it.
  void ContinueFromDisk();
  void Complain(const std::string& complaint);
  bool IsInRun() const { return !State().empty() && State() != "Idle"; }

  void Wait(int frames);
  int Below(int limit) { return static_cast<int>(_dice() % static_cast<unsigned>(limit)); }
  void Note(const std::string& deed);
  std::string LastDeeds() const;
  void WriteMap() const;

  std::mt19937 _dice;
  std::optional<LocalBackend> _backend;
  Platform::Dictionary<std::string, int> _timesTapped;
  std::string _lastView;
  std::set<std::string> _map;
  std::vector<std::string> _deeds;
  std::string _complaint;

  /// As last seen outside a run, and whose they are: the player may choose the profile of another device.
  std::optional<Belongings> _belongings;
  std::weak_ptr<Tevo::Vaskor::ProfileState> _owner;
  SaveWatch _saves;
  bool _wasInRun = false;
  /// Since the saves were last looked at.
  int _packsPressed = 0;
};

}  // namespace Harness
