#pragma once

#include "controllers/profile/BaseDataProtectionMetaController.h"

namespace Tevo::Vaskor {

/// Asks the backend to assemble or delete the player's data. The consent record remembers that a job was asked for.
class DataProtectionMetaController final : public BaseDataProtectionMetaController {
 public:
  /// The backend's error kind for a job that does not exist.
  static constexpr int JobNotFoundErrorKind = 5;

  using BaseDataProtectionMetaController::BaseDataProtectionMetaController;

  Task<bool> HasDataProcessingJobPending() override;
  void GetDataProcessingJobStatus(Action<std::optional<DataProcessingJob>> onDone) override;
  void RequestDataDeletion(Action<bool, JobRequestStatus> onDone) override;
  void RequestDataDownload(Action<bool> onDone) override;

  /// Nothing on a device that has none.
  static Task<std::optional<std::string>> RequestAdvertisementID();
  void ClearJobFlags();

 private:
  using JobFlag = bool Vaskor::DataConsentState::*;

  Task<> FetchJobStatus(Action<std::optional<DataProcessingJob>> onDone);
  Task<> AskForDeletion(Action<bool, JobRequestStatus> onDone);
  Task<> AskForDownload(Action<bool> onDone);
  bool HasAskedForJob() const;
  void SaveJobFlag(JobFlag flag, bool value);
};

}  // namespace Tevo::Vaskor
