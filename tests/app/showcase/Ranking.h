#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Showcase {

/// Fills a list with the rows of a made-up ranking.
class Ranking : public Component {
 public:
  static void Describe(TypeBuilder<Ranking>& type);

 protected:
  void HandleStart() override;

 private:
  void AddRow(int rank);

  Handle<SceneObject> _content;
  Handle<SceneObject> _row;
  int _rowCount = 0;
  int _ownRank = 0;
  std::vector<std::string> _names;  // Used over and over, like the portraits.
  std::vector<Handle<Sprite>> _portraits;
  Color _ownColor;
};

}  // namespace Tevo::Showcase
