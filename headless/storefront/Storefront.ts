/** The shop behind the payment pages and the personal offers. */
export class Storefront {
  /** Where its services are; null while the servers have named none. */
  endpoints: Record<"offersService" | "paymentPageService" | "assetsService", string> | null = {
    offersService: "https://offers.local/",
    paymentPageService: "https://pages.local/",
    assetsService: "https://assets.local",
  };
}
