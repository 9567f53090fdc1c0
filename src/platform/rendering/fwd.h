/*
 * Declares rendering types by name alone, so that headers can refer to them by pointer or
 * reference without their definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Platform {

class BatchSource;
class Camera;
class CommandList;
class DrawList;
class Graphics;
class Material;
class Mesh;
class MeshRenderer;
class ParticleEffect;
class Renderer;
class RenderTexture;
class Shader;
class SkinnedMeshRenderer;
class Sprite;
class SpriteAtlas;
class Texture;
class Trail;
struct FramePlan;
struct Pixels;

}  // namespace Platform
