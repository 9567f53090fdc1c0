/*
 * Makes the board modeller available as assets: the two Describe methods name the enums and
 * fields, and Recipe turns a design and its fittings into finished geometry. A BoardDesign holds
 * the look, and a BoardMesh refers to one and adds only what is fitted.
 */
#include "art/boards/BoardMesh.h"

#include "art/boards/Board.h"
#include "art/kit/Finish.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void BoardDesign::Describe(TypeBuilder<BoardDesign>& type) {
  RegisterEnum<BoardEmblem>({{"Stars", BoardEmblem::Stars},
                             {"Fish", BoardEmblem::Fish},
                             {"Vein", BoardEmblem::Vein},
                             {"Diamonds", BoardEmblem::Diamonds},
                             {"Chevrons", BoardEmblem::Chevrons},
                             {"Ray", BoardEmblem::Ray},
                             {"Cuts", BoardEmblem::Cuts},
                             {"Keys", BoardEmblem::Keys},
                             {"Stalk", BoardEmblem::Stalk},
                             {"Comet", BoardEmblem::Comet},
                             {"Stamp", BoardEmblem::Stamp},
                             {"Swirl", BoardEmblem::Swirl},
                             {"Slats", BoardEmblem::Slats}});
  // Asset is the only base named here, so the fields inherited from BoardLook are listed one by
  // one; a field added there needs its own line below.
  type.Base<Asset>();
  type.Field("HalfWidths", &BoardDesign::HalfWidths);
  type.Field("EndRounding", &BoardDesign::EndRounding);
  type.Field("Paint", &BoardDesign::Paint);
  type.Field("Dip", &BoardDesign::Dip);
  type.Field("Line", &BoardDesign::Line);
  type.Field("Emblem", &BoardDesign::Emblem);
}

void BoardMesh::Describe(TypeBuilder<BoardMesh>& type) {
  RegisterEnum<BoardFitting>({{"Springs", BoardFitting::Springs},
                              {"Skirt", BoardFitting::Skirt},
                              {"Thruster", BoardFitting::Thruster},
                              {"TwinThrusters", BoardFitting::TwinThrusters},
                              {"SidePods", BoardFitting::SidePods},
                              {"Wings", BoardFitting::Wings},
                              {"Hoop", BoardFitting::Hoop},
                              {"Lights", BoardFitting::Lights}});
  type.Base<WorkerMesh>();
  type.Field("Design", &BoardMesh::Design);
  type.Field("Fittings", &BoardMesh::Fittings);
}

std::function<Geometry()> BoardMesh::Recipe() const {
  // The look and the fittings are copied into the function, so it can run later without touching
  // this mesh or its design. Design is dereferenced here, when Recipe is called, and must be set
  // by then.
  return [look = BoardLook(*Design), fittings = Fittings] {
    Geometry board;
    board.AddSubMesh(Finish(Board(look, fittings).Solid));
    return board;
  };
}

}  // namespace Tevo::Art
