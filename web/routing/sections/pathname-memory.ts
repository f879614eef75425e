let current: string | null = null;
let previous: string | null = null;

/** Called for every navigation. */
export function recordPathname(pathname: string): void {
  if (pathname === current) return;
  previous = current;
  current = pathname;
}

/** The page before the current one; null for a page that was opened from outside. */
export const getPreviousPathname = (): string | null => previous;
