/** The symbols that bring coins of an album are the same for both albums. */
export { WatermarkElements } from "#GameScene/Game/Feature/Albums/GameElements/WatermarkElements";
