/**
 * Query keys of two legacy product reads; the shared first element lets one prefix match both.
 */
export const legacyProductsKeys = {
  get: ["onboarding-legacy-products", "legacy-products"],
  getOrEmpty: ["onboarding-legacy-products", "legacy-products-or-empty"],
};
