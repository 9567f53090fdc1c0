#pragma once

#include "platform/ui/fwd.h"
#include "run/trial/TrialRun.h"

namespace Tevo::Vaskor {

/// Shows the panels that belong to the run's phase, and fills in their numbers.
class TrialScreens : public Component {
 public:
  static void Describe(TypeBuilder<TrialScreens>& type);

 private:
  void HandleWake() override;
  void HandleStart() override { HandlePhase(_run->Phase()); }
  void HandleFrame() override;
  void HandlePhase(TrialPhase phase);
  void HandleCount(int count);
  void FillInResult();

  Handle<TrialRun> _run;
  /// Hides the street while it is being built.
  Handle<Reveal> _curtain;
  Handle<Reveal> _title, _titleBest, _hud, _warning, _pause, _countdown, _result, _record;
  Handle<Label> _titleMetres, _hudMetres, _hudCoins, _count, _resultMetres, _resultCoins, _resultBest;
};

}  // namespace Tevo::Vaskor
