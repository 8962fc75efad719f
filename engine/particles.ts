import type { Handle, Vector } from "./values";

/** Particle systems, each with one emitter. */
export interface ParticleOperations {
  JsPyro(file?: string, emitterNum?: number): Handle;
  /** Returns null when there is no such file. */
  JsPyroCreateAutoDelete(file: string, emitterNum: number): Handle | null;
  JsPyroSetAutoDelete(particles: Handle, isAutoDelete: boolean): void;
  JsPyroDeleteEmitter(particles: Handle): void;
  JsPyroReset(particles: Handle): void;
  JsPyroSetPosEmitter(particles: Handle, x: number, y: number): void;
  JsPyroGetPosEmitter(particles: Handle): Vector;
  JsPyroMultiplyParameter(particles: Handle, multiplier: number, parameterName: string, layerName: string): void;
}
