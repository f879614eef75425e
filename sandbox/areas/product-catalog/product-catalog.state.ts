/*
 * Defines the workspace's product catalogues and their sample. A new business has none; any other
 * has one that already holds the shop's whole catalogue without a feed, so it reads as ready from
 * the start.
 */
import type { ProductFeed } from "@/services/product-catalog/product-catalogs.instance";
import { idFrom } from "../../core/ids";
import type { AreaState } from "../../core/workspace";
import { listCatalogue } from "../stores/products";

interface StoredCatalog {
  id: string;
  /**
   * Decides the status clients see: above 0 the catalogue is ready.
   */
  productCount: number;
  feed: ProductFeed | null;
}

interface ProductCatalogData {
  productCatalogs: StoredCatalog[];
}

declare module "../../core/workspace" {
  interface Workspace extends ProductCatalogData {}
}

export const state: AreaState<ProductCatalogData> = {
  // The shop's own software has filled it through the API.
  createSample: ({ isNew }) => ({
    productCatalogs: isNew
      ? []
      : [{ id: idFrom("product catalogue"), productCount: listCatalogue().length, feed: null }],
  }),
};
