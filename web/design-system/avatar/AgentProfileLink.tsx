import type { ReactNode } from "react";
import { Link } from "react-router";
import { classNames } from "../class-names";
import styles from "./People.module.css";

interface AgentProfileLinkProps {
  /** Where the profile is; without one the content stands alone. */
  href?: string;
  className?: string;
  children: ReactNode;
}

export function AgentProfileLink({ href, className, children }: AgentProfileLinkProps) {
  if (!href) return children;
  return (
    <Link to={href} className={classNames(styles["agent-profile-link"], className)}>
      {children}
    </Link>
  );
}
