/*
 * Lets the client create and steer particle systems, of which only the time and the emitter's
 * position are modelled.
 */
import type { ParticleOperations } from "#engine/particles";
import { Files } from "../files/Files";
import type { World } from "../World";
import { ParticleSystem } from "./ParticleSystem";

export function particleOperations(world: World): ParticleOperations {
  return {
    JsPyro: () => new ParticleSystem(world),
    // A missing file gives null, so that callers must be ready for no system at all.
    JsPyroCreateAutoDelete: (file) =>
      world.get(Files).exists(file) ? Object.assign(new ParticleSystem(world), { isAutoDelete: true }) : null,
    JsPyroSetAutoDelete: (system: ParticleSystem, isAutoDelete) => {
      system.isAutoDelete = isAutoDelete;
    },
    JsPyroDeleteEmitter: (system: ParticleSystem) => system.deleteEmitter(),
    JsPyroReset: (system: ParticleSystem) => system.reset(),
    JsPyroSetPosEmitter: (system: ParticleSystem, x, y) => {
      system.emitterPosition = [x, y];
    },
    // Hands out a copy, so that changing the result doesn't move the emitter.
    JsPyroGetPosEmitter: (system: ParticleSystem) => [...system.emitterPosition],
    // How the particles look makes no difference without a screen.
    JsPyroMultiplyParameter: () => {},
  };
}
