export interface Visit {
  started_at: string;
  ended_at?: string;
  ip: string;
  user_agent: string;
  referrer?: string;
  geolocation: { country: string; country_code: string; city: string; region?: string; timezone: string };
  last_pages: { url: string; title: string; opened_at: string }[];
}

/** A customer as the agent-chat service knows them. */
export interface StoredCustomer {
  id: string;
  name?: string;
  email?: string;
  avatar?: string;
  created_at?: string;
  /** The visit under way; a past one stands in `last_visit`. */
  visit?: Visit;
  last_visit?: Visit;
  online?: boolean;
  statistics?: { visits_count: number; threads_count: number; page_views_count?: number };
  session_fields?: Record<string, string>[];
}
