/*
 * Mirrors the state of a TrialRun on the panels. HandlePhase sets the visibility of the phase's
 * panels at each change, while HandleFrame polls what changes without a phase: metres, coins and
 * the warning. HandleStart, in the header, applies the current phase once, because the event tells
 * only of changes.
 */
#include "run/trial/TrialScreens.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/trial/Reveal.h"

namespace Tevo::Vaskor {
namespace {

using enum TrialPhase;

std::string MetresText(int metres) { return std::to_string(metres) + " m"; }

}  // namespace

void TrialScreens::Describe(TypeBuilder<TrialScreens>& type) {
  type.Base<Component>();
  type.Field("_run", &TrialScreens::_run);
  type.Field("_curtain", &TrialScreens::_curtain);
  type.Field("_title", &TrialScreens::_title);
  type.Field("_titleBest", &TrialScreens::_titleBest);
  type.Field("_hud", &TrialScreens::_hud);
  type.Field("_warning", &TrialScreens::_warning);
  type.Field("_pause", &TrialScreens::_pause);
  type.Field("_countdown", &TrialScreens::_countdown);
  type.Field("_result", &TrialScreens::_result);
  type.Field("_record", &TrialScreens::_record);
  type.Field("_titleMetres", &TrialScreens::_titleMetres);
  type.Field("_hudMetres", &TrialScreens::_hudMetres);
  type.Field("_hudCoins", &TrialScreens::_hudCoins);
  type.Field("_count", &TrialScreens::_count);
  type.Field("_resultMetres", &TrialScreens::_resultMetres);
  type.Field("_resultCoins", &TrialScreens::_resultCoins);
  type.Field("_resultBest", &TrialScreens::_resultBest);
}

void TrialScreens::HandleWake() {
  _run->OnPhaseChanged.Add(this, &TrialScreens::HandlePhase);
  _run->OnCountdown.Add(this, &TrialScreens::HandleCount);
}

void TrialScreens::HandlePhase(TrialPhase phase) {
  _curtain->SetShown(_run->IsUnderConstruction());
  _title->SetShown(phase == Title);
  // Without an earlier best there is nothing to show, so the line stays hidden at 0.
  _titleBest->SetShown(phase == Title && _run->BestMetres() > 0);
  // The HUD stays beneath the pause and the countdown, since the run goes on after them.
  _hud->SetShown(phase == Running || phase == Paused || phase == Countdown);
  _pause->SetShown(phase == Paused);
  _countdown->SetShown(phase == Countdown);
  _result->SetShown(phase == Result);
  _record->SetShown(phase == Result && _run->IsNewBest());

  if (phase == Title) _titleMetres->SetText(MetresText(_run->BestMetres()));
  if (phase == Result) FillInResult();
}

void TrialScreens::HandleFrame() {
  _hudMetres->SetText(MetresText(_run->Metres()));
  _hudCoins->SetText(std::to_string(_run->Coins()));
  // Polled, because he recovers by the passing of time and no event tells of it.
  _warning->SetShown(_run->Phase() == Running && _run->IsShaken());
}

void TrialScreens::HandleCount(int count) {
  // The text changes before the pop, so that the new number is the one that pops.
  _count->SetText(std::to_string(count));
  _countdown->Pop();
}

// By the Result phase the run has already stored a new best, so after a record the best equals the
// metres just run.
void TrialScreens::FillInResult() {
  _resultMetres->SetText(MetresText(_run->Metres()));
  _resultCoins->SetText(std::to_string(_run->Coins()));
  _resultBest->SetText(MetresText(_run->BestMetres()));
}

}  // namespace Tevo::Vaskor
