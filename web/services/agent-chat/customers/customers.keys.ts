import { AGENT_CHAT_API } from "../agent-chat-api.constants";

export const customersKeys = {
  /** The ids of the customers who are listed, such as the visitors of the website. */
  customers: [AGENT_CHAT_API, "customers"],
  /** The page on which each customer was first seen. */
  customersWebsites: [AGENT_CHAT_API, "customers", "websites"],
  getCustomer: (id: string | null) => [AGENT_CHAT_API, "customers", id],
};

/** Customers are never fetched; only pushes write them. */
export const PUSH_FED = {
  staleTime: Number.POSITIVE_INFINITY,
  gcTime: Number.POSITIVE_INFINITY,
  refetchOnWindowFocus: false,
  refetchOnMount: false,
  refetchOnReconnect: false,
  refetchInterval: false,
  refetchIntervalInBackground: false,
} as const;
