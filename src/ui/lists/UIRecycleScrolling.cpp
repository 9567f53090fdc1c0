#include "ui/lists/UIRecycleScrolling.h"

#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/LayoutElement.h"
#include "platform/ui/layout/Rectangle.h"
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
  if (_updateMode == OnScroll && !_scrollView) _updateMode = OnLateUpdate;
  if (_isDirty || _updateMode == OnLateUpdate) UpdateRecycleScrolling();
}

void UIRecycleScrolling::NotifyNewData(bool markAsDirty) {
  if (!_provider) return Console::WriteWarning("[UIRecycleScrolling] No Provider Set");
  _isDirty |= markAsDirty;
  const int count = _provider->GetNumberOfChildren(*this);
  if (count == SlotCount()) return NotifyDataReordered();
  CleanupElements(true);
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
  slot->ElementTemplate = element;
  UIExtensions::CopyLayout(*slot->LayoutElement(), *element->LayoutElement());
  return slot;
}

void UIRecycleScrolling::NotifyDataReordered() {
  for (int index = 0; _provider && index < SlotCount(); ++index) {
    UIRecycleScrollingSlot* slot = _recycleScrollingSlots[index];
    if (!slot) continue;
    UIRecycleScrollingElement* element = _provider->GetElementTemplate(*this, index);
    if (element == slot->ElementTemplate.Get()) {
      if (slot->IsFilled()) _provider->BuildElement(*slot->Element, index);
      continue;
    }
    slot->ElementTemplate = element;
    if (element && element->LayoutElement())
      UIExtensions::CopyLayout(*slot->LayoutElement(), *element->LayoutElement());
    if (!slot->IsFilled()) continue;
    Free(*slot);
    Fill(*slot, index);
  }
}

void UIRecycleScrolling::RefreshElements() {
  for (int index = 0; _provider && index < SlotCount(); ++index)
    if (const auto slot = _recycleScrollingSlots[index]; slot && slot->IsFilled())
      _provider->BuildElement(*slot->Element, index);
}

void UIRecycleScrolling::CleanupElements(bool cleanupSlots) {
  for (int index = SlotCount() - 1; index >= 0; --index) {
    if (cleanupSlots)
      RemoveSpecificSlot(index);
    else if (_recycleScrollingSlots[index])
      Free(*_recycleScrollingSlots[index]);
  }
  if (cleanupSlots) _recycleScrollingSlots.clear();
}

void UIRecycleScrolling::RemoveSpecificSlot(int slotIndex) {
  if (slotIndex < 0 || slotIndex >= SlotCount() || !_recycleScrollingSlots[slotIndex]) return;
  UIRecycleScrollingSlot& slot = *std::exchange(_recycleScrollingSlots[slotIndex], nullptr);
  Free(slot);
  Pooling::PoolManager::Despawn(slot.Owner());
}

void UIRecycleScrolling::UpdateRecycleScrolling() {
  if (!_provider) return;
  _isDirty = false;
  const Rect zone = _safeZoneTransform ? UIExtensions::GetWorldRect(*_safeZoneTransform) : Rect();
  // Freeing comes first, so that a row that leaves at one end can enter at the other.
  for (int index = SlotCount() - 1; index >= 0; --index)
    if (UIRecycleScrollingSlot* slot = _recycleScrollingSlots[index];
        slot && slot->IsFilled() && !IsInSight(*slot, zone))
      Free(*slot);
  for (int index = 0; index < SlotCount(); ++index)
    if (UIRecycleScrollingSlot* slot = _recycleScrollingSlots[index];
        slot && !slot->IsFilled() && IsInSight(*slot, zone))
      Fill(*slot, index);
}

bool UIRecycleScrolling::IsInSight(const UIRecycleScrollingSlot& slot, const Rect& zone) const {
  if (!_safeZoneTransform) return true;
  if (_doSimpleSafeZoneCheck) return zone.Contains(slot.Owner()->Position());
  return zone.Overlaps(UIExtensions::GetWorldRect(*Rectangle::Of(slot.Owner())));
}

void UIRecycleScrolling::Fill(UIRecycleScrollingSlot& slot, int index) {
  UIRecycleScrollingElement* original = _provider->GetElementTemplate(*this, index);
  UIRecycleScrollingElement* element = original ? _elementSpawnPool->Spawn(original, slot.Owner()) : nullptr;
  if (!element) return;
  slot.Element = element;
  SceneObject& object = *element->Owner();
  object.SetLocalScale({1, 1, 1});
  object.SetLocalPosition({});
  Rectangle::Of(&object)->FillParent();
  if (!std::exchange(element->IsInitialized, true)) element->InitializeElement();
  _provider->BuildElement(*element, index);
  object.SetActive(true);
}

void UIRecycleScrolling::Free(UIRecycleScrollingSlot& slot) {
  const Handle<UIRecycleScrollingElement> element = std::exchange(slot.Element, nullptr);
  if (!element) return;
  element->CleanupElement();
  _elementSpawnPool->Despawn(element->Owner());
}

}  // namespace Tevo::Components::UI
