/*
 * Wraps content in a router link to a profile, or returns it bare when there is no profile to
 * open.
 */
import type { ReactNode } from "react";
import { Link, type To } from "react-router";
import { classNames } from "../class-names";
import styles from "./People.module.css";

interface AgentProfileLinkProps {
  /** The profile's URL; without it the content isn't a link. */
  href?: To;
  className?: string;
  children: ReactNode;
}

export function AgentProfileLink({ href, className, children }: AgentProfileLinkProps) {
  // An empty string counts as no profile too, and `className` is then unused.
  if (!href) return children;
  return (
    <Link to={href} className={classNames(styles["agent-profile-link"], className)}>
      {children}
    </Link>
  );
}
