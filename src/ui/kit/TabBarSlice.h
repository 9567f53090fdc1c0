#pragma once

#include <vector>

#include "ui/navigation/Slice.h"

namespace Tevo::Components::UI {

/// The row of stations below every page. It stays while the pages change, and marks the station of the current one.
class TabBarSlice : public Slice {
 public:
  /// It stands for the whole family of its view: all views whose number begins with the same digit.
  struct Station {
    static void Describe(TypeBuilder<Station>& type);

    Handle<ToggleButton> Button;
    /// A tap opens it, unless the button has an INavigation of its own. Named instead of referred to, so that loading
    /// one page does not load them all.
    std::string View;
  };

  static void Describe(TypeBuilder<TabBarSlice>& type);

  void Initialize() override;
  void PrepareShow() override;
  void UpdateContext() override;

  /// -1 when the view belongs to none.
  int StationOf(const ViewConfig& view) const;

 private:
  void Open(int station);
  void Mark(int station);
  void SlidePageFrom(float side) const;

  std::vector<Station> _stations;
  int _marked = -1;
};

}  // namespace Tevo::Components::UI
