import { expect, it } from "vitest";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AssetItem } from "#servers/assets";

const ART = "Data/Graphics/SkuHandler/";

const file = (name: string, link: string): AssetItem => ({ name, content: { link } });
const json = (name: string, value: unknown): AssetItem => ({ name, content: { json: JSON.stringify(value) } });

function entry(...items: AssetItem[]) {
  const asset = new SkuAssetData(7, "coins", "coins_key");
  asset.parse({ key: "coins_key", items });
  return asset;
}

function fill(asset: SkuAssetData, resolution = "small", target?: string) {
  const resolve = new SkuAssetResolveData(7, { amount: 2 }, "coins");
  asset.updateResolveData(resolve, resolution, target);
  return resolve;
}

it("takes the first file and the last text of a name, and reads on after a broken one", () => {
  const asset = entry(
    file("small_icon", "https://cdn/a.webp"),
    file("small_icon", "https://cdn/b.webp"),
    file("tiny_icon", "https://cdn/tiny.webp"),
    file("template_large", "https://cdn/large.zip"),
    { name: "middle_icon" },
    { name: "icon_name", content: { json: "[" } },
    json("params", { order: 1 }),
    json("params", { order: 2 }),
  );
  expect(asset.getResolutions()).toEqual([
    { resolution: "small", url: "https://cdn/a.webp" },
    { resolution: "tiny", url: "https://cdn/tiny.webp" },
  ]);
  expect(fill(asset)).toMatchObject({ params: { order: 2 }, iconText: "", path: "", status: 0 });
});

it("draws the downloaded file, and the art of the application until then", () => {
  for (const path of ["coins_key/small.webp", "coins_key/confirmation_alternative.xae", "parent/small.webp"]) {
    new CFile(ART + path).Write("art");
  }
  new CFile(`${ART}slot_template/template_small/template.xae`).Write("art");
  const icon = file("small_icon", "https://cdn/icons/coin.webp");
  const asset = entry(icon, file("template_small", "https://cdn/pack.zip?v=1"));
  expect(fill(asset)).toMatchObject({ path: `${ART}coins_key/small.webp`, templatePath: "", status: 2 });
  asset.updatePath("small", true, "folder/");
  asset.updatePath("template_small", true, "folder/");
  asset.updatePath("large", true, "folder/");
  expect(fill(asset)).toMatchObject({ path: "folder/coin.webp", templatePath: "folder/template_small.xae" });
  expect(fill(asset, "large").path).toBe("");
  new CFile("folder/coin.webp").Write("art");
  asset.updatePath("small", false, "");
  expect(fill(asset).path).toBe("folder/coin.webp");
  new CFile("folder/coin.webp").Delete();
  asset.updatePath("small", false, "");
  expect(fill(asset).path).toBe(`${ART}coins_key/small.webp`);

  expect(fill(entry(json("params", { parentForIcons: "parent", templateType: "slot_template" })))).toMatchObject({
    path: `${ART}parent/small.webp`,
    templatePath: `${ART}slot_template/template_small/template.xae`,
    confirmationAlternativePath: `${ART}coins_key/confirmation_alternative.xae`,
  });
});

it("chooses the icon's text by the place, and then the description by the amount in it", () => {
  const texts = [
    { target: "default", template: "{amount}" },
    { target: "tlpo", template: "+{amount}" },
  ];
  const description = { single: { title: "One coin" }, multiple: { title: "{amount} coins" } };
  const asset = entry(json("description", description), json("icon_name", texts));
  expect(fill(asset, "small", "tlpo")).toMatchObject({ iconText: "+2", description: { title: "2 coins" } });
  expect(fill(asset, "small", "confirmation").iconText).toBe("2");
  expect(fill(entry(json("icon_name", texts.slice(1)))).iconText).toBe("");
});
