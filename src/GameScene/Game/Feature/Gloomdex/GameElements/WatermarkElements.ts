/** Symbols bring coins in both albums alike. */
export { WatermarkElements } from "#GameScene/Game/Feature/Albums/GameElements/WatermarkElements";
