/*
 * Remembers when the page last redirected and allows the next redirect only after the interval.
 * Callers ask `shouldRedirect` first and then call `markRedirected`, since asking records nothing.
 */
import { singleton } from "@/foundation/config/singleton";
import { StorageKeys } from "@/foundation/storage/json";

const { REDIRECT_GUARD } = StorageKeys.AUTH;
const MIN_INTERVAL = 10_000;

interface GuardOptions {
  ephemeralStorage: Storage;
  now?: () => number;
}

/** Prevents a redirect loop between the page and sign-in when the session keeps failing. */
export function createAuthRedirectGuard({ ephemeralStorage, now = Date.now }: GuardOptions) {
  return {
    shouldRedirect(): boolean {
      // Number(null) is 0, which would pass for a real mark; NaN stands for no mark instead.
      const mark = Number(ephemeralStorage.getItem(REDIRECT_GUARD) || Number.NaN);
      return Number.isNaN(mark) || now() - mark >= MIN_INTERVAL;
    },
    markRedirected: () => ephemeralStorage.setItem(REDIRECT_GUARD, String(now())),
  };
}

export const authRedirectGuard = singleton(() => createAuthRedirectGuard({ ephemeralStorage: sessionStorage }));
