#pragma once

#include "ui/panels/UIDialogWindow.h"

namespace Tevo::Vaskor::Dialogs {

/// The payload of the plain dialog. All of these take keys of texts.
using Payload = std::shared_ptr<Common::UIDialogWindowStateInfo>;

// The close button of these three answers no.
Payload Message(std::string_view headerKey, std::string_view contentKey);
/// A message whose one button sets something off.
Payload Confirmation(std::string_view headerKey, std::string_view contentKey, std::string_view buttonKey,
                     Action<> onConfirmed);
/// "Try again", and why.
Payload Failure(std::string_view contentKey = "ui.myData.dataError");

/// Whether the player wants to leave. The main button lets him stay.
Payload Leaving(std::string_view headerKey, std::string_view contentKey, Action<> onLeave);

}  // namespace Tevo::Vaskor::Dialogs
