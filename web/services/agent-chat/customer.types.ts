export const CustomerStatus = {
  Browsing: "browsing",
  Chatting: "chatting",
  Invited: "invited",
  Left: "left",
  Queued: "queued",
  ChatClosed: "chat closed",
  Offline: "offline",
  WaitingForReply: "waiting for reply",
} as const;
export type CustomerStatus = (typeof CustomerStatus)[keyof typeof CustomerStatus];

export interface VisitedPage {
  url: string;
  title?: string;
  opened_at?: string;
}

export interface CustomerVisit {
  id?: string;
  started_at?: string;
  ended_at?: string;
  previous_visit_started_at?: string;
  referrer?: string;
  ip?: string;
  user_agent?: string;
  geolocation?: {
    country?: string;
    country_code?: string;
    region?: string;
    city?: string;
    timezone?: string;
    latitude?: string;
    longitude?: string;
  };
  last_pages?: VisitedPage[];
}

export interface CustomerChat {
  chat_id: string;
  thread_id: string;
  last_thread_started_at: string;
}

export interface CustomerStatistics {
  visits_count?: number;
  threads_count?: number;
  tickets_count?: number;
  tickets_inbox_count?: number;
  tickets_trash_count?: number;
  tickets_spam_count?: number;
  tickets_archive_count?: number;
  orders_count?: number;
  page_views_count?: number;
  greetings_shown_count?: number;
  greetings_accepted_count?: number;
}

export interface CustomerOrderLine {
  title: string;
  quantity: number;
  /** Of one unit, in major units. */
  price: number;
  sku?: string;
  variant_id?: string;
  variant_title?: string;
  product_id?: string;
  thumbnail_url?: string;
}

export interface CustomerOrder {
  store_platform: string;
  store_uuid: string;
  order_id: string;
  order_number: string;
  currency: string;
  total_price: string;
  created_at: string;
  status_page_url?: string;
  line_items?: CustomerOrderLine[];
}

/** A customer as screens use them, whichever service the record comes from. */
export interface Customer {
  id: string;
  type?: "customer";
  name?: string;
  email?: string;
  suggested_email?: string | null;
  phone_number?: string;
  suggested_phone_number?: string | null;
  avatar?: string;
  created_at?: string;
  /** On the website now. */
  online?: boolean;
  state?: CustomerStatus;
  /** The current visit, or the last one once the customer has left. */
  visit?: CustomerVisit;
  last_visit?: CustomerVisit;
  chats?: CustomerChat[];
  group_ids?: number[];
  statistics?: CustomerStatistics;
  /** Name-value pairs that the website set for the visitor. */
  session_fields?: Record<string, string>[];
  /** Custom field values by definition id. */
  customer_properties?: Record<string, { value: unknown } | undefined>;
  relationship_level?: string | null;
  /** `updated_at` is when `is_member` got its value. */
  segment_memberships?: { segment_id: number; is_member: boolean; updated_at?: string }[];
  opt_ins?: { sms?: boolean };
  orders?: CustomerOrder[];
  tickets?: { ticket_id: string; created_at: string }[];
}

export type CustomerChanges = Pick<Customer, "id"> & Partial<Customer>;

export type CustomerPropertyChanges = Record<string, { value: unknown } | null>;

export interface CustomerPushes {
  /** Everybody on the website, right after the login. */
  incoming_customers: { customers: Customer[] };
  incoming_customer: Customer;
  customer_updated: CustomerChanges;
  customer_left: { id: string; left_at: string };
  customer_page_updated: { id: string; page: VisitedPage };
  order_created: { customer_id: string } & CustomerOrder;
  /** Only the values that have changed; null for one that was cleared. */
  customer_properties_values_updated: { customer_id: string; properties: CustomerPropertyChanges };
  segment_memberships_updated: Pick<Customer, "segment_memberships"> & { customer_id: string };
  ticket_created: { customer_id: string; ticket_id: string; created_at: string };
  ticket_deleted: { customer_id: string; ticket_id: string };
}
