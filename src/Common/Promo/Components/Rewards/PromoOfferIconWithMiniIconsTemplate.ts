/*
 * Builds the text for a reward that holds other rewards: a prefix from its own description, then
 * the amount or the texts of the SKUs inside.
 */
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { IconWithMiniIconsTemplate } from "#Features/Common/MetaItem/RewardItems/IconWithMiniIconsTemplate";

/** Also describes the rewards behind the mini icons, in words or by their amount. */
export class PromoOfferIconWithMiniIconsTemplate extends IconWithMiniIconsTemplate {
  override getDescription(): string {
    const { data, fieldName, secondarySkus } = this;
    if (!data?.description || !fieldName || !secondarySkus?.length) return "";
    const { [`${fieldName}_quantity`]: quantity, [`${fieldName}_multiple`]: multiple } = data.description;
    const [first, second] = secondarySkus;
    // A single SKU counted by quantity shows its number: "Packs: " and 5 give "Packs: 5".
    if (quantity !== undefined && !second && first!.params.quantityType === "Quantity-based") {
      return `${quantity}${first!.amount}`;
    }
    // The set writes equal texts once: Gold, Gold and Red become "Gold, Red".
    const texts = [...new Set(secondarySkus.map((sku) => this.getSkuDescription(sku)))].join(", ");
    return multiple !== undefined && texts ? `${multiple}${texts}` : "";
  }

  getSkuDescription({ description }: SkuAssetResolveData): string {
    return description?.miniIconsDescription || description?.tlpoDescription || "";
  }
}
