/*
 * Shows a long list with few elements. Each index has a light slot that keeps its place in the
 * layout, and only slots in sight hold an element from the pool. New data makes or refreshes the
 * slots; an update then frees those out of sight and fills those in it, asking the provider for
 * template and contents. The indices in sight point into the list of slots, so both are emptied
 * together when the slots go. Provider calls may bring new data in the middle of a pass, and the
 * loops are written for that.
 */
#include "ui/lists/UIRecycleScrolling.h"

#include <algorithm>

#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/LayoutElement.h"
#include "platform/ui/layout/LayoutGroups.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/checks/FieldMarks.h"
#include "ui/lists/UIExtensions.h"

namespace Tevo::Components::UI {

void UIRecycleScrolling::Describe(TypeBuilder<UIRecycleScrolling>& type) {
  type.Base<Component>();
  type.Field("_scrollView", &UIRecycleScrolling::_scrollView);
  type.Field("_updateMode", &UIRecycleScrolling::_updateMode);
  type.Field("_safeZoneTransform", &UIRecycleScrolling::_safeZoneTransform);
  type.Field("_doSimpleSafeZoneCheck", &UIRecycleScrolling::_doSimpleSafeZoneCheck);
  type.Field("_elementSpawnPool", &UIRecycleScrolling::_elementSpawnPool);
  type.Field("_scrollingSlotTemplate", &UIRecycleScrolling::_scrollingSlotTemplate, Required());
}

void UIRecycleScrolling::HandleWake() {
  using Pooling::SpawnPool;
  // What was not assigned is looked for on the same object, and a pool is added if there is none.
  if (!_scrollView) _scrollView = GetComponent<ScrollView>();
  if (!_elementSpawnPool) _elementSpawnPool = GetComponent<SpawnPool>();
  if (!_elementSpawnPool)
    _elementSpawnPool =
        Owner()->AddComponent<SpawnPool>([this](SpawnPool& pool) { pool.poolName = Format("{0}{1}", Name(), Id()); });
}

void UIRecycleScrolling::HandleEnable() {
  if (_scrollView) _scrollView->OnValueChanged.Add(this, &UIRecycleScrolling::HandleScroll);
}

void UIRecycleScrolling::HandleDisable() {
  if (_scrollView) _scrollView->OnValueChanged.Remove(this, &UIRecycleScrolling::HandleScroll);
}

void UIRecycleScrolling::HandleLateFrame() {
  using enum UIRecycleScrollingUpdateMode;
  // Without a scroll view no scroll event would ever cause an update, so it is done in each frame.
  if (_updateMode == OnScroll && !_scrollView) _updateMode = OnLateUpdate;
  if (_isDirty || _updateMode == OnLateUpdate || HasLostRows()) UpdateRecycleScrolling();
}

bool UIRecycleScrolling::HasLostRows() const {
  // An element destroyed from elsewhere leaves its slot in sight but empty, which calls for
  // another update.
  return std::ranges::any_of(_inSight, [this](int index) {
    const UIRecycleScrollingSlot* slot = _recycleScrollingSlots[index];
    return slot && slot->Element.WasDestroyed();
  });
}

void UIRecycleScrolling::NotifyNewData(bool markAsDirty) {
  if (!_provider) return Console::WriteWarning("[UIRecycleScrolling] No Provider Set");
  // Passing false does not take back an earlier mark.
  _isDirty |= markAsDirty;
  const int count = _provider->GetNumberOfChildren(*this);
  // With an equal count the slots are kept, and with them their parents; only templates and
  // contents are asked for again.
  if (count == SlotCount()) return NotifyDataReordered();
  CleanupElements(true);
  // A slot that could not be made is stored as null, so that place and index stay the same. That
  // is why the slots are checked for null throughout.
  for (int index = 0; index < count; ++index) _recycleScrollingSlots.push_back(MakeSlot(index));
}

UIRecycleScrollingSlot* UIRecycleScrolling::MakeSlot(int index) {
  SceneObject* parent = _provider->GetElementParent(*this, index);
  UIRecycleScrollingElement* element = _provider->GetElementTemplate(*this, index);
  if (!parent || !element || !element->LayoutElement()) {
    Console::WriteWarning("[UIRecycleScrolling] No valid {0} for element {1}", parent ? "template" : "parent", index);
    return nullptr;
  }
  SceneObject* object = Pooling::PoolManager::Spawn(_scrollingSlotTemplate->Owner());
  object->SetName(Format("RecycleSlot - Item {0}", index));
  object->SetParent(parent, Keep::Local);
  object->SetLocalScale({1, 1, 1});
  auto* slot = object->GetComponent<UIRecycleScrollingSlot>();
  // Each parent is kept once, or its slots would be listed twice.
  if (std::ranges::find(_parents, parent, &Handle<SceneObject>::Get) == _parents.end()) _parents.emplace_back(parent);
  slot->Index = index;
  slot->ElementTemplate = element;
  // The empty slot takes the room of its element, so the length of the list does not depend on
  // which rows are filled.
  UIExtensions::CopyLayout(*slot->LayoutElement(), *element->LayoutElement());
  return slot;
}

void UIRecycleScrolling::NotifyDataReordered() {
  // Provider and count are checked again at each turn, as a build may change the list.
  for (int index = 0; _provider && index < SlotCount(); ++index) {
    UIRecycleScrollingSlot* slot = _recycleScrollingSlots[index];
    if (!slot) continue;
    UIRecycleScrollingElement* element = _provider->GetElementTemplate(*this, index);
    if (element == slot->ElementTemplate.Get()) {
      // Same template: the element stays and only its contents are built anew. Empty slots wait
      // until they come into sight.
      if (slot->IsFilled()) _provider->BuildElement(*slot->Element, index);
      continue;
    }
    slot->ElementTemplate = element;
    if (element && element->LayoutElement())
      UIExtensions::CopyLayout(*slot->LayoutElement(), *element->LayoutElement());
    if (!slot->IsFilled()) continue;
    // An element of the old template cannot serve the new one, so it goes back before another is
    // fetched.
    Free(*slot);
    Fill(*slot, index);
  }
}

void UIRecycleScrolling::RefreshElements() {
  for (int index = 0; _provider && index < SlotCount(); ++index)
    if (const auto slot = _recycleScrollingSlots[index]; slot && slot->IsFilled())
      _provider->BuildElement(*slot->Element, index);
}

// With false only the elements go back to the pool, and the empty slots keep the layout as it is.
void UIRecycleScrolling::CleanupElements(bool cleanupSlots) {
  for (int index = SlotCount() - 1; index >= 0; --index) {
    if (cleanupSlots)
      RemoveSpecificSlot(index);
    else if (_recycleScrollingSlots[index])
      Free(*_recycleScrollingSlots[index]);
  }
  _inSight.clear();
  if (!cleanupSlots) return;
  _recycleScrollingSlots.clear();
  _parents.clear();
}

void UIRecycleScrolling::RemoveSpecificSlot(int slotIndex) {
  if (slotIndex < 0 || slotIndex >= SlotCount() || !_recycleScrollingSlots[slotIndex]) return;
  // The place stays as a null, so that the slots behind it keep their indices.
  UIRecycleScrollingSlot& slot = *std::exchange(_recycleScrollingSlots[slotIndex], nullptr);
  // The element sits below the slot's object, so it must return to its own pool before the slot
  // goes to another.
  Free(slot);
  Pooling::PoolManager::Despawn(slot.Owner());
}

void UIRecycleScrolling::UpdateRecycleScrolling() {
  if (!_provider) return;
  // Cleared before any row is built, so that a mark set by new data during the pass lasts until
  // the next one.
  _isDirty = false;
  const Rect zone = _safeZoneTransform ? UIExtensions::GetWorldRect(*_safeZoneTransform) : Rect();
  // Freeing comes first, so that a row that leaves at one end can enter at the other. A row that is freed or built may
  // bring new data, which empties the list that is being walked.
  for (std::size_t place = 0; place < _inSight.size(); ++place) {
    UIRecycleScrollingSlot* slot = _recycleScrollingSlots[_inSight[place]];
    if (slot && !IsInSight(*slot, zone)) Free(*slot);
  }
  // Listed afresh, as the old list still has the freed rows and lacks the new ones.
  ListSlotsInSight(zone);
  for (std::size_t place = 0; place < _inSight.size(); ++place) {
    UIRecycleScrollingSlot* slot = _recycleScrollingSlots[_inSight[place]];
    if (slot && !slot->IsFilled()) Fill(*slot, slot->Index);
  }
}

void UIRecycleScrolling::ListSlotsInSight(const Rect& zone) {
  _inSight.clear();
  for (const Handle<SceneObject>& parent : _parents) {
    if (!parent) continue;
    // A layout group can narrow the search to the children near the zone; otherwise all children
    // are checked.
    const LayoutGroup* group = _safeZoneTransform ? parent->GetComponent<LayoutGroup>() : nullptr;
    for (const SceneObject* child : group ? group->ChildrenNear(zone) : parent->Children()) {
      const auto* slot = child->GetComponent<UIRecycleScrollingSlot>();
      // A parent may also have children that are not slots of this list. The index is compared
      // with the count before it is used.
      const bool isOwn = slot && slot->Index < SlotCount() && _recycleScrollingSlots[slot->Index].Get() == slot;
      if (isOwn && IsInSight(*slot, zone)) _inSight.push_back(slot->Index);
    }
  }
  // Rows are filled in the order of their indices, whatever the order of parents and children.
  std::ranges::sort(_inSight);
}

bool UIRecycleScrolling::IsInSight(const UIRecycleScrollingSlot& slot, const Rect& zone) const {
  // Without a zone all slots are filled, and nothing is recycled by scrolling.
  if (!_safeZoneTransform) return true;
  // The cheap check looks at one point. With a zone from 0 to 400, a row from -70 to 30 whose
  // position is -20 counts as out of sight here, but overlaps below.
  if (_doSimpleSafeZoneCheck) return zone.Contains(slot.Owner()->Position());
  return zone.Overlaps(UIExtensions::GetWorldRect(*Rectangle::Of(slot.Owner())));
}

void UIRecycleScrolling::Fill(UIRecycleScrollingSlot& slot, int index) {
  UIRecycleScrollingElement* original = _provider->GetElementTemplate(*this, index);
  UIRecycleScrollingElement* element = original ? _elementSpawnPool->Spawn(original, slot.Owner()) : nullptr;
  // The slot stays empty if there is no template or the pool gives nothing.
  if (!element) return;
  // Set before the build, so that a cleanup during it finds the element and can return it.
  slot.Element = element;
  SceneObject& object = *element->Owner();
  // A pooled element may come with the placement of its last use.
  object.SetLocalScale({1, 1, 1});
  object.SetLocalPosition({});
  Rectangle::Of(&object)->FillParent();
  // Runs once in the life of an element, however often it is reused; the build runs at each use.
  if (!std::exchange(element->IsInitialized, true)) element->InitializeElement();
  _provider->BuildElement(*element, index);
  if (slot.Element == element) object.SetActive(true);  // New data has sent it back to the pool otherwise.
}

void UIRecycleScrolling::Free(UIRecycleScrollingSlot& slot) {
  // The slot is emptied first, so that a second call during the cleanup finds nothing and the
  // element is not returned twice.
  const Handle<UIRecycleScrollingElement> element = std::exchange(slot.Element, nullptr);
  if (!element) return;
  element->CleanupElement();
  _elementSpawnPool->Despawn(element->Owner());
}

}  // namespace Tevo::Components::UI
