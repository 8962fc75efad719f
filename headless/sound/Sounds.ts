/** What the device knows of sounds: how long a file lasts, and the volume that the player chose for a kind. */
export class Sounds {
  /** Seconds by file; any other file lasts one second. */
  readonly durations = new Map<string, number>();
  /** The volume by the `userType` of a sound; any other type is at full volume. */
  readonly volumes = new Map<number, number>();

  durationOf(file: string): number {
    return this.durations.get(file) ?? 1;
  }

  volumeOf(userType: number): number {
    return this.volumes.get(userType) ?? 1;
  }
}
