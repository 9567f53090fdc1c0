/*
 * Tests the order, limits, cache and unloading of the loading queue without real assets. TextQueue
 * keeps the callbacks of each load it is told to start, and a test ends the load by calling
 * Finish, which makes the queue answer and start waiting requests. The fixture collects the
 * answers in one string, so their order can be compared directly.
 */
#include <gmock/gmock.h>

#include "assets/queues/AssetLoadingQueue.h"
#include "device/rating/DeviceRatingSystem.h"
#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;

/// Loads the text of an id when the test says so.
class TextQueue : public AssetLoadingQueue<std::string> {
 public:
  void Finish(const std::string& id, bool succeeds = true) {
    // The callbacks are copied and the entry removed before either is called, because an answer
    // can start the next load, which writes to Loads.
    const auto [success, error] = Loads[id];
    Loads.Remove(id);
    succeeds ? success(id) : error();
  }

  Dictionary<std::string, std::pair<Action<std::string>, Action<>>> Loads;
  std::string Unloaded;

 private:
  void LoadAsset(const std::string& id, Action<std::string> success, Action<> error) override {
    Loads[id] = {success, error};
  }
  void UnloadAssetInternal(const std::string& id) override { Unloaded += id; }
};

struct QueueOwner : Component {};

class LoadingQueue : public Harness::EngineTest {
 protected:
  LoadingQueue() { RegisterDerived<TextQueue, AssetLoadingQueueBase>(); }

  // Each character is an id of its own, so "abc" makes three requests. A failed load answers with
  // an empty text and is noted as "-".
  void Request(std::string_view ids) {
    for (const char id : ids)
      Queue->RequestAsset({id}, [this](const std::string& text) { Answers += text.empty() ? "-" : text; });
  }

  TextQueue* Queue = CreateAsset<TextQueue>();
  std::string Answers;
};

TEST_F(LoadingQueue, RunsThreeLoadsAtATimeAndCachesOnlyWhatSucceeds) {
  Request("abcd");
  EXPECT_EQ(Queue->ActiveRequestCount(), 3);
  EXPECT_EQ(Queue->QueuedRequestCount(), 1);
  // The failure of b frees a place for d. When both are asked for again, d is answered from the
  // cache and b is loaded anew, which gives "-dd".
  Queue->Finish("b", false);
  Queue->Finish("d");
  Request("db");
  EXPECT_EQ(Answers, "-dd");
  EXPECT_TRUE(Queue->Loads.Find("b"));
}

TEST_F(LoadingQueue, ACancelledLoadFreesItsPlaceAndIsUnloadedWithoutAnAnswer) {
  Request("abcde");
  // d is still waiting and simply leaves the queue. a is already running: its place goes to e, and
  // its late result is unloaded instead of delivered.
  Queue->UnloadAsset("d");
  Queue->UnloadAsset("a");
  Queue->Finish("e");
  Queue->Finish("a");
  EXPECT_EQ(Answers, "e");
  EXPECT_EQ(Queue->Unloaded, "a");
  EXPECT_FALSE(Queue->Loads.Find("d"));
}

TEST_F(LoadingQueue, AFullCacheStillDelivers) {
  // The cache holds two entries. All three loads are answered, but c is not kept, so the second
  // round delivers a and b at once while c has to load again.
  Harness::SetField(Queue, "_maxCacheSize", Common::ToggleInt{true, 2});
  Request("abc");
  for (const char* id : {"a", "b", "c"}) Queue->Finish(id);
  Request("abc");
  EXPECT_EQ(Answers, "abcab");
}

TEST_F(LoadingQueue, AWeakDeviceSweepsAtTheSixthUnloadAndRequestsWaitForIt) {
  Harness::SetField(Queue, "_ratingSystem", Handle(CreateAsset<DeviceRatingSystem>()));
  Harness::SetField(Queue, "_unloadingDeviceLevel", Common::DeviceRating::DeviceLevels::Fantastic);
  SceneObject* screen = SceneObject::Create();
  Queue->Initialize(screen->AddComponent<QueueOwner>());
  // The check at the start of each round shows that five unloads do not set off a sweep; the sixth
  // does.
  const auto unloadSix = [&] {
    for (const char* id : {"a", "b", "c", "d", "e", "f"}) {
      EXPECT_FALSE(Queue->IsUnloading());
      Request(id);
      Queue->Finish(id);
      Queue->UnloadAsset(id);
    }
    EXPECT_TRUE(Queue->IsUnloading());
  };
  unloadSix();
  // The request is held back while the sweep runs and starts by itself once it is over.
  Request("g");
  EXPECT_EQ(Queue->ActiveRequestCount(), 0);
  Step(2);
  EXPECT_EQ(Queue->ActiveRequestCount(), 1);

  // The count begins anew after a sweep, so six more unloads are needed. g still holds one of the
  // three places, which leaves enough for these loads.
  unloadSix();
  screen->SetActive(false);
  Step();
  EXPECT_FALSE(Queue->IsUnloading()) << "A screen that closes during the sweep must not block the queue for good.";
}

}  // namespace

}  // namespace Tevo::Vaskor
