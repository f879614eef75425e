import type { ComponentProps } from "react";
import { useHref, useLinkClickHandler } from "react-router";
import { Link } from "./Link";

interface RouteLinkProps extends Omit<ComponentProps<typeof Link>, "href" | "onClick"> {
  to: string;
  /** Called when the link was followed in this window. A click that opens another one doesn't call it. */
  onNavigate?: () => void;
}

/** A link to a screen of the application. Its clicks don't reach a clickable row or card around it. */
export function RouteLink({ to, onNavigate, ...link }: RouteLinkProps) {
  const follow = useLinkClickHandler<HTMLAnchorElement>(to);
  return (
    <Link
      {...link}
      href={useHref(to)}
      onClick={(event) => {
        event.stopPropagation();
        follow(event);
        if (event.defaultPrevented) onNavigate?.();
      }}
    />
  );
}
