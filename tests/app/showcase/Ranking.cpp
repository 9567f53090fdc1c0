/*
 * Builds a list once at the start: one copy of a row template for each rank, with labels, portrait
 * and colour filled in by looking up the row's parts by name.
 */
#include "app/showcase/Ranking.h"

#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"

namespace Tevo::Showcase {
namespace {

constexpr int BestScore = 1284300;

}  // namespace

void Ranking::Describe(TypeBuilder<Ranking>& type) {
  type.Base<Component>();
  type.Field("_content", &Ranking::_content);
  type.Field("_row", &Ranking::_row);
  type.Field("_rowCount", &Ranking::_rowCount);
  type.Field("_ownRank", &Ranking::_ownRank);
  type.Field("_ownColor", &Ranking::_ownColor);
  type.Field("_names", &Ranking::_names);
  type.Field("_portraits", &Ranking::_portraits);
}

void Ranking::HandleStart() {
  // Both lists are indexed modulo their size, so an empty one would mean a division by zero.
  if (_names.empty() || _portraits.empty()) return;
  for (int rank = 1; rank <= _rowCount; ++rank) AddRow(rank);
}

void Ranking::AddRow(int rank) {
  const SceneObject* row = Instantiate(_row, _content);
  const auto write = [&](std::string_view part, const std::string& text) {
    row->FindChild(part)->GetComponent<Label>()->SetText(text);
  };
  write("Rank", std::to_string(rank));
  write("Name", rank == _ownRank ? "You" : _names[(rank - 1) % _names.size()]);
  // The score falls ever more slowly: rank 1 gets the full 1284300, rank 2 gets 8990100 / 8 =
  // 1123762. The product comes first and still fits an int.
  write("Score", std::to_string(BestScore * 7 / (rank + 6)));
  row->FindChild("Portrait/Picture")->GetComponent<Image>()->SetSprite(_portraits[(rank - 1) % _portraits.size()]);
  if (rank == _ownRank) row->GetComponent<Image>()->SetColor(_ownColor);
}

}  // namespace Tevo::Showcase
