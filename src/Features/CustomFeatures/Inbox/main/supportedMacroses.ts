import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";

type Option = PaymentPageOptionData & { basePrice?: number };

/** What has to be done around the engine's work on a message, for each macro that the message holds. */
export const supportedMacroses: Record<string, { before(option: Option): void; after(option: Option): void }> = {
  "{offerPrice}": {
    before(option) {
      const { oldCost } = option.origin;
      option.basePrice = typeof oldCost === "number" ? oldCost : option.cost;
    },
    after(option) {
      delete option.basePrice;
    },
  },
};
