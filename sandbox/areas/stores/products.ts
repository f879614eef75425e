/*
 * Holds the shop's catalogue and turns a title into an order line with the matching product's
 * details. Lines only link to images, while storeProductImages puts the files into the workspace;
 * both derive a file's id and name from the name of its drawing, so they refer to the same file.
 */
import type { CustomerOrderLine } from "@/services/agent-chat/customer.types";
import { idFrom } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { getFileUrl, storeInlinePng } from "../files/files";
import bottle from "./images/bottle.png?inline";
import broad from "./images/broad.png?inline";
import pot from "./images/pot.png?inline";
import round from "./images/round.png?inline";
import tall from "./images/tall.png?inline";
import tree from "./images/tree.png?inline";

export const SHOP_URL = "https://birchandbloom.example";
/** The websites of the Shopify store and of the WordPress store. */
export const SHOP_ID = idFrom("store shopify");
export const WHOLESALE_ID = idFrom("store wordpress");

const DRAWINGS = { broad, tree, round, tall, pot, bottle };
type Drawing = keyof typeof DRAWINGS;

interface Product {
  title: string;
  variant?: string;
  sku: string;
  /** In dollars. */
  price: number;
  drawing: Drawing;
}

/**
 * The order of the entries matters: toLine numbers products by position, so an entry inserted in
 * the middle changes the ids of those after it. `satisfies` checks the entries and still keeps
 * their exact keys for ProductKey.
 */
export const PRODUCTS = {
  monstera: { title: "Monstera deliciosa", variant: "70 cm", sku: "MON-70", price: 49, drawing: "broad" },
  olive: { title: "Olive tree", variant: "120 cm", sku: "OLI-120", price: 89, drawing: "tree" },
  pilea: { title: "Pilea peperomioides", variant: "20 cm", sku: "PIL-20", price: 14, drawing: "round" },
  pothos: { title: "Pothos", variant: "40 cm", sku: "POT-40", price: 19, drawing: "broad" },
  snake: { title: "Snake plant", variant: "50 cm", sku: "SNA-50", price: 27, drawing: "tall" },
  pot: { title: "Terracotta pot", variant: "18 cm", sku: "TER-18", price: 9, drawing: "pot" },
  food: { title: "Organic plant food", sku: "FOOD-500", price: 11.5, drawing: "bottle" },
} satisfies Record<string, Product>;
export type ProductKey = keyof typeof PRODUCTS;

const CATALOGUE: Product[] = Object.values(PRODUCTS);
/**
 * Goes by drawing, not by product: the monstera and the pothos share "broad" and therefore one
 * image.
 */
const getImageId = (drawing: string) => idFrom(`product image ${drawing}`);

export function storeProductImages(workspace: Workspace): void {
  for (const [name, dataUrl] of Object.entries(DRAWINGS))
    storeInlinePng(workspace, `${name}.png`, dataUrl, getImageId(name));
}

/** An order line. A title that starts with a catalogue product's gets that product's ids, SKU and image. */
export function toLine(title: string, price: number, quantity: number): CustomerOrderLine {
  // The comparison is case-sensitive and the first match in the catalogue wins. "Olive tree,
  // large" becomes "Olive tree" with the variant "120 cm", but the price stays the caller's.
  const product = CATALOGUE.find((one) => title.startsWith(one.title));
  // An unknown title still gets an id, derived from the title, because getProductUrl builds the
  // link from it.
  if (!product) return { title, price, quantity, product_id: idFrom(`product ${title}`) };
  // The olive tree is at index 1, which gives product 8101 and variant 44101.
  const number = CATALOGUE.indexOf(product);
  return {
    title: product.title,
    price,
    quantity,
    sku: product.sku,
    product_id: String(8100 + number),
    variant_id: String(44_100 + number),
    variant_title: product.variant,
    thumbnail_url: getFileUrl(getImageId(product.drawing), `${product.drawing}.png`),
  };
}

export const listCatalogue = (): CustomerOrderLine[] => CATALOGUE.map(({ title, price }) => toLine(title, price, 1));

export const getProductUrl = ({ product_id }: CustomerOrderLine): string => `${SHOP_URL}/products/${product_id}`;
