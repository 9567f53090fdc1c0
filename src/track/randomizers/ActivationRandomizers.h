#pragma once

#include "track/randomizers/ChunkRandomizer.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Shows its own object by chance.
class ActivationRandomizer : public ChunkRandomizer {
 public:
  static void Describe(TypeBuilder<ActivationRandomizer>& type);

  void Initialize() override { Owner()->SetActive(false); }
  void ApplyRandomizer(Common::TevoRandom& random) override;

 private:
  float _activationProbability = 0.5f;
};

/// Shows at most one of its children, each as likely as the others.
class RandomChildRandomizer : public ChunkRandomizer {
 public:
  static void Describe(TypeBuilder<RandomChildRandomizer>& type);

  void Initialize() override { ShowOnlyChild(*Owner(), NoChild); }
  void ApplyRandomizer(Common::TevoRandom& random) override;

 private:
  float _activationProbability = 1;
};

/// Shows one group of objects, drawn by weight.
class GroupActivationRandomizer : public ChunkRandomizer {
 public:
  struct Group {
    static void Describe(TypeBuilder<Group>& type);

    int Weight = 1;
    std::vector<Handle<SceneObject>> SceneObjects;
  };

  static void Describe(TypeBuilder<GroupActivationRandomizer>& type);

  void Initialize() override { ShowOnly(nullptr); }
  void ApplyRandomizer(Common::TevoRandom& random) override;

 private:
  void ShowOnly(const Group* chosen);

  std::vector<Group> _groups;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks

namespace Tevo::Vaskor {

struct WeightedChild {
  static void Describe(TypeBuilder<WeightedChild>& type);

  Handle<Platform::SceneObject> SceneObject;
  int Weight = 0;
};

/// Shows at most one of the listed children. The first has one share more than its weight.
class WeightedChildRandomizer : public RunnerCore::BuildingBlocks::ChunkRandomizer {
 public:
  static void Describe(TypeBuilder<WeightedChildRandomizer>& type);

  void Initialize() override;
  void ApplyRandomizer(Common::TevoRandom& random) override;

 private:
  float _activationProbability = 1;
  std::vector<WeightedChild> _children;
};

}  // namespace Tevo::Vaskor
