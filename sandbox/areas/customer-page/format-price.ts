/** A price as the shop and its widget show it. */
export const formatPrice = (amount: number): string => `$${amount.toFixed(2)}`;
