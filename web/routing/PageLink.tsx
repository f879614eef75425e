import { createPath, Link, type LinkProps } from "react-router";
import { useCodePrefetch } from "./use-page-prefetch";

/** React Router's `Link` to an absolute path, whose page loads its code when somebody is about to open it. */
export function PageLink(props: LinkProps) {
  const { to } = props;
  return <Link {...useCodePrefetch(typeof to === "string" ? to : createPath(to))} {...props} />;
}
