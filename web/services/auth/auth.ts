import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { authService } from "./auth.instance";

interface AuthTokenProviderOptions {
  /** Called after each sign-in and each refresh. */
  onAuthenticated: () => void;
}

/** Notifies a hosted application of new tokens. */
export function createAuthTokenProvider({ onAuthenticated }: AuthTokenProviderOptions) {
  return {
    init() {
      eventBus().on(AppEvent.AUTH.AUTHENTICATED, onAuthenticated);
      eventBus().on(AppEvent.AUTH.REFRESHED, onAuthenticated);
    },
    destroy() {
      eventBus().off(AppEvent.AUTH.AUTHENTICATED, onAuthenticated);
      eventBus().off(AppEvent.AUTH.REFRESHED, onAuthenticated);
    },
    getToken: () => authService().getAccessToken(),
  };
}
