#pragma once

#include <string>
#include <vector>

#include "platform/objects/Asset.h"
#include "screens/fwd.h"

namespace Tevo::Vaskor {

/// Decides when a popup that introduces a feature is due.
class FTUEPopupItem : public Asset {
 public:
  static void Describe(TypeBuilder<FTUEPopupItem>& type);
  static void ShowFirstDue(const std::vector<Handle<FTUEPopupItem>>& items);

  bool ShouldShow() const;
  void ShowPopup() const;
  static void MarkAsSeen(const std::string& id);

 private:
  /// Null when it is due.
  const char* ReasonNotToShow() const;

  Handle<UI::ViewConfig> _targetView;
  /// Stored in the profile.
  std::string _id;
  /// Only once to each player. Otherwise it stays due, for a popup that a tile opens.
  bool _isShownOnce = true;
  /// It is due from any of these numbers of runs on, or only at them with `_activeOnExactRuns`.
  std::vector<int> _runTargets;
  bool _requiresSocialProvider = false;
  bool _requiresFacebook = false;
  bool _showWhenConnectedToFacebook = true;
  /// Only while the player can still have the free token box.
  bool _requiresFreeTokenBox = false;
  bool _activeOnExactRuns = false;
  /// The popup itself marks the item as seen, when it gives its present. The others are marked as they open.
  bool _isSeenOnceAnswered = false;
  bool _debug = false;
};

}  // namespace Tevo::Vaskor
