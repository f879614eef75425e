import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import type { AuthService } from "./auth.types";
import type { TokenStorage } from "./token-storage.instance";

/** Continues if the page has a valid token; otherwise redirects to the accounts service. */
export function createAuthenticate(
  tokenStorage: TokenStorage,
  generateAuthenticationUrl: AuthService["generateAuthenticationUrl"],
): AuthService["authenticate"] {
  return async (options) => {
    if (!tokenStorage.hasValidToken()) {
      return { result: "redirect", authorizeUrl: generateAuthenticationUrl(options) };
    }
    eventBus().emit(AppEvent.AUTH.AUTHENTICATED, { url: options.currentPath });
    return { result: "authenticated", authorizeUrl: null };
  };
}
