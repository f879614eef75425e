/** What a customer is called where the page shows them. */
export const customerNameOrFallback = (name: string | null | undefined): string => name?.trim() || "Customer";
