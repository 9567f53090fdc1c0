/*
 * Checks what the game learns about the machine it runs on. Machine reads system files below a
 * root folder, which a temporary folder replaces here, while Device answers with default facts in
 * a stepped engine and with real ones otherwise. The remaining tests cover the delayed advertising
 * id, the frame statistics and the count of heap bytes.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "platform/device/Device.h"
#include "platform/device/Machine.h"
#include "platform/device/Memory.h"
#include "platform/device/StatisticsOverlay.h"
#include "platform/text/DeviceLocale.h"

namespace Platform {
namespace {

using DeviceTest = Harness::EngineTest;

TEST_F(DeviceTest, ReadsTheSystemsFilesAndGetsByWithoutSome) {
  const Harness::TemporaryFolder root;
  // Free memory comes from MemAvailable, 8388608 kB or 8 GiB, and not from the 1 kB of MemFree.
  // The total is 16777216 / 1024 = 16384 megabytes.
  root.Write("proc/meminfo", "MemTotal:       16777216 kB\nMemFree: 1 kB\nMemAvailable:    8388608 kB\n");
  root.Write("proc/cpuinfo", "model\t\t: 85\nmodel name\t: Quick Chip @ 2.5GHz\ncpu MHz\t\t: 2499.998\n");
  root.Write("etc/os-release", "NAME=\"Some\"\nPRETTY_NAME=\"Some Linux 12\"\n");
  const ManualLocale locale("pt_BR");

  const DeviceFacts facts = Machine(root.Path()).Facts();
  EXPECT_EQ(facts.TotalMemoryMegabytes(), 16384);
  EXPECT_EQ(facts.FreeMemoryBytes, std::int64_t(8) << 30);
  EXPECT_EQ(facts.ProcessorName, "Quick Chip @ 2.5GHz");
  // Rounded from 2499.998; cutting off the fraction would give 2499.
  EXPECT_EQ(facts.ProcessorMegahertz, 2500);
  EXPECT_EQ(facts.System, "Some Linux 12");
  EXPECT_EQ(facts.Region, "BR");
  EXPECT_EQ(facts.Model, "Unknown");
}

TEST_F(DeviceTest, OnlyARealRunSeesTheMachine) {
  EXPECT_EQ(Device::Facts().Name, DeviceFacts().Name);
  RestartEngine({.IsStepped = false});
  EXPECT_NE(Device::Facts().Name, DeviceFacts().Name);
  EXPECT_GT(Device::FreeMemoryBytes(), 0);
}

TEST_F(DeviceTest, TheAdvertisingIdComesLaterOrNotAtAll) {
  std::string received;
  const auto receive = [&](const std::string& id) { received += id; };
  EXPECT_FALSE(Device::RequestAdvertisingId(receive));
  Device::SetFacts({.AdvertisingId = "id-7"});
  EXPECT_TRUE(Device::RequestAdvertisingId(receive));
  // The request was accepted, but the answer is not given inside the call. Because receive
  // appends, a second delivery would show as "id-7id-7".
  EXPECT_EQ(received, "");
  Step(2);
  EXPECT_EQ(received, "id-7");
}

TEST_F(DeviceTest, TheOverlayShowsTheLastHalfSecondAndDetailsOnRequest) {
  const Handle<StatisticsOverlay> overlay = SceneObject::Create()->AddComponent<StatisticsOverlay>();
  // The later steps fill exactly half a second: 24 / 64 + 0.125 = 0.5. Their 25 frames make 50 per
  // second and 20 ms on average. If the two frames of 250 ms still counted, the slowest would be
  // 250.0.
  Step(2, 0.25);
  Step(24, 1 / 64.0);
  Step(1, 0.125);
  EXPECT_EQ(overlay->Text(), "50 FPS   20.0 ms   slowest 125.0 ms");
  overlay->IsDetailed = true;
  Step(1, 0.5);
  EXPECT_THAT(overlay->Text(), testing::HasSubstr("Stand-in processor"));
}

TEST(Memory, BytesInUseFollowTheHeap) {
  const std::int64_t before = Memory::BytesInUse();
  // Four megabytes are far too many for the string's own small buffer, so they have to come from
  // the heap.
  const std::string block(4 << 20, 'x');
  EXPECT_NEAR(Memory::BytesInUse() - before, block.size(), 100'000);
}

}  // namespace
}  // namespace Platform
