/** Whether a number is the id of a payment page or of a page type. */
export const PaymentPageLoadConfiguration = Object.freeze({ PaymentPageId: 0, PaymentPageType: 1 });
