#pragma once

#include "account/players/MetaPlayer.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"
#include "ui/lists/UIRecycleScrolling.h"

namespace Tevo::Vaskor {

class ConnectSocialProviderWidget;
class ScoreWidget;

/// Base of the two lists of players. It opens at the player's own row, and while that is scrolled out of sight a copy
/// of it sticks to the list's edge.
class RankingPanel : public Component, public UI::IRecycleScrollingProvider {
 public:
  static void Describe(TypeBuilder<RankingPanel>& type);

  /// Shows the invitation to connect only to a player who could accept it.
  void RefreshFacebookWidget();
  /// Updates it now, or when it is next shown.
  void UpdateWhenEnabled();

  int GetNumberOfChildren(UI::UIRecycleScrolling&) override { return static_cast<int>(_players.size()); }
  void BuildElement(UI::UIRecycleScrollingElement& element, int index) override;

 protected:
  /// Takes what its controller holds, and asks no server.
  virtual void UpdateData() = 0;
  void UpdateDataIfDue();
  void ShowPlayers(std::vector<std::shared_ptr<MetaPlayer>> players);
  const MetaPlayer& PlayerAt(int index) const { return *_players.at(index); }

 private:
  void HandleLateFrame() override;
  void ScrollTo(const Rectangle& row);
  void SetRoomBelow(float height);
  void StickOwnRow(const Rectangle& row);

  Handle<UI::UIRecycleScrolling> _recycleScrolling;
  Handle<ScrollView> _scrollView;
  /// A sibling of the list.
  Handle<ScoreWidget> _stickyRow;
  Handle<ConnectSocialProviderWidget> _facebookWidget;
  bool _updateDataOnEnable = true;

  std::vector<std::shared_ptr<MetaPlayer>> _players;
  /// -1 when the player is not among them.
  int _ownIndex = -1;
  /// How high the view was when it last scrolled to the own row; 0 before that.
  float _scrolledAtHeight = 0;
};

}  // namespace Tevo::Vaskor
