#pragma once

#include "platform/objects/Component.h"
#include "run/trial/bot/Bot.h"

namespace Tevo::Vaskor {

/// Hands the run to the bot, and starts it whenever the title or a result has been shown for a while.
class DemoPlayer : public Component {
 public:
  static void Describe(TypeBuilder<DemoPlayer>& type);

 private:
  void HandleFixedStep() override;

  Handle<TrialRun> _run;
  float _patienceSeconds = 1;

  Bot _bot;
  float _waitedSeconds = 0;
};

}  // namespace Tevo::Vaskor
