import type { ComponentProps, MouseEvent } from "react";
import { useLinkProps } from "./use-link-props";
import { useCodePrefetch } from "./use-page-prefetch";

interface FrameLinkProps extends ComponentProps<"a"> {
  /** An absolute path. */
  to: string;
  /** With "intent", the page's code loads when somebody is about to open it. */
  prefetch?: "none" | "intent";
}

/** For links that stay on screen while pages change, of which React Router's `Link` renders each every time. */
export function FrameLink({ to, prefetch, onClick, ...props }: FrameLinkProps) {
  const link = useLinkProps()(to);
  const approach = useCodePrefetch(to);
  function follow(event: MouseEvent<HTMLAnchorElement>): void {
    onClick?.(event);
    link.onClick(event);
  }
  return <a {...(prefetch === "intent" && approach)} {...props} href={link.href} onClick={follow} />;
}
