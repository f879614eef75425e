/** A Facebook page that has been connected to the inbox. */
export interface ConnectedFanpage {
  page_id: string;
  page_name: string;
  created_at: string;
  /** Empty while the page works. */
  error: string;
  group: number;
  license_id: number;
}

export interface FanpageConnection {
  fb_access_token: string;
  group: number;
}

export interface ConnectAllResponse {
  /** The status "ok" means that the page is now connected. */
  results: { page_id: string; page_name: string; status: string }[];
}

/** In the license properties; those about a page have `page_id` and `page_name` in their `meta`. */
export const MessengerErrorCode = {
  FanpageAccessRemoved: "fanpage_access_removed",
  FanpageMissingPermissions: "fanpage_missing_permissions",
  AccessTokenExpired: "access_token_expired",
  CorruptedToken: "corrupted_token",
  AccountDisconnected: "account_disconnected",
  BusinessBlocked: "business_blocked",
} as const;
