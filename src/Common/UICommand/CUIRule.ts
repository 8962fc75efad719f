/** A rule of the client's own: the engine runs the command only when `IsReady` returns true. */
export class CUIRule {
  IsReady(): boolean {
    return true;
  }
}
