import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";

type Option = PaymentPageOptionData & { basePrice?: number };

/** What to do before and after the engine fills in a message, by the macros that may be in it. */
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
