#pragma once

#include "screens/events/contests/RankingPanel.h"

namespace Tevo::Vaskor {

class TopRunHeader;
class TopRunMedalWidget;
class TopRunScoreWidget;

/// One bracket's part of the list.
struct TopRunBracketConfig {
  static void Describe(TypeBuilder<TopRunBracketConfig>& type);

  Handle<TopRunScoreWidget> PlayerWidget;
  Handle<Label> TopScoreText;
  Handle<SceneObject> Root;
};

/// The week's tournament, with its players sorted into their brackets. It fetches the next week when this one ends.
class TopRunPanel : public RankingPanel {
 public:
  /// Between two fetches for a week that has ended.
  static constexpr double RetrySeconds = 30;

  static void Describe(TypeBuilder<TopRunPanel>& type);

  /// Ignored while a fetch runs.
  void TryRefreshTopRun(bool forceUpdate);
  void UpdateTopRun();
  void HandleTopRunInternetReconnect();
  /// Collects last week's medal, and shows it.
  void HandleGetResultsClicked();

  SceneObject* GetElementParent(UI::UIRecycleScrolling&, int index) override { return BracketOf(index).Root.Get(); }
  UI::UIRecycleScrollingElement* GetElementTemplate(UI::UIRecycleScrolling&, int index) override;

 private:
  enum class Display { Connecting, NoConnection, Tournament };

  void HandleEnable() override;
  void HandleFrame() override;
  void UpdateData() override { UpdateTopRun(); }
  void HandleFetched();
  Task<> Reconnect();
  void ShowTopRun();
  void SetDisplay(Display display);
  const TopRunBracketConfig& BracketOf(int index) const;

  Handle<UI::ViewConfig> _getResultsScreen;
  Handle<TopRunHeader> _topRunHeader;
  Handle<SceneObject> _topRunWidgets;
  Handle<SceneObject> _weekFinishedGroup;
  Handle<Label> _lastWeekLabel;
  Handle<TopRunMedalWidget> _lastWeekMedal;
  Handle<SceneObject> _topRunInternetConnectionInfoGroup;
  Handle<SceneObject> _topRunInternetConnectingOverlay, _topRunInternetDisconnectedOverlay;
  /// In the order of `TopRunBracket`.
  std::vector<TopRunBracketConfig> _bracketConfigs;

  bool _isRefreshingTopRun = false;
  /// Real time.
  double _nextRetry = 0;
};

}  // namespace Tevo::Vaskor
