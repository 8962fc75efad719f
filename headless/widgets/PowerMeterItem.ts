import type { PowerMeterCalls } from "#engine/client";
import { SourceKind } from "../compositions/Layer";
import { Player } from "../compositions/Player";
import { findSources } from "../compositions/search";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";

/** Shows how far the player's bet is on the way to the highest of the eligible bets. */
export class PowerMeterItem extends EngineSprite {
  declare readonly client: ClientObjects<PowerMeterCalls>;
  eligibleBets: readonly number[] = [];

  get player(): Player | null {
    return this.children.find((child) => child instanceof Player) ?? null;
  }

  get infoLabel(): EngineSprite | null {
    return (this.player && findSources(this.player, SourceKind.ET_Text, "*")[0]) ?? null;
  }

  /** Reports to the client how many of the eligible bets the player's bet reaches. */
  showBet(bet: number, allBets: readonly number[]) {
    const total = this.eligibleBets.length;
    const sector = this.eligibleBets.filter((eligible) => eligible <= bet).length;
    const isEligible = this.eligibleBets.includes(bet);
    const percent = total ? (100 * sector) / total : 0;
    const index = allBets.indexOf(bet);
    this.call("OnProgressChanged", sector, percent, total, isEligible, index === allBets.length - 1, bet, index);
  }
}
