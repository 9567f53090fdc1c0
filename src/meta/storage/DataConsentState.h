#pragma once

#include "meta/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

enum class ConsentStatus { Default, NotAsked, Given, Refused };

/// The player's age, and what the player allows to be done with personal data.
struct DataConsentState {
  /// In whole years, today. An answer to the older question for the birthday is turned into an age on the way.
  int GetAge();
  static void Describe(TypeBuilder<DataConsentState>& type);

  int BirthYear = 0;
  int BirthMonth = 0;
  /// On the day of registration.
  int Age = 0;
  DateTime RegistrationDate;
  ConsentStatus Consent = ConsentStatus::Default;
  bool AskedForDeletion = false;
  bool AskedForDownload = false;
};

}  // namespace Tevo::Vaskor
