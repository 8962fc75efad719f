/** What a number says that stands for a payment page. */
export const PaymentPageLoadConfiguration = Object.freeze({ PaymentPageId: 0, PaymentPageType: 1 });
