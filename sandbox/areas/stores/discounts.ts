import type { StoreDiscount } from "@/services/upsell/store-offers";
import { SHOP_ID } from "./products";

/** The discounts that the shop's owner has made in the store itself. */
const DISCOUNTS: StoreDiscount[] = [
  { id: "gid-2101", title: "BLOOM10", short_summary: "10% off the entire order" },
  { id: "gid-2102", title: "POTTERY", short_summary: "Free pot with every plant over 20 cm" },
  { id: "gid-2103", title: "Autumn shipping", short_summary: "" },
];

export const listStoreDiscounts = (websiteId: string): StoreDiscount[] => (websiteId === SHOP_ID ? DISCOUNTS : []);
