/**
 * Builds the cache keys for WhatsApp queries and mutations on one common first element.
 */
export const WHATSAPP_API = "whatsapp-api";

const ROOT = [WHATSAPP_API, "phone-numbers"];

export const whatsAppNumbersKeys = {
  list: [...ROOT, "list"],
  // Extends the list's key, so matching by the list's prefix covers the single numbers too.
  get: (id: string | null) => [...ROOT, "list", id],
  connectMutation: [WHATSAPP_API, "connect"],
  bannedUsers: (id: string) => [...ROOT, "banned-users", id],
};
