import { CCommon } from "#Common/CGameCommon";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import type { Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CollectionMeter } from "#GameScene/Game/Feature/Brambrel/Collection/CollectionMeter";
import { WatermarkElements } from "#GameScene/Game/Feature/Brambrel/GameElements/WatermarkElements";
import type { CGameElement, ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import type { GemRecord } from "#servers/gems";

const path = (file: string) => CCommon.GetFullPath(`Feature/${file}.xae`);

/** The base of the machines whose symbols bring gems for the pet. The gems fly into a chest. */
export class BrambrelBaseGame extends CGame {
  m_collection: CollectionMeter | null = null;

  override SetGame(game: Handle) {
    super.SetGame(game);
    this.m_collection = new CollectionMeter(this);
    this.AddChild(this.m_collection);
  }

  override InitCustom() {
    super.InitCustom();
    const { m_collection: meter } = this;
    if (!meter) return;
    const skin = this.GetSkin();
    meter.InitShooting(path("watermark/shooting"), path("watermark/watermark"), skin.FirstSprite("shooting_layer"));
    skin.FirstSprite("METER")?.AddChild(meter.InitMeter(path("collection/chest"), path("collection/coin_meter")));
  }

  override CreateElement(xmlElement: Handle, elementParams: ElementParams): CGameElement {
    if (elementParams.attrs.feature !== "brambrel_collect") return super.CreateElement(xmlElement, elementParams);
    const badge = CCommon.GetValueByPath(this.GetConfigFile(), "common,path,watermark");
    return new WatermarkElements(xmlElement, elementParams, badge, this);
  }

  /** Returns how many gems a cell of the reels brings. `WatermarkElements` asks when a symbol stops. */
  FindWaterMark(roll: number, index: number): number {
    return this.m_collection?.GetWaterMark(roll, index) ?? 0;
  }

  /** Shows all gems of the player from the start, if the server sends their number: `collected`. */
  override InitAdditionalGameData(data: { brambrelFeature?: GemRecord } | null) {
    super.InitAdditionalGameData(data);
    if (data?.brambrelFeature?.collected !== undefined) this.ParseAdditionalGameData(data);
  }

  override ParseSpin(gameInfo: unknown) {
    super.ParseSpin(gameInfo);
    const data = this.m_spinResponseJson?.result?.gameInfo?.AdditionalGameData;
    if (data) this.ParseAdditionalGameData(data);
  }

  ParseAdditionalGameData({ brambrelFeature }: { brambrelFeature?: GemRecord }) {
    if (brambrelFeature) this.m_collection?.Parse(brambrelFeature);
  }

  /** Flies the gems into the chest. A bonus, or the end of free spins, waits until the gems have arrived. */
  override StartShowPopups() {
    const isFlying = this.m_collection?.PlayShooting() ?? false;
    const spin = this.GetSpin();
    const isLast = this.GetIsFreeSpin() && spin.GetFreeSpinData().last === 0;
    if (isFlying && (spin.GetSpinData().bonusId > 0 || isLast)) {
      const time = this.m_collection!.GetShootingTime();
      this.AddAction(ACTION_WAIT_AND_RUN_EVENT(time, this, () => super.StartShowPopups()));
    } else {
      super.StartShowPopups();
    }
  }
}
