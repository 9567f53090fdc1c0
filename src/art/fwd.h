/*
 * Lets headers name these types without including their full definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::Art {

class CityPalette;
class FigureMesh;
class ModelMesh;
class Shape;
struct City;
struct Model;

}  // namespace Tevo::Art
