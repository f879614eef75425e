/*
 * Sends GraphQL requests to the Shopify Admin API through the external platform gateway. The
 * documents are fixed texts that get their values as variables, and the store is chosen by the
 * external account passed along with each request. Methods resolve with a result and an error, and
 * a refusal made here has that same shape, so callers handle one kind of failure.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createGraphQlClient, type GraphQlResult } from "@/foundation/http/graphql-client";
import { isValidEmail } from "@/foundation/validation/email";
import { authService } from "../auth/auth.instance";
import { tokenStorage } from "../auth/token-storage.instance";
import { ExternalPlatformGatewayPlatform, forExternalAccount } from "./external-platform-api-gateway.types";
import type {
  Connection,
  OrderUpdate,
  ShopPolicy,
  StoreOrderDetails,
  StoreOrderLines,
  StoreProductVariant,
} from "./store-queries.types";

/**
 * The most lines read for an order, and for each of its fulfillments; no further pages are asked
 * for.
 */
const LINES_LIMIT = 50;
const CUSTOMERS_LIMIT = 5;
/** Characters with which a customer's own e-mail address could add terms to the store's search. */
const SEARCH_SYNTAX = /["':()]/;

const GET_ORDER_DETAILS = `query GetOrderDetails($id: ID!) {
  order(id: $id) {
    id createdAt displayFinancialStatus displayFulfillmentStatus statusPageUrl note
    totalPriceSet { shopMoney { amount currencyCode } }
    netPaymentSet { shopMoney { amount } }
  }
}`;

/**
 * Shared by the ordered and the fulfilled lines, so that both fit `StoreLineItem` and can go
 * through the same conversion. A field that is added or removed here has to change in that type
 * too.
 */
const LINE_FIELDS = `title variantTitle sku variant { id } image { url } product { onlineStorePreviewUrl }
  originalUnitPriceSet { shopMoney { amount } } discountedUnitPriceSet { shopMoney { amount } }`;

const GET_ORDER_LINE_ITEMS = `query GetOrderLineItems($id: ID!, $limit: Int!) {
  order(id: $id) {
    fulfillments {
      name displayStatus trackingInfo { company number url }
      fulfillmentLineItems(first: $limit) { edges { node { quantity lineItem { ${LINE_FIELDS} } } } }
    }
    lineItems(first: $limit) { edges { node { ${LINE_FIELDS} unfulfilledQuantity } } }
  }
}`;

const SEARCH_CUSTOMERS = `query SearchCustomers($first: Int!, $query: String!) {
  customers(first: $first, query: $query) { edges { node { id email } } }
}`;

const GET_PRODUCT_VARIANT = `query GetProductVariant($id: ID!, $context: ContextualPricingContext!) {
  productVariant(id: $id) {
    title sku
    product {
      title onlineStorePreviewUrl
      featuredMedia { preview { image { url(transform: { maxHeight: 94, maxWidth: 94 }) } } }
    }
    contextualPricing(context: $context) { price { amount } }
  }
}`;

/**
 * `userErrors` has to be selected: Shopify reports a rejected input there, in a reply that is
 * otherwise successful.
 */
const UPDATE_ORDER_NOTE = `mutation UpdateOrderNote($id: ID!, $note: String!) {
  orderUpdate(input: { id: $id, note: $note }) { order { id note } userErrors { field message } }
}`;

const GET_SHOP_POLICIES = "query GetShopPolicies { shop { shopPolicies { url title type } } }";

/**
 * Looks like a failed request to the caller, whether or not one was sent.
 */
const refuse = (message: string) => ({ result: null, error: new ApiError(message) });

/** The Admin API of a connected Shopify store. Ids are global ids; `account` is the store's external account. */
export const storeQueriesClient = singleton(() => {
  const client = createGraphQlClient({
    baseURL: getConfig().api.externalPlatformGateway,
    prefix: `${ExternalPlatformGatewayPlatform.SHOPIFY}/graphql`,
    // Token and region are passed as functions, so they aren't fixed at the moment this singleton
    // is built.
    getCredentials: () => authService().getAccessToken(),
    getRegion: () => tokenStorage().getRegion(),
  });
  const request = <Result>(document: string, account: string, variables?: Record<string, unknown>) =>
    client.request<Result>(document, variables, forExternalAccount(account));

  return {
    getOrderDetails: (id: string, account: string) =>
      request<{ order: StoreOrderDetails | null }>(GET_ORDER_DETAILS, account, { id }),
    getOrderLineItems: (id: string, account: string) =>
      request<{ order: StoreOrderLines | null }>(GET_ORDER_LINE_ITEMS, account, { id, limit: LINES_LIMIT }),
    async searchCustomers(email: string, account: string) {
      // A variable keeps the address out of the GraphQL document, but not out of the search
      // language inside the `query` text, hence the check before it is put there. A refused
      // address sends no request.
      if (!isValidEmail(email) || SEARCH_SYNTAX.test(email)) return refuse("Not a single e-mail address");
      const variables = { first: CUSTOMERS_LIMIT, query: `email:${email}` };
      return request<{ customers: Connection<{ id: string; email: string }> }>(SEARCH_CUSTOMERS, account, variables);
    },
    getProductVariant: (id: string, account: string, country: string) =>
      request<{ productVariant: StoreProductVariant | null }>(GET_PRODUCT_VARIANT, account, {
        id,
        context: { country },
      }),
    async updateOrderNote(id: string, note: string, account: string): Promise<GraphQlResult<OrderUpdate>> {
      // Calls the client directly because `request` has no parameter for `kind`, which sets this
      // call apart from the reads.
      const { result, error } = await client.request<{ orderUpdate: OrderUpdate }>(
        UPDATE_ORDER_NOTE,
        { id, note },
        { ...forExternalAccount(account), kind: "change" },
      );
      // There are two failures to tell apart: the request itself, checked first because `result`
      // is null then, and a refusal by the store. Of several user errors the first one's message
      // is passed on.
      if (error) return { result: null, error };
      const [userError] = result.orderUpdate.userErrors;
      return userError ? refuse(userError.message) : { result: result.orderUpdate, error: null };
    },
    getShopPolicies: (account: string) => request<{ shop: { shopPolicies: ShopPolicy[] } }>(GET_SHOP_POLICIES, account),
  };
});
