/*
 * On waking, finds or makes a tree of joints below its object and hands the same list to the
 * skinned meshes there.
 */
#include "art/figures/FigureRig.h"

#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void FigureRig::Describe(TypeBuilder<FigureRig>& type) {
  type.Base<Component>();
  type.Field("_physique", &FigureRig::_physique);
}

void FigureRig::HandleWake() {
  std::vector<Handle<SceneObject>> joints;
  for (int index = 0; index < BoneCount; ++index) {
    const auto bone = Bone(index);
    // Bone 0 hangs on the owner. The others need a parent of lower index, since it is read from
    // the list built so far.
    SceneObject* parent = index == 0 ? Owner() : joints[int(ParentOf(bone, _physique))].Get();
    SceneObject* joint = parent->FindChild(NameOf(bone));
    // A joint found by name keeps its position; a new one gets the rest offset.
    if (!joint) {
      joint = SceneObject::Create(std::string(NameOf(bone)), parent);
      joint->SetLocalPosition(RestOffsetOf(bone, _physique));
    }
    joints.emplace_back(joint);
  }
  // Joints are listed in bone order, and inactive objects get them too.
  for (SkinnedMeshRenderer* renderer : Owner()->GetComponentsInChildren<SkinnedMeshRenderer>(Inactive::Include))
    renderer->Bones = joints;
}

}  // namespace Tevo::Art
