import type { ParticleOperations } from "#engine/particles";
import { Files } from "../files/Files";
import type { World } from "../World";
import { ParticleSystem } from "./ParticleSystem";

export function particleOperations(world: World): ParticleOperations {
  const particles = (file = "", emitterNumber = 0, isAutoDelete = false) =>
    Object.assign(new ParticleSystem(world), { file, emitterNumber, isAutoDelete });

  return {
    JsPyro: (file, emitterNum) => particles(file, emitterNum),
    JsPyroCreateAutoDelete: (file, emitterNum) =>
      world.get(Files).exists(file) ? particles(file, emitterNum, true) : null,
    JsPyroSetAutoDelete: (system: ParticleSystem, isAutoDelete) => {
      system.isAutoDelete = isAutoDelete;
    },
    JsPyroDeleteEmitter: (system: ParticleSystem) => system.deleteEmitter(),
    JsPyroReset: (system: ParticleSystem) => system.reset(),
    JsPyroSetPosEmitter: (system: ParticleSystem, x, y) => {
      system.emitterPosition = [x, y];
    },
    JsPyroGetPosEmitter: (system: ParticleSystem) => [...system.emitterPosition],
    // How the particles look makes no difference without a screen.
    JsPyroMultiplyParameter: () => {},
  };
}
