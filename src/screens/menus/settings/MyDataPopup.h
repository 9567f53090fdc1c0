#pragma once

#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

/// Asks the backend for a copy of the player's data, or to delete it, and offers a copy that is ready.
class MyDataPopup : public UI::Slice {
 public:
  static void Describe(TypeBuilder<MyDataPopup>& type);

  void PrepareShow() override;

  void HandleAssembleOptionChosen() { _currentOption = DataProcessingJobKind::Assemble; }
  void HandleDeleteOptionChosen() { _currentOption = DataProcessingJobKind::Delete; }
  /// Asks once more.
  void HandleContinueButton();
  void HandleDownloadButton();

 private:
  void HandleJobStatusReceived(const std::optional<DataProcessingJob>& job);
  void HandleDataDownloadRequested();
  void HandleDataDeleteRequested();
  void HandleDataDeleted(bool isDeleted, JobRequestStatus status);

  Handle<SceneObject> _dataBeingCollectedPanel, _dataReadyPanel;
  Handle<UI::ViewConfig> _dialogView;
  Handle<Common::EventChannelBool> _updateThinkingOverlay;

  DataProcessingJobKind _currentOption = DataProcessingJobKind::Assemble;
  std::optional<DataProcessingJob> _jobStatus;
};

}  // namespace Tevo::Vaskor
