/*
 * Sends a list of dates through a context whose custom serializer handles DateTime, in both
 * directions.
 */
#include <gmock/gmock.h>

#include "json/JsonApi.h"
#include "json/JsonTypes.h"
#include "json/context/DateTimeRfc3339Serializer.h"
#include "platform/text/DateTime.h"

namespace Tevo::Components::Json {
namespace {

TEST(DateTimeRfc3339Serializer, KeepsEveryTickAndFallsBackTo1970) {
  using Dates = std::vector<DateTime>;
  RegisterJsonTypes();
  JsonContext context;
  context.CustomSerializers.AddSerializer<DateTime>(std::make_shared<Common::DateTimeRfc3339Serializer>());
  // 06:06:07 at +01:00 is 05:06:07 UTC. The fraction's seven digits are 1,234,567 ticks, written
  // back with nine digits, and the empty object becomes 1970.
  const auto dates = JsonApi::Deserialize<Dates>(R"([{"rfc3339": "2021-03-04T06:06:07.1234567+01:00"}, {}])", &context);
  EXPECT_EQ(dates, (Dates{DateTime(2021, 3, 4, 5, 6, 7).AddTicks(1'234'567), DateTime::UnixEpoch()}));
  EXPECT_THAT(JsonApi::Serialize(dates, &context), testing::HasSubstr(R"("rfc3339":"2021-03-04T05:06:07.123456700Z")"));
}

}  // namespace
}  // namespace Tevo::Components::Json
