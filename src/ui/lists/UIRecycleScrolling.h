#pragma once

#include <functional>
#include <vector>

#include "assets/pooling/SpawnPool.h"
#include "platform/maths/Rect.h"
#include "ui/lists/UIRecycleScrollingElement.h"

namespace Tevo::Components::UI {

/// What a screen implements to feed a recycled list.
class IRecycleScrollingProvider {
 public:
  virtual ~IRecycleScrollingProvider() = default;
  virtual int GetNumberOfChildren(UIRecycleScrolling& list) = 0;
  /// The layout group that the index belongs in.
  virtual SceneObject* GetElementParent(UIRecycleScrolling& list, int index) = 0;
  virtual UIRecycleScrollingElement* GetElementTemplate(UIRecycleScrolling& list, int index) = 0;
  /// Fills an instance, which may have shown another index before.
  virtual void BuildElement(UIRecycleScrollingElement& element, int index) = 0;
};

using ElementBuilder = std::function<void(UIRecycleScrollingElement& element, int index)>;

/// When the list looks which slots are in sight: after scrolling or new data, in every frame, or only after new data.
enum class UIRecycleScrollingUpdateMode { OnScroll, OnLateUpdate, Manual };

/// A long list of which only the rows in sight exist. Every index has a light slot; the rows come from a pool.
class UIRecycleScrolling : public Component {
 public:
  static void Describe(TypeBuilder<UIRecycleScrolling>& type);

  void SetProvider(Handle<IRecycleScrollingProvider> provider) { _provider = provider; }
  /// With another count all slots are made anew; with the same one it is `NotifyDataReordered`.
  void NotifyNewData(bool markAsDirty);
  /// Builds the rows in sight again, and swaps those whose template has changed.
  void NotifyDataReordered();
  void RefreshElements();
  void CleanupElements(bool cleanupSlots);
  /// Later indices keep their numbers.
  void RemoveSpecificSlot(int slotIndex);
  /// Frees and fills slots now.
  void UpdateRecycleScrolling();

  /// One for each index; missing where the provider gave no parent or template.
  const std::vector<Handle<UIRecycleScrollingSlot>>& RecycleScrollingSlots() const { return _recycleScrollingSlots; }

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleLateFrame() override;
  void HandleScroll(Vector2) { _isDirty |= _updateMode == UIRecycleScrollingUpdateMode::OnScroll; }

  /// Two lists of one kind of row share that row's pool, which ends with the list that made it.
  bool HasLostRows() const;
  int SlotCount() const { return static_cast<int>(_recycleScrollingSlots.size()); }
  UIRecycleScrollingSlot* MakeSlot(int index);
  void Fill(UIRecycleScrollingSlot& slot, int index);
  void Free(UIRecycleScrollingSlot& slot);
  void ListSlotsInSight(const Rect& zone);
  bool IsInSight(const UIRecycleScrollingSlot& slot, const Rect& zone) const;

  /// That of its own object when not set, like the pool.
  Handle<ScrollView> _scrollView;
  UIRecycleScrollingUpdateMode _updateMode = UIRecycleScrollingUpdateMode::OnScroll;
  /// What counts as in sight; everything when not set.
  Handle<Rectangle> _safeZoneTransform;
  /// Tests a slot by its pivot instead of its whole rectangle.
  bool _doSimpleSafeZoneCheck = true;
  Handle<Pooling::SpawnPool> _elementSpawnPool;
  Handle<UIRecycleScrollingSlot> _scrollingSlotTemplate;

  std::vector<Handle<UIRecycleScrollingSlot>> _recycleScrollingSlots;
  /// The parents of the slots, each once.
  std::vector<Handle<SceneObject>> _parents;
  /// The indices that were in sight at the last refresh, in order.
  std::vector<int> _inSight;
  Handle<IRecycleScrollingProvider> _provider;
  bool _isDirty = false;
};

}  // namespace Tevo::Components::UI
