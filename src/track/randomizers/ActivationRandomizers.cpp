/*
 * Decides by chance which objects of a chunk are switched on. Initialize hides the candidates, and
 * ApplyRandomizer draws from the generator it is given and shows the outcome. Since chunks are
 * reused, ApplyRandomizer also has to undo the choice of the last use. The order and number of
 * draws shape what later users of the same generator get.
 */
#include "track/randomizers/ActivationRandomizers.h"

#include "platform/types/TypeBuilder.h"
#include "track/WeightedDraw.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void ActivationRandomizer::Describe(TypeBuilder<ActivationRandomizer>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_activationProbability", &ActivationRandomizer::_activationProbability);
}

void ActivationRandomizer::ApplyRandomizer(Common::TevoRandom& random) {
  Owner()->SetActive(random.Value() < _activationProbability);
}

void RandomChildRandomizer::Describe(TypeBuilder<RandomChildRandomizer>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_activationProbability", &RandomChildRandomizer::_activationProbability);
}

void RandomChildRandomizer::ApplyRandomizer(Common::TevoRandom& random) {
  if (Owner()->ChildCount() == 0) return;
  const bool isShown = random.Value() <= _activationProbability;
  // Drawn even when nothing will be shown, so the outcome does not change how many draws are made.
  const int child = random.Range(0, Owner()->ChildCount());
  ShowOnlyChild(*Owner(), isShown ? child : NoChild);
}

void GroupActivationRandomizer::Group::Describe(TypeBuilder<Group>& type) {
  type.Field("Weight", &Group::Weight);
  type.Field("SceneObjects", &Group::SceneObjects);
}

void GroupActivationRandomizer::Describe(TypeBuilder<GroupActivationRandomizer>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_groups", &GroupActivationRandomizer::_groups);
}

void GroupActivationRandomizer::ApplyRandomizer(Common::TevoRandom& random) {
  ShowOnly(DrawByWeight(_groups, random, &Group::Weight));
}

void GroupActivationRandomizer::ShowOnly(const Group* chosen) {
  // Groups are compared by address, so chosen has to point into _groups; null matches none and
  // hides all. An object in two groups ends up as the later one says.
  for (const Group& group : _groups)
    for (const auto& object : group.SceneObjects) object->SetActive(&group == chosen);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks

namespace Tevo::Vaskor {

void WeightedChild::Describe(TypeBuilder<WeightedChild>& type) {
  type.Field("SceneObject", &WeightedChild::SceneObject);
  type.Field("Weight", &WeightedChild::Weight);
}

void WeightedChildRandomizer::Describe(TypeBuilder<WeightedChildRandomizer>& type) {
  type.Base<ChunkRandomizer>();
  type.Field("_activationProbability", &WeightedChildRandomizer::_activationProbability);
  type.Field("_children", &WeightedChildRandomizer::_children);
}

void WeightedChildRandomizer::Initialize() {
  RunnerCore::BuildingBlocks::ShowOnlyChild(*Owner(), RunnerCore::BuildingBlocks::NoChild);
  // The listed objects need not be direct children, which are all that the line above reaches.
  for (const WeightedChild& child : _children) child.SceneObject->SetActive(false);
}

void WeightedChildRandomizer::ApplyRandomizer(Common::TevoRandom& random) {
  Initialize();  // A reused chunk still shows its last choice.
  if (_children.empty() || random.Value() > _activationProbability) return;

  int total = 0;
  for (const WeightedChild& child : _children) total += child.Weight;
  // The upper end is exclusive, so this draws 0 to total. With weights 2 and 1, the draws 0, 1 and
  // 2 pick the first child and 3 picks the second.
  int rest = random.Range(0, total + 1);
  for (const WeightedChild& child : _children)
    if ((rest -= child.Weight) <= 0) return child.SceneObject->SetActive(true);
}

}  // namespace Tevo::Vaskor
