/*
 * Starts the game through the platform's launcher, giving it StartGame and the screen audit to
 * call.
 */
#include <string>
#include <vector>

#include "app/Game.h"
#include "platform/headless/Launch.h"
#include "ui/checks/ScreenAudit.h"

int main(int count, char** arguments) {
  const Platform::Program game{.Title = "Sundash",
                               .Identifier = "sundash",
                               .Start = Tevo::StartGame,
                               .AlreadyOpenScene = "AlreadyOpen",
                               .AuditScreen = Tevo::Components::UI::AuditScreen};
  // The first argument is by custom the program's own name, so it is left out.
  return Platform::Launch(game, std::vector<std::string>(arguments + 1, arguments + count));
}
