import type { Customer } from "../customer.types";

export interface CartContent {
  total?: number;
  currency?: string;
}

/** The cart that the store's integration wrote into the visitor's session fields; empty if missing or malformed. */
export function getCartContentFromCustomer(customer: Pick<Customer, "session_fields"> | null | undefined): CartContent {
  const json = customer?.session_fields?.findLast((field) => "cca_cart_content" in field)?.cca_cart_content;
  try {
    const { total, currency } = JSON.parse(json ?? "{}");
    return {
      total: typeof total === "number" ? total : undefined,
      currency: typeof currency === "string" ? currency : undefined,
    };
  } catch {
    return {};
  }
}
