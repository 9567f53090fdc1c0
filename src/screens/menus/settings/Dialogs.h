#pragma once

#include "ui/panels/UIDialogWindow.h"

namespace Tevo::Vaskor::Dialogs {

/// The payload of the plain dialog.
using Payload = std::shared_ptr<Common::UIDialogWindowStateInfo>;

// These take keys of texts. Their close button answers no.
Payload Message(std::string_view headerKey, std::string_view contentKey);
/// A message whose one button sets something off.
Payload Confirmation(std::string_view headerKey, std::string_view contentKey, std::string_view buttonKey,
                     Action<> onConfirmed);
/// "Try again", and why.
Payload Failure(std::string_view contentKey = "ui.myData.dataError");

}  // namespace Tevo::Vaskor::Dialogs
