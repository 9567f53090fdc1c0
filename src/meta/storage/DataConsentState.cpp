/*
 * Works out the player's present age from an age noted on a known day, and describes the fields
 * that are stored.
 */
#include "meta/storage/DataConsentState.h"

#include "core/dates/DateTimeExtensions.h"
#include "platform/maths/Scalar.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

int DataConsentState::GetAge() {
  const DateTime today = Clock::Today();
  // An Age of 0 stands for not known yet. Once a year of birth has given another number, this step
  // is skipped and only the elapsed time adds to it.
  if (Age == 0 && BirthYear >= 1) {
    // The birth month itself counts as not yet completed: born in June 2000, the player is 2024 -
    // 2000 - 1 = 23 in June 2024, and 24 in July.
    Age = today.Year() - BirthYear - (BirthMonth >= today.Month() ? 1 : 0);
    RegistrationDate = today;
  }
  const TimeSpan elapsed = std::max(today - RegistrationDate, TimeSpan());  // The clock may have been set back.
  return TruncateToInt(static_cast<double>(Age) + Common::DateTimeExtensions::GetYears(elapsed));
}

void DataConsentState::Describe(TypeBuilder<DataConsentState>& type) {
  type.Field("birthYear", &DataConsentState::BirthYear);
  type.Field("birthMonth", &DataConsentState::BirthMonth);
  type.Field("age", &DataConsentState::Age);
  type.Field("registrationDate", &DataConsentState::RegistrationDate);
  type.Field("consent", &DataConsentState::Consent);
  type.Field("askedDeletion", &DataConsentState::AskedForDeletion);
  type.Field("askedDownload", &DataConsentState::AskedForDownload);
}

}  // namespace Tevo::Vaskor
