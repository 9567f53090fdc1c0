#include <string>
#include <vector>

#include "app/Game.h"
#include "platform/headless/Launch.h"
#include "ui/checks/ScreenAudit.h"

int main(int count, char** arguments) {
  const Platform::Program game{"Sundash", "sundash",
                               [](const Platform::LaunchOptions& options) { Tevo::StartGame(options.Scene); },
                               Tevo::Components::UI::AuditScreen};
  return Platform::Launch(game, std::vector<std::string>(arguments + 1, arguments + count));
}
