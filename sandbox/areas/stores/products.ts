import type { CustomerOrderLine } from "@/services/agent-chat/customer.types";
import { idFrom } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { getFileUrl, storeFile } from "../files/files";

export const SHOP_URL = "https://birchandbloom.example";
/** The websites of the Shopify store and of the WordPress store. */
export const SHOP_ID = idFrom("store shopify");
export const WHOLESALE_ID = idFrom("store wordpress");

const POT = '<path d="M26 48h28l-4 22H30z"/><rect x="23" y="44" width="34" height="7" rx="2"/>';
const drawPlant = (leaves: string, color: string) => `<g fill="${color}">${leaves}</g><g fill="#c8744c">${POT}</g>`;

const DRAWINGS = {
  broad: drawPlant('<path d="M40 46C16 44 12 26 16 17c14 0 25 12 24 29zM40 46c-2-20 8-34 24-34 3 14-4 32-24 34z"/>', "#2f7d4f"),
  tree: drawPlant('<path d="M39 30h2v15h-2z"/><circle cx="40" cy="20" r="12"/><circle cx="30" cy="27" r="8"/><circle cx="50" cy="27" r="8"/>', "#7a9463"),
  round: drawPlant('<path d="M39 24h2v21h-2z"/><circle cx="40" cy="19" r="8"/><circle cx="27" cy="32" r="8"/><circle cx="53" cy="31" r="8"/>', "#56a45a"),
  tall: drawPlant('<path d="M36 45c-4-14-1-26 4-37 5 11 8 23 4 37zM30 45c-6-8-7-17-6-26 6 7 11 16 11 26zM50 45c6-8 7-17 6-26-6 7-11 16-11 26z"/>', "#3f6f52"),
  pot: `<g fill="#c8744c" transform="translate(-20 -45) scale(1.5)">${POT}</g>`,
  bottle: '<rect x="35" y="14" width="10" height="12" fill="#44523f"/><rect x="27" y="24" width="26" height="44" rx="6" fill="#b98b3d"/><rect x="27" y="38" width="26" height="18" fill="#fffaf0"/>',
};
type Drawing = keyof typeof DRAWINGS;

interface Product {
  title: string;
  variant?: string;
  sku: string;
  /** In dollars. */
  price: number;
  drawing: Drawing;
}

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
const getImageId = (drawing: string) => idFrom(`product image ${drawing}`);

export function storeProductImages(workspace: Workspace): void {
  for (const [name, shapes] of Object.entries(DRAWINGS)) {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><path fill="#eef0e6" d="M0 0h80v80H0z"/>${shapes}</svg>`;
    storeFile(workspace, { name: `${name}.svg`, type: "image/svg+xml", content: new TextEncoder().encode(svg) }, getImageId(name));
  }
}

/** An order line. A title that starts with a catalogue product's gets that product's ids, SKU and image. */
export function toLine(title: string, price: number, quantity: number): CustomerOrderLine {
  const product = CATALOGUE.find((one) => title.startsWith(one.title));
  if (!product) return { title, price, quantity, product_id: idFrom(`product ${title}`) };
  const number = CATALOGUE.indexOf(product);
  return {
    title: product.title,
    price,
    quantity,
    sku: product.sku,
    product_id: String(8100 + number),
    variant_id: String(44_100 + number),
    variant_title: product.variant,
    thumbnail_url: getFileUrl(getImageId(product.drawing), `${product.drawing}.svg`),
  };
}

export const listCatalogue = (): CustomerOrderLine[] => CATALOGUE.map(({ title, price }) => toLine(title, price, 1));

export const getProductUrl = ({ product_id }: CustomerOrderLine): string => `${SHOP_URL}/products/${product_id}`;
