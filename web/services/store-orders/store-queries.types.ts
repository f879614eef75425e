/**
 * Describes the parts of Shopify's replies that the store queries select, so a type has to change
 * together with the GraphQL document that fills it. Amounts are decimal strings that need parsing
 * before any arithmetic, and paged lists come wrapped in edges and nodes.
 */
export interface Connection<Node> {
  edges: { node: Node }[];
}

interface MoneySet {
  /**
   * The code is selected just for an order's total; the order's other amounts are read in that
   * same currency.
   */
  shopMoney: { amount: string; currencyCode?: string };
}

export interface StoreOrderDetails {
  id: string;
  createdAt: string;
  displayFinancialStatus?: string | null;
  displayFulfillmentStatus?: string | null;
  statusPageUrl?: string | null;
  note: string | null;
  totalPriceSet: MoneySet;
  /** What has been paid so far. */
  netPaymentSet: MoneySet;
}

export interface StoreLineItem {
  title: string;
  variantTitle?: string | null;
  sku?: string | null;
  variant?: { id: string } | null;
  image?: { url: string } | null;
  product?: { onlineStorePreviewUrl?: string | null } | null;
  originalUnitPriceSet: MoneySet;
  discountedUnitPriceSet: MoneySet;
}

export interface TrackingInfo {
  company?: string | null;
  number?: string | null;
  url?: string | null;
}

export interface StoreOrderLines {
  fulfillments: {
    name: string;
    displayStatus: string | null;
    trackingInfo: TrackingInfo[];
    fulfillmentLineItems: Connection<{ quantity: number; lineItem: StoreLineItem }>;
  }[];
  /**
   * Includes lines with nothing left to send, whose `unfulfilledQuantity` is 0.
   */
  lineItems: Connection<StoreLineItem & { unfulfilledQuantity: number }>;
}

export interface StoreProductVariant {
  title: string;
  sku: string | null;
  product: {
    title: string;
    onlineStorePreviewUrl: string | null;
    featuredMedia: { preview: { image: { url: string } | null } | null } | null;
  };
  contextualPricing: { price: { amount: string } };
}

export interface ShopPolicy {
  url: string;
  title: string;
  type: string;
}

export interface OrderUpdate {
  order: Pick<StoreOrderDetails, "id" | "note"> | null;
  /**
   * An empty list means that the store accepted the change.
   */
  userErrors: { field: string[] | null; message: string }[];
}
