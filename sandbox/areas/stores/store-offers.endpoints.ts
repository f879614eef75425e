/*
 * Reports how many products of a website's store have complementary products, and which discounts
 * the store offers. Both routes first resolve the website in the path and then go by its uuid,
 * which doubles as the store id.
 */
import type { ComplementaryProducts, StoreDiscount } from "@/services/upsell/store-offers";
import { wire } from "../../core/endpoint";
import { ruxoApi } from "../../services/ruxo";
import { findWebsite } from "../websites/websites";
import { listStoreDiscounts } from "./discounts";
import { listCatalogue, SHOP_ID } from "./products";

const PATH = "/upsell/v1/upsell/stores/:websiteId";

export const endpoints = [
  ruxoApi.get(`${PATH}/complementary-products`, {
    response: wire<ComplementaryProducts>(),
    handle({ workspace, params }) {
      const { uuid } = findWebsite(workspace, params.websiteId);
      // The catalogue belongs to the main shop, so other websites count 0 products, and the lower
      // bound keeps 0 - 2 from going negative. A catalogue of 7 gives 5.
      const total = uuid === SHOP_ID ? listCatalogue().length : 0;
      // The pots and the plant food name none.
      return { with_complementary_products: Math.max(0, total - 2), total };
    },
  }),

  ruxoApi.get(`${PATH}/discounts`, {
    response: wire<StoreDiscount[]>(),
    handle: ({ workspace, params }) => listStoreDiscounts(findWebsite(workspace, params.websiteId).uuid),
  }),
];
