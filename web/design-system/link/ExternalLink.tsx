import type { ComponentProps } from "react";
import { Link } from "./Link";

/** Opens in a new tab, without referrer or opener. Pass untrusted URLs through `safeLink` first. */
export function ExternalLink(props: Omit<ComponentProps<typeof Link>, "target" | "rel">) {
  return <Link {...props} target="_blank" rel="noopener noreferrer" />;
}
