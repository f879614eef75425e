/*
 * Holds the wording of the request-access page for each product that can be requested. The same
 * table answers whether a product is requestable, so the texts and the check can't disagree.
 */
import type { ReactNode } from "react";
import { Product } from "@/services/accounts/products/products";

export type RequestableProduct = typeof Product.Quintaro | typeof Product.Fernholt | typeof Product.Mirrowe;

/**
 * The `Record` type demands an entry for each product in the union, so extending the union without
 * a text fails to compile.
 */
export const REQUEST_ACCESS_TEXTS: Record<RequestableProduct, { title: string; description: ReactNode }> = {
  [Product.Quintaro]: {
    title: "Need access to chats?",
    description: (
      <>
        Ask your admin for access, so you can connect with
        <br />
        customers in real time.
      </>
    ),
  },
  [Product.Fernholt]: {
    title: "Need access to tickets?",
    description: "Ask your admin for access, so you can help customers through tickets.",
  },
  [Product.Mirrowe]: {
    title: "Need access to mirrowes?",
    description: "Ask your admin for access, so you can automate answers and scale support.",
  },
};

export const SUSPENDED_TEXT =
  "Your admin has suspended your access to chats. Please contact them to restore your access.";

export function isRequestableProduct(product: Product): product is RequestableProduct {
  return product in REQUEST_ACCESS_TEXTS;
}
