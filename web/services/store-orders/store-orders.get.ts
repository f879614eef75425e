/*
 * Reads a Shopify store's orders, policies and product variants through cached queries, and saves
 * an order's note. The queries share a key prefix and add the external account to it, which keeps
 * the data of two stores apart. Saving a note goes through the order query before the write and
 * patches the cached order after it, so both sides depend on the same key.
 */
import { guardText } from "@/foundation/changes/text-conflict";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { GraphQlResult } from "@/foundation/http/graphql-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { ExternalPlatformGatewayPlatform, GATEWAY_KEY } from "./external-platform-api-gateway.types";
import { toVariantGlobalId } from "./store-links";
import { storeQueriesClient } from "./store-queries.instance";
import type { ShopPolicy, StoreOrderDetails, StoreOrderLines, StoreProductVariant } from "./store-queries.types";

const STORE_KEY = [GATEWAY_KEY, ExternalPlatformGatewayPlatform.SHOPIFY];
/** No push reports a payment or a shipment. */
const LIFETIME = { staleTime: MS_PER_MINUTE, gcTime: 5 * MS_PER_MINUTE };

/**
 * The client reports a failure inside the resolved value, so without this throw a failed request
 * would pass for data.
 */
async function unwrapStoreResult<Result>(request: Promise<GraphQlResult<Result>>): Promise<Result> {
  const { result, error } = await request;
  if (error) throw error;
  return result;
}

export interface StoreOrderRef {
  /** The order's global id. */
  orderId: string;
  externalAccountId: string;
}

/** Both parts are null for an order that the store doesn't know. */
export interface StoreOrder {
  details: StoreOrderDetails | null;
  lineItems: StoreOrderLines | null;
}

const storeOrderQuery = createEntityQuery<StoreOrder, StoreOrderRef>({
  getKey: ({ orderId, externalAccountId }) => [...STORE_KEY, "order", externalAccountId, orderId],
  async fetch({ orderId, externalAccountId }) {
    // Both requests run at once, and a failure of either rejects the whole fetch, so an error
    // never leaves an order with one half.
    const [details, lines] = await Promise.all([
      unwrapStoreResult(storeQueriesClient().getOrderDetails(orderId, externalAccountId)),
      unwrapStoreResult(storeQueriesClient().getOrderLineItems(orderId, externalAccountId)),
    ]);
    return { details: details.order, lineItems: lines.order };
  },
  freshness: "minute",
});

export const useStoreOrder = (orderId: string, externalAccountId: string) =>
  storeOrderQuery.useQuery({ orderId, externalAccountId }, LIFETIME);

interface NoteUpdate extends StoreOrderRef {
  note: string;
  /** The note as it was when its editing began. */
  opened: string;
}

export const useUpdateOrderNote = createMutationHook({
  async mutationFn({ note, opened, ...ref }: NoteUpdate) {
    // `guardText` gets the text as opened, the new text and the order's current note before
    // anything is written; if it throws, the update isn't sent. A missing note counts as empty.
    const { details } = await storeOrderQuery.fetch(ref);
    guardText(opened, note, details?.note ?? "", ref.orderId);
    return unwrapStoreResult(storeQueriesClient().updateOrderNote(ref.orderId, note, ref.externalAccountId));
  },
  // The reply holds just the order's id and note, so it is merged over the cached details to keep
  // their other fields. Details that are null stay null.
  onSuccess: (saved, ref) =>
    storeOrderQuery.update(ref, (order) => ({
      ...order,
      details: order.details && { ...order.details, ...saved.order },
    })),
});

/** By the store's external account. */
export const shopPoliciesQuery = createEntityQuery<ShopPolicy[]>({
  getKey: (account) => [...STORE_KEY, "policies", account],
  fetch: async (account) => (await unwrapStoreResult(storeQueriesClient().getShopPolicies(account))).shop.shopPolicies,
  freshness: "minute",
});

interface VariantRef {
  /** Plain or global. */
  variantId: string;
  externalAccountId: string;
  country: string;
}

export const productVariantQuery = createEntityQuery<StoreProductVariant | null, VariantRef>({
  // The country belongs to the key because the variant's price is asked for per country.
  getKey: ({ variantId, externalAccountId, country }) => [
    ...STORE_KEY,
    "variant",
    externalAccountId,
    variantId,
    country,
  ],
  async fetch({ variantId, externalAccountId, country }) {
    const request = storeQueriesClient().getProductVariant(toVariantGlobalId(variantId), externalAccountId, country);
    return (await unwrapStoreResult(request)).productVariant;
  },
  freshness: { staleTime: MS_PER_MINUTE, refetchOnWindowFocus: false },
});
