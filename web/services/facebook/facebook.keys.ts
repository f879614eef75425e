/**
 * Builds the cache keys for Facebook login states and pages under one shared root.
 */
const ROOT = "facebook-sdk";

export const facebookKeys = {
  loginState: (appId: string) => [ROOT, "login-state", appId],
  fanpages: [ROOT, "fanpages", "list"],
  fanpage: (id: string | null) => [ROOT, "fanpages", "detail", id],
};
