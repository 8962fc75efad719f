import { expect, it } from "vitest";
import { CVyq } from "#Common/CVyq";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { label, layer, sprite } from "#headless/compositions/art";
import { host } from "#headless/testing";

it("shows the one picture of a status, and leaves texts alone", () => {
  const pictures = CVyq.GetAllStatusNames().map((name) => sprite(name));
  host.art({ status: { parts: [layer("vyq", [...pictures, label("points")]), sprite("plain")] } });
  const player = new CAEPlayer("status");
  const vyq = player.FirstLayer("vyq")!;
  const shown = () => {
    const layers = AELayerSource.GetAECompitem(vyq)!.GetList();
    return layers.filter((inner) => inner.GetActive()).map((inner) => inner.GetKeyName());
  };
  CVyq.SetPictureVYQ(vyq, "Gold");
  expect(shown()).toEqual(["Gold", "points"]);
  CVyq.SetPictureVYQ(vyq, "Wood");
  CVyq.SetPictureVYQ(player.FirstLayer("plain")!, "Gold");
  expect(shown()).toEqual(["points"]);
});
