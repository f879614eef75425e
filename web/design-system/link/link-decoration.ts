/*
 * Lets a provider rewrite the URLs of the links below it; without one, URLs stay as they are.
 */
import { createContext, useContext } from "react";

interface LinkDecoration {
  /** Returns the URL to use instead of the component's `href`. */
  decorateHref?: (href: string) => string;
}

export const LinkDecorationContext = createContext<LinkDecoration | null>(null);

export function useLinkDecoration(): LinkDecoration | null {
  return useContext(LinkDecorationContext);
}

export function useDecoratedHref(href: string | undefined): string | undefined {
  const decorateHref = useLinkDecoration()?.decorateHref;
  // An undefined or empty `href` skips the function, which therefore receives only non-empty
  // strings.
  return href && decorateHref ? decorateHref(href) : href;
}
