import { engine, type Vector } from "#engine";

/** The sizes of the view. The viewport's height divided by that of the orthographic view is the pixels per unit. */
export class CCamera {
  /** In pixels. */
  static GetViewPortSize(): Vector {
    return engine.JsCameraGetViewPortSize();
  }

  /** In units of the scene. */
  static GetOrthoSize(): Vector {
    return engine.JsCameraGetOrthoSize();
  }

  static GetCurrentScreenSize(): Vector {
    return engine.JsCameraGetCurrentScreenSize();
  }
}
