import type { Customer } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { idFrom } from "../../core/ids";

export interface CartLine {
  title: string;
  /** The price of one, in dollars. */
  price: number;
  quantity: number;
}

const CART_FIELDS = ["cca_platform", "cca_store_id", "cca_cart_content"];

/** The shop's software notes the visitor's cart among the fields of the visit. */
export function describeCart(lines: CartLine[]): Record<string, string>[] {
  if (lines.length === 0) return [];
  const total = lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0);
  const items = lines.map(({ title, price, quantity }) => ({
    id: idFrom(`product ${title}`),
    variantId: idFrom(`variant ${title}`),
    title,
    variantTitle: "",
    thumbnailUrl: "",
    productPreviewUrl: "https://birchandbloom.example/plants",
    value: price,
    qty: quantity,
  }));
  return [
    { cca_platform: "shopify" },
    { cca_store_id: idFrom("store shopify") },
    { cca_cart_content: JSON.stringify({ subtotal: total, total, currency: "USD", items }) },
  ];
}

const isAboutCart = (field: Record<string, string>) => CART_FIELDS.some((name) => name in field);

/** Replaces what is in the visitor's cart. */
export function fillCart({ pushes }: Backend, visitor: Customer, lines: CartLine[]): void {
  const others = (visitor.session_fields ?? []).filter((field) => !isAboutCart(field));
  visitor.session_fields = [...others, ...describeCart(lines)];
  pushes.send("customer_updated", { id: visitor.id, session_fields: visitor.session_fields });
}
