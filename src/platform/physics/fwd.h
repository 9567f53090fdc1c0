/*
 * Declares the physics types for headers that need just their names.
 */
#pragma once

namespace Platform {

class BoxCollider;
class CapsuleCollider;
class CapsuleMover;
class Collider;
class PhysicsBody;
class PhysicsWorld;
class SphereCollider;
struct Contact;
struct RayHit;

}  // namespace Platform
