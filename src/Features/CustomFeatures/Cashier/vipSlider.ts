import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import { COperationRunEvent } from "#CorvelFramework/Operations/COperationRunEvent";
import { engine } from "#engine";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

/** Lets the slider drop out of the top panel, at the menu button. It is deleted when it has played. */
export function internal_showVipSlider(folder: string): CAEPlayer | null {
  const topPanel = CTopPanel.Get();
  if (!topPanel) return null;
  const slider = new CAEPlayer(`${folder}slider.xae`);
  topPanel.AddChild(slider, 0);
  if (slider.IsEmpty()) {
    engine.LOG("SC: slider.IsEmpty");
    slider.Delete();
    return null;
  }
  slider.SetPosition(topPanel.GetLocalFromGlobalCoord(topPanel.GetSettingsGlobalPosition()));
  callAtEnd(slider, () => slider.Delete());
  return slider;
}

/** Shows VIP players what they got on top of their gems, in turn with whatever else drops out of the top panel. */
export function showVipInboxSlider(folder: string) {
  engine.LOG(`SC: showVipInboxSlider ${folder}`);
  const topPanel = CTopPanel.Get();
  if (!topPanel) return;
  const operation = new COperationRunEvent(topPanel);
  operation.OnStart!.AddEventListener(topPanel, () => {
    engine.LOG("ADO: Show SC VIP inbox slider");
    const slider = internal_showVipSlider(folder);
    const finish = (text: string) => {
      engine.LOG(text);
      operation.Finish();
    };
    if (slider) slider.SetOnDeleteHandler(topPanel, () => finish("ADO: SC VIP inbox slider finished"));
    else finish("ADO: No SC VIP inbox slider");
  });
  engine.LOG("ADO: Add SC VIP inbox slider");
  topPanel.AddDropdownOperation(operation);
}
