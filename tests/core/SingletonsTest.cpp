/*
 * Tests how single instances are made, replaced and lost, and how assets are found by type, name
 * or membership. A plain Singleton is constructed on first use, here by several threads at once.
 * Component kinds live on scene objects, where an old instance and a newcomer must settle which
 * one stays. RestartEngine drops the instances and so separates the rounds inside a test.
 */
#include <thread>

#include "CoreTest.h"
#include "core/singletons/ResourcePathAttribute.h"
#include "core/singletons/Singleton.h"
#include "core/singletons/SingletonComponentAsync.h"
#include "core/singletons/SingletonComponentManager.h"
#include "core/systems/Context.h"
#include "core/systems/NamedAsset.h"
#include "core/systems/RuntimeSet.h"
#include "core/systems/SystemProvider.h"
#include "platform/content/Resources.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

using namespace Common;
using namespace Components::Singletons;
using namespace Components::Utilities;

using Singletons = CoreTest;

class SlowStarter : public Singleton<SlowStarter> {
 public:
  int Initializations = 0;

 private:
  friend Singleton;
  SlowStarter() {}
  void Initialize() override {
    // Keeps the initialisation going long enough for the other threads to arrive in the middle of
    // it.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    // Instance() must answer the initialising thread here instead of waiting for Initialize to
    // end.
    ++Instance().Initializations;
  }
};

TEST_F(Singletons, EveryThreadSeesAPlainOneInitializedOnceAndANewEngineAnother) {
  for (int engine = 0; engine < 2; ++engine) {
    std::vector<std::jthread> threads;
    for (int i = 0; i < 4; ++i) threads.emplace_back([] { EXPECT_EQ(SlowStarter::Instance().Initializations, 1); });
    // Destroying a jthread joins it, so the write below cannot race with the readers. The 99 marks
    // the old instance: the next round must see 1 again.
    threads.clear();
    SlowStarter::Instance().Initializations = 99;
    RestartEngine();
  }
}

class FailsToInitialize : public Singleton<FailsToInitialize> {
  friend Singleton;
  FailsToInitialize() {}
  void Initialize() override { throw IoError("no disk"); }
};

class AsksTooEarly : public Singleton<AsksTooEarly> {
  friend Singleton;
  AsksTooEarly() { Instance(); }
};

TEST_F(Singletons, APlainOneSurvivesAFailedInitializeButNotAFailedConstructor) {
  EXPECT_THROW(FailsToInitialize::Instance(), IoError);
  // The object stays in place after its Initialize threw and is not initialised again, or this
  // call would throw too. A failed constructor makes both calls below throw.
  EXPECT_NO_THROW(FailsToInitialize::Instance());
  EXPECT_THROW(AsksTooEarly::Instance(), SingletonException);
  EXPECT_THROW(AsksTooEarly::Instance(), SingletonException);
}

class Keeper : public SingletonComponent<Keeper> {
 public:
  using SingletonComponent::SetInstance;
  // Once StaysVisible is set, a request to hide the object becomes one to show it.
  void SetIsSavedInHierarchy(bool isSaved) override {
    SingletonComponent::SetIsSavedInHierarchy(isSaved || StaysVisible);
  }

  bool StaysVisible = false;
  int SetUps = 0;

 private:
  // Adds 1 if Instance() already gives this object and 100 if not, so a total of 1 proves a single
  // set-up, made after the instance was assigned.
  void SubclassInitialize() override { SetUps += Instance().Get() == this ? 1 : 100; }
};

TEST_F(Singletons, AComponentIsMadeHiddenAndLastingOnFirstUseAndAgainAfterItsEnd) {
  const Handle<Keeper> first = Keeper::Instance();
  EXPECT_EQ(Keeper::Instance().Get(), first.Get());
  EXPECT_EQ(first->SetUps, 1);
  EXPECT_EQ(first->Name(), "Keeper");
  EXPECT_EQ(int(first->Owner()->Flags()), 0x3D);
  EXPECT_EQ(first->Owner()->Scene(), LastingScene);
  EXPECT_EQ(first->ToString(), Format("[Keeper (ID={0}, IsSavedInHierarchy=False)]", first->Owner()->Id()));

  Destroy(first->Owner());
  EXPECT_FALSE(Keeper::IsInstantiated());
  EXPECT_TRUE(Keeper::Instance());
}

TEST_F(Singletons, OnlyAVisibleOldOneHoldsOutAgainstAHiddenNewcomer) {
  for (const bool isOldVisible : {false, true}) {
    for (const bool isNewVisible : {false, true}) {
      RestartEngine();
      const Handle<Keeper> old = Spawn<Keeper>([&](Keeper& keeper) { keeper.StaysVisible = isOldVisible; });
      const Handle<SceneObject> oldObject = old->Owner();
      const Keeper* newcomer = SceneObject::Create()->AddComponent<Keeper>(
          [&](Keeper& keeper) { keeper.SetIsSavedInHierarchy(isNewVisible); });

      // One of the four pairings keeps the old instance. In the other three its whole object is
      // destroyed and the newcomer is set up once; a newcomer that loses is removed without any
      // set-up.
      const bool oldStays = isOldVisible && !isNewVisible;
      EXPECT_EQ(bool(oldObject), oldStays);
      EXPECT_EQ(newcomer->IsMissing(), oldStays);
      EXPECT_EQ(newcomer->SetUps, oldStays ? 0 : 1);
      EXPECT_EQ(Keeper::Instance().Get(), oldStays ? old.Get() : newcomer);
      EXPECT_EQ(SingletonComponentManager::Instance()->FindSingleton<Keeper>(), oldStays ? nullptr : newcomer);
    }
  }
}

TEST_F(Singletons, ASecondInstanceCannotBeAssigned) {
  Keeper::Instance();
  Keeper* asleep = SceneObject::CreateTemplate("Asleep")->AddComponent<Keeper>();
  // Assigning is stricter than adding a component: a hidden old instance, which would give way to
  // a newcomer, makes this throw.
  EXPECT_THAT([&] { Keeper::SetInstance(asleep); },
              testing::ThrowsMessage<Error>("Attempting to set the Keeper.Instance it has already been set."));
}

TEST_F(Singletons, NothingIsMadeOnceTheGameQuits) {
  EXPECT_FALSE(Keeper::IsShuttingDown());
  Engine().Quit();
  EXPECT_TRUE(Keeper::IsShuttingDown());
  EXPECT_FALSE(Keeper::Instance());
  EXPECT_THAT(RootObjects(), IsEmpty());
}

struct Authored : SingletonComponent<Authored> {
  static void Describe(TypeBuilder<Authored>& type) {
    type.Base<SingletonComponent>();
    type.Attributes(ResourcePathAttribute("Managers/Authored"));
    type.Field("Volume", &Authored::Volume);
  }
  int Volume = 0;
};

TEST_F(Singletons, AResourcePathNamesTheTemplateAndIsTriedAgainAfterAFailure) {
  Register<Authored>();
  // With a path declared, a missing template gives an error and an empty handle, not a plain new
  // object. The failure is not remembered: after Resources::Add the next call succeeds, and 7
  // shows that the template's values were taken.
  EXPECT_FALSE(Authored::Instance());
  EXPECT_THAT(Lines.TakeErrors(), testing::Contains(HasSubstr("Managers/Authored")));

  SceneObject* original = SceneObject::CreateTemplate("Authored");
  original->AddComponent<Authored>()->Volume = 7;
  Resources::Add("Managers/Authored", *original);
  EXPECT_EQ(Authored::Instance()->Volume, 7);
  EXPECT_THAT(Authored::Instance()->ToString(), HasSubstr("Path=Managers/Authored)]"));
}

struct Starter : SingletonComponentAsync<Starter> {};

TEST_F(Singletons, LaterCopiesOfTheSelfRegisteringKindsRemoveThemselves) {
  EXPECT_FALSE(Starter::Instance());
  const Handle<Starter> first = Spawn<Starter>();
  Spawn<SingletonInScenes>();
  const Handle<SceneObject> second = SceneObject::Create();
  // A surplus Starter removes just its own component, while a surplus SingletonInScenes takes the
  // object with it.
  EXPECT_TRUE(second->AddComponent<Starter>()->IsMissing());
  EXPECT_EQ(Starter::Instance(), first);
  ASSERT_TRUE(second);
  second->AddComponent<SingletonInScenes>();
  EXPECT_FALSE(second);
}

using Systems = CoreTest;

struct Scoring : SystemAsset {};
struct Weather : SystemAsset {};
struct Rain : Weather {};

TEST_F(Systems, AreFoundByExactTypeAndTheLaterCounts) {
  const Handle<Scoring> later = CreateAsset<Scoring>();
  SystemProvider::Instance();
  // The null entry is passed over. The asset named later was created first but stands last in the
  // list, and that position decides.
  SystemProvider::Create({CreateAsset<Scoring>(), nullptr, CreateAsset<Rain>(), later});
  EXPECT_EQ(SystemProvider::Instance()->GetSystem<Scoring>(), later);
  EXPECT_TRUE(SystemProvider::Instance()->GetSystem<Rain>());
  EXPECT_FALSE(SystemProvider::Instance()->GetSystem<Weather>());
}

TEST_F(Systems, NamedAssetsOfOneNameAreOneKey) {
  Dictionary<Handle<NamedAsset>, int> numbers;
  for (int number = 0; number < 40; ++number) numbers.Add(CreateAsset<NamedAsset>(TextOf(number)), number);
  // A different asset with the same name must hash alike and compare equal for this to find 31.
  EXPECT_EQ(numbers.ValueOr(CreateAsset<NamedAsset>("31")), 31);
  EXPECT_FALSE(numbers.ContainsKey(CreateAsset<NamedAsset>("40")));
  EXPECT_FALSE(numbers.ContainsKey(nullptr));
}

TEST_F(Systems, AContextTellsANullEntryFromNone) {
  Context<std::exception> context;
  std::shared_ptr<IoError> found;
  EXPECT_FALSE(context.TryGet(found));
  // Stores a null entry as it returns, so the next TryGet succeeds with null and GetOrCreate gives
  // back that null without calling create.
  EXPECT_FALSE(context.GetOrDefault<IoError>());
  EXPECT_TRUE(context.TryGet(found));
  const auto create = [] { return std::make_shared<IoError>("made"); };
  EXPECT_FALSE(context.GetOrCreate<IoError>(create));
  context.Clear();
  found = context.GetOrCreate<IoError>(create);
  EXPECT_TRUE(found && found == context.Get<IoError>());
}

TEST_F(Systems, ARuntimeSetHoldsEachEnabledObjectOnce) {
  using Element = SceneObjectRuntimeSetElement;
  const Handle<SceneObjectRuntimeSet> set = CreateAsset<SceneObjectRuntimeSet>();
  const auto join = [&](Element& element) { Field<Handle<SceneObjectRuntimeSet>>(element, "_runtimeSet") = set; };
  SceneObject* twice = Spawn<Element>(join)->Owner();
  twice->AddComponent<Element>(join);
  SceneObject* once = Spawn<Element>(join)->Owner();
  // Two elements on one object count once, so the 2 stands for two objects.
  EXPECT_EQ(set->Count(), 2);
  Destroy(twice);
  ASSERT_EQ(set->Count(), 1);
  EXPECT_EQ(set->Elements()[0], once);
}

}  // namespace
}  // namespace Tevo
