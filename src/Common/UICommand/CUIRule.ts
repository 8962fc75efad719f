/** A rule of the client's own: the engine asks it before it runs the command. */
export class CUIRule {
  IsReady(): boolean {
    return true;
  }
}
